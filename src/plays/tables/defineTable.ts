import type { BetTypeAward, BetTypeData } from '../model/types'

type Chance = readonly [probNume: number, probDeno: number]
type AwardRow = readonly [code: number, ...Chance]
type Awards<Key> = Chance | Key | Readonly<Record<string, AwardRow>>
type PlayRow<Key> = readonly [code: number, position: string, nStar: number, awards: Awards<Key>]

/**
 * A play of a family. The awards are given as a chance (for a single award with the key and code of the play), as the
 * key of an earlier play with the same awards, or as a row for each award.
 */
export function play<const Row extends PlayRow<string>>(...row: Row) {
  return row
}

export function betTypeTable<Key extends string>(rows: Readonly<Record<Key, PlayRow<NoInfer<Key>>>>) {
  const table = {} as Record<Key, BetTypeData>
  for (const key of Object.keys(rows) as Key[]) {
    const [code, position, nStar, awards] = rows[key]
    const shared = typeof awards === 'string' ? table[awards].awards : undefined
    table[key] = { code, position, nStar, awards: shared ?? readAwards(key, code, awards as Awards<never>) }
  }
  return table as Readonly<Record<Key, BetTypeData>>
}

function readAwards(key: string, playCode: number, awards: Awards<never>) {
  const rows = isChance(awards) ? { [key]: [playCode, ...awards] as const } : awards
  const result: Record<string, BetTypeAward> = {}
  for (const [award, [code, probNume, probDeno]] of Object.entries(rows)) {
    result[award] = { code, probNume, probDeno }
  }
  return result
}

function isChance(awards: Awards<never>): awards is Chance {
  return Array.isArray(awards)
}

/** Awards with consecutive numbers: `first` and up in place of the * in the key, and `code` and up as codes. */
export function series(key: string, first: number, code: number, probDeno: number, probNumes: number[]) {
  const rows: Record<string, AwardRow> = {}
  probNumes.forEach((probNume, i) => {
    rows[key.replace('*', String(first + i))] = [code + i, probNume, probDeno]
  })
  return rows
}
