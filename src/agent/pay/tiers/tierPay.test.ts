/*
 * Mounts the tier pay pages through their routes and checks which rates they offer, what they send
 * and what they say afterwards. The request module is spied on: postForm answers from the shared
 * `replies` table, and postJSON gives the list of members. A test puts its own replies into the
 * table before the step that asks for them, because the page loads its rules as soon as it is
 * mounted. It then taps buttons by their text and looks at the last body sent for an action.
 * beforeEach builds the table anew, so no reply leaks into the next test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { DailyPayType } from '@/core/constants'
import { postForm, postJSON } from '@/core/server/request'
import { mount } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import tierPayPages from './tierPayPages'

// With `spy: true` the module keeps its real functions, so helpers without an answer given here
// still work.
vi.mock('@/core/server/request', { spy: true })
/**
 * The dialog resolves at once, so code that waits for a warning to be closed goes on without a
 * tap.
 */
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
const post = vi.mocked(postForm)

openUserInfo({ userName: 'agentone' })

let replies: Record<string, unknown> = {}
/**
 * The body of the last call for this action. It is undefined when there was no such call, which is
 * how the tests prove that nothing was sent.
 */
const sent = (action: string) =>
  post.mock.calls.filter(([path]) => path === `/api/DailyPay/${action}`).pop()?.[1]

beforeEach(() => {
  vi.clearAllMocks()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // Out of order on purpose for the tests: the pages have to offer 10 before 20. With the ceiling
  // of 20 below, 30 is beyond reach, and 20 is the borderline case.
  const levels = [30, 10, 20]
  // The two rules are JSON texts inside the reply, because askTierRules parses that text itself.
  replies = {
    GetPermission: { Permission: Object.values(DailyPayType) },
    GetSystemRule: {
      SystemRule: JSON.stringify({
        ExternalGamePayRule: levels.map((PayPerTenThousand) => ({ PayPerTenThousand, BetAmount: 5 })),
        SportGameRules: levels.map((Rate) => ({ Rate, BetAmount: 5 })),
      }),
    },
    GetSystemTGRule: {
      systemTGRule: JSON.stringify({
        TGDailyPayRule: levels.map((PayPerTenThousand) => ({ PayPerTenThousand, NetWin: 5 })),
      }),
    },
    GetCeiling: { Rate: { VIDEO_SLOT: 20, TG_PAY: 20, SPORT: 20 } },
  }
  // An action without an entry, or with undefined as its entry, answers with an empty string. A
  // promise in the table is waited for, so a test can hold an answer back.
  post.mockImplementation(async (path) => replies[path.replace('/api/DailyPay/', '')] ?? '')
  vi.mocked(postJSON).mockResolvedValue({ data: [{ LoginID: 'taishan01', AgentLoginID: 'agentone' }] })
})

/**
 * A timer runs only after the promise callbacks already queued, so chains of mocked answers are
 * through by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve))

async function open(page: string) {
  const router = newRouter(`/${page}`, '/ErrorMsg')
  await router.push(`/${page}`)
  const { element } = mount(tierPayPages, {}, router)
  await settle()
  // The text has to match in full. A missing button is passed over silently, so the expectation
  // after the tap has to notice it.
  const tap = async (text: string) => {
    const buttons = Array.from(element.querySelectorAll('button'))
    buttons.find((button) => button.textContent.trim() === text)?.click()
    await settle()
  }
  // Only the rates that can be picked. parseFloat drops whatever text follows the number.
  const rates = () =>
    Array.from(element.querySelectorAll<HTMLButtonElement>('[role=radio]:not([disabled])'), (radio) =>
      Number.parseFloat(radio.lastElementChild?.textContent ?? ''),
    )
  // requestSubmit fires the submit event, which the page's handler needs; submit() would skip it.
  const save = async () => {
    element.querySelector<HTMLFormElement>('form.k-stack')?.requestSubmit()
    await settle()
  }
  return { element, tap, rates, save, router }
}

/**
 * A record as the server keeps it, with the pay as JSON text. The -1 stands for no template: the
 * table below expects it to go out as an empty string, while 7 goes out as 7.
 */
const agreed = (pay: object, TemplateID = -1) => ({
  ConfirmTime: '2024-06-10 14:22',
  TemplateID,
  Content: JSON.stringify(pay),
})

// The agreed rate is the least that is offered, and it stays on offer even if it is no tier or
// lies above the ceiling. With 15 agreed and a ceiling of 20, 10 is too low and 30 too high, which
// leaves 15 and 20. With 30 agreed, only 30 itself is left.
test.each([
  ['DailyRebateManagement', undefined, [10, 20], { ExternalGameDailyPay: 10, SetType: 1 }, '', 1],
  ['DailyRebateTGManagement', undefined, [10, 20], { TGDailyPay: 10, SetType: 1 }, '', 2],
  ['DailyRebateManagement', { Content: null }, [10, 20], { ExternalGameDailyPay: 10, SetType: 1 }, '', 1],
  // the agent's own rate is out of reach here
  ['DailyRebateSportManagement', undefined, [10], { SportGameDailyPay: 10, SetType: 3 }, '', 3],
  // a rate that is no tier, and one that lies above what the agent may grant by now
  [
    'DailyRebateManagement',
    agreed({ ExternalGameDailyPay: 15 }, 7),
    [15, 20],
    { ExternalGameDailyPay: 15, SetType: 1 },
    7,
    1,
  ],
  ['DailyRebateTGManagement', agreed({ TGDailyPay: 30 }), [30], { TGDailyPay: 30, SetType: 1 }, '', 2],
])('%s offers to somebody with %j the rates %j', async (name, record, offered, pay, templateID, type) => {
  replies.GetDescendantDailyPay = record
  const { tap, rates, save } = await open(name)
  await tap('工资设置')
  expect(rates()).toEqual(offered)
  // Nobody has picked a rate here, so what goes out is the preselected one, the lowest on offer.
  await save()
  expect(sent('GetDescendantDailyPay')).toEqual({ loginId: 'taishan01', type })
  // Compared as text, so the order of the keys counts too.
  const dailyPay = JSON.stringify(pay)
  expect(sent('Create')).toEqual({ descendantLoginId: 'taishan01', dailyPay, templateID, type })
})

test.each([
  ['DailyRebateManagement', '未设置娱乐工资!'],
  ['DailyRebateTGManagement', '未设置TG工资!'],
  ['DailyRebateSportManagement', '没有外接游戏工资选项可以设定!'],
])('%s sends nothing when the agent may grant nothing', async (name, text) => {
  // The lowest tier is 10. A ceiling of 5 lies below it, and for sport 10 is not enough either,
  // since there a rate has to be below the ceiling.
  replies.GetCeiling = { Rate: { VIDEO_SLOT: 5, TG_PAY: 5, SPORT: 10 } }
  const { tap, rates, save } = await open(name)
  await tap('工资设置')
  expect(rates()).toEqual([])
  await save()
  expect(warning).toHaveBeenLastCalledWith(text)
  expect(sent('Create')).toBeUndefined()
})

test('a refused rate is not yet the present one', async () => {
  replies.GetDescendantDailyPay = agreed({ TGDailyPay: 10 })
  replies.Create = { UpdateResultNumber: 12, UpdateResult: 'NOT_SET_HIGHER_BONUS' }
  const { element, tap, rates, save } = await open('DailyRebateTGManagement')
  await tap('工资设置')
  element.querySelector<HTMLElement>('[role=radio]:last-child')?.click()
  await save()
  expect(warning).toHaveBeenLastCalledWith('不可与下级签订高于自身的日工资')
  // Had the refused rate been taken over as the agreed one, 10 would be gone, because nothing
  // below the agreed rate is offered.
  expect(rates()).toEqual([10, 20])

  replies.Create = { UpdateResultNumber: 0, UpdateResult: 'SUCCESS' }
  await save()
  expect(warning).toHaveBeenLastCalledWith('签订成功')
  // Success leads back to the list. postJSON ran once when the page opened and once more after the
  // save.
  expect(element.querySelector('h1')?.textContent).toBe('TG棋牌日工资')
  // the list shows when it was set
  expect(postJSON).toBeCalledTimes(2)
})

test('the list shows what was set also when the form was left before the answer', async () => {
  const { element, tap, save } = await open('DailyRebateTGManagement')
  await tap('工资设置')
  let answer = (_: unknown) => {}
  // The request stays open until the test calls `answer`, which leaves time to go back first.
  replies.Create = new Promise((resolve) => {
    answer = resolve
  })
  await save()
  element.querySelector<HTMLElement>('#topHeaderBackButton')?.click()
  await settle()
  // Going back loads nothing by itself; this one call is from the opening. The second comes with
  // the answer.
  expect(postJSON).toBeCalledTimes(1)
  answer({ UpdateResultNumber: 0, UpdateResult: 'SUCCESS' })
  await settle()
  expect(postJSON).toBeCalledTimes(2)
})

test('after a lost answer the list shows whether the pay was set', async () => {
  // An empty answer is neither success nor refusal. The page therefore goes back to the list and
  // loads it again, so that the agent can look.
  replies.Create = ''
  const { element, tap, save } = await open('DailyRebateTGManagement')
  await tap('工资设置')
  await save()
  expect(warning).toHaveBeenLastCalledWith('结果未知，请先查看工资状态', { autoHideLength: -1 })
  expect(element.querySelector('h1')?.textContent).toBe('TG棋牌日工资')
  expect(postJSON).toBeCalledTimes(2)
})

test('a failed load is reported, and the list stays', async () => {
  const { element, tap } = await open('DailyRebateManagement')
  // Only the next request fails; later ones answer from the table again.
  post.mockRejectedValueOnce(new Error('no line'))
  await tap('工资设置')
  expect(warning).toHaveBeenLastCalledWith('伺服器错误')
  expect(element.textContent).toContain('taishan01')

  // Here the page's own rules fail rather than those for a member, so there is no list to keep and
  // a button for another try is shown.
  replies.GetCeiling = ''
  const broken = await open('DailyRebateManagement')
  expect(warning).toHaveBeenLastCalledWith('资料取得错误，请稍后重试!')
  expect(broken.element.textContent).toContain('重新加载')
})

// Without a record the rate shown is the ceiling of 20, with the tiers up to it. An agreed 10
// leaves only the first tier.
test.each([
  ['nobody has set it', undefined, '每一万发20元', ['5 元 10元', '5 元 20元']],
  ['it was set', agreed({ TGDailyPay: 10 }), '每一万发10元', ['5 元 10元']],
])('the player sees his own pay where %s', async (_, record, rate, tiers) => {
  replies.MyDailyPay = record
  const { element } = await open('MyDailyRebateTG')
  expect(element.textContent).toContain(rate)
  const rows = Array.from(element.querySelectorAll('.k-rates > p'), (row) => row.textContent.trim())
  // The first row is no tier.
  expect(rows.slice(1)).toEqual(tiers)
})

// One agent has a permission for another kind of pay, the other gets null instead of a list. The
// failing rules must not turn the redirect into an error message.
test.each([[[DailyPayType.TG_PAY]], [null]])('agents with only %j are sent away', async (Permission) => {
  replies.GetPermission = { Permission }
  // the server has no rules for him
  replies.GetSystemRule = ''
  const { router } = await open('DailyRebateSportManagement')
  expect(router.currentRoute.value.path).toBe('/ErrorMsg')
})
