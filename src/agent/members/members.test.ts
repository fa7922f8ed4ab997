/*
 * Tests the list of agents with their daily pay or dividends, from the search request to the
 * buttons drawn. `show` runs the composable, hands it to the component and returns helpers that
 * read and tap the buttons. The cases check the filter sent and the text shown for each kind of
 * bonus, who may be set, and how a reload behaves while a search hangs.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ContractType, DailyPayConfigType } from '@/core/constants'
import { postJSON } from '@/core/server/request'
import { mount, mountComposable } from '@/testing/mount'
import { openUserInfo } from '@/testing/userInfo'
import BonusMembers from './BonusMembers.vue'
import { dailyPay, dividends } from './bonuses'
import { useBonusMembers } from './useBonusMembers'

vi.mock('@/core/server/request', { spy: true })
const post = vi.mocked(postJSON)
/**
 * Not cleared between tests, while one test compares its full list of calls; another test that
 * taps these buttons would have to reset it.
 */
const operate = vi.fn()

// The agent's own name decides who is a direct member: haishan names agentone as agent, anning88
// names haishan.
openUserInfo({ userName: 'agentone' })

const haishan = { LoginID: 'haishan', AgentLoginID: 'agentone', ShiShiCai: 7.5, CreateTime: '2024-03-18' }

beforeEach(() => {
  post.mockReset().mockResolvedValue({ data: [haishan], recordsTotal: 1, shishicaiFloorOdds: '1800' })
})

function show(bonus = dailyPay(DailyPayConfigType.TG)) {
  // Caught in a variable and not returned from the setup, so the refs stay refs and the tests read
  // them through `.value`.
  let members = {} as ReturnType<typeof useBonusMembers>
  mountComposable(() => {
    members = useBonusMembers(bonus, operate)
    return {}
  })
  const { element } = mount(BonusMembers, { members })
  // Reads the buttons afresh at each call, since opening a row adds and removes some.
  const buttons = () => Array.from(element.querySelectorAll('button'), (button) => button.textContent.trim())
  // For an unknown text indexOf gives -1, no element is found and nothing is tapped.
  const tap = (text: string) => element.querySelectorAll('button')[buttons().indexOf(text)]?.click()
  return { members, element, buttons, tap }
}

/**
 * Has a date as well, so the case using it shows that a waiting offer hides the date; with state 2
 * the same date appears.
 */
const waiting = { ContractNewState: 1, ContractSetTime: '2024-06-10 14:22' }

test.each([
  [dailyPay(DailyPayConfigType.LOTTERY), { DailyPayConfigType: 0 }, {}, '尚未设置'],
  [dailyPay(DailyPayConfigType.TG), {}, { DailyPaySetTime: '2024-06-10 14:22:31' }, '2024/06/10 14:22'],
  [dividends(ContractType.VIDEO_SLOT), { ContractType: 1 }, { ContractNewState: 0 }, '尚未设定'],
  [dividends(ContractType.LOTTERY), {}, { ...waiting, ContractNewState: 2 }, '2024/06/10 14:22'],
  [dividends(ContractType.LOTTERY), {}, waiting, '契约确认中'],
])('%o asks for %j and shows of %j: %s', async (bonus, filter, fields, text) => {
  post.mockResolvedValue({ data: [{ ...haishan, ...fields }] })
  const { element } = show(bonus)
  await vi.waitFor(() => expect(element.querySelector('article')?.textContent).toContain(text))
  // The second argument of the last post is the search body; the filter of the bonus has to be
  // merged into it.
  expect(post.mock.lastCall?.[1]).toMatchObject({ SearchStr: '', Direction: 'asc', IsAgent: true, ...filter })
})

test('the pay of a direct member can be looked at and set, that of others not', async () => {
  const below = { ...haishan, LoginID: 'anning88', AgentLoginID: 'haishan' }
  post.mockResolvedValue({ data: [haishan, below], shishicaiFloorOdds: '1800' })
  const { element, buttons, tap } = show()
  // The search button, one button for each of the two members, and a single '工资设置', since only
  // haishan can be set.
  await vi.waitFor(() => expect(buttons()).toHaveLength(4))
  tap('工资设置')
  tap('haishan尚未设置')
  // With the floor of 1800 and haishan's 7.5 the opened row shows 1950, so 150 is added to the
  // floor.
  await vi.waitFor(() => expect(element.textContent).toContain('奖金1950'))
  tap('工资状态')
  expect(operate.mock.calls).toEqual([
    ['haishan', 'set'],
    ['haishan', 'status'],
  ])

  // one row is open at a time
  tap('anning88尚未设置')
  // Opening anning88 closes haishan, so '工资状态' is gone; the remaining '工资设置' is haishan's, as
  // anning88 gets neither button.
  await vi.waitFor(() =>
    expect(buttons()).toEqual(['查询', 'haishan尚未设置', '工资设置', 'anning88尚未设置']),
  )
})

test('after a change the list is loaded anew as it was searched, also while that is under way', async () => {
  const { members } = show()
  await vi.waitFor(() => expect(members.records.value).toHaveLength(1))
  members.SearchLoginID.value = 'anna'
  // This search never gets an answer; only the call after it falls back to the usual reply.
  post.mockReturnValueOnce(new Promise(() => {}))
  members.search()
  await members.update()
  // The empty text is from opening, the first 'anna' from the hanging search, the second from
  // `update`, which keeps the searched name.
  expect(post.mock.calls.map(([, body]) => (body as { SearchStr: string }).SearchStr)).toEqual([
    '',
    'anna',
    'anna',
  ])
  expect(members.records.value).toHaveLength(1)
  // The answer to `update` must free the search again, although the earlier one is still open.
  expect(members.searchLocked.value).toBe(false)
})
