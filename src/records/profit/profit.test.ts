/*
 * Tests how profit figures are filled in, what each kind of game sends, and how the team report
 * moves between levels of members. The request functions are mocked: beforeEach gives them empty
 * default replies, and a test queues its own with the Once variants, which are used up in the
 * order of the requests. The replies level and lower are shared; the first shows anna's team, the
 * second that of bert below her.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { FailedRequest, getJSON, postForm, postJSON } from '@/core/server/request'
import { mountComposable } from '@/testing/mount'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import type { ProfitKind } from './kinds'
import { fill, reportRows } from './reportRows'
import { useProfitSearch } from './useProfitSearch'
import { useTeamProfit } from './useTeamProfit'

// The spy option keeps the real code of the module, so latest and FailedRequest work as usual and
// only the functions that get an answer below are replaced.
vi.mock('@/core/server/request', { spy: true })
const post = vi.mocked(postJSON)
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
/**
 * The body is the second argument of postJSON, here from its most recent call.
 */
const sentBody = () => post.mock.lastCall?.[1] as Record<string, unknown>

openUserInfo({ userName: 'anna' })

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // categories is declared further down, which is fine because the hook runs after the whole
  // module has been evaluated.
  vi.mocked(getJSON).mockResolvedValue({ Categories: categories })
  vi.mocked(postForm).mockResolvedValue({})
  // The reset drops recorded calls and unused Once replies, so that none leaks into the next test.
  // It also drops the default, which is therefore set again.
  post.mockReset().mockResolvedValue({ data: [] })
  warning.mockClear()
})

const categories = [
  { Value: 1, Text: '时时彩' },
  { Value: 30, Text: 'VR彩票' },
  // has no variants
  { Value: 77, Text: '新彩种' },
]

// Each case names only the labels it checks. Sums are rounded: 1.23456 plus a missing DepositEarn
// gives 1.235, and 0.1 + 0.2 gives 0.3 without a floating point rest. With isPartial, the overall
// rows show '-' even though Deposit is 5. With isTG, the prize row reads Earn, 4 instead of 3, and
// the row whose tg is null disappears, which is why undefined is expected. ExtraFields of null
// count as 0.
test.each([
  [
    'lottery',
    { Activity: 1.23456, Earn: -5, Other: 0.1, Bonus: 0.2 },
    {},
    { '活动：': 1.235, '其他：': 0.3, '盈亏：': -5 },
  ],
  ['lottery', { Activity: 2.5, ExtraFields: { DepositEarn: 0.5 } }, {}, { '活动：': 3 }],
  ['lottery', { Deposit: 5, Bet: 7 }, { isPartial: true }, { '充值：': '-', '其他：': '-', '投注：': 7 }],
  ['outsideGames', { Prize: 3, Earn: 4, Result: 5 }, {}, { 中奖: 3, 盈亏: 5 }],
  ['outsideGames', { Prize: 3, Earn: 4, Result: 5 }, { isTG: true }, { 中奖: 4, 盈亏: undefined }],
  ['hashGame', { ExtraFields: null }, {}, { '总投注：': 0 }],
] as const)('a %s report of %j with %j', (rows, figures, options, shown) => {
  const filled = Object.fromEntries(
    fill(reportRows[rows], figures, options).map(({ label, value }) => [label, value]),
  )
  for (const [label, value] of Object.entries(shown)) expect(filled[label]).toBe(value)
})

test('each kind asks for its own; an outside game leaves its choice behind', () => {
  const { form, selectType } = mountComposable(() => useProfitSearch(() => {}, {}))
  const asks = (kind: ProfitKind) => {
    selectType(kind)
    return [form.Category, form.gameType, form.ExternalCategorySelected]
  }
  // Has to come first: no outside game was chosen yet, so there is no selection to keep.
  expect(asks('LOTTERY')).toEqual(['', '', undefined])
  expect(asks('EXTERNAL')).toEqual(['999', '', [3, 1, 5]])
  expect(asks('TG')).toEqual(['3', 53, [3, 1, 5]])
  expect(asks('SPORT')).toEqual(['2', '', [2]])
  // The [2] is left from SPORT, because this kind has no games and selectType then doesn't touch
  // the field.
  expect(asks('BLOCKCHAIN')).toEqual(['', '', [2]])
})

/**
 * Only the team figures vary. Prize is the negative of Earn, so sorting by one gives the reverse
 * order of the other.
 */
const account = (LoginId: string, AgentLoginId: string, TeamMemberCount: number, Earn: number) => ({
  PlayerInfo: { LoginId, AgentLoginId, TeamMemberCount },
  PersonalStatistics: { Earn: 0 },
  TeamStatistics: { Earn, Prize: -Earn },
})
/**
 * dora belongs to bert, so she must not appear among the direct members of anna.
 */
const level = {
  CurrentLoginId: 'anna',
  Data: [
    account('anna', '', 3, 6),
    account('bert', 'anna', 1, 1),
    account('carl', 'anna', 0, 5),
    account('dora', 'bert', 0, 9),
  ],
}
const lower = { CurrentLoginId: 'bert', Data: [account('bert', 'anna', 1, 1), account('dora', 'bert', 0, 9)] }

/**
 * The categories arrive after mounting, and the checkboxes are built from them, so a test may
 * start only when they are there.
 */
async function openTeam() {
  const page = mountComposable(useTeamProfit)
  await vi.waitFor(() => expect(page.offers.Categories).toBeTruthy())
  return page
}

test('a team is read level by level, each asked for once and as it was searched', async () => {
  const page = await openTeam()
  const members = () => page.memberList.records.map((member) => page.memberList.row.props(member))
  const titles = () => [...page.totals.map(({ title }) => title), ...members().map(({ name }) => name)]
  post.mockResolvedValueOnce(level)
  await page.search()
  expect(titles()).toEqual(['anna总汇结果', 'anna', 'carl', 'bert'])
  // In the order of the names above: carl has no team, bert has one member.
  expect(members().map(({ count }) => count)).toEqual([0, 1])
  page.changeOrder()
  expect(titles().slice(2)).toEqual(['bert', 'carl'])

  const { StartTime } = page.form
  // Changes the form after the search. The nested request must still send the old StartTime, or
  // the levels would cover different days.
  page.form.StartTime = '2020/01/01'
  post.mockResolvedValueOnce(lower)
  await page.nestSearch('bert')
  expect(sentBody()).toMatchObject({ LoginId: 'bert', StartTime })
  expect(titles()).toEqual(['bert总汇结果', 'bert', 'dora'])

  page.returnUpperLevel()
  expect(page.breadcrumbs).toEqual(['anna'])
  // This level was loaded before, so going back to it sends nothing, and two requests remain in
  // total.
  await page.nestSearch('bert')
  expect(page.breadcrumbs).toEqual(['anna', 'bert'])
  expect(post).toHaveBeenCalledTimes(2)
})

test('the lottery categories narrow a search, and none is refused only where they are offered', async () => {
  const page = await openTeam()
  post.mockResolvedValue(level)
  const tick = (name: string) => page.choice.ticks.find(({ text }) => text === name)?.tap()
  // Gives undefined if no request went out, which differs from null, sent when the categories
  // don't narrow the search. mockClear forgets the calls but keeps the reply.
  const search = async () => {
    post.mockClear()
    await page.search()
    return post.mock.lastCall && sentBody().LotteryCategorySelected
  }
  expect(await search()).toBeNull()
  // All are ticked at first, so this tap takes the category out and leaves 30 and 77.
  tick('时时彩')
  expect(page.choice.selectedName).toBe('VR彩票,新彩种')
  expect(await search()).toEqual([30, 77])
  tick('时时彩')
  expect(page.choice.selectedName).toBe('全部')
  // With everything ticked, this tap unticks all, and the search is refused before a request.
  tick('全部')
  expect(await search()).toBeUndefined()
  expect(warning).toHaveBeenLastCalledWith('最少要选择一个类别')
  // The lottery choice is still empty here, but this kind doesn't offer it, so the search goes
  // through.
  page.selectType('SPORT')
  expect(await search()).toBeNull()
  page.selectType('BLOCKCHAIN')
  await page.search()
  // profitKinds leaves gameType empty for this kind, so the 60 is put in by the team report when
  // it sends.
  expect(sentBody()).toMatchObject({ Category: '', gameType: 60 })
})

test('a level that comes after the player has gone back is dropped, so is a reply for another kind', async () => {
  const page = await openTeam()
  post.mockResolvedValueOnce(level)
  await page.search()
  post.mockResolvedValueOnce(lower)
  await page.nestSearch('bert')
  // Not awaited, so that the way back happens while the request is still running.
  const late = page.nestSearch('dora')
  page.returnUpperLevel()
  await late
  expect(page.breadcrumbs).toEqual(['anna'])

  post.mockResolvedValueOnce(level)
  const search = page.search()
  // Switching the kind also gives up the lock, so the dropped reply must leave neither figures nor
  // a locked search behind.
  page.selectType('SPORT')
  await search
  expect(page.totals).toEqual([])
  expect(page.searchLocked).toBe(false)
})

test('another search replaces the one that is running, whose figures are of other days', async () => {
  const page = await openTeam()
  // The executor of the promise below runs at once and puts the real resolve in here, so the test
  // decides when the first reply comes.
  let answerFirst = (_: unknown) => {}
  post.mockReturnValueOnce(
    new Promise((resolve) => {
      answerFirst = resolve
    }),
  )
  const first = page.search()
  // The date range is renewed before the request is sent, so the call doesn't happen at once.
  await vi.waitFor(() => expect(post).toHaveBeenCalledTimes(1))
  // The same search again while the first is running is ignored, hence still one call.
  await page.search()
  expect(post).toHaveBeenCalledTimes(1)

  page.form.StartTime = '2020/01/01'
  post.mockResolvedValueOnce(level)
  await page.search()
  expect(sentBody()).toMatchObject({ StartTime: '2020/01/01' })
  // Comes last and belongs to bert; if it were taken, the breadcrumbs would no longer be anna
  // alone.
  answerFirst(lower)
  await first
  expect(page.breadcrumbs).toEqual(['anna'])
})

test('figures make way once other days or categories are chosen', async () => {
  const page = await openTeam()
  const tick = () => page.choice.ticks.find(({ text }) => text === '时时彩')?.tap()
  post.mockResolvedValue(level)
  await page.search()
  // Both ways start from fresh figures, because the search at the end of each round makes them
  // current again.
  for (const choose of [() => (page.form.StartTime = '2020/01/01'), tick]) {
    expect([page.isOutdated, page.notice]).toEqual([false, ''])
    choose()
    expect([page.isOutdated, page.notice]).toEqual([true, '查询后显示结果'])
    await page.search()
  }
})

test('a failed report is told', async () => {
  const page = await openTeam()

  post.mockRejectedValueOnce(new FailedRequest(502))
  await page.search()
  expect(page.errMsg).toBe('发生错误')
  // An error that names a field goes to that field, and the general message stays empty.
  post.mockRejectedValueOnce(new FailedRequest(400, '{"LoginId":["查无此用户"]}'))
  await page.search()
  expect([page.errMsg, page.formError.LoginId]).toEqual(['', '查无此用户'])
})

test('a failure that is told of one member goes with the way to another level', async () => {
  const page = await openTeam()
  post.mockResolvedValueOnce(level)
  await page.search()
  post.mockResolvedValueOnce(lower)
  await page.nestSearch('bert')
  // The first way goes from bert back to anna, the second from anna to bert again. bert is already
  // loaded, so that step needs no queued reply.
  for (const leave of [page.returnUpperLevel, () => page.nestSearch('bert')]) {
    post.mockRejectedValueOnce(new FailedRequest(502))
    await page.nestSearch('dora')
    expect(page.errMsg).toBe('发生错误')
    await leave()
    expect(page.errMsg).toBe('')
  }
})
