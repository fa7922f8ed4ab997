/*
 * Runs useFollow with its real collaborators and replaces only the server's replies and the
 * dialogs. Each test sets the stake or interrupts the player, then looks at the calls of postJSON:
 * an untouched mock proves that nothing was bet. The wallet comes from postForm, and the reply to
 * the bet carries the balance afterwards.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { type EffectScope, effectScope } from 'vue'
import { LottoCategory } from '@/core/constants'
import { AppStorage } from '@/core/device/storage'
import { postForm, postJSON } from '@/core/server/request'
import { store, useStoreModule } from '@/core/store'
import { lottoinfoModule } from '@/lottery/games/lottoinfoModule'
import { FollowBetInput } from '@/plays/model/betInput'
import { mountComposable } from '@/testing/mount'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import { releasePage } from '@/ui/loading'
import { useFollow } from './useFollow'

// With `spy` the module keeps its real functions, so a test must give a reply to each request that
// it sets off.
vi.mock('@/core/server/request', { spy: true })
const post = vi.mocked(postJSON)
const warning = vi.spyOn($dialog, 'warning')

const bet = {
  title: '计划跟投',
  facts: {},
  lotteryGameID: 60,
  gameName: '时时彩',
  betTypeName: '前三直选',
  number: '1,2,3',
  count: 5,
  path: '/api/BetPlan/FollowBet',
  order: async (stake: { unit: number; multiple: number }) =>
    new FollowBetInput({ betPlanID: 4, count: 5, ...stake }),
}

let screen: EffectScope

// The lottoinfo module has to be registered before useFollow runs, because that reads the game's
// category from the store straight away.
beforeEach(() => {
  vi.clearAllMocks()
  post.mockResolvedValue({ Success: true, WalletAmount: 0.5 })
  warning.mockResolvedValue({} as never)
  AppStorage.local.set(AppStorage.keys.BET_EVER_VERIFIED, true)
  effectScope().run(() => useStoreModule('lottoinfo', lottoinfoModule()))
  return openUserInfo()
})

// Five bets at 0.2 cost 1 yuan, so a wallet of 994 covers a multiple of 994. The field keeps its
// 6, and the balance becomes the 0.5 from the reply.
it('all-in bets at the multiple that the player has confirmed, and leaves the one in the field', async () => {
  vi.mocked(postForm).mockResolvedValue(994)
  const ask = vi.spyOn($dialog, 'open').mockResolvedValue('confirm' as never)
  const page = mountComposable(() => useFollow(bet))
  Object.assign(page, { unit: 0.2, multiple: 6 })
  expect(await page.openShowHandDialogHandle()).toBe(true)
  expect(ask).toBeCalledWith(expect.anything(), { bet: expect.objectContaining({ multiple: 994 }) })
  expect(post.mock.calls).toEqual([
    [bet.path, expect.objectContaining({ Unit: 0.2, Multiple: 994 }), expect.anything()],
  ])
  expect(page.multiple).toBe(6)
  expect(store.state.userinfo.walletAmount).toBe(0.5)
})

// One multiple costs 1 yuan here, so a wallet of 0.5 doesn't cover it even though the dialog would
// answer with a confirmation.
it.each([
  ['declines', 994, 'cancel'],
  ['cannot afford one bet', 0.5, 'confirm'],
])('nothing is bet when the player asks for all-in but %s', async (_, wallet, answer) => {
  vi.mocked(postForm).mockResolvedValue(wallet)
  vi.spyOn($dialog, 'open').mockResolvedValue(answer as never)
  const page = mountComposable(() => useFollow(bet))
  page.unit = 0.2
  expect(await page.openShowHandDialogHandle()).toBe(false)
  expect(post).not.toBeCalled()
})

it.each([
  ['left the page', releasePage],
  ['closed the screen', () => screen.stop()],
])('nothing is bet once the player has %s while the open issue was asked for', async (_, leave) => {
  // Assigned before mounting, since the case that closes the screen reads this variable only when
  // it is called.
  screen = effectScope()
  const page = mountComposable(
    () =>
      screen.run(() =>
        useFollow({
          ...bet,
          // Leaves in the middle of preparing the bet, after the check has passed. The order is
          // still built, so only the test for presence that follows can stop the request.
          order(stake) {
            leave()
            return bet.order(stake)
          },
        }),
      ) as ReturnType<typeof useFollow>,
  )
  expect(await page.confirmForwardPlanBet()).toBe(false)
  expect(post).not.toBeCalled()
  expect(warning).toBeCalledWith('时时彩:跟投失败')
})

it('nothing is bet while the field holds no whole number', async () => {
  const page = mountComposable(() => useFollow(bet))
  page.multiple = ''
  expect(await page.confirmForwardPlanBet()).toBe(false)
  expect(warning).toBeCalledWith('倍数必须为正整数')
  expect(post).not.toBeCalled()
})

// The category must be in the store before mounting, as the unit is chosen once at the start. Five
// bets at 1 yuan and multiple 1 make 5.
it('a bet on Lucky 28 is followed at 1 yuan, whatever unit was chosen before', async () => {
  Object.assign(store.state.lottoinfo.data, { 20: { LotteryCategoryID: LottoCategory.Lucky28 } })
  AppStorage.local.set(AppStorage.keys.BET_BETTYPE_UNIT, 0.02)
  const page = mountComposable(() => useFollow({ ...bet, lotteryGameID: 20 }))
  expect([page.unit, page.betAmount]).toEqual([1, 5])
})
