/*
 * Compares the plays and awards in the local tables with those that the server sent, and groups
 * the result for reading in a console. `diagnose` walks the menu of one set, and `betDiagnosis`
 * turns the results around, so that the category comes first and the set second.
 */
import { menuLeaves } from './model/playMenu'
import type { PlaySet } from './model/playSet'

interface Found {
  code: number
  key: string
}

const categories = ['1.全部玩法', '2.全部奖项', '3.未开玩法', '4.未开奖项'] as const
type Diagnosis = Record<(typeof categories)[number], Found[]>

/**
 * Keeps the first entry of each code, since the reversed order lets it overwrite later ones in the
 * map. Codes 5 (a), 3 (b), 5 (c) become 3 (b), 5 (a).
 */
const sorted = (found: Found[]) =>
  [...new Map([...found].reverse().map((one) => [one.code, one])).values()].sort((a, b) => a.code - b.code)

/** Lists all plays and awards of a set, and those that the server has not opened. */
function diagnose({ menu, betTypeDatas, betTypeInfos }: PlaySet<unknown>): Diagnosis {
  const found: Diagnosis = { '1.全部玩法': [], '2.全部奖项': [], '3.未开玩法': [], '4.未开奖项': [] }
  // A leaf that lists several bet types counts as those, and its own id is then ignored.
  const keys = menuLeaves(menu).flatMap(({ betTypes, betTypeId = '' }) => betTypes ?? [betTypeId])
  for (const key of keys) {
    const data = betTypeDatas[key]
    if (!data) continue
    const info = betTypeInfos[data.code]
    const play = { code: data.code, key }
    found['1.全部玩法'].push(play)
    if (!info) found['3.未开玩法'].push(play)
    for (const [awardKey, { code }] of Object.entries(data.awards)) {
      found['2.全部奖项'].push({ code, key: awardKey })
      // The server files awards by code, the tables by key. If the whole play is missing, its
      // awards all count as not opened.
      if (!info?.Awards?.[code]) found['4.未开奖项'].push({ code, key: awardKey })
    }
  }
  return found
}

/** Helps developers to find out, in the console, why a game lacks a play. */
export function betDiagnosis(sets: Record<string, PlaySet<unknown> | undefined>) {
  const results = Object.entries(sets).flatMap(([label, set]) =>
    set ? [[label, diagnose(set)] as const] : [],
  )
  return Object.fromEntries(
    categories.map((category) => {
      const lists = results.map(([label, found]) => [label, sorted(found[category])] as const)
      // A code that occurs in several sets is listed once here, with the key from the earliest
      // set.
      return [category, { '0.全部': sorted(lists.flatMap(([, list]) => list)), ...Object.fromEntries(lists) }]
    }),
  )
}
