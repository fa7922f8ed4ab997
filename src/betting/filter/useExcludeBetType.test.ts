/*
 * Exercises the number filter with the real store module, composable and filter play, while
 * copying and dialogs are mocked. Before each test the module is mounted, a set with everything
 * open is loaded and a play of three-digit numbers is chosen. The tests then tap options, generate
 * numbers and read the counts from the page.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { nextTick, watch } from 'vue'
import { store, useStoreModule } from '@/core/store'
import { passes } from '@/placing/checks'
import { ExcludeShiShiCai } from '@/plays/filters/shiShiCai'
import { everythingOpen } from '@/plays/testing'
import { mountComposable } from '@/testing/mount'
import { copyText } from '@/ui/copyText'
import { $dialog } from '@/ui/dialogs'
import { pageHolds } from '@/ui/loading'
import { excludeBetTypeModule } from './excludeBetTypeModule'
import { excludeZone, useExcludeBetType } from './useExcludeBetType'

vi.mock('@/ui/copyText')
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue(undefined as never)

const open = () =>
  mountComposable(() => {
    // Registered first, so that the composable and the dispatches that follow find the module.
    useStoreModule('excludeBetType', excludeBetTypeModule())
    return useExcludeBetType()
  })
let page: ReturnType<typeof open>

beforeEach(async () => {
  page = open()
  const set = new ExcludeShiShiCai(everythingOpen(new ExcludeShiShiCai({}).betTypeDatas))
  await store.dispatch('BET_EXCLUDE_BETTYPE_SET_CATEGORY', { plays: { set, menu: set.menu } })
  await store.dispatch('BET_EXCLUDE_BETTYPE_SET_BETTYPE', { obj: 'Exclude_StarFML3' })
})
// Clears the recorded calls but keeps the stubbed reply of the warning dialog.
afterEach(() => vi.clearAllMocks())

function tap(panel: 'excludeDanList' | 'excludeHitList' | 'excludeNumbers', row: number, value: string) {
  // Looks up the play's own option, since the mutation flips it in place. A value that isn't found
  // is skipped silently.
  const number = page.excludeBetType?.panels[panel]?.[row]?.find((option) => option.value === value)
  if (number) store.commit('BET_EXCLUDE_BETTYPE_NUMBER_SELECT', { number })
}

it('counts every number once for each code of the play', async () => {
  tap('excludeDanList', 0, '1')
  tap('excludeHitList', 0, '1')
  await page.generateExcludeNum()
  Object.assign(page, { excludeMultiple: 2, excludeUnit: 0.2 })
  // Of the 1000 numbers 271 contain a 1, as 9 × 9 × 9 = 729 don't. Three codes make 813 bets, and
  // 813 × 0.2 × 2 = 325.2.
  expect([page.generateExcludeData.length, page.excludeCount, page.excludeSum]).toEqual([271, 813, 325.2])
  const [front, middle] = await excludeZone.createTickets()
  expect(front).toMatchObject({ betTypeCode: 6, count: 271, multiple: 2, unit: 0.2, returnRate: 0 })
  expect(middle?.number).toBe(front?.number)

  await page.generateExcludeReverse()
  expect(page.generateExcludeData).toHaveLength(729)
})

it('keeps the numbers when a filter changes, and asks before they are used', async () => {
  expect(page.isUpToDate).toBe(false)
  await page.generateExcludeNum()
  expect(page.isUpToDate).toBe(true)
  tap('excludeNumbers', 0, '1')
  // Without a filter all 1000 numbers had come out, and they still count three times each.
  expect([page.isUpToDate, page.excludeCount]).toEqual([false, 3000])
  const confirm = vi.spyOn($dialog, 'confirm').mockResolvedValue({ state: false } as never)
  for (const checks of [excludeZone.betChecks, excludeZone.cartChecks]) {
    expect(await passes(checks ?? [])).toBe(false)
    expect(confirm.mock.lastCall?.[0]).toContain('筛选条件已更改')
  }
  // The second tap restores the old selection, so its JSON matches again without generating anew.
  tap('excludeNumbers', 0, '1')
  expect(page.isUpToDate).toBe(true)
  expect(await passes(excludeZone.betChecks ?? [])).toBe(true)

  await store.dispatch('BET_EXCLUDE_BETTYPE_SET_BETTYPE', { obj: 'Exclude_StarFML3' })
  expect(page.excludeCount).toBe(3000)
  excludeZone.clear()
  expect(page.excludeCount).toBe(0)
})

it('lets no tap through before the new numbers are in view', async () => {
  let isHeld = false
  watch(
    () => page.excludeCount,
    async () => {
      // After this tick the view holds the new numbers, and the page must still be covered.
      await nextTick()
      isHeld = pageHolds.value > 0
    },
  )
  await page.generateExcludeNum()
  expect([isHeld, pageHolds.value]).toEqual([true, 0])
})

it('says when nothing is left, and copies what is', async () => {
  // No filter is set, so nothing is excluded and the reverse is empty.
  await page.generateExcludeReverse()
  expect(warning).toHaveBeenLastCalledWith('生成结果为空，请重新操作')
  await page.copyExcludeResult()
  expect(warning).toHaveBeenLastCalledWith('号码栏为空，请重新操作!')

  for (const digit of '123456789') for (const place of [0, 1, 2]) tap('excludeNumbers', place, digit)
  // With 1 to 9 excluded at all three places only 000 is left; taking back the last 9 adds 009.
  tap('excludeNumbers', 2, '9')
  await page.generateExcludeNum()
  await page.copyExcludeResult()
  expect(copyText).toHaveBeenLastCalledWith('000,009')
  expect(warning).toHaveBeenLastCalledWith('成功!')
})

it('drops what was selected in a 胆 group that is closed', () => {
  const play = page.excludeBetType
  play?.setSubDanHitCount(2)
  tap('excludeDanList', 1, '3')
  tap('excludeDanList', 2, '4')
  tap('excludeHitList', 2, '1')
  // At a count of 1 the row at index 1 stays open and the one at index 2 closes, so only the '3'
  // survives.
  play?.setSubDanHitCount(1)
  play?.setSubDanHitCount(2)
  expect(play?.selection).toMatchObject({ excludeDanList: [[], ['3'], []], excludeHitList: [[], [], []] })
})
