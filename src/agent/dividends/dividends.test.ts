/*
 * Runs the dividend and contract pages in a mounted router with the server functions mocked.
 * Replies come from the shared `replies` table, which is refilled before each test; a test changes
 * an entry before `open` or between two taps to play a server whose state moves on. `open` mounts
 * a page and returns helpers that tap buttons by their text and type into the tier inputs. The
 * tests then compare the posted bodies, the dialog texts and what the page shows.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { AppStorage } from '@/core/device/storage'
import { FailedRequest, getJSON, postForm, postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { mount } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import dividendPages from './dividendPages'

// With `spy: true` the module keeps its real implementations, so `FailedRequest` can still be
// constructed, while its functions can be given replies and have their calls counted.
vi.mock('@/core/server/request', { spy: true })
/**
 * Resolves at once, so code that awaits the dialog goes on without a click. Clearing the mocks
 * forgets the calls but keeps this implementation for the whole file.
 */
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
const confirm = vi.spyOn($dialog, 'confirm')
const post = vi.mocked(postForm)
const search = vi.mocked(postJSON)

openUserInfo({ userName: 'agentone', privileges: { dailyPayPermission: [] } })

let replies: Record<string, unknown> = {}
/**
 * The bodies posted to one path, in the order of the calls. An empty list shows that nothing was
 * sent there.
 */
const sent = (path: string) =>
  post.mock.calls.filter(([url]) => url === `/api/${path}`).map(([, body]) => body)

/**
 * Contracts travel as JSON text and are compared as strings, so the order of the keys counts:
 * Loss, ActiveMemberCount, Rate from `tier`, with Bet in front for a lottery row.
 */
const contentOf = (...Rules: object[]) => JSON.stringify({ Rules })
const tier = (Loss: number, ActiveMemberCount: number, Rate: number) => ({ Loss, ActiveMemberCount, Rate })

beforeEach(() => {
  vi.clearAllMocks()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  confirm.mockResolvedValue({ state: true } as never)
  replies = {
    'Contract/GetPermission': { Permission: [0, 1] },
    'Contract/GetContractRule': {
      BetFixed: true,
      LotteryRules: [
        { Bet: 50, Loss: 2, ActiveMemberCount: 3, Rate: 8 },
        { Bet: 90, Loss: 2, ActiveMemberCount: 3, Rate: 12 },
      ],
      ExternalGameRules: [{ LowerRate: 1, UpperRate: 20, Loss: 1, ActiveMemberCount: 1 }],
    },
    'Contract/GetCeiling': { Rate: { VIDEO_SLOT: 20 } },
    'Contract/Create': { UpdateResultNumber: 0, UpdateResult: 'SUCCESS', Error: [] },
    'Contract/Cancel': { UpdateResultNumber: 0, UpdateResult: 'SUCCESS' },
    'DividendRecord/GetDividendRecordStates': [{ State: 0, Name: '尚未发放' }],
    'DividendRecord/GetAllowPayDividendOutOfPlatform': { AllowPayDividendOutOfPlatform: false },
    'Contract/GetContractTypes': [],
  }
  // The entry is looked up when the call happens, so a change made in the middle of a test takes
  // effect. An Error is thrown, a function is run on each call and may change other entries or
  // return a pending promise, and a path without an entry answers with an empty string.
  post.mockImplementation(async (path) => {
    const reply = replies[path.replace('/api/', '')] ?? ''
    if (reply instanceof Error) throw reply
    return typeof reply === 'function' ? reply() : reply
  })
  vi.mocked(getJSON).mockResolvedValue('2024-06-01')
  // The list holds a single member, whose `LoginID` is expected again as `descendantLoginId` in
  // the contract requests.
  search.mockReset().mockResolvedValue({ data: [{ LoginID: 'taishan01', AgentLoginID: 'agentone' }] })
})

/**
 * A timer fires after the pending microtasks, so mocked replies and the rendering they cause are
 * done by the time this resolves.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve))

/**
 * The router knows just the page under test and `/ErrorMsg`, the place where agents without
 * permission end up.
 */
async function open(page: string) {
  const router = newRouter(`/${page}`, '/ErrorMsg')
  await router.push(`/${page}`)
  const { element } = mount(dividendPages, {}, router)
  await settle()
  const tap = async (text: string) => {
    const buttons = Array.from(element.querySelectorAll('button'))
    // The trimmed text must match exactly, so '发放' does not hit '发放半月分红'. If no button matches,
    // nothing is tapped and nothing fails here; the expectation that follows has to notice it.
    buttons.find((button) => button.textContent.trim() === text)?.click()
    await settle()
  }
  // Queried anew on each call, because the inputs come and go with the form; without a form the
  // list is empty.
  const figures = () => Array.from(element.querySelectorAll<HTMLInputElement>('.k-tier input'))
  const type = async (...texts: string[]) => {
    // Texts go to the inputs in page order, and an input without a text is emptied. For outside
    // games three texts make a tier: '9', '3', '5', '10', '3', '12' become 9/3/5 and 10/3/12.
    for (const [place, input] of figures().entries()) {
      input.value = texts[place] ?? ''
      input.dispatchEvent(new Event('input'))
      await settle()
      // The `input` event gets time to take effect before `change` follows, as when a person types
      // and then leaves the field.
      input.dispatchEvent(new Event('change'))
    }
    await settle()
  }
  const title = () => element.querySelector('h1')?.textContent
  return { element, tap, figures, type, title, router }
}

test('an agent offers tiers to somebody who has none, and takes them back', async () => {
  const { element, tap, figures, type } = await open('DividendExternalGameManagement')
  await tap('分紅设置')
  expect(element.textContent).toContain('未签订契约')
  await tap('+增加方案')
  await type('9', '3', '5', '10', '3', '12')
  await tap('提交')
  const contract = contentOf(tier(9, 3, 5), tier(10, 3, 12))
  // Type 1 is the contract for outside games; the lottery test below expects 0.
  expect(sent('Contract/Create')).toEqual([{ descendantLoginId: 'taishan01', contract, type: 1 }])
  expect(warning).toHaveBeenLastCalledWith('契约发送成功!')
  expect(element.textContent).toContain('下级确认中')
  expect(figures()).toEqual([])
  // the list shows that an answer is waited for
  expect(search).toBeCalledTimes(2)

  // The mocked server still reports no contract at this point, so the figures that come back into
  // the form are those the page kept from the offer.
  await tap('修改')
  expect(figures().map(({ value }) => value)).toEqual(['9', '3', '5', '10', '3', '12'])
  await tap('撤销契约')
  expect(sent('Contract/Cancel')).toEqual([{ descendantLoginId: 'taishan01', type: 1 }])
  expect(sent('Contract/GetDescendantContract')).toHaveLength(2)
  expect(element.textContent).toContain('未签订契约')
})

test('a figure that can not be read or is too high stops the offer and stays as it was typed', async () => {
  const { element, tap, figures, type } = await open('DividendExternalGameManagement')
  await tap('分紅设置')
  await type('1,000', '-3', '15.5')
  await tap('提交')
  expect(sent('Contract/Create')).toEqual([])
  // Both faults of the tier are told together, one per line and in the order of the columns.
  expect(element.querySelector('[role=alert]')?.textContent).toBe(
    '周期累计有效人数需为整数!\n分红百分比需为整数!',
  )
  // The thousands separator is dropped, so '1,000' reads '1000', while the two refused texts stay
  // unchanged for the agent to correct.
  expect(figures().map(({ value }) => value)).toEqual(['1000', '-3', '15.5'])

  // These can be read as numbers but are over the limits: 20000 against 10000 and 150 against 100.
  // The 3 between them is valid and causes no message.
  await type('20,000', '3', '150')
  await tap('提交')
  expect(sent('Contract/Create')).toEqual([])
  expect(element.querySelector('[role=alert]')?.textContent).toBe(
    '周期累计亏损量不得超过10000万!\n分红百分比不得超过100%!',
  )
  expect(figures().map(({ value }) => value)).toEqual(['20000', '3', '150'])

  await type('1,000', '3', '15')
  await tap('提交')
  expect(sent('Contract/Create')[0]).toMatchObject({ contract: contentOf(tier(1000, 3, 15)) })
})

test('a lottery contract has the tiers of the platform, and what is fixed there', async () => {
  const { element, tap, figures, type } = await open('DividendManagement')
  await tap('分紅设置')
  expect(element.textContent).toContain('50万')
  // Two platform rows with a fixed Bet leave Loss, ActiveMemberCount and Rate open in each, which
  // makes 2 × 3 = 6 inputs. The Bets 50 and 90 are never typed, yet must be in the content sent.
  expect(figures()).toHaveLength(6)
  await type('1', '1', '5', '1', '1', '6')
  await tap('提交')
  expect(sent('Contract/Create')[0]).toMatchObject({
    contract: contentOf({ Bet: 50, ...tier(1, 1, 5) }, { Bet: 90, ...tier(1, 1, 6) }),
    type: 0,
  })
})

// A refusal comes in three forms: a result code, told in a dialog; an error without a place, shown
// in the page; and an error with a place, which also marks the tier. The contract has one tier and
// `Index: 1` marks it, so the server counts places from one.
test.each([
  [{ UpdateResult: 'NOT_DESCENDANT', Error: [] }, '不是下级!', false],
  [{ Error: [{ ErrorMessage: '方案有误' }] }, '方案有误', true],
  [
    { Error: [{ ListName: 'Rules', PropertyName: 'Rate', Index: 1, ErrorMessage: '分红过高' }] },
    '分红过高',
    true,
  ],
])('a refused offer %j says why and stays as it was typed', async (reply, text, isInPage) => {
  const present = contentOf(tier(9, 3, 4.35))
  replies['Contract/GetDescendantContract'] = { State: 2, StateStr: '已签订', NewState: 0, Content: present }
  replies['Contract/Create'] = { UpdateResultNumber: 1, ...reply }
  const { element, tap, figures } = await open('DividendExternalGameManagement')
  await tap('分紅设置')
  expect(element.textContent).toContain('已签订')
  await tap('修改')
  await tap('提交')
  // The rate 4.35 was in the contract already and goes out again exactly as it came, although a
  // typed 15.5 is refused in the test above.
  expect(sent('Contract/Create')[0]).toMatchObject({ contract: present })
  if (isInPage) expect(element.querySelector('[role=alert]')?.textContent).toBe(text)
  else expect(warning).toHaveBeenLastCalledWith(text)
  expect(figures().map(({ value }) => value)).toEqual(['9', '3', '4.35'])
  expect(!!element.querySelector('.k-tier.is-bad')).toBe(text === '分红过高')
})

test('nothing is offered without its limits, and a contract that does not come leads back', async () => {
  replies['Contract/GetCeiling'] = ''
  const { tap, title } = await open('DividendExternalGameManagement')
  await tap('分紅设置')
  // Without a ceiling there is nothing to check an offer against, so the tap ends in a warning and
  // the title stays that of the list.
  expect(warning.mock.calls).toEqual([['资料取得错误，请稍后重试!'], ['资料取得错误，请稍后重试!']])
  expect(title()).toBe('外接游戏分红管理')

  // The earlier failure must not stick. The same tap now gets past the limits, and it is the
  // contract itself that fails, which the different warning shows.
  replies['Contract/GetCeiling'] = { Rate: { VIDEO_SLOT: 20 } }
  replies['Contract/GetDescendantContract'] = new FailedRequest(500)
  await tap('分紅设置')
  expect(warning).toHaveBeenLastCalledWith('伺服器错误')
  expect(title()).toBe('外接游戏分红管理')
})

test.each([
  ['Create', '提交', '下级确认中'],
  ['Cancel', '撤销契约', '未签订契约'],
])('after a lost answer to %s the page and the list show what is offered', async (action, button, state) => {
  const offered = { State: 0, NewState: 1, NewStateStr: '确认中', NewContent: contentOf(tier(9, 3, 5)) }
  // What the server holds before and after the request; the empty string is how it reports that
  // there is no contract.
  const [before, after] = action === 'Create' ? ['', offered] : [offered, '']
  replies['Contract/GetDescendantContract'] = before
  const { element, tap, type } = await open('DividendExternalGameManagement')
  await tap('分紅设置')
  // Only a new offer needs figures; when cancelling, the page already has an offer to take back.
  if (!before) await type('9', '3', '5')
  // The server does its work first and the answer is lost afterwards. The page can only learn the
  // true state by loading the contract again, since the error says nothing about it.
  replies[`Contract/${action}`] = () => {
    replies['Contract/GetDescendantContract'] = after
    throw new FailedRequest(0)
  }
  await tap(button)
  expect(warning.mock.lastCall?.[0]).toBe('结果未知，请先查看契约状态')
  expect(element.textContent).toContain(state)
  expect(search).toBeCalledTimes(2)
})

// The lottery page needs 0 among the permissions. The default `[0, 1]` lets the other tests in,
// while `[1]` alone and null both lead to `/ErrorMsg`.
test.each([[[1]], [null]])('agents with only the contracts %j are sent away', async (Permission) => {
  replies['Contract/GetPermission'] = { Permission }
  const { router } = await open('DividendManagement')
  expect(router.currentRoute.value.path).toBe('/ErrorMsg')
})

/**
 * `signed` is a contract in force, described by State and Content; `offer` is a new one in
 * NewState and NewContent. Spread together they give an agent who has both, and the figures 7 and
 * 8 tell them apart on the page.
 */
const signed = { State: 2, Content: contentOf({ Bet: 70, ...tier(7, 7, 7) }) }
const offer = { NewState: 1, NewContent: contentOf({ Bet: 80, ...tier(8, 8, 8) }) }

test.each([
  ['MyContract', {}, '同意新契约', 'Accept', { contractCreationAllowed: true }],
  // the next offer is found there
  ['MyContractExternalGame', { type: 1 }, '拒绝新契约', 'Reject', { haveExternalGameContract: true }],
])('%s sends the answer with %j', async (page, fields, button, action, flags) => {
  store.commit('USER_INFO_PRIVILEGES_BONUS', { dailyPayPermission: [], haveExternalGameContract: true })
  replies['Contract/MyContract'] = { State: 0, ...offer }
  // The first attempt is refused with a result other than 0. The offer has to stay on the page, so
  // that the same button can be tapped a second time.
  replies[`Contract/${action}`] = { result: 3, resultStr: 'NO_CONTRACT' }
  const { element, tap } = await open(page)
  expect(element.textContent).toContain('新立')
  expect(element.textContent).not.toContain('当前')
  await tap(button)
  expect(warning).toHaveBeenLastCalledWith('契约不存在!')
  expect(element.textContent).toContain('新立')

  // The offer is gone from the server by the time the answer arrives, so a contract loaded
  // afterwards is empty.
  replies[`Contract/${action}`] = () => {
    replies['Contract/MyContract'] = ''
    return { result: 0, resultStr: 'SUCCESS' }
  }
  await tap(button)
  // Two equal bodies are expected, one from the refused attempt and one from the attempt that went
  // through. The round trip through JSON leaves what would really be sent, as keys with the value
  // `undefined` drop out.
  expect(JSON.parse(JSON.stringify(sent(`Contract/${action}`)))).toEqual([fields, fields])
  expect(store.state.userinfo.privileges).toMatchObject(flags)
  expect(element.textContent).toContain('您尚未签订分红契约')
})

test('nobody signs what was offered after he had read', async () => {
  replies['Contract/MyContract'] = { ...signed, ...offer }
  const { element, tap } = await open('MyContract')
  const worse = contentOf({ Bet: 80, ...tier(8, 8, 3) })
  // The rate falls from 8 to 3 after the page was shown. The tap has to compare the contract read
  // with the one on the server before it accepts.
  replies['Contract/MyContract'] = { ...signed, ...offer, NewContent: worse }
  await tap('同意新契约')
  expect(warning).toHaveBeenLastCalledWith('上级已更改契约，请重新查看')
  expect(element.textContent).toContain('3%')
  // When the contract can not be read again, there is nothing to compare with, so this tap must
  // not accept either. The last expectation covers both taps.
  replies['Contract/MyContract'] = new FailedRequest(0)
  await tap('同意新契约')
  expect(sent('Contract/Accept')).toEqual([])
})

test('after an answer of which nobody knows whether it arrived, the page shows how things stand', async () => {
  replies['Contract/MyContract'] = { State: 0, ...offer }
  const { element, tap } = await open('MyContract')
  // The contract is signed on the server, but the reply is empty instead of a result. That counts
  // as unknown, just like a lost answer, and the page has to load the contract to find out.
  replies['Contract/Accept'] = () => {
    replies['Contract/MyContract'] = signed
    return ''
  }
  await tap('同意新契约')
  expect(warning.mock.lastCall?.[0]).toBe('结果未知，请先查看契约')
  expect(element.textContent).toContain('当前 半月分红契约')
  expect(element.textContent).not.toContain('同意新契约')
})

test('the player sees the contract that holds beside a new one; refusing it changes nothing about that', async () => {
  replies['Contract/MyContract'] = { ...signed, ...offer }
  replies['Contract/Reject'] = { result: 0, resultStr: 'SUCCESS' }
  store.commit('USER_INFO_PRIVILEGES_BONUS', { dailyPayPermission: [], haveContract: true })
  const { element, tap } = await open('MyContract')
  expect(Array.from(element.querySelectorAll('h2'), (head) => head.textContent)).toEqual([
    '当前 半月分红契约',
    '新立 半月分红契约',
  ])
  expect(element.textContent).toContain('70万')
  await tap('拒绝新契约')
  expect(store.state.userinfo.privileges.haveContract).toBe(true)
})

test('a contract that can not be loaded is not taken for none', async () => {
  // An empty reply means that there is no contract, a failed request only that nothing is known;
  // the page must keep the two apart.
  replies['Contract/MyContract'] = new FailedRequest(0)
  const { element } = await open('MyContract')
  expect(element.textContent).toContain('加载失败')
  expect(element.textContent).not.toContain('尚未签订')
})

const owed = { ID: 7, DescendantLoginID: 'taishan01', DividendAmount: 862.35, DividendRate: 10, State: 0 }

/**
 * Goes to the records by the button of the list, then swaps the reply and submits the search form,
 * because the searches before that were answered with members. Calls are cleared as well, so the
 * counts in the tests start with this submit.
 */
async function openRecords(...others: object[]) {
  const page = await open('DividendManagement')
  await page.tap('发放半月分红')
  // The record is copied, so a page that marks its row as paid leaves `owed` unchanged for the
  // next test.
  search.mockClear().mockResolvedValue({ data: [{ ...owed }, ...others], recordsTotal: 1 })
  page.element.querySelector('form')?.requestSubmit()
  await settle()
  return page
}

// The last column counts searches. A paid record changes its state in the row without a new
// search; after a refusal or a lost answer the list is loaded again, and the mock still reports
// the record as unpaid.
test.each([
  ['paid', { result: 0, resultStr: 'SUCCESS' }, '发放成功!!', '发放完毕', 1],
  ['refused', { result: 1, resultStr: 'NO_ENOUGH_MONEY' }, '余额不足', '尚未发放', 2],
  ['not answered', new FailedRequest(0), '结果未知，请先查看帐变记录', '尚未发放', 2],
])('a dividend is %s', async (_, reply, text, state, searches) => {
  const loadBalance = vi.spyOn(store, 'dispatch').mockResolvedValue(undefined as never)
  replies['DividendRecord/Pay'] = reply
  const { element, tap } = await openRecords()
  expect(search.mock.lastCall?.[1]).toMatchObject({
    Type: 0,
    State: '',
    OrderColumn: 'StartTime',
    Direction: 'DESC',
  })
  await tap('发放')
  expect(confirm.mock.lastCall?.[0]).toBe('确认发放<strong>862.35</strong>元給下级<b>taishan01</b>?')
  expect(sent('DividendRecord/Pay')).toEqual([{ id: 7 }])
  expect(warning.mock.lastCall?.[0]).toBe(text)
  expect(element.querySelector('article')?.textContent).toContain(state)
  expect(search).toBeCalledTimes(searches)
  // The store action is due once in each of the three cases, also when the payment was refused or
  // its outcome is unknown.
  expect(loadBalance).toBeCalledTimes(1)
})

test('the dividend that was confirmed shows as paid, though the next one is tapped before the reply', async () => {
  // Keeps the resolver of the pending reply, so the test decides when the server answers.
  let answer = (_: object) => {}
  const reply = new Promise((resolve) => {
    answer = resolve
  })
  replies['DividendRecord/Pay'] = () => reply
  const { element } = await openRecords({ ...owed, ID: 8, DescendantLoginID: 'moonlin88' })
  // Taps the first record and then the second while the first payment is still pending. The second
  // is turned away before any question is asked, which is why `confirm` is expected once.
  for (const button of element.querySelectorAll<HTMLElement>('article .k-btn')) {
    button.click()
    await settle()
  }
  expect(warning).toHaveBeenLastCalledWith('上一笔申请仍在处理中，请稍候')
  answer({ result: 0, resultStr: 'SUCCESS' })
  await settle()
  expect(confirm).toBeCalledTimes(1)
  expect(sent('DividendRecord/Pay')).toEqual([{ id: 7 }])
  // The message names the member here, unlike the plain '发放成功!!' of the test above, since another
  // record was tapped in the meantime.
  expect(warning).toHaveBeenLastCalledWith('taishan01:发放成功!!')
  const rows = Array.from(element.querySelectorAll('article'), (row) => row.textContent)
  expect(rows).toEqual([expect.stringContaining('发放完毕'), expect.stringContaining('尚未发放')])
})

test('nothing is paid without a yes, and what the server says about records is asked once', async () => {
  // The states are kept in local storage, where an earlier test may have left them. With the entry
  // removed, the first opening asks the server and the second finds them stored.
  AppStorage.local.remove(AppStorage.keys.DIVIDENDRECORD_STATE)
  await openRecords()
  confirm.mockResolvedValue({ state: false } as never)
  const { element, tap } = await openRecords()
  expect(sent('DividendRecord/GetDividendRecordStates')).toHaveLength(1)
  expect(element.querySelector('select')?.textContent).toContain('尚未发放')
  await tap('发放')
  expect(sent('DividendRecord/Pay')).toEqual([])
})

test('a record whose figures can not be read spoils no other', async () => {
  // A lone '{' is incomplete JSON, so parsing it throws; both rows still have to appear.
  const { element } = await openRecords({ ...owed, ID: 8, Detail: '{' })
  expect(element.querySelectorAll('article')).toHaveLength(2)
})

test("the list shows the member's latest answer after the contract is closed", async () => {
  const { element, tap } = await open('DividendManagement')
  await tap('分紅设置')
  // Forgets the searches made while opening, so the one counted below comes from going back.
  search.mockClear()
  element.querySelector<HTMLElement>('[aria-label="返回"]')?.click()
  await settle()
  expect(search).toBeCalledTimes(1)
})
