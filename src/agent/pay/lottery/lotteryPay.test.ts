/*
 * Mounts the real pages for lottery pay and works them like a user, with only the server requests
 * and the warning dialog replaced. `beforeEach` fills `replies` with one answer per server action,
 * and a test overwrites single entries, before opening a page or while it is open. `open` mounts a
 * page and returns helpers that click, type and submit, each waiting with `settle` until the page
 * has caught up. The outcome is then read from the text on the page, from the last warning, and
 * through `sent` from the body of a request. Two tables near the start check the calculation of
 * rates without a page.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { DailyPayType } from '@/core/constants'
import { FailedRequest, postForm, postJSON } from '@/core/server/request'
import { mount } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import DailyPayManagement from './DailyPayManagement.vue'
import { askRules, checkMaximumValue, dayPayOptions, realTimeOptions } from './lotteryPay'
import MyDailyPay from './MyDailyPay.vue'

// With `spy: true` the module keeps its real code, so `FailedRequest` still builds real errors.
// Only `postForm` and `postJSON` get other answers, in `beforeEach`.
vi.mock('@/core/server/request', { spy: true })
/**
 * Resolves at once, so code that waits for the dialog to close goes on without a click.
 */
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
const post = vi.mocked(postForm)

openUserInfo({ userName: 'agentone' })

const { BET_PAY, LOTTERY } = DailyPayType
const rates = (RealTimePay: number, DailyRate: number) => ({ RealTimePay, DailyRate })
/**
 * `DailyPay` is JSON text here, as `askTemplates` expects it from the server and unpacks it.
 */
const template = (ID: number, Name: string, pay: object) => ({ ID, Name, DailyPay: JSON.stringify(pay) })
const success = { UpdateResultNumber: 0, UpdateResult: 'SUCCESS' }

/**
 * The answers by the last part of the path. An `Error` makes the request fail, a promise holds it
 * back until it resolves, and an action without an entry is answered with an empty string.
 */
let replies: Record<string, unknown> = {}
/**
 * The body of the latest request for an action, or undefined if there was none. The slash before
 * the name keeps an action from matching a longer one with the same ending.
 */
const sent = (action: string) => post.mock.calls.filter(([path]) => path.endsWith(`/${action}`)).pop()?.[1]

beforeEach(() => {
  // Forgets the recorded calls, on which `sent` and the counts of requests rely; `warning` keeps
  // its resolved value.
  vi.clearAllMocks()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // Rates and tiers are out of order on purpose for the checks: the code has to sort the tiers,
  // and the platform's highest rates are 1.5 and 2. The template without a name is one that is not
  // set up, so it must not be offered.
  replies = {
    GetPermission: { Permission: [LOTTERY, BET_PAY] },
    GetSystemRule: {
      SystemRule: JSON.stringify({
        RealTimeRules: [0.5, 1.5, 1].map((Rate) => ({ Rate })),
        DailyAgentRules: [1, 0.5, 2].map((Rate) => ({ Rate, BetAmount: 5, ActiveMemberCount: 3 })),
      }),
    },
    GetCeiling: { Rate: { BET_PAY: 1.2, LOTTERY: 1 }, RateSelectList: [0.5, 1, 1.2, 1.5] },
    TemplatesInit: {
      Templates: [
        template(1, '标准', rates(1, 0.5)),
        template(2, '新人', rates(0.5, 0)),
        template(-1, '', {}),
      ],
    },
    GetGroups: {
      GroupDetail: [{ ID: 5, Name: '华东', TemplateID: 1, Members: ['taishan01', 'haishan'] }],
      AgentMembers: ['moonlin88', 'anning88'],
    },
  }
  // Looks the answer up at the time of the call, so a test can change `replies` between two steps
  // on the same page.
  post.mockImplementation(async (path) => {
    const reply = replies[path.split('/').pop() ?? ''] ?? ''
    if (reply instanceof Error) throw reply
    return reply
  })
  vi.mocked(postJSON).mockResolvedValue({ data: [{ LoginID: 'taishan01', AgentLoginID: 'agentone' }] })
})

/**
 * A timer runs only after the waiting promise callbacks, so chained requests and the rendering
 * after them are finished by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 5))

async function open(page = DailyPayManagement) {
  const router = newRouter('/', '/ErrorMsg')
  await router.push('/')
  const { element } = mount(page, {}, router)
  await settle()

  async function tap(...texts: string[]) {
    for (const text of texts) {
      // Searched anew for every text, because a click may bring up the button that the next text
      // names. If nothing matches, no click happens and no error is thrown, so a misspelt text
      // shows only in a later expectation.
      const buttons = Array.from(element.querySelectorAll<HTMLElement>('button, .k-ticks > label'))
      const isNamed = (button: Element) =>
        [button.getAttribute('aria-label'), button.textContent?.trim()].includes(text)
      buttons.find(isNamed)?.click()
      await settle()
    }
  }
  const fill = async (selector: string, value: string) => {
    const field = element.querySelector<HTMLInputElement>(`form.k-stack ${selector}`)
    if (!field) throw new Error(`no ${selector}`)
    field.value = value
    // Setting `value` from a script fires no event. `v-model` listens for `change` on a select and
    // for `input` on a text field, so without this the form would keep its old value.
    field.dispatchEvent(new Event(field.matches('select') ? 'change' : 'input'))
    await settle()
  }
  /** What stands in the first field of the open form; the list of the agents has one of its own. */
  const firstField = () => element.querySelector<HTMLInputElement>('form.k-stack input')?.value
  const save = async () => {
    // Unlike `submit()`, `requestSubmit()` fires the submit event on which the page's handler
    // depends.
    element.querySelector<HTMLFormElement>('form.k-stack')?.requestSubmit()
    await settle()
  }
  return { element, router, tap, fill, firstField, save }
}

// An empty list of rates sets no limit, so 2 stays 2. Otherwise the highest rate counts wherever
// it stands: 2 becomes 1.5, while 0.7 lies below it and stays.
test.each([
  [[], 2, 2],
  [[0.5, 1.5, 1], 2, 1.5],
  [[0.5, 1.5, 1], 0.7, 0.7],
])('of %j, a rate of %d shows as %d', (platform, rate, shown) => {
  expect(checkMaximumValue(platform, rate)).toBe(shown)
})

test.each([
  [{ BET_PAY: 1.2, LOTTERY: 1 }, 0, [0, 1.2, 1, 0.5], [0, 0.5, 1]],
  [{ BET_PAY: 1.2, LOTTERY: 1 }, 1, [1.2, 1], [0.5, 1]],
  // the present rate lies above what the agent may grant by now
  [{ BET_PAY: 1.2, LOTTERY: 1 }, 1.5, [1.5], [0.5, 1, 1.5]],
  // no ceiling is no limit for the one, and leaves nothing of the other
  [{}, 0, [0, 1.5, 1.2, 1, 0.5], [0]],
])('with the ceilings %j somebody who has %d is offered %j and %j', async (Rate, present, real, daily) => {
  replies.GetCeiling = { Rate, RateSelectList: [0.5, 1, 1.2, 1.5] }
  const rules = await askRules()
  expect(realTimeOptions(rules, present)).toEqual(real)
  expect(dayPayOptions(rules, present).map(({ rate }) => rate)).toEqual(daily)
})

/**
 * An agreement as the server returns it. `more` replaces or adds fields beside `Content`, such as
 * an empty `ConfirmTime` or the template in use; the `TemplateID` inside the text is ignored by
 * `unpackPay`.
 */
const record = (pay: object, more = {}) => ({
  ConfirmTime: '2024-06-10',
  // the server keeps more than the rates
  Content: JSON.stringify({ ...pay, TemplateID: '' }),
  ...more,
})

// `GetDescendantDailyPay` has no entry, so the member starts with both rates at 0. As both kinds
// are permitted, `missingRate` asks for one of them. The refused request leaves the form open, and
// the next save goes out from the same form, now with the rates of template 1 instead of the typed
// 1.2.
test('somebody without pay gets rates of his own or those of a template', async () => {
  const { tap, fill, save } = await open()
  await tap('工资设置')
  await save()
  expect(warning).toHaveBeenLastCalledWith('必须设定一种工资条件!')

  const create = { descendantLoginId: 'taishan01', type: 0 }
  replies.Create = { UpdateResultNumber: 12, UpdateResult: 'NOT_SET_HIGHER_BONUS' }
  await fill('[aria-label=日工资百分比]', '1.2')
  await save()
  expect(warning).toHaveBeenLastCalledWith('不可与下级签订高于自身的日工资')
  expect(sent('Create')).toEqual({ ...create, dailyPay: '{"RealTimePay":1.2,"DailyRate":0}', templateID: '' })

  replies.Create = success
  await fill('.k-field select', '1')
  await save()
  expect(warning).toHaveBeenLastCalledWith('签订成功')
  expect(sent('Create')).toEqual({ ...create, dailyPay: '{"RealTimePay":1,"DailyRate":0.5}', templateID: 1 })
})

test.each([
  ['his own rates', record(rates(1, 0.5)), '1%'],
  ['rates that he never confirmed', record(rates(1, 0.5), { ConfirmTime: null }), '未设置'],
])('who leaves a template again has %s', async (_, signed, rate) => {
  replies.GetDescendantDailyPay = signed
  const { element, tap, fill } = await open()
  await tap('工资设置')
  await fill('.k-field select', '2')
  // Template 2 pays 0.5%, which replaces the choice of single rates until the template is left.
  expect(element.textContent).toContain('0.5%')
  await fill('.k-field select', '-1')
  const select = element.querySelector<HTMLSelectElement>('[aria-label=日工资百分比]')
  expect(select?.selectedOptions[0]?.textContent?.trim()).toBe(rate)
})

// The agreement holds 1% and 0.5%, but its template 2 now pays only 0.5% and 0%. Saving without
// any change would therefore lower the pay, and `loweredRate` stops it before a request is sent.
test('nobody gets less than before by way of a template', async () => {
  replies.GetDescendantDailyPay = record(rates(1, 0.5), { TemplateID: 2 })
  const { element, tap, save } = await open()
  await tap('工资设置')
  // he can change his template, but not do without one
  expect(element.querySelector<HTMLSelectElement>('.k-field select')?.options).toHaveLength(2)
  await save()
  expect(warning).toHaveBeenLastCalledWith('彩票工资不可低于原设定工资!')
  expect(sent('Create')).toBeUndefined()
})

test('no pay opens without the templates: saving would take the member off his', async () => {
  replies.TemplatesInit = new FailedRequest(502)
  const { element, tap } = await open()
  await tap('工资设置')
  expect(warning).toHaveBeenLastCalledWith('伺服器错误')
  expect(element.querySelector('h1')?.textContent).toBe('工资管理')
})

test('the list of the agents keeps its place while the pay of one is open', async () => {
  const { element, tap } = await open()
  const row = element.querySelector('article')
  await tap('工资设置', '返回')
  // Holds only for the very same node: a list that was rendered again would have an equal row, but
  // not this one.
  expect(row && element.contains(row)).toBe(true)
})

test('a template is saved under its name, and a refusal brings new limits but leaves what was typed', async () => {
  replies.EditTemplate = { UpdateResultNumber: 12, UpdateResult: 'NOT_SET_HIGHER_BONUS' }
  const { element, tap, fill, firstField, save } = await open()
  await tap('模组设置', '自定义')
  await fill('input', '  ')
  await save()
  expect(element.querySelector('[role=alert]')?.textContent).toBe('模组名称不能为空!')
  await fill('input', '核心代理')
  await fill('select', '1.2')
  // Set before saving, so that the limits asked for after the refusal differ from those the form
  // was opened with. The 1.2 just chosen must then disappear from the select, while the name
  // stays.
  replies.GetCeiling = { Rate: { BET_PAY: 1, LOTTERY: 1 }, RateSelectList: [0.5, 1] }
  await save()
  const sentTemplate = { templateName: '核心代理', dailyPay: '{"RealTimePay":1.2,"DailyRate":0}' }
  expect(sent('EditTemplate')).toEqual({ templateID: '', ...sentTemplate })
  expect(firstField()).toBe('核心代理')
  expect(element.querySelector('select')?.textContent).not.toContain('1.2%')

  await fill('select', '1')
  replies.EditTemplate = success
  await save()
  expect(warning).toHaveBeenLastCalledWith('核心代理:设置成功')
  expect(firstField()).toBe('标准')
})

// `askTemplates` unpacks the templates in one pass, so an exception for the broken text would lose
// the whole list.
test('a template that can not be read spoils none of the others', async () => {
  replies.TemplatesInit = {
    Templates: [{ ID: 1, Name: '标准', DailyPay: '{"Real' }, template(2, '新人', rates(1, 0))],
  }
  const { element, tap } = await open()
  await tap('模组设置', '新人')
  expect(element.querySelector('select')?.selectedOptions[0]?.textContent?.trim()).toBe('1%')
})

// Without an answer the template may or may not exist on the server. An open form would invite a
// second save and so a duplicate; instead the page goes back to the first template and tells the
// user to look.
test('a new template is made once, also when no answer comes', async () => {
  replies.EditTemplate = new FailedRequest(0)
  const { tap, fill, firstField, save } = await open()
  await tap('模组设置', '自定义')
  await fill('input', '核心代理')
  await fill('select', '1.2')
  await save()
  expect(warning).toHaveBeenLastCalledWith('核心代理:结果未知，请先查看工资模组', { autoHideLength: -1 })
  expect(firstField()).toBe('标准')
})

test('members join only by the button of their choice; a refusal leaves everything as it was', async () => {
  replies.EditGroups = { UpdateResultNumber: 6, UpdateResult: 'NOT_SET_LOWER_BONUS' }
  const { element, tap, fill, firstField, save } = await open()
  await tap('群组签订', '移除haishan')
  await fill('input', '华东一组')
  await tap('添加成员', 'moonlin88')
  await save()
  const group = { groupID: 5, name: '华东一组', templateID: 1 }
  expect(sent('EditGroups')).toEqual({ ...group, members: ['taishan01', 'moonlin88'] })
  expect(warning).toHaveBeenLastCalledWith('待遇不可低于原设定工资!')
  expect(element.querySelector('h1')?.textContent).toBe('会员群组签订')
  expect(firstField()).toBe('华东一组')
  // The same submit now leaves moonlin88 out, since the choice of members is no longer open. The
  // tick itself is kept, as the reopened choice shows below.
  await save()
  expect(sent('EditGroups')).toEqual({ ...group, members: ['taishan01'] })

  await tap('添加成员')
  expect(element.querySelector('.k-ticks')?.textContent).toMatch(/moonlin88.*anning88/)
  expect(element.querySelectorAll('.k-ticks .is-on')).toHaveLength(1)
  // A refusal must not load the groups again, as that could replace what is being edited; only the
  // success below brings the second request.
  expect(post.mock.calls.filter(([path]) => path.endsWith('/GetGroups'))).toHaveLength(1)
  replies.EditGroups = success
  await save()
  expect(sent('EditGroups')).toEqual({ ...group, members: ['taishan01', 'moonlin88'] })
  expect(warning).toHaveBeenLastCalledWith('修改成功')
  expect(post.mock.calls.filter(([path]) => path.endsWith('/GetGroups'))).toHaveLength(2)
})

/** An answer that comes when the test says so. */
function late(action: string) {
  // The executor of a promise runs at once, so `answer` is already replaced when `late` returns.
  // The request hangs until the returned function is called and then succeeds.
  let answer = () => {}
  replies[action] = new Promise((resolve) => {
    answer = () => resolve(success)
  })
  return () => answer()
}

test('a member who is taken out late is gone, and another group stays as it is being edited', async () => {
  const east = { ID: 5, Name: '华东', TemplateID: 1, Members: ['taishan01', 'haishan'] }
  const west = { ID: 6, Name: '华西', TemplateID: 1, Members: ['anning88'] }
  replies.GetGroups = { GroupDetail: [east, west], AgentMembers: [] }
  const answer = late('EditGroups')
  const { element, tap, fill, firstField, save } = await open()
  await tap('群组签订', '移除haishan')
  await save()
  await tap('华西')
  await fill('input', '华西一组')
  // Changed only while the save is pending, so the shorter list can reach the page only through
  // the reload after the answer.
  replies.GetGroups = { GroupDetail: [{ ...east, Members: ['taishan01'] }, west], AgentMembers: ['haishan'] }
  answer()
  await settle()
  // The message names the group, because by now another one is on the screen.
  expect(warning).toHaveBeenLastCalledWith('华东:修改成功')
  expect(firstField()).toBe('华西一组')
  await tap('华东')
  expect(element.textContent).not.toContain('haishan')
})

test('a template that is made late appears beside the one that is being edited', async () => {
  const answer = late('EditTemplate')
  const { element, tap, fill, firstField, save } = await open()
  await tap('模组设置', '自定义')
  await fill('input', '核心代理')
  await fill('select', '1.2')
  await save()
  await tap('新人')
  await fill('input', '新人甲')
  replies.TemplatesInit = {
    Templates: [
      template(1, '标准', rates(1, 0.5)),
      template(2, '新人', rates(0.5, 0)),
      template(3, '核心代理', rates(1.2, 0)),
    ],
  }
  answer()
  await settle()
  expect(warning).toHaveBeenLastCalledWith('核心代理:设置成功')
  expect(element.querySelector('nav')?.textContent).toContain('核心代理')
  expect(firstField()).toBe('新人甲')
})

// Template 9 is not in the list, so the stored group opens with none chosen. Going from template 1
// to 2 would lower 1% to 0.5%. Template 3 has no rate at all, which is reported before the
// comparison with the present pay.
test.each([
  [{ TemplateID: 9 }, undefined, '必须选一模组!'],
  [{ TemplateID: 1 }, '2', '彩票工资不可低于原设置工资!'],
  [{ TemplateID: 2 }, '3', '模组未设置过!'],
])('a group with %j can not be saved with the template %s', async (group, chosen, text) => {
  // nobody is in it, nor is anybody left
  replies.GetGroups = { GroupDetail: [{ ID: 5, Name: '华东', Members: null, ...group }], AgentMembers: null }
  replies.TemplatesInit = {
    Templates: [
      template(1, '标准', rates(1, 0.5)),
      template(2, '新人', rates(0.5, 0)),
      template(3, '空', rates(0, 0)),
    ],
  }
  const { tap, fill, save } = await open()
  await tap('群组签订')
  if (chosen) await fill('select', chosen)
  await save()
  expect(warning).toHaveBeenLastCalledWith(text)
  expect(sent('EditGroups')).toBeUndefined()
})

// The new group takes the first template without a choice, and its negative id is sent as an empty
// string.
test('a new group is made once, also when no answer comes', async () => {
  replies.EditGroups = new FailedRequest(0)
  const { element, tap, fill, save } = await open()
  await tap('群组签订', '建立新会员群组')
  await save()
  expect(element.querySelector('[role=alert]')?.textContent).toBe('新组名称不能为空')
  await fill('input', '新代理')
  await tap('全选')
  await save()
  expect(sent('EditGroups')).toEqual({
    groupID: '',
    name: '新代理',
    templateID: 1,
    members: ['moonlin88', 'anning88'],
  })
  expect(warning).toHaveBeenLastCalledWith('新代理:结果未知，请先查看群组', { autoHideLength: -1 })
  expect(element.querySelector('nav')?.textContent).toContain('华东')

  const GroupDetail = Array.from({ length: 20 }, (_, ID) => ({
    ID,
    Name: `${ID}`,
    TemplateID: 1,
    Members: [],
  }))
  replies.GetGroups = { GroupDetail, AgentMembers: [] }
  await tap('返回', '群组签订', '建立新会员群组')
  expect(warning).toHaveBeenLastCalledWith('群組不得超過20組!')
})

// The agreement says 1.8% and 2.5%, but the platform's highest rates are 1.5 and 2, so those are
// shown. The second pattern uses a lookahead to make sure that the real-time part is missing
// altogether.
test.each([
  [[BET_PAY, LOTTERY], /彩票工资日工资百分比1\.5%日结工资工资百分比2%/],
  [[LOTTERY], /^(?!.*彩票工资).*日结工资/],
])('a player with %j sees what the platform still pays', async (Permission, text) => {
  replies.GetPermission = { Permission }
  replies.MyDailyPay = record(rates(1.8, 2.5))
  const { element } = await open(MyDailyPay)
  expect(element.textContent?.replace(/\s/g, '')).toMatch(text)
  expect(element.querySelectorAll('.k-rates > p')).toHaveLength(4)
})
