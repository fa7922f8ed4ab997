/*
 * Defines the filter plays for ordered picks of two to five of the numbers 1 to 11. Each anyPick
 * call returns a menu branch with one play, and the set merges the four branches into its menu.
 */
import { betTypeDataElevenXFive } from '../tables/elevenXFive'
import { configElevenXFive } from '../tables/menus/elevenXFive'
import { generateExcludeNum115 } from './excludeNumberFilter'
import { defineExcludePlaySet, type ExcludePlaySpec, titlesOf } from './excludePlay'
import { elevenXFiveSpace } from './numberSpace'

/** Numbers at any position. Each order of them is a separate bet. */
function anyPick(n: number, name: string) {
  const play: ExcludePlaySpec = {
    betTypeId: `Exclude_Star${n}`,
    title: `任选${name}`,
    name: `任选${name}单式`,
    bets: { [`CustomizedPositionD${n}Single`]: `任选${name}单式` },
    space: elevenXFiveSpace,
    generate: generateExcludeNum115,
    titles: titlesOf([1, 2, 3, 4, 5].slice(0, n)),
  }
  // Each name makes a top key of its own, such as 任五中五, so spreading the branches into one menu
  // overwrites nothing.
  return { [`任${name}`]: { 任选单式: { [`任选${name}`]: play } } }
}

export const ExcludeElevenXFive = defineExcludePlaySet({
  name: 'Exclude_115',
  config: configElevenXFive,
  betTypeDatas: betTypeDataElevenXFive,
  menu: {
    ...anyPick(5, '五中五'),
    ...anyPick(4, '四中四'),
    ...anyPick(3, '三中三'),
    ...anyPick(2, '二中二'),
  },
})
