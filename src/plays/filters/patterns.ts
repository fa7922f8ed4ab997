/*
 * Holds the special patterns that can be excluded, listed by the length of the numbers, and
 * selects those that fit a play. Each entry pairs a value and a label with a function that writes
 * its explanation from the position names and the kind of space. That function also decides
 * availability: when it returns undefined, the pattern is dropped. Both the option list and the
 * help text are built from the result, so they offer the same patterns.
 */
import type { NumberSpace } from './numberSpace'

/** Describes the numbers that a pattern covers. Undefined if the play has no such numbers. */
type Meaning = (positions: readonly string[], distinct?: boolean) => string | undefined

/** Patterns with equal elements, which only plays on digits have. */
const alike =
  (tip: string): Meaning =>
  (_, distinct) =>
    distinct ? undefined : tip

/**
 * `longer` names the next longer run, which this pattern doesn't cover. The note that 9 and 0 are
 * neighbours is added just for digits, so it is missing for plays with distinct elements.
 */
const run =
  (length: number, longer?: string): Meaning =>
  (_, distinct) =>
    `有${length}个相连的号码，不分顺序${distinct ? '' : '，9和0也相连'}${longer ? `；不含${longer}` : ''}`

/**
 * Puts one sign after each position except the last, so `signs` is one shorter than the positions:
 * '<>' on three positions reads first<second>third.
 */
const steps =
  (signs: string): Meaning =>
  (positions) =>
    positions.map((position, i) => position + (signs[i] ?? '')).join('')

/**
 * Digits may repeat along a slope, so longer digit plays get the loose sign and a note that not
 * all are equal. With two positions that condition already amounts to the strict sign, and
 * distinct elements can't be equal at all.
 */
const slope =
  (strict: string, loose: string): Meaning =>
  (positions, distinct) =>
    distinct || positions.length === 2
      ? positions.join(strict)
      : `${positions.join(loose)}，${positions.length}个号码不全相同`

const noRun: Meaning = () => '没有相连的号码'
const rising = slope('<', '≤')
const falling = slope('>', '≥')

/** The options of 特别排除 for each length of numbers, with pattern, label and meaning. */
const patterns: Readonly<Record<number, readonly (readonly [string, string, Meaning])[]>> = {
  5: [
    ['AAAAA', 'AAAAA', alike('5个号码都相同')],
    ['AABCD', 'AABCD', alike('1个对子和3个单号')],
    ['AABBC', 'AABBC', alike('2个对子和1个单号')],
    ['AAABB', 'AAABB', alike('3个相同的号码和1个对子')],
    ['AAABC', 'AAABC', alike('3个相同的号码和2个单号')],
    ['AAAAB', 'AAAAB', alike('4个相同的号码和1个单号')],
    ['ABCDE', 'ABCDE', alike('5个号码都不同')],
    ['Continuous_1', '不连', noRun],
    ['Continuous_2', '二连', run(2, '三连')],
    ['Continuous_3', '三连', run(3, '四连')],
    ['Continuous_4', '四连', run(4, '五连')],
    ['Continuous_5', '五连', run(5)],
    ['MType', 'M形号', steps('<><>')],
    ['WType', 'W形号', steps('><><')],
    ['Increment', '上山', rising],
    ['Decrement', '下山', falling],
  ],
  4: [
    ['AAAA', 'AAAA', alike('4个号码都相同')],
    ['AABB', 'AABB', alike('2个对子')],
    ['AAAB', 'AAAB', alike('3个相同的号码和1个单号')],
    ['AABC', 'AABC', alike('1个对子和2个单号')],
    ['ABCD', 'ABCD', alike('4个号码都不同')],
    ['Continuous_1', '不连', noRun],
    ['Continuous_2', '二连', run(2, '三连')],
    ['Continuous_3', '三连', run(3, '四连')],
    ['Continuous_4', '四连', run(4)],
    ['NType', 'N形号', steps('<><')],
    ['reverseNType', '反N形号', steps('><>')],
    ['Increment', '上山', rising],
    ['Decrement', '下山', falling],
  ],
  3: [
    ['Continuous_1', '不连', noRun],
    ['Continuous_2', '二连', run(2, '三连')],
    ['Continuous_3', '三连', run(3)],
    ['Triple', '豹子', alike('3个号码都相同')],
    ['combine3', '组三', alike('只有2个号码相同')],
    ['combine6', '组六', alike('3个号码都不同')],
    ['Increment', '上山', rising],
    ['Decrement', '下山', falling],
    ['Mountain', '凸形', steps('<>')],
    ['Valley', '凹形', steps('><')],
  ],
  2: [
    ['Continuous_1', '不连', noRun],
    ['Continuous_2', '连号', run(2)],
    ['Increment', '上山', rising],
    ['Decrement', '下山', falling],
    ['Pair', '对子', alike('2个号码相同')],
  ],
}

/**
 * The patterns kept for plays where order doesn't matter. Both are listed for three elements, so a
 * group play of another length would get none.
 */
const groupPatterns = ['combine3', 'combine6']

interface Pattern {
  readonly value: string
  readonly text: string
  readonly tip: string
}

/** The patterns that the numbers of a play can have. `positions` are the names of the draw positions. */
export function patternsOf({ distinct, group }: NumberSpace, positions: readonly string[]) {
  // A length without an entry gives an empty list, and an empty array in flatMap removes the
  // pattern.
  return (patterns[positions.length] ?? []).flatMap(([value, text, meaning]): Pattern | [] => {
    // `distinct` is passed on so that patterns with equal elements vanish where no element can
    // repeat.
    const tip = !group || groupPatterns.includes(value) ? meaning(positions, distinct) : undefined
    return tip ? { value, text, tip } : []
  })
}
