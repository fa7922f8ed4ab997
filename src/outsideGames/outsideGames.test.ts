/*
 * Checks how games from outside are entered and how money moves between the player's wallets, with
 * the spied `postJSON` and `postForm` giving the server's replies. Entering runs through
 * `useEnterGame` with a router; transfers run through the mounted dialog, driven by `openDialog`
 * and `transfer`, or through `useFundTransfer` without its page. Several tests hold a reply back
 * and release it later, to see that a late answer doesn't show up in the wrong place. The spies
 * and `DeviceInfo` are shared and reset before each test, while a dialog is unmounted by the test
 * that opened it.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { h, nextTick, shallowRef } from 'vue'
import { ExternalGameTransState, GameType } from '@/core/constants'
import { DeviceInfo } from '@/core/device/deviceInfo'
import { FailedRequest, postForm, postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { mount, mountComposable } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import { gameTypeConfig, type OutsideGame } from './platforms'
import TransferDialog from './TransferDialog.vue'
import { transferForm } from './transfers'
import { useEnterGame } from './useEnterGame'
import { useFundTransfer } from './useFundTransfer'

vi.mock('@/core/server/request', { spy: true })
openUserInfo()
const post = vi.mocked(postJSON)
const form = vi.mocked(postForm)
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
vi.spyOn(store, 'dispatch').mockResolvedValue(undefined as never)

const paths = ['/', '/ExternalGameIndex', '/IFrame']

beforeEach(() => {
  vi.clearAllMocks()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // Clearing only forgets the calls. A reset also drops queued replies, such as the login reply
  // that the framed and maintenance cases below never use up.
  post.mockReset()
  form.mockReset()
  DeviceInfo.isApple = false
})

test('46 platforms can be entered', () => {
  expect(gameTypeConfig.size).toBe(46)
  // PT and DUEL_LOTTERY are left out by name. CARD is not in `closed`, so only the `FIRST_GROUP`
  // bound can keep it out.
  expect([GameType.PT, GameType.DUEL_LOTTERY, GameType.CARD].some((type) => gameTypeConfig.has(type))).toBe(
    false,
  )
})

// After the title come the config reply, `isApple`, the platform, the page reached and the number
// of windows. Maintenance wins over `IFrame`, and AG is in `noFrameOnIOS`, so on an Apple device
// the same config leads to a window instead of `/IFrame`.
test.each([
  ['in a frame', { IFrame: true }, false, GameType.EGP_AG, '/IFrame', 0],
  ['not under maintenance', { IsMaintain: true, IFrame: true }, false, GameType.EGP_AG, '/', 0],
  ['outside an iPhone’s frame', { IFrame: true }, true, GameType.EGP_AG, '/', 1],
  ['in a window of its own', { IFrame: false }, false, GameType.CMD, '/', 1],
])('a game opens %s', async (_, config, isApple, platform, page, windows) => {
  DeviceInfo.isApple = isApple
  window.PresentAlertConfirm = vi.fn()
  // One mock stands for both ways to open a window, so `windows` counts either of them.
  window.OpenInAppBrowser = window.PresentAlertConfirm
  // The order matters: the config is asked for first, and the login only if the game doesn't open
  // in the frame.
  post.mockResolvedValueOnce(config).mockResolvedValueOnce({ Success: true, LoginUrl: 'https://game.test/' })
  const router = newRouter(...paths)
  await router.push('/')
  const { enter } = mountComposable(() => ({ enter: useEnterGame() }), router)
  await enter({ platform, gameCode: 6 })
  await vi.waitFor(() => expect(router.currentRoute.value.path).toBe(page))
  if (page === '/IFrame') {
    const { Id, params } = router.currentRoute.value.query
    // `platform` travels as `Id` and the rest of the game as encoded JSON, so `gameCode: 6`
    // arrives as `{"gameCode":6}`.
    expect([Id, decodeURIComponent(String(params))]).toEqual([`${platform}`, '{"gameCode":6}'])
  }
  expect(window.PresentAlertConfirm).toBeCalledTimes(windows)
})

/** The transfer dialog of a page, for the game in `game`. */
function openDialog() {
  const game = shallowRef<OutsideGame | undefined>()
  const dialog = () =>
    h(TransferDialog, {
      modelValue: game.value,
      'onUpdate:modelValue': (next) => {
        // Hands the dialog's own changes back as `v-model` would, so that `game` stays in step
        // with what the dialog shows.
        game.value = next
      },
    })
  return { game, ...mount(dialog, {}, newRouter(...paths)) }
}

const shown = (text: string) => vi.waitFor(() => expect(document.body.textContent).toContain(text))

function transfer(amount: string, fundPassword: string) {
  // Relies on the order of the fields in the dialog: the amount first, then the fund password.
  const [sum, password] = document.querySelectorAll<HTMLInputElement>('.k-dialog input')
  for (const [field, text] of [
    [sum, amount],
    [password, fundPassword],
  ] as const) {
    if (!field) throw new Error('a field is missing')
    field.value = text
    // Setting `value` from a script fires no event, so without this one the form would still hold
    // the old text.
    field.dispatchEvent(new Event('input'))
  }
  document.querySelector('.k-dialog form')?.dispatchEvent(new Event('submit'))
}

test('the money goes to the platform that is shown, though the wallet of another comes late', async () => {
  const answers: ((name: string) => void)[] = []
  form.mockImplementation(
    () =>
      new Promise((resolve) => {
        // Collects the resolvers in the order of the requests: `answers[0]` belongs to AG and
        // `answers[1]` to JDB.
        answers.push((ExternalGameName) =>
          resolve({ Success: true, WalletAmount: 100, ExternalGameBalance: 0, ExternalGameName }),
        )
      }),
  )
  const { game, unmount } = openDialog()
  game.value = { platform: GameType.EGP_AG }
  // Lets the dialog render with AG first. Two changes within one tick would be merged, and AG's
  // wallet would never be asked for.
  await nextTick()
  game.value = { platform: GameType.EGP_JDB }
  await nextTick()
  answers[1]?.('JDB')
  await shown('JDB余额')
  answers[0]?.('AG')
  await nextTick()
  expect(document.body.textContent).not.toContain('AG余额')

  // The message contains 密码, so `refusal` ties it to the password field.
  post.mockResolvedValueOnce({ Success: false, Message: '资金密码错误' })
  transfer('100', 'wrong')
  await vi.waitFor(() => expect(document.querySelector('[role=alert]')?.textContent).toBe('资金密码错误'))
  expect(post.mock.lastCall?.[1]).toEqual({
    TransFrom: GameType.LOTTERY,
    TransTo: GameType.EGP_JDB,
    Amount: '100',
    DrawPassword: 'wrong',
  })
  unmount()
})

test('money can also be moved back from the platform', async () => {
  // With 0 in the lottery wallet and 100 on the platform, the 50 below is covered only in the
  // direction back.
  form.mockResolvedValue({ Success: true, WalletAmount: 0, ExternalGameBalance: 100, ExternalGameName: 'AG' })
  const { game, unmount } = openDialog()
  game.value = { platform: GameType.EGP_AG }
  await shown('AG余额')
  const isBack = [...document.querySelectorAll('button')].find(({ textContent }) => textContent === '转出')
  isBack?.click()
  post.mockResolvedValueOnce({ Success: true })
  transfer('50', 'right')
  await vi.waitFor(() => expect(post).toBeCalled())
  expect(post.mock.lastCall?.[1]).toMatchObject({
    TransFrom: GameType.EGP_AG,
    TransTo: GameType.LOTTERY,
    Amount: '50',
  })
  unmount()
})

test('a late transfer is reported with its platform after the player has opened another one', async () => {
  form.mockImplementation(async (path) => ({
    Success: true,
    WalletAmount: 100,
    ExternalGameBalance: 0,
    ExternalGameName: path.endsWith(`/${GameType.EGP_AG}`) ? 'AG' : 'JDB',
  }))
  const { game, unmount } = openDialog()
  game.value = { platform: GameType.EGP_AG }
  await shown('AG余额')
  let answer = (_: object) => {}
  post.mockReturnValueOnce(
    new Promise((resolve) => {
      // Keeps the first transfer open until the test calls `answer`.
      answer = resolve
    }),
  )
  transfer('100', 'right')
  game.value = { platform: GameType.EGP_JDB }
  await shown('JDB余额')
  // This second transfer must not be sent while the first is pending; the single call counted
  // below confirms it.
  transfer('50', 'right')
  expect(warning).toHaveBeenLastCalledWith('上一笔申请仍在处理中，请稍候')

  answer({ Success: true, Message: '转帐成功' })
  // The dialog shows JDB by now, so the message needs the prefix to tell which transfer it means.
  await vi.waitFor(() => expect(warning).toHaveBeenLastCalledWith('AG:转帐成功'))
  expect(post).toBeCalledTimes(1)
  expect(post.mock.lastCall?.[1]).toMatchObject({ TransTo: GameType.EGP_AG, Amount: '100' })
  unmount()
})

test('a recycling names the platforms that keep their money, and an unread balance is not 0', async () => {
  let answerLate = (_: number) => {}
  // Gives each wallet a different fate: AG waits for `answerLate`, TG fails, and the lottery
  // wallet gets 50.
  form.mockImplementation(async (path) => {
    if (path.endsWith('/Init')) {
      const platforms = [GameType.EGP_AG, GameType.TG].map((Value) => ({ Text: `P${Value}`, Value }))
      return { ExternalGameTypes: platforms } as never
    }
    if (path.endsWith(`/${GameType.TG}`)) throw new FailedRequest(502)
    if (path.endsWith(`/${GameType.EGP_AG}`)) {
      return new Promise((resolve) => {
        // Replaced by every request for AG, so `answerLate` answers the latest one.
        answerLate = resolve
      }) as never
    }
    return 50 as never
  })
  const page = mountComposable(useFundTransfer, newRouter(...paths))
  const balances = () => page.wallets.map(({ balance }) => balance)
  await vi.waitFor(() => expect(balances()).toEqual([50, '更新中', '无法取得']))

  const { SUCCESS, FAIL } = ExternalGameTransState
  post.mockResolvedValueOnce({
    WalletAmount: 100,
    ExternalGameBalance: [
      { GameType: GameType.EGP_AG, State: SUCCESS, Balance: 0 },
      { GameType: GameType.TG, State: FAIL, Balance: 30 },
    ],
  })
  await page.recycle()
  // Answers the request from before the recycling. The 0 from the recycling is newer, so this 50
  // must be dropped.
  answerLate(50)
  await nextTick()
  expect(balances()).toEqual([100, 0, '无法取得'])
  expect(warning).toHaveBeenLastCalledWith(`以下平台尚未回收：P${GameType.TG}`)

  // sent by a dialog that has been closed
  post.mockResolvedValueOnce({ Success: true })
  const sent = { TransFrom: GameType.LOTTERY, TransTo: GameType.EGP_AG, Amount: '30', DrawPassword: 'right' }
  // Sent without the page's own form, so the page learns of it only through `movedBetween`. It
  // reloads the lottery wallet and AG but leaves TG alone.
  await transferForm.send(sent)
  await vi.waitFor(() => expect(balances()).toEqual([50, '更新中', '无法取得']))
  answerLate(30)
  await vi.waitFor(() => expect(balances()).toEqual([50, 30, '无法取得']))
})

test.each([
  ['a player who is still there', GameType.EGP_AG, '转帐成功'],
  ['a player who has gone on to another platform', GameType.TG, 'AG:转帐成功'],
])('the outcome of a transfer is told to %s', async (_, next, text) => {
  form.mockImplementation(async (path) => {
    const platforms = { [GameType.EGP_AG]: 'AG', [GameType.TG]: 'TG' }
    // Object keys come back as strings, while wallets are matched by number, hence the conversion.
    const ExternalGameTypes = Object.entries(platforms).map(([Value, Text]) => ({
      Text,
      Value: Number(Value),
    }))
    return (path.endsWith('/Init') ? { ExternalGameTypes } : 50) as never
  })
  const page = mountComposable(useFundTransfer, newRouter(...paths))
  // One lottery wallet and two platforms. The names must be there before the transfer, as the
  // prefix is made from them.
  await vi.waitFor(() => expect(page.wallets).toHaveLength(3))
  Object.assign(page.form, { TransTo: GameType.EGP_AG, Amount: '30', DrawPassword: 'right' })
  post.mockImplementationOnce(async () => {
    // Changes the target while the request is under way, as a player would who goes on to another
    // platform.
    page.form.TransTo = next
    return { Success: true, Message: '转帐成功' }
  })
  await page.transfer()
  // `transfer` returns no promise, so the outcome has to be waited for here.
  await vi.waitFor(() => expect(warning).toHaveBeenLastCalledWith(text))
})
