import { elementsOf, type NumberSpace } from './numberSpace'
import { patternsOf } from './patterns'

/** Lists the elements of one class. */
function members(space: NumberSpace, trait: 'big' | 'odd' | 'prime' | 'road', value: number) {
  const elements = elementsOf(space).filter((element) => element[trait] === value)
  return elements.map(({ text }) => text).join('、')
}

/**
 * Writes the help text of a number-filter play, with a paragraph for each section. `positions` are the names of the
 * elements in a number, and `places` those of the draw positions.
 */
export function filterTip(space: NumberSpace, positions: readonly string[], places?: string) {
  const classes = [
    `大小：小为${members(space, 'big', 0)}，大为${members(space, 'big', 1)}。`,
    `奇偶：奇为${members(space, 'odd', 1)}，偶为${members(space, 'odd', 0)}。`,
    `质合：质为${members(space, 'prime', 1)}，合为${members(space, 'prime', 0)}。`,
  ]
  const roads = [0, 1, 2].map((road) => `${road}路为${members(space, 'road', road)}`)
  const repeats = ['不计重（默认）：相同的胆码只算1次命中。', '计重：胆码每出现1次，算1次命中。']
  const sections: Record<string, readonly string[]> = {
    主胆配胆: ['选择胆码和命中个数，保留命中个数相符的号码。', ...(space.distinct ? [] : repeats)],
    杀胆码: ['排除含有所选号码的所有组合。'],
    ...(!space.group && {
      定位杀: [`排除在该位置出现所选号码的组合。${places ? `位置从左到右为${places}。` : ''}`],
    }),
    杀和跨: ['和尾杀：排除和值尾数为所选数字的组合。', '跨度杀：排除最大与最小号码之差为所选数字的组合。'],
    和值杀: ['排除各号码之和为所选数字的组合。'],
    ...(!space.group && {
      ...(positions.length > 3
        ? { 比例杀: ['排除大小、奇偶、质合个数之比为所选比例的组合。'] }
        : { 杀012路: [`排除所选形态的组合。号码除以3的余数为路数：${roads.join('，')}。`] }),
      杀排列: ['排除大小、奇偶、质合按所选次序排列的组合。', ...classes],
    }),
    特别排除: patternsOf(space, positions).map(({ text, tip }) => `${text}：${tip}。`),
  }
  return Object.entries(sections)
    .map(([name, lines]) => `◆${name}：${lines.length > 1 ? '\n' : ''}${lines.join('\n')}`)
    .join('\n\n')
}
