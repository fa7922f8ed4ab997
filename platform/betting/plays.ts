import { createPlay } from '@/plays/model/playSet'
import type { BetTypeAwardInfo, BetTypeInfos } from '@/plays/model/types'
import { awardName, playName } from './playNames'
import { officialPlays } from './playSets'

const infos = new Map<number, BetTypeInfos>()

/** The server's data about the plays of a category. All are open and have the names that the client gives them. */
export function betTypeInfos(category: number) {
  const known = infos.get(category) ?? makeInfos(category)
  infos.set(category, known)
  return known
}

function makeInfos(category: number): BetTypeInfos {
  const set = officialPlays(category)
  return Object.fromEntries(
    Object.entries(set?.betTypeDatas ?? {}).map(([key, { code, awards }]) => {
      const Name = (set && createPlay(set, { name: '', betTypeId: key })?.name) ?? playName(key)
      const awardInfos = Object.entries(awards).map(
        ([awardKey, award], _, { length }): [number, BetTypeAwardInfo] => [
          award.code,
          {
            Name: length === 1 ? Name : awardName(awardKey, key) || Name,
            // A sure award is a tie, which gives the stake back.
            FixedPrize: award.probNume === award.probDeno ? 1 : 0,
            PrizeDiscount: 0,
          },
        ],
      )
      return [code, { Name, State: true, Awards: Object.fromEntries(awardInfos) }]
    }),
  )
}
