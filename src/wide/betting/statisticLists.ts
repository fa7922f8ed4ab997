import { LottoCategory } from '@/core/constants'
import { categoryHistoryInfos } from '@/lottery/draws/families'
import type { IssueFigures } from '@/plays/model/hotMiss'
import { type StatisticTable, statisticTables } from './statisticTables'

/** A named figure and the lists that it belongs to. */
export interface StatisticEntry {
  name: string
  value: number
  category: string[]
}

const TWO_SIDES = '两面'

function familyOf(categoryId: number) {
  // this one has figures, but no draw history
  if (categoryId === LottoCategory.TronHash) return 'ShiShiCai'
  return categoryHistoryInfos.find(({ id }) => id === categoryId)?.info.name ?? ''
}

const tablesOf = (categoryId: number) => statisticTables[familyOf(categoryId)] ?? []

function makeStatisticEntries(
  values: readonly number[],
  titles: string[],
  contents: string[],
  category: string[],
): StatisticEntry[] {
  return values.map((value, i) => ({
    name: `${titles[Math.floor(i / contents.length)] ?? ''}${contents[i % contents.length]}`,
    value,
    category,
  }))
}

/** Puts the figures of each position into a list named after it. */
function makeSliceEntries(values: readonly number[], places: string[], contents: string[]) {
  const { length } = contents
  return places.map((place, i) =>
    makeStatisticEntries(values.slice(i * length, (i + 1) * length), [place], contents, [place]),
  )
}

function display(figures: IssueFigures, categoryId: number, areMisses: boolean) {
  const tables = new Map(tablesOf(categoryId).map((table) => [table[0], table]))

  function entriesOf(values: readonly number[], [, categories, titles, contents, slices]: StatisticTable) {
    if (!slices || (slices === 'misses' && !areMisses)) {
      return makeStatisticEntries(values, titles, contents, categories)
    }
    const places = categories.filter((name) => name !== TWO_SIDES)
    const lists = makeSliceEntries(values, places, contents)
    // the special number comes first in this family's lists
    if (familyOf(categoryId) === 'ElevenXFive') lists.unshift(...lists.splice(-1))
    const isWhole = places.length < categories.length
    return [...(isWhole ? makeStatisticEntries(values, titles, contents, [TWO_SIDES]) : []), ...lists.flat()]
  }

  return Object.entries(figures).flatMap(([key, values = []]) => {
    const table = tables.get(key)
    return table ? entriesOf(values, table) : []
  })
}

export const buildComboDisplay = (combos: IssueFigures, categoryId: number) =>
  display(combos, categoryId, false)

export const buildMissDisplay = (misses: IssueFigures, categoryId: number) =>
  display(misses, categoryId, true)

/** The lists that a player can choose from. */
export function buildMissCategoryOptions(categoryId: number, misses: IssueFigures) {
  const present = tablesOf(categoryId).filter(([key]) => misses[key])
  return [...new Set(present.flatMap(([, categories]) => categories))]
}

/** The lengths of all runs longer than one, sorted as texts. */
export function buildComboOptions(combos: IssueFigures) {
  const counts = Object.values(combos).flatMap((values = []) => values.filter((count) => count > 1))
  return [...new Set(counts)].sort()
}
