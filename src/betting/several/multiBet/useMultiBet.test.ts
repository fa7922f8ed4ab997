/*
 * Runs the logic of the page for several games against canned replies and a fake clock. Before
 * each test the country type is loaded afresh into the shared `page`, which the helpers below read
 * and change. The tests follow the choice of games and its storage, the prices and closed cells,
 * and a bet during which one game is between two issues.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope, nextTick, shallowRef } from 'vue'
import { AppStorage } from '@/core/device/storage'
import { postForm, postJSON } from '@/core/server/request'
import { useStoreModule } from '@/core/store'
import { lottoinfoModule } from '@/lottery/games/lottoinfoModule'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import { useMultiBet } from './useMultiBet'

vi.mock('@/core/server/request', { spy: true })
vi.mock('@/core/hub')
const post = vi.mocked(postJSON)
const warning = vi.spyOn($dialog, 'warning')

const { local, keys } = AppStorage
const SECOND = 1000

/**
 * Builds what the server offers of a game. In the orders expected below, 21 is the play on a digit
 * and 146 the one on the sum.
 */
const infosOf = (...codes: number[]) =>
  Object.fromEntries(codes.map((code) => [code, { Name: '', Awards: { [code]: { Name: '' } } }]))

const game = (Code: string, fields = {}) => ({
  GameName: Code,
  Code,
  FloorOdds: 1900,
  UserReturnPoint: 0,
  BetTypeInfos: infosOf(21, 146, 267),
  ...fields,
})

/**
 * Games 8 and 9 are there to be left out: one is marked `IsMiaoMiao`, the other offers none of the
 * board's plays. The menu also names a game 4, which has no record here.
 */
const games = {
  2: game('TWKENO'),
  3: game('CAKENO'),
  5: game('XJSSC'),
  7: game('OREGONKENO', { BetTypeInfos: infosOf(21) }),
  8: game('MMC', { IsMiaoMiao: true }),
  9: game('PK10', { BetTypeInfos: infosOf(1) }),
}

/** An issue that closes after `seconds`, and others of a minute, with pauses of ten seconds. */
function issues(id: number, seconds: number) {
  const now = Date.now()
  // Each issue lasts 50 seconds and starts 10 after the one before has closed. With `seconds` at
  // 20, the first runs from -30 to 20 and the second from 30 to 80.
  const issue = (i: number) => ({
    SerialNumber: `${id}0${i}`,
    StartTimeStamp: now + (i * 60 + seconds - 50) * SECOND,
    CloseTimeStamp: now + (i * 60 + seconds) * SECOND,
  })
  return { DateTimeNow: now, CurrentIssue: issue(0), RecentIssues: [1, 2, 3, 4].map(issue) }
}

/**
 * The replies are functions so that the issues are counted from the fake time of the request, not
 * from when the module was loaded.
 */
const replies: Record<string, () => unknown> = {
  '/api/LotteryGame/Data': () => ({ 2: { Name: '台湾时时彩' }, 3: { Name: '加拿大时时彩' } }),
  '/api/MultiBet/Init': () => ({ BetDatas: games }),
  '/api/LotteryGame/Info': () => ({ 2: issues(2, 20), 3: issues(3, 50), 5: issues(5, 50), 7: issues(7, 50) }),
  '/api/Bet/GetBetVerification': () => ({ Code: 0 }),
  '/api/Bet/MultiConfirm': () => ({ Success: true }),
}

const menu = (Key: string, ...ids: number[]) => ({
  Key,
  Name: '',
  Items: ids.map((Id) => ({ Id, Name: '', GameType: 0 })),
})

const type = shallowRef('')
let page: ReturnType<typeof useMultiBet>

beforeEach(async () => {
  vi.useFakeTimers()
  localStorage.clear()
  warning.mockReset().mockResolvedValue(undefined as never)
  const menus = [menu('multiCountry', 3, 7, 5, 8, 9, 2, 4), menu('multiSimple', 5)]
  vi.mocked(postForm).mockResolvedValue(menus)
  post.mockReset().mockImplementation(async (path) => replies[path]?.() as never)
  type.value = 'Country'
  const closeUserInfo = openUserInfo()
  const scope = effectScope()
  scope.run(() => {
    useStoreModule('lottoinfo', lottoinfoModule())
    page = useMultiBet(() => type.value)
  })
  // Lets the promises of the first load settle, so that each test starts with games and boards in
  // place.
  await vi.advanceTimersByTimeAsync(0)
  // Vitest runs the returned function after each test.
  return () => {
    scope.stop()
    closeUserInfo()
    vi.useRealTimers()
  }
})

const offered = () => page.games.value.map(({ gameId }) => gameId)
const chosen = () => page.boards.value.map(({ data }) => data.gameId)
const sum = () => [page.bets.totalCount.value, page.bets.totalSum.value]

async function openType(name: string) {
  type.value = name
  await nextTick()
  await vi.advanceTimersByTimeAsync(0)
}

function toggle(id: number) {
  const data = page.games.value.find(({ gameId }) => gameId === id)
  if (data) page.toggleGameSelect(data)
}

/**
 * Toggles the cells, so picking the same number a second time takes it off again.
 */
function pick(id: number, ...numbers: string[]) {
  const cells = page.boards.value.find(({ data }) => data.gameId === id)?.numbers.flat() ?? []
  for (const cell of cells) if (numbers.includes(cell.value)) cell.selected = !cell.selected
}

it('shows up to three of the games that have one of the plays, and remembers them', async () => {
  expect(offered()).toEqual([3, 7, 5, 2])
  // Nothing is stored yet, so the defaults are chosen, ordered by id and not by their place in the
  // menu.
  expect(chosen()).toEqual([2, 3, 7])
  toggle(5)
  expect(warning.mock.calls).toEqual([['所选彩种已满']])
  toggle(3)
  toggle(5)
  expect(chosen()).toEqual([2, 7, 5])

  // An unknown name falls back to the simple type. Its only game is not among the defaults, so no
  // board opens.
  await openType('any other')
  expect([offered(), chosen()]).toEqual([[5], []])
  await openType('country')
  expect(chosen()).toEqual([2, 7, 5])
  expect(local.get(keys.BET_MULTIBET_SELECTED_GAME)).toEqual({ country: [2, 7, 5] })
})

it('prices what a game offers and closes the rest', () => {
  const [digit, big] = page.boards.value[0]?.numbers[0]?.filter(({ index }) => index >= 9) ?? []
  expect([digit?.award?.prize, big?.award?.prize]).toEqual([9.5, 1.9])
  // The third board is that of game 7, which offers digits only: 5 positions of 10 digits leave 50
  // cells open.
  const numbers = page.boards.value[2]?.numbers.flat() ?? []
  expect(numbers.filter(({ disabled }) => !disabled)).toHaveLength(50)
})

it('bets one amount on the picks of all games, without those whose issue has closed', async () => {
  pick(3, ',7,,,', '总和大')
  pick(2, ',,大,,')
  await page.bets.betConfirm()
  expect(warning.mock.lastCall).toEqual(['倍数必须为正整数'])
  page.bets.amount.value = 10
  expect(sum()).toEqual([3, 30])

  // After 21 seconds the issue of game 2 has closed, at 20, while that of game 3 runs until 50.
  // Two of the three picks still count, which makes 20.
  await vi.advanceTimersByTimeAsync(21 * SECOND)
  page.handleIssueChange(2)
  expect(sum()).toEqual([2, 20])
  await page.bets.betConfirm()
  const orders = post.mock.calls.find(([path]) => path === '/api/Bet/MultiConfirm')?.[1]
  expect(orders).toMatchObject([
    {
      LotteryGameID: 3,
      SerialNumber: '300',
      Bets: [
        { BetTypeCode: 21, Number: ',7,,,', Unit: 1, Multiple: 10, ReturnRate: 0 },
        { BetTypeCode: 146, Number: '总和大' },
      ],
    },
  ])
  expect(warning.mock.lastCall?.[0]).toBe('台湾时时彩:暂停下注<br>加拿大时时彩:投注成功')

  // The bet cleared only the picks of game 3. At 31 seconds the next issue of game 2 is open, so
  // its kept pick counts again.
  await vi.advanceTimersByTimeAsync(10 * SECOND)
  page.handleIssueChange(2)
  expect(sum()).toEqual([1, 10])
})
