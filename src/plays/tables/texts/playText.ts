import type { BetTypeText } from '../../model/types'

/** The texts of a play: how to bet, a winning example, when a bet wins, and samples of typed entries. */
export function playText(rule: string, example: string, tip: string, samples?: string): BetTypeText {
  return { rule, example, tip, ...(samples && { textRule: `格式范例：${samples}` }) }
}

/** An example with a pick and a draw that wins. */
export function winning(pick: string, draw: string) {
  return `投注方案：${pick}\n开奖号码：${draw}`
}

/** An example for each choice, given as a pick and a draw. */
export function choices(separator: string, ...examples: readonly (readonly [pick: string, draw: string])[]) {
  return examples.map(([pick, draw]) => winning(pick, draw)).join(`\n${separator}\n`)
}

export const ruler = '----------'

/** Leaves out whether 9 and 0 are consecutive, as that differs between the families. */
export const threeNumberShapes = `豹子：3个号码都相同。
顺子：3个号码相连，不分顺序。
对子：只有2个号码相同。
半顺：3个不同号码中有相连的，但不是顺子。
杂六：3个不同号码互不相连。`

/** A draw of `length` numbers, in which only those at the given positions matter. */
export function drawnAt(positions: readonly number[], numbers: readonly string[], length: number) {
  const draw = Array<string>(length).fill('*')
  positions.forEach((position, i) => {
    draw[position - 1] = numbers[i] ?? '*'
  })
  return draw
}
