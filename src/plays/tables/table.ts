import type { BetTypeAward, BetTypeData } from '../model/types'

type Chance = readonly [probNume: number, probDeno: number]
type AwardRows = Readonly<Record<string, readonly [code: number, ...Chance]>>

/** Awards are a chance alone (one award with the play's own key and code), or the play that shares them. */
type PlayRow<Key> = readonly [code: number, position: string, nStar: number, awards: Chance | AwardRows | Key]

/** Builds a family's table from one row a play; a play can share only the awards of one above it. */
export function betTypeTable<Key extends string>(rows: Readonly<Record<Key, PlayRow<NoInfer<Key>>>>) {
  const table = {} as Record<Key, BetTypeData>
  for (const key of Object.keys(rows) as Key[]) {
    const [code, position, nStar, awards] = rows[key]
    table[key] = {
      code,
      position,
      nStar,
      awards: typeof awards === 'string' ? table[awards].awards : readAwards(key, code, awards),
    }
  }
  return table as Readonly<Record<Key, BetTypeData>>
}

function readAwards(key: string, playCode: number, awards: Chance | AwardRows) {
  const rows = isChance(awards) ? { [key]: [playCode, ...awards] as const } : awards
  const result: Record<string, BetTypeAward> = {}
  for (const [award, [code, probNume, probDeno]] of Object.entries(rows)) {
    result[award] = { code, probNume, probDeno }
  }
  return result
}

function isChance(awards: Chance | AwardRows): awards is Chance {
  return Array.isArray(awards)
}

/** Awards that follow one another: the * in their key counts up from `first`, their codes from `code`. */
export function series(
  key: string,
  first: number,
  code: number,
  probNumes: readonly number[],
  probDeno: number,
) {
  const rows: Record<string, readonly [code: number, ...Chance]> = {}
  probNumes.forEach((probNume, i) => {
    rows[key.replace('*', String(first + i))] = [code + i, probNume, probDeno]
  })
  return rows
}
