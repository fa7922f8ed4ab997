/**
 * What players call a drawn number or sum: big or small, odd or even, dragon or tiger, a straight. A number from 0 to
 * 20 is its own code, so that a number cell matches its filter button.
 */
export const DrawAttributeCode = {
  NUMBER_ZERO: 0,
  NUMBER_ONE: 1,
  NUMBER_TWO: 2,
  NUMBER_THREE: 3,
  NUMBER_FOUR: 4,
  NUMBER_FIVE: 5,
  NUMBER_SIX: 6,
  NUMBER_SEVEN: 7,
  NUMBER_EIGHT: 8,
  NUMBER_NINE: 9,
  NUMBER_TEN: 10,
  NUMBER_ELEVEN: 11,
  NUMBER_TWELVE: 12,
  NUMBER_THIRDTEEN: 13,
  NUMBER_FOURTEEN: 14,
  NUMBER_FIFTEEN: 15,
  NUMBER_SIXTEEN: 16,
  NUMBER_SEVENTEEN: 17,
  NUMBER_EIGHTEEN: 18,
  NUMBER_NINETEEN: 19,
  NUMBER_TWENTY: 20,
  BIGODD_BIG: 21,
  BIGODD_SMALL: 22,
  BIGODD_ODD: 24,
  BIGODD_EVEN: 25,
  SUM_BIG: 30,
  SUM_SMALL: 31,
  SUM_HE: 32,
  SUM_ODD: 33,
  SUM_EVEN: 34,
  SUM_BIGODD: 35,
  SUM_BIGEVEN: 36,
  SUM_SMALLODD: 37,
  SUM_SMALLEVEN: 38,
  TAIL_BIG: 39,
  TAIL_SMALL: 40,
  SUM_TAIL_BIG: 44,
  SUM_TAIL_SMALL: 45,
  SUM_TAIL_ODD: 47,
  SUM_TAIL_EVEN: 48,
  SPECIAL_TRIPLE: 49,
  SPECIAL_STRAIGHT: 50,
  SPECIAL_PAIR: 51,
  SPECIAL_SEMI: 52,
  SPECIAL_COMPLEX: 53,
  LONGHU_LONG: 54,
  LONGHU_HU: 55,
  LONGHU_HE: 56,
  DIRECTION_EAST: 57,
  DIRECTION_WEST: 58,
  DIRECTION_SOUTH: 59,
  DIRECTION_NORTH: 60,
  COLOR_RED: 61,
  COLOR_GREEN: 62,
  COLOR_WHITE: 63,
  JOIN_ODD: 64,
  JOIN_EVEN: 65,
  EXTREME_BIG: 66,
  EXTRENE_SMALL: 67,
  UPDOWN_UP: 68,
  UPDOWN_MIDDLE: 69,
  UPDOWN_DOWN: 70,
  ODDEVEN_ODD: 71,
  ODDEVEN_EVEN: 72,
  ODDEVEN_HE: 73,
} as const
/**
 * Shares its name with the object, so one import serves as both value and type. It is the union of
 * the numbers above, which makes an unlisted code such as 23 a type error.
 */
export type DrawAttributeCode = (typeof DrawAttributeCode)[keyof typeof DrawAttributeCode]

const C = DrawAttributeCode

/**
 * Only the codes 0 to 20 have no entry. Different codes share a word, such as 大 for a big ball, a
 * big sum and a big tail, so a word cannot be turned back into its code.
 */
const texts: Partial<Record<DrawAttributeCode, string>> = {
  [C.BIGODD_BIG]: '大',
  [C.BIGODD_SMALL]: '小',
  [C.BIGODD_ODD]: '单',
  [C.BIGODD_EVEN]: '双',
  [C.SUM_BIG]: '大',
  [C.SUM_SMALL]: '小',
  [C.SUM_HE]: '和',
  [C.SUM_ODD]: '单',
  [C.SUM_EVEN]: '双',
  [C.SUM_BIGODD]: '大/单',
  [C.SUM_BIGEVEN]: '大/双',
  [C.SUM_SMALLODD]: '小/单',
  [C.SUM_SMALLEVEN]: '小/双',
  [C.TAIL_BIG]: '大',
  [C.TAIL_SMALL]: '小',
  [C.SUM_TAIL_BIG]: '大',
  [C.SUM_TAIL_SMALL]: '小',
  [C.SUM_TAIL_ODD]: '单',
  [C.SUM_TAIL_EVEN]: '双',
  [C.SPECIAL_TRIPLE]: '豹子',
  [C.SPECIAL_STRAIGHT]: '顺子',
  [C.SPECIAL_PAIR]: '对子',
  [C.SPECIAL_SEMI]: '半顺',
  [C.SPECIAL_COMPLEX]: '杂六',
  [C.LONGHU_LONG]: '龙',
  [C.LONGHU_HU]: '虎',
  [C.LONGHU_HE]: '和',
  [C.DIRECTION_EAST]: '东',
  [C.DIRECTION_WEST]: '西',
  [C.DIRECTION_SOUTH]: '南',
  [C.DIRECTION_NORTH]: '北',
  [C.COLOR_RED]: '中',
  [C.COLOR_GREEN]: '发',
  [C.COLOR_WHITE]: '白',
  [C.JOIN_ODD]: '单',
  [C.JOIN_EVEN]: '双',
  [C.EXTREME_BIG]: '极大',
  [C.EXTRENE_SMALL]: '极小',
  [C.UPDOWN_UP]: '上',
  [C.UPDOWN_MIDDLE]: '中',
  [C.UPDOWN_DOWN]: '下',
  [C.ODDEVEN_ODD]: '奇',
  [C.ODDEVEN_EVEN]: '偶',
  [C.ODDEVEN_HE]: '和',
}

/** The word for a code. Empty for drawn numbers, which need none. */
export function attributeText(code: DrawAttributeCode) {
  return texts[code] ?? ''
}

/** A cell of a draw table: its text, and the codes by which the player can light it up. */
export interface AttributeCell {
  /**
   * Either the word of a code or the drawn value itself, depending on which function built the
   * cell.
   */
  name: string
  type: DrawAttributeCode[]
}

/**
 * The first code alone gives the word, so the order of the list matters; the others serve only for
 * lighting up the cell. An empty list gives an empty name.
 */
export function describeAttribute(type: DrawAttributeCode[]): AttributeCell {
  return { name: type[0] === undefined ? '' : attributeText(type[0]), type }
}

/**
 * Meant for whole numbers from 0 up: in JavaScript -3 % 2 is -1, which would count as even.
 */
const isOdd = (value: number) => value % 2 === 1

/** Picks the code for more, less or equal. */
function compare<T>(a: number, b: number, more: T, less: T, equal: T) {
  return a > b ? more : a < b ? less : equal
}

/**
 * Only sums know a tie. A ball that equals the threshold counts as small: with threshold 10, ball
 * 10 is small and 11 is big. Thresholds such as 4.5 lie between two whole numbers and so never
 * tie.
 */
export function classifyBigSmall(value: number, threshold: number, isSum: boolean): DrawAttributeCode[] {
  if (isSum) return [compare(value, threshold, C.SUM_BIG, C.SUM_SMALL, C.SUM_HE)]
  return [value > threshold ? C.BIGODD_BIG : C.BIGODD_SMALL]
}

/**
 * The parity rule is the same for both; `isSum` picks the code group, so that a filter for odd
 * sums does not light up odd balls.
 */
export function classifyOddEven(value: number, isSum: boolean): DrawAttributeCode[] {
  if (isSum) return [isOdd(value) ? C.SUM_ODD : C.SUM_EVEN]
  return [isOdd(value) ? C.BIGODD_ODD : C.BIGODD_EVEN]
}

export function classifyBall(value: number, threshold: number): DrawAttributeCode[] {
  // Codes from 21 on mean something else, so a larger ball must not be used as its own code: 42
  // gets none, and 21 would otherwise pass for "big".
  const own = value <= C.NUMBER_TWENTY ? [value as DrawAttributeCode] : []
  return [...own, ...classifyBigSmall(value, threshold, false), ...classifyOddEven(value, false)]
}

/**
 * Indexed by the remainder of a division by 4, so north, for 4, 8, 12 and so on, has to come
 * first.
 */
const directions = [C.DIRECTION_NORTH, C.DIRECTION_EAST, C.DIRECTION_SOUTH, C.DIRECTION_WEST] as const

/**
 * Gives the ball's own codes, then direction, colour, parity of the digit sum and size of the last
 * digit. For 17 that is 17, big, odd, east (17 % 4 = 1), white (above 14), even (1 + 7 = 8) and a
 * big tail (7).
 */
export function classifyKuaiLe10Ball(value: number): DrawAttributeCode[] {
  const units = value % 10
  // Ball 10 is the last small one, as a ball on the threshold is not big.
  return [
    ...classifyBall(value, 10),
    directions[(value % 4) as 0 | 1 | 2 | 3],
    value <= 7 ? C.COLOR_RED : value <= 14 ? C.COLOR_GREEN : C.COLOR_WHITE,
    isOdd(Math.floor(value / 10) + units) ? C.JOIN_ODD : C.JOIN_EVEN,
    units >= 5 ? C.TAIL_BIG : C.TAIL_SMALL,
  ]
}

/**
 * A sum on its threshold is a tie but still has a parity: 30 against 30 gives tie and even.
 */
export function classifySum(sum: number, threshold: number): DrawAttributeCode[] {
  return [...classifyBigSmall(sum, threshold, true), ...classifyOddEven(sum, true)]
}

/**
 * Expects the last digit, not the whole sum; callers take `% 10` first. With threshold 4.5 the
 * digits 0 to 4 are small and 5 to 9 big.
 */
export function classifyTailBigSmall(digit: number, threshold: number): DrawAttributeCode[] {
  return [digit > threshold ? C.SUM_TAIL_BIG : C.SUM_TAIL_SMALL]
}

export function classifySumTail(digit: number, threshold: number): DrawAttributeCode[] {
  return [...classifyTailBigSmall(digit, threshold), isOdd(digit) ? C.SUM_TAIL_ODD : C.SUM_TAIL_EVEN]
}

/**
 * The order of the arguments matters: the dragon wins if the first number is larger, the tiger if
 * the second is.
 */
export function classifyDragonTiger(a: number, b: number): DrawAttributeCode[] {
  return [compare(a, b, C.LONGHU_LONG, C.LONGHU_HU, C.LONGHU_HE)]
}

/** The shape of three numbers. With `wrap` the digits form a ring, in which 0 follows 9. */
export function classifyThreeSpecial(a: number, b: number, c: number, wrap = true): DrawAttributeCode[] {
  // Counting the different values settles triples and pairs first, so the steps below are only
  // counted for three different numbers.
  const different = new Set([a, b, c]).size
  if (different === 1) return [C.SPECIAL_TRIPLE]
  if (different === 2) return [C.SPECIAL_PAIR]
  // Sorting makes the order of the draw irrelevant: 4 2 3 is as much a straight as 2 3 4. The
  // array literal is new, so nothing of the caller's is reordered.
  const [x, y, z] = [a, b, c].sort((one, other) => one - other) as [number, number, number]
  // At most two of the three can hold: 0 and 9 at the ends leave room for a neighbour of one of
  // them, not of both. For 9 0 1, sorted to 0 1 9, the first and the third hold, which makes a
  // straight.
  const steps = [y === x + 1, z === y + 1, wrap && x === 0 && z === 9].filter(Boolean).length
  // The number of steps is the index: none is complex, one a semi, two a straight.
  return [[C.SPECIAL_COMPLEX, C.SPECIAL_SEMI, C.SPECIAL_STRAIGHT][steps] as DrawAttributeCode]
}

/** Whether most of the numbers lie in the upper half of the board (the small ones) or in the lower. */
export function classifyUpDown(values: number[], threshold: number): DrawAttributeCode[] {
  // A number equal to the threshold counts for neither side. With 40.5 and whole numbers this
  // cannot happen.
  const up = values.filter((value) => value < threshold).length
  const down = values.filter((value) => value > threshold).length
  return [compare(up, down, C.UPDOWN_UP, C.UPDOWN_DOWN, C.UPDOWN_MIDDLE)]
}

export function classifyOddEvenCount(values: number[]): DrawAttributeCode[] {
  // The even count is what remains of the length, so both counts always add up to the whole draw.
  const odd = values.filter(isOdd).length
  return [compare(odd, values.length - odd, C.ODDEVEN_ODD, C.ODDEVEN_EVEN, C.ODDEVEN_HE)]
}

/**
 * Size and parity are joined in one code, with 13 the last small sum and 14 the first big one. An
 * extreme code is added for sums below 6 or above 21: 5 gives small/odd and extremely small, 13
 * only small/odd.
 */
export function classifyLucky28Sum(sum: number): DrawAttributeCode[] {
  const big = isOdd(sum) ? C.SUM_BIGODD : C.SUM_BIGEVEN
  const small = isOdd(sum) ? C.SUM_SMALLODD : C.SUM_SMALLEVEN
  const codes: DrawAttributeCode[] = [sum > 13 ? big : small]
  if (sum < 6) codes.push(C.EXTRENE_SMALL)
  if (sum > 21) codes.push(C.EXTREME_BIG)
  return codes
}
