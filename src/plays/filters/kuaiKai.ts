/*
 * Defines the filter plays on the first two to five places of a race, whose elements are 01 to 10
 * without repeats.
 */
import { betTypeDataKuaiKai } from '../tables/kuaiKai'
import { configKuaiKai } from '../tables/menus/kuaiKai'
import { generateExcludeNumPK10 } from './excludeNumberFilter'
import { defineExcludePlaySet, type ExcludePlaySpec, placesOf, titlesOf } from './excludePlay'
import { kuaiKaiSpace } from './numberSpace'

/** Plays on the first `n` places of a race, in their order. */
function frontPlay(n: number, title: string) {
  // For n = 3 this is [1, 2, 3], which yields three row titles and the range from the first to the
  // third ordinal.
  const positions = [1, 2, 3, 4, 5].slice(0, n)
  const play: ExcludePlaySpec = {
    betTypeId: `Exclude_Star${n}`,
    title,
    name: `${title}直选单式`,
    bets: { [`NumberPositionMatchFor${n}StarSingle`]: `${title}直选单式` },
    space: kuaiKaiSpace,
    generate: generateExcludeNumPK10,
    titles: titlesOf(positions),
    places: placesOf(positions),
  }
  // Keyed by title, so that the four results can be spread into one menu without replacing each
  // other.
  return { [title]: { 直选玩法: { 直选单式: play } } }
}

export const ExcludeKuaiKai = defineExcludePlaySet({
  name: 'Exclude_PK10',
  config: configKuaiKai,
  betTypeDatas: betTypeDataKuaiKai,
  menu: {
    ...frontPlay(5, '前五'),
    ...frontPlay(4, '前四'),
    ...frontPlay(3, '前三'),
    ...frontPlay(2, '前二'),
  },
})
