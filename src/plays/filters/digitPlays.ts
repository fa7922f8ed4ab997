import type { PositionGroup } from '../model/positions'
import { generateExcludeNumDigit, generateExcludeNumGroup } from './excludeNumberFilter'
import { type ExcludePlaySpec, placesOf, titlesOf } from './excludePlay'
import { digitSpace, groupSpace } from './numberSpace'

type Kind = Pick<ExcludePlaySpec, 'space' | 'generate'> & {
  ending: string
  betType: (position: string) => string
}

/** A play on a group of positions, or on several groups at once, which has the name of the first one. */
function digitPlay({ ending, betType, ...kind }: Kind) {
  return (betTypeId: string, group: PositionGroup, ...spans: readonly PositionGroup[]): ExcludePlaySpec => {
    const bets = spans.length ? spans : [group]
    const positions = spans[0]?.positions.map((_, i) => i + 1) ?? group.positions
    return {
      ...kind,
      betTypeId,
      title: group.name,
      name: group.name + ending,
      bets: Object.fromEntries(bets.map(({ key, name }) => [betType(key), name + ending])),
      titles: titlesOf(positions),
      places: spans.length ? undefined : placesOf(positions),
    }
  }
}

/** Numbers in the order of the draw. */
export const directPlay = digitPlay({
  ending: '直选单式',
  betType: (position) => `NumberPositionMatchFor${position}Single`,
  space: digitSpace,
  generate: generateExcludeNumDigit,
})

/** Three digits in any order. */
export const mixedPlay = digitPlay({
  ending: '混合组选',
  betType: (position) => `NumberMatchFor${position}Mix`,
  space: groupSpace,
  generate: generateExcludeNumGroup,
})
