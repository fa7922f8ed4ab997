/*
 * Checks how an agent lists his players, edits and creates them and transfers money to them,
 * partly on mounted pages and partly on bare composables. postJSON and postForm are spied on and
 * get their answers test by test, often as a queue of one-time answers, so the order of the
 * requests matters. One router serves all tests and is put back to /Player before each. Several
 * tests leave a request open or let it fail, to show what the agent sees while an outcome is late
 * or unknown.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { h, ref } from 'vue'
import { FailedRequest, postForm, postJSON } from '@/core/server/request'
import { useChartReportBase } from '@/lists/chart/useChartReportBase'
import { mount, mountComposable } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import EditPlayer from './EditPlayer.vue'
import TransferPoint from './TransferPoint.vue'
import TransferPointMultiple from './TransferPointMultiple.vue'
import { useCreatePlayer } from './useCreatePlayer'
import { usePlayers } from './usePlayers'
import { useTeamOverview } from './useTeamOverview'
import { useTeams } from './useTeams'
import { totalOf, useTransfer } from './useTransfer'

vi.mock('@/core/server/request', { spy: true })
const post = vi.mocked(postJSON)
const load = vi.mocked(postForm)
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
const openDialog = vi.spyOn($dialog, 'open').mockResolvedValue('close')
/**
 * The body of the latest postJSON call, whatever its path.
 */
const sent = () => post.mock.lastCall?.[1]

openUserInfo({ userName: 'agentone', isWalletKnown: true, walletAmount: 1000 })

const router = newRouter('/Player', '/CreateBankCard')

// clearAllMocks forgets only the calls. These two are also reset, because an unused one-time
// answer would otherwise be served to the next test.
beforeEach(async () => {
  vi.clearAllMocks()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  post.mockReset()
  load.mockReset()
  await router.replace('/Player')
})

const settle = () => new Promise((resolve) => setTimeout(resolve))

function show(page: Parameters<typeof mount>[0], props = {}) {
  const { element } = mount(page, { updateReport: vi.fn(), ...props }, router)
  // Part of the text is enough, and the first button that contains it is clicked. If there is
  // none, nothing happens.
  const tap = async (text: string) => {
    const buttons = Array.from(element.querySelectorAll('button'))
    buttons.find((button) => button.textContent.includes(text))?.click()
    await settle()
  }
  return { element, tap }
}

/**
 * A new player given the full 8 points here has a prize of 1960, which the test of creating an
 * account expects.
 */
const shiShiCai = {
  ReturnPointName: 'ShiShiCai',
  LotteryCategoryName: '时时彩',
  MinLimit: 0,
  MaxLimit: 8,
  FloorOdds: 1800,
  IsExternalGame: false,
}
/**
 * Leaves no room for return points, but the values a player already has must still go back
 * unchanged.
 */
const hidden = { ...shiShiCai, ReturnPointName: 'Hidden', MaxLimit: 0 }

test('the figures of a team make way once other days are chosen', async () => {
  load.mockResolvedValue({})
  // The figure is the sum over the entries: 5 and 7 make 12.
  post.mockResolvedValue({ LotteryData: [{ TeamBetAmount: 5 }, { TeamBetAmount: 7 }] })
  const page = mountComposable(() => {
    const range = useChartReportBase()
    return { ...useTeamOverview(range), range }
  })
  const shown = () => page.figures.find(({ label }) => label === '团队投注额：')?.value
  await vi.waitFor(() => expect(shown()).toBe(12))
  // Merely choosing another day hides the figures, before any search, so they are never read as
  // those of the new days.
  page.range.start = '2020/01/01'
  expect([page.isOutdated, shown()]).toEqual([true, undefined])
  const searching = page.search()
  // The search has taken up the new days, so nothing is outdated any more, but the figure stays
  // away until the answer is there.
  expect([page.isOutdated, shown()]).toEqual([false, undefined])
  await searching
  expect([page.isOutdated, shown()]).toEqual([false, 12])
})

test('a team is listed also while another search is under way', async () => {
  post.mockResolvedValue({
    data: [{ LoginID: 'haishan' }],
    recordsTotal: 1,
    allAscendants: ['agentone', 'taishan01'],
  })
  const players = mountComposable(() => usePlayers({} as never))
  await settle()
  players.SearchLoginID = 'hai'
  // The search by name never gets an answer. Opening the team has to overtake it and must not wait
  // for its lock.
  post.mockReturnValueOnce(new Promise(() => {}))
  players.searchPlayer()
  players.searchDescendantList('taishan01')
  // The typed 'hai' is not sent along, or the team would be narrowed down to matching names.
  expect(sent()).toMatchObject({ SearchStr: '', AgentLoginID: 'taishan01', Direction: 'desc' })
  await settle()
  expect([players.records.length, players.searchLocked]).toEqual([1, false])

  // Changing the order asks again by itself and stays within the open team.
  players.isDescending = false
  await settle()
  expect(sent()).toMatchObject({ AgentLoginID: 'taishan01', OrderColumn: 'CreateTime', Direction: 'asc' })
  // nobody of that name stands anywhere
  players.SearchLoginID = 'nobody'
  // The server names an ascendant even though nobody was found; the page must not show that path.
  post.mockResolvedValue({ data: [], recordsTotal: 0, allAscendants: ['agentone'] })
  players.searchPlayer()
  await settle()
  expect([players.Ascendants, players.recordsTotal, players.errMsg]).toEqual([[], 0, '查无该帐号'])
})

test('the lists above a team stay as they are until the way leads back up, and then tell no old balance', async () => {
  const rows = (LoginID: string) => ({ data: [{ LoginID }], recordsTotal: 1 })
  // The first answer is for the agent's own list, the second for the team opened from it.
  post.mockResolvedValueOnce(rows('taishan01')).mockResolvedValueOnce(rows('haishan'))
  let page = {} as ReturnType<typeof useTeams>
  mountComposable(() => {
    // Kept aside from what mountComposable returns, so the refs are read through `.value` here.
    page = useTeams({} as never)
    return {}
  })
  const members = () => page.open.value.players.records.value
  const listed = () => members().map(({ LoginID }) => LoginID)
  await settle()
  page.open.value.players.row.props(members()[0] as never).openTeam()
  expect(sent()).toMatchObject({ AgentLoginID: 'taishan01' })
  await settle()
  expect(listed()).toEqual(['haishan'])

  post.mockResolvedValueOnce(rows('newone'))
  const up = page.goUp('agentone')
  // Checked before the new answer is in: the list kept from before shows at once.
  expect(listed()).toEqual(['taishan01'])
  await up
  await settle()
  // The agent's own list is asked for with an empty name, not with 'agentone'.
  expect(sent()).toMatchObject({ AgentLoginID: '' })
  expect(listed()).toEqual(['newone'])

  post.mockResolvedValueOnce(rows('haishan'))
  page.open.value.players.row.props(members()[0] as never).openTeam()
  await settle()
  // The way up fails to load this time. The kept rows have to go then, since their balances may be
  // old.
  post.mockRejectedValue(new FailedRequest(500))
  await page.goUp('agentone')
  await settle()
  expect(listed()).toEqual([])

  // the list of an agent that wasn't open, as after a search by name
  post.mockResolvedValueOnce(rows('river2024'))
  // No list is kept for this agent, so his has to be asked for by name.
  page.goUp('moonlin88')
  expect(sent()).toMatchObject({ AgentLoginID: 'moonlin88' })
})

test('a name is looked for while the list still loads', async () => {
  // The first load never ends; the search must neither wait for it nor be overwritten by it.
  post.mockReturnValueOnce(new Promise(() => {})).mockResolvedValue({ data: [{ LoginID: 'haishan' }] })
  const players = mountComposable(() => usePlayers({} as never))
  players.SearchLoginID = 'hai'
  players.searchPlayer()
  players.searchPlayer()
  await settle()
  expect(sent()).toMatchObject({ SearchStr: 'hai' })
  expect([players.records.length, players.isOutdated]).toEqual([1, false])
  // One call for the first load and one for the search. The second tap found the search already
  // under way.
  expect(post).toBeCalledTimes(2)
})

test('saving keeps the values that the agent has not changed', async () => {
  load.mockResolvedValue({
    state: 1,
    playerLimit: { ReturnPointLimit: [shiShiCai, hidden], IsDescendantLayerLimit: false },
    model: {
      IsAgent: false,
      IsChatDenied: true,
      AgentNote: '老朋友',
      UserReturnPoint: { ShiShiCai: 7, Hidden: 3 },
      UserReturnPointPay: { ShiShiCai: 0.5, Hidden: 0 },
    },
    OddsMaximumForReturnPointPay: 1970,
  })
  // A refusal leaves the form open, so the test can submit it a second time.
  post.mockResolvedValue({ result: 5, resultStr: 'REFUSE_TO_LOWER_RETURN_POINT' })
  const { element, tap } = show(EditPlayer, { loginId: 'river2024' })
  await settle()
  element.querySelector('form')?.requestSubmit()
  await settle()
  const asLoaded = { LoginID: 'river2024', IsChatDenied: true, AgentNote: '老朋友' }
  const UserReturnPoint = { ShiShiCai: 7, Hidden: 3 }
  // The pay goes out as 0 while the player is no agent, but the form still holds the loaded 0.5
  // and sends it once he becomes one.
  const pay = (ShiShiCai: number) => ({ UserReturnPointPay: { ShiShiCai, Hidden: 0 } })
  expect(sent()).toEqual({ ...asLoaded, UserReturnPoint, IsAgent: false, ...pay(0) })
  expect(warning).toHaveBeenLastCalledWith('拒绝返点做降点配置，请重新尝试')

  // only agents get a pay
  await tap('代理')
  element.querySelector('form')?.requestSubmit()
  await settle()
  expect(sent()).toEqual({ ...asLoaded, UserReturnPoint, IsAgent: true, ...pay(0.5) })
})

test('after a lost answer the present return points are the least that can be given', async () => {
  const present = (ShiShiCai: number) => ({
    state: 1,
    playerLimit: { ReturnPointLimit: [shiShiCai] },
    model: { IsAgent: false, UserReturnPoint: { ShiShiCai }, UserReturnPointPay: null },
  })
  // 7 is what the page opens with, and 7.5 is what it finds when it loads again after the lost
  // answer.
  load.mockResolvedValueOnce(present(7)).mockResolvedValue(present(7.5))
  // Status 0 means that no answer came, so the points may have been changed or not.
  post.mockRejectedValue(new FailedRequest(0))
  const updateReport = vi.fn()
  const { element } = show(EditPlayer, { loginId: 'river2024', updateReport })
  await settle()
  element.querySelector('form')?.requestSubmit()
  await settle()
  expect(warning).toBeCalledWith('结果未知，请先查看返点', { autoHideLength: -1 })
  expect(element.querySelector('.k-point')?.textContent).toContain('7.5%')
  // The list behind the form is loaded again too, since the change may have gone through.
  expect(updateReport).toBeCalled()
})

test.each([
  ['a refusal', { state: 0 }],
  ['a failure', new FailedRequest(500)],
])('there is nothing to save after %s', async (_, answer) => {
  if (answer instanceof Error) load.mockRejectedValue(answer)
  else load.mockResolvedValue(answer)
  const { element } = show(EditPlayer, { loginId: 'river2024' })
  await settle()
  expect(warning).toHaveBeenLastCalledWith('资料取得错误，请稍后重试!')
  // Without the loaded values a form would save blanks over them.
  expect(element.querySelector('form')).toBeNull()
})

/**
 * The least that useTransfer needs; the tests replace `rows` with what is to be sent.
 */
const transfer = { rows: () => [], close: vi.fn(), done: vi.fn(), reload: vi.fn(), about: () => 'river2024' }
/**
 * Everything is allowed here, so each row of the table below adds a single obstacle.
 */
const open = {
  TransferPointEnabledModel: { IsEnabled: true, IsActivityEnabled: true, IsDividendEnabled: true },
}

test.each([
  ['closed transfers', { TransferPointEnabledModel: {} }, '没有可转点类型。', '/Player'],
  ['a ban on withdrawals', { ...open, IsWithdrawDisabled: true }, '提现功能被停用无法转点。', '/Player'],
  ['unpaid dividends', { ...open, IsDividendContractLimit: true }, '您尚未发完分红', '/Player'],
  ['unpaid wages', { ...open, IsDailyPayContractLimit: true }, '您尚未发完日工资', '/Player'],
  ['no bank card', { ...open, IsNoBankCard: true }, '请先绑定银行卡才能进行提款、转点', '/CreateBankCard'],
])('%s lead away from the form', async (_, init, text, route) => {
  load.mockResolvedValue(init)
  // the agent takes a moment to read
  warning.mockImplementationOnce(() => settle() as never)
  // Stands in for the page around the form, which removes it on close. The redirect has to work
  // although the form is gone by then.
  const isOpen = ref(true)
  const onClose = () => {
    isOpen.value = false
  }
  mount(
    () => isOpen.value && h(TransferPoint, { loginId: 'river2024', updateReport() {}, onClose }),
    {},
    router,
  )
  await vi.waitFor(() => expect(isOpen.value).toBe(false))
  await settle()
  expect(warning.mock.lastCall?.[0]).toContain(text)
  expect(router.currentRoute.value.path).toBe(route)
})

// An unknown outcome empties the password, while a fault found by the server keeps it for the next
// try. The fault names a field the page doesn't have, so its text is shown in the dialog.
test.each([
  ['an answer that says nothing of it', {}, '结果未知，请先查看帐变记录', ''],
  [
    'a fault without a field on the page',
    new FailedRequest(400, '{"Requests[0].Type":["类型错误"]}'),
    '类型错误',
    'secret',
  ],
])('after %s the agent is told about his transfer', async (_, answer, text, password) => {
  load.mockResolvedValue(open)
  const rows = () => [{ LoginID: 'river2024', Amount: '100' }]
  const page = mountComposable(() => useTransfer({ ...transfer, rows }), router)
  await settle()
  page.form.DrawPassword = 'secret'
  if (answer instanceof Error) post.mockRejectedValue(answer)
  else post.mockResolvedValue(answer)
  await page.submit()
  expect(warning.mock.lastCall?.[0]).toBe(text)
  expect(page.form.DrawPassword).toBe(password)
})

// Number would read '1e1' as 10, so a check by conversion alone would let it through. The sum
// counts such an amount as nothing, which leaves 5.5.
test('1e1 is no amount to transfer', async () => {
  load.mockResolvedValue(open)
  const rows = () => [{ LoginID: 'river2024', Amount: '1e1' }]
  const page = mountComposable(() => useTransfer({ ...transfer, rows }), router)
  await settle()
  await page.submit()
  expect(page.formError).toEqual({ 'Requests[0].Amount': '请输入有效数字' })
  expect(post).not.toBeCalled()
  expect(totalOf([...rows(), { LoginID: 'taishan01', Amount: '5.5' }])).toBe(5.5)
})

test('many get their money at once, and what is kept for the next time is whole', async () => {
  load.mockResolvedValue({
    ...open,
    Templates: [
      {
        Position: 0,
        Content: [
          { LoginID: 'taishan01', Amount: 0.1 },
          { LoginID: 'moonlin88', Amount: 0.2 },
        ],
      },
    ],
  })
  const { element, tap } = show(TransferPointMultiple)
  await settle()
  // Adding 0.1 and 0.2 as floats gives 0.30000000000000004, so the sum has to be rounded for
  // display.
  expect(element.textContent).toContain('[2]人转账 预计[0.3]元')

  // A template takes whole amounts only, and 0.1 is none.
  await tap('保存模板')
  expect(warning).toHaveBeenLastCalledWith('请输入正整数，不可为负数与0。')
  // The blank row is reported before the fractions, which are still there.
  await tap('添加行')
  await tap('保存模板')
  expect(warning).toHaveBeenLastCalledWith('模板资料不得留空或为0')
  expect(post).not.toBeCalled()

  post.mockResolvedValue({ result: 0, resultStr: 'SUCCESS' })
  // The amounts that can't be kept as a template can still be transferred.
  element.querySelector('form')?.requestSubmit()
  await settle()
  // Amounts go out as text, also those that were loaded as numbers.
  const row = (LoginID: string, Amount: string) => ({ LoginID, Amount, Type: 31, Note: '' })
  expect(sent()).toMatchObject({
    Requests: [row('taishan01', '0.1'), row('moonlin88', '0.2'), row('', '0')],
  })
  expect(element.textContent).toContain('[3]人转账')

  post.mockClear()
  // One after the other, because each tap removes the first row and the next one moves up.
  for (const _ of [1, 2, 3]) await tap('刪除')
  element.querySelector('form')?.requestSubmit()
  await settle()
  expect(warning).toHaveBeenLastCalledWith('请先添加用户')
  expect(post).not.toBeCalled()
})

test('money goes to whom the page showed at the tap, and what became of it names them', async () => {
  const template = (Position: number, LoginID: string) => ({ Position, Content: [{ LoginID, Amount: 100 }] })
  load.mockResolvedValue({ ...open, Templates: [template(0, 'taishan01'), template(1, 'moonlin88')] })
  const { element, tap } = show(TransferPointMultiple)
  await settle()
  post.mockResolvedValue({ result: 0, resultStr: 'SUCCESS' })
  // The other template is chosen before the answer is there. Both the request and the message have
  // to stay with the first one.
  element.querySelector('form')?.requestSubmit()
  await tap('[模板二]')
  expect(sent()).toMatchObject({ Requests: [{ LoginID: 'taishan01', Amount: '100' }] })
  expect(warning).toHaveBeenLastCalledWith('批量转点[模板一]:转点成功!')
})

test('a template that may not have been saved stays as it was typed', async () => {
  load.mockResolvedValue({
    ...open,
    Templates: [{ Position: 0, Content: [{ LoginID: 'taishan01', Amount: 5 }] }],
  })
  const { element, tap } = show(TransferPointMultiple)
  await settle()
  await tap('刪除')
  await tap('添加行')
  for (const [index, text] of ['moonlin88', '7'].entries()) {
    // The first two inputs are the name and the amount. Setting `value` from code fires no event,
    // so the input event is sent by hand for the page to take the text over.
    const field = element.querySelectorAll<HTMLInputElement>('.row input')[index]
    if (field) field.value = text
    field?.dispatchEvent(new Event('input'))
  }
  // Nobody knows whether the template was saved. The page must not go back to the loaded row, so
  // the second tap sends the typed one again.
  post.mockRejectedValueOnce(new FailedRequest(0))
  await tap('保存模板')
  expect(warning.mock.lastCall?.[0]).toBe('结果未知，请再次保存模板')
  post.mockResolvedValueOnce(true)
  await tap('保存模板')
  expect(sent()).toEqual({ Position: 0, Content: [{ LoginID: 'moonlin88', Amount: '7' }] })
  expect(warning).toHaveBeenLastCalledWith('模板储存成功')
})

test('an account is opened once, though its name is checked first', async () => {
  const limits = { LoginIdMinLength: 6, LoginIdMaxLength: 16, DefaultPassword: 'a123456' }
  // `IsDescendantLayerLimit` is what makes the new account a plain player further down.
  load.mockResolvedValueOnce({
    state: 1,
    playerLimit: { ReturnPointLimit: [shiShiCai], IsDescendantLayerLimit: true, ...limits },
  })
  const page = mountComposable(useCreatePlayer, router)
  await settle()
  // An empty name is caught without asking the server, so the one-time answer below is still there
  // for the next try.
  await page.submit()
  expect(page.formError.LoginID).toBe('账号不能为空')

  page.form.LoginID = 'c12345'
  // True means that the name is taken.
  load.mockResolvedValueOnce(true)
  await page.submit()
  expect(page.formError.LoginID).toBe('账号已存在，请重新输入!')

  load.mockResolvedValue(false)
  post.mockResolvedValue({ result: 0, resultStr: 'SUCCESS' })
  // Makes the dialog look present for one call, so the details open there and not in a message.
  vi.spyOn($dialog, 'get').mockReturnValueOnce({} as never)
  // Not awaited, so the second submit meets the first one still checking the name. Without the
  // lock from the start, two accounts would be asked for.
  page.submit()
  await page.submit()
  await settle()
  expect(post).toBeCalledTimes(1)
  // the team is too deep for another agent
  expect(sent()).toMatchObject({ LoginID: 'c12345', IsAgent: false, NewPassword: 'a123456', ShiShiCai: 8 })
  expect(openDialog).toBeCalledWith('createSuccess')
  expect(page.created.map(({ value }) => value).slice(0, 4)).toEqual(['c12345', 'a123456', '会员', 1960])

  // the agent has left the page in the meantime
  page.form.LoginID = 'd12345'
  // No dialog is found this time, so the success is told in a message with the name in it.
  await page.submit()
  expect(warning).toHaveBeenLastCalledWith('d12345:新增会员成功!')
})

test.each([
  ['no answer', new FailedRequest(0)],
  ['an empty one', null],
])('after %s the agent sees among his players whether the account is there', async (_, answer) => {
  const limits = { LoginIdMinLength: 6, LoginIdMaxLength: 16 }
  load.mockResolvedValueOnce({ state: 1, playerLimit: { ReturnPointLimit: [], ...limits } })
  load.mockResolvedValueOnce(false)
  if (answer) post.mockRejectedValue(answer)
  else post.mockResolvedValue(answer)
  // Starts on another page, so that ending up on /Player proves the redirect.
  await router.replace('/CreateBankCard')
  const page = mountComposable(useCreatePlayer, router)
  await settle()
  page.form.LoginID = 'e12345'
  await page.submit()
  expect(warning.mock.lastCall?.[0]).toBe('e12345:结果未知，请先查看用户列表中是否已有此账号')
  expect(router.currentRoute.value.path).toBe('/Player')

  // the name is not somebody else's
  load.mockResolvedValueOnce(true)
  page.form.LoginID = 'e12345'
  await page.submit()
  expect(page.formError.LoginID).toBe('账号已存在，可能就是刚才新增的，请查看用户列表')
  // The second try stopped at the name check and never asked for another account.
  expect(post).toBeCalledTimes(1)
})
