/*
 * Builds the bet texts for draws of five digits. Position groups become scopes, which carry the
 * key and wording of a group and format its example draws; factories turn a scope or group into
 * entries whose keys contain the group's key, and the table at the end spreads them together. Rule
 * wordings used by several plays are constants, so that a single play and a combined board explain
 * a result alike. The constants must stand above the table, which is built once when the module
 * loads.
 */
import { type PositionGroup, positionPairs, sscPositions } from '../../model/positions'
import type { BetTypeText, BetTypeTextTable } from '../../model/types'
import * as digits from './digits'
import { choices, drawnAt, playText, ruler, threeNumberShapes, winning } from './playText'

const places = '万千百十个'
const scopeOf = (group: PositionGroup) => digits.scopeOf(places, group)
/**
 * The first group stands for the whole and the others are its parts; the tuple type rejects a call
 * that names no part.
 */
const jointScope = (group: PositionGroup, ...groups: [PositionGroup, ...PositionGroup[]]) =>
  digits.jointScope(places, group, ...groups)

const { five, four, frontFour, backFour, frontThree, middleThree, backThree, frontTwo, backTwo } =
  sscPositions
const fiveStar = scopeOf(five)

function fourStarTexts(scope: digits.Scope): BetTypeTextTable {
  // The pairs give a count and the digits that occur that often, and together fill four places:
  // `[2, '8'], [1, '06']` means 8, 8, 0 and 6. These have 4!/2! = 12 orders, the number in the
  // key; likewise two pairs have 6 and a triple with a single 4.
  return {
    [`CombinationFor${scope.key}`]: digits.combination(scope, '3456'),
    [`NumberMatchFor${scope.key}24`]: digits.group(scope, [1, '0258']),
    [`NumberMatchFor${scope.key}12`]: digits.group(scope, [2, '8'], [1, '06']),
    [`NumberMatchFor${scope.key}6`]: digits.group(scope, [2, '28']),
    [`NumberMatchFor${scope.key}4`]: digits.group(scope, [3, '8'], [1, '0']),
  }
}

/**
 * Separate from `fourStarTexts` because the table gives the front four no direct entries, whereas
 * the four and the joint front and back four have both kinds.
 */
const directFourStarTexts = (scope: digits.Scope): BetTypeTextTable => ({
  [`NumberPositionMatchFor${scope.key}Double`]: digits.direct(scope, '3456'),
  [`NumberPositionMatchFor${scope.key}Single`]: digits.typedDirect(scope, '3456'),
})

/**
 * Adds to the shared three-digit texts the plays found only here. The example 345 sums to 12, so
 * its 尾数 is 2. In the shapes, 809 is a straight because 9 and 0 count as consecutive here; the
 * shared shape text leaves that open, so the tip must add it. 562 has the neighbours 5 and 6 but
 * no third, and 285 has none.
 */
function threeStarTexts(scope: digits.Scope): BetTypeTextTable {
  const { key, guessed, target, draw } = scope
  return {
    ...digits.threeStarTexts(scope),
    [`CombinationFor${key}`]: digits.combination(scope, '345'),
    [`NumberPositionMatchFor${key}Diff`]: digits.span(scope, '356'),
    [`NumberMatchionFor${key}D1`]: digits.banker(scope, '345'),
    [`OtherFor${key}DigitInOneOfSum`]: playText(
      digits.rule(scope, `从0至9中选择和值尾数，猜${guessed}号码之和的个位数`, 1, '每个尾数'),
      winning('尾数2', draw('345')),
      `${target}的开奖号码之和的个位数等于所选尾数，即中奖。`,
    ),
    [`OtherFor${key}Special`]: playText(
      digits.rule(scope, `选择号码形态，猜${guessed}的形态`, 1, '每种形态'),
      choices(
        '',
        ['豹子', draw('888')],
        ['顺子', draw('809')],
        ['对子', draw('886')],
        ['半顺', draw('562')],
        ['杂六', draw('285')],
      ),
      `${target}的开奖号码为所选形态，即中奖。\n${threeNumberShapes}\n9与0视为相连。`,
    ),
  }
}

/**
 * The two `Sum` keys differ only in the word `Position`: with it the text is for sums in fixed
 * order, without it for groups.
 */
function twoStarTexts(scope: digits.Scope): BetTypeTextTable {
  const { key } = scope
  return {
    ...digits.twoStarTexts(scope),
    [`NumberPositionMatchFor${key}Sum`]: digits.directSum(scope, '34'),
    [`NumberPositionMatchFor${key}Diff`]: digits.span(scope, '36'),
    [`NumberMatchFor${key}Sum`]: digits.groupSum(scope, '34'),
    [`NumberMatchionFor${key}D1`]: digits.banker(scope, '34'),
  }
}

/**
 * Takes a group rather than a scope, unlike the factories above. Plays with three digits exist
 * only for some groups and are added in the table itself.
 */
const anywhereTexts = (group: PositionGroup): BetTypeTextTable => ({
  [`ArbitraryPositionFor${group.key}D1`]: digits.anywhere(scopeOf(group), '3'),
  [`ArbitraryPositionFor${group.key}D2`]: digits.anywhere(scopeOf(group), '35'),
})

/** Plays on a digit that must be drawn at least this many times. */
const atLeast = (times: number) =>
  playText(
    `选择号码，猜该号码在5位开奖号码中至少出现${times}次，每个号码为1注。`,
    winning('8', `${'8'.repeat(times)}${'0257'.slice(times - 1)}`),
    `所选号码在5位开奖号码中至少出现${times}次，即中奖。`,
  )

/**
 * Splits the range 0 to 45 into equal halves of 23 sums. The example 34567 sums to 25, which makes
 * it 大, 单 and so 大单.
 */
const sumOfFive = '和值为5位开奖号码之和：23至45为大，0至22为小。'

/** Compares two positions: "12" is 万, as 龙, with 千, as 虎. */
function dragonTiger(pair: string, choice: string, equal: string) {
  // Positions count from 1 and take one digit each, so `15` becomes 1 and 5, shown as 万位 and 个位.
  // The draw for 龙 is then `8***3`.
  const positions = [...pair].map(Number)
  const [first, second] = positions.map((position) => `${places[position - 1]}位`)
  const draw = (numbers: string) => drawnAt(positions, [...numbers], places.length).join('')
  return playText(
    `比较${first}与${second}的号码，选择${choice}，每个选项为1注。`,
    choices('', ['龙', draw('83')], ['虎', draw('38')]),
    `${first}大于${second}为龙，${first}小于${second}为虎。${equal}`,
  )
}

/**
 * Holds the last two arguments of `dragonTiger` and `anyPair`: the choices offered and what equal
 * digits mean. `as const` keeps it a tuple, without which TypeScript would refuse to spread it
 * into fixed parameters.
 */
const tie = ['龙、虎或和', '两个号码相同为和。'] as const
const baccaratTie = ['龙、虎或和', '两个号码相同为和，此时龙、虎退还本金。'] as const
/**
 * Here 和 is no choice, so equal digits must be explained as a refund instead of a win.
 */
const refund = ['龙或虎', '两个号码相同时退还本金。'] as const

/**
 * Makes one entry per pair of the five places. The key ends in the same pair that the text
 * explains, so the two can't drift apart.
 */
const byPair = (key: string, text: (pair: string) => BetTypeText): BetTypeTextTable =>
  Object.fromEntries(positionPairs(places.length).map((pair) => [key + pair, text(pair)]))

/**
 * For the board on which the player chooses the pair himself; the examples are therefore fixed to
 * 万 and 千.
 */
const anyPair = (choice: string, equal: string) =>
  playText(
    `选择任意两个位置比较，再选择${choice}，每个选项为1注。`,
    choices('', ['万千龙', '83***'], ['万千虎', '38***']),
    `前一位置的号码大为龙，小为虎。${equal}`,
  )

/**
 * In the example 19023, 1+9+0 = 10 leaves 2+3 = 5, hence 牛5. If several triples qualify, they
 * agree, because the result is then the last digit of the sum of all five.
 */
const niuNiu = `任意3个号码之和为10的倍数即有牛，另外2个号码之和的个位数为牛数，0为牛牛。
没有这样的3个号码为无牛。`

/**
 * 牛牛 counts as ten, not as zero, so it is 大, 双 and 合. 1 is grouped with the primes under 质.
 */
const niuNiuTwoSide = `牛大：牛6至牛9、牛牛。
牛小：牛1至牛5。
牛单：牛1、牛3、牛5、牛7、牛9。
牛双：牛2、牛4、牛6、牛8、牛牛。
牛质：牛1、牛2、牛3、牛5、牛7。
牛合：牛4、牛6、牛8、牛9、牛牛。
无牛时不中奖。`

/**
 * Straights may pass from 9 to 0 here, unlike in `BaiJiaStraight`, so the two wordings can't be
 * shared.
 */
const niuNiuStud = `五条：5个号码相同。
炸弹：4个号码相同。
葫芦：3个号码相同，另外2个也相同。
顺子：5个号码相连，不分顺序，9与0视为相连。
三条：3个号码相同，另外2个各不相同。
两对：2组对子和1个其他号码。
单对：只有1组对子。
散号：以上都不是。`

/** Plays on how many of the five digits are of one kind, and how many of the other. */
function shares(kinds: readonly [string, string], ones: string, others: string, tip: string) {
  const [one, other] = kinds
  // n counts the first kind and 5 - n the other; 5 and 0 get names of their own. The example takes
  // n digits from `ones` and the rest from `others`, so both need five digits: n = 3 gives 135 and
  // 68, named 3单2双.
  const nameOf = (n: number) => (n === 5 ? `全${one}` : n ? `${n}${one}${5 - n}${other}` : `全${other}`)
  return playText(
    `猜5位开奖号码中${one}、${other}各有几个，每个选项为1注。`,
    choices('', ...[5, 0, 4, 1, 3, 2].map((n) => [nameOf(n), ones.slice(0, n) + others.slice(n)] as const)),
    `5位开奖号码中${one}、${other}的个数与所选相同，即中奖。${tip}`,
  )
}

/**
 * The 百 digit counts for both sides. 45001 gives 4+5+0 = 9 against 0+0+1 = 1, so 左闲 wins; 35035
 * gives 8 on both sides, a tie.
 */
const sanGonPoints = '左闲为万、千、百位之和的个位数，右闲为百、十、个位之和的个位数。'
/**
 * 0 beats 9 when the sides are compared, yet it is 尾小 in the bets on a side's own points.
 */
const sanGonWinner = '点数大者为胜，0点最大，相同为和。'
const sanGonSides =
  '尾大为5至9，尾小为0至4，尾单为奇数，尾双为偶数，尾质为1、2、3、5、7，尾合为0、4、6、8、9。'

/**
 * Indexed by the number itself, so 零 must stay in front to make `counts[3]` 三.
 */
const counts = '零一二三四五'

/** Plays on straights and repeated digits in a group. Here 9 and 0 are not consecutive. */
function formation(group: PositionGroup) {
  const { guessed, target, draw } = scopeOf(group)
  const n = group.positions.length
  // Five digits offer runs and repeats of 5, 4 and 3; smaller groups offer their full length and
  // one less, so three digits give 3 and 2.
  const lengths = n === 5 ? [5, 4, 3] : [n, n - 1]
  // Fills each example up to n digits: for n = 5 and k = 3 these are 34500 and 88802. At most two
  // places are left to fill, which is all that the fillers cover. The filler 02 has different
  // digits, so that it adds no pair beside the repeated 8.
  const examples = lengths.flatMap((k): [string, string][] => [
    [`${counts[k]}连号通选`, draw('34567'.slice(0, k) + '00'.slice(0, n - k))],
    [`${counts[k]}同号通选`, draw('8'.repeat(k) + '02'.slice(0, n - k))],
  ])
  // 825 has no two consecutive digits, even when sorted to 2, 5, 8. The tip below adds its
  // explanation under the same condition, so change both together.
  if (n === 3) examples.push(['三散号通选', draw('825')])
  return playText(
    `选择号码形态，猜${guessed}的形态，每种形态为1注。`,
    choices(ruler, ...examples),
    [
      `${target}的开奖号码符合所选形态，即中奖。`,
      ...lengths.map((k) => `${counts[k]}连号：有${k}个号码相连。${counts[k]}同号：${k}个号码相同。`),
      ...(n === 3 ? ['三散号：3个不同号码互不相连。'] : []),
    ].join('\n'),
  )
}

/**
 * The points are the last digit of the sum, with 0 read as 10, which is therefore 大 and 双. 123
 * gives 6; 345 sums to 12 and gives 2, both 小 and 双; 124 gives 7; 235 sums to 10 and shows the
 * special case.
 */
function cardPoints(group: PositionGroup) {
  const { guessed, target, draw } = scopeOf(group)
  return playText(
    `猜${guessed}的牌点（1至10）或其大、小、单、双，每个选项为1注。`,
    choices(
      ruler,
      ['大', draw('123')],
      ['小', draw('345')],
      ['单', draw('124')],
      ['双', draw('345')],
      ['10', draw('235')],
    ),
    `牌点为${target}的开奖号码之和的个位数，0为10点。大为6至10，小为1至5。`,
  )
}

/**
 * Scopes for plays on two, three or four chosen places. The example digits passed with them must
 * fill that count, as 34 does for two.
 */
const chosenTwo = digits.chosenScope(places, 2)
const chosenThree = digits.chosenScope(places, 3)
const chosenFour = digits.chosenScope(places, 4)

/** Removes the samples, which typed plays on several groups don't show. */
const withoutSamples = (texts: BetTypeTextTable): BetTypeTextTable =>
  Object.fromEntries(Object.entries(texts).map(([key, { textRule, ...text }]) => [key, text]))

/**
 * Keys must be unique across the spreads, since a later entry silently replaces an earlier one.
 * The joint groups at the end go through `withoutSamples`, so their typed plays have no
 * `textRule`. Some boards have only a tip. `atLeast` fills its draws to five digits, from 80257
 * for one 8 to 88887 for four, and `BaiJiaStraight` shows 53467, which is 34567 out of order.
 */
export const betTypeTextShiShiCai: BetTypeTextTable = {
  NumberPositionMatchFor5StarDouble: digits.direct(fiveStar, '34567'),
  NumberPositionMatchFor5StarSingle: digits.typedDirect(fiveStar, '34567'),
  CombinationFor5Star: digits.combination(fiveStar, '34567'),
  NumberMatchFor5Star120: digits.group(fiveStar, [1, '02568']),
  NumberMatchFor5Star60: digits.group(fiveStar, [2, '8'], [1, '016']),
  NumberMatchFor5Star30: digits.group(fiveStar, [2, '28'], [1, '0']),
  NumberMatchFor5Star20: digits.group(fiveStar, [3, '8'], [1, '01']),
  NumberMatchFor5Star10: digits.group(fiveStar, [3, '8'], [2, '1']),
  NumberMatchFor5Star5: digits.group(fiveStar, [4, '8'], [1, '1']),
  SpecialFor5StarX1: atLeast(1),
  SpecialFor5StarX2: atLeast(2),
  SpecialFor5StarX3: atLeast(3),
  SpecialFor5StarX4: atLeast(4),
  LongHuHeFor5Star: dragonTiger('15', ...tie),
  SumOddEvenFor5Star: playText(
    '猜5位号码总和的大、小、单或双，每个选项为1注。',
    winning('总和大', '34567'),
    `${sumOfFive}和值为奇数是单，偶数是双。`,
  ),
  SumCombinationOddEvenFor5Star: playText(
    '猜5位号码总和的大单、大双、小单或小双，每个选项为1注。',
    winning('总和大单', '34567'),
    `${sumOfFive}大小与单双都符合，即中奖。`,
  ),

  ...directFourStarTexts(scopeOf(four)),
  ...fourStarTexts(scopeOf(four)),
  ...fourStarTexts(scopeOf(frontFour)),
  ...threeStarTexts(scopeOf(frontThree)),
  ...threeStarTexts(scopeOf(middleThree)),
  ...threeStarTexts(scopeOf(backThree)),
  ...twoStarTexts(scopeOf(frontTwo)),
  ...twoStarTexts(scopeOf(backTwo)),

  NumberPositionMatchForR1Star: digits.fixedDigit(places),
  ...anywhereTexts(five),
  ArbitraryPositionFor5StarD3: digits.anywhere(fiveStar, '358'),
  ...anywhereTexts(frontFour),
  ...anywhereTexts(backFour),
  ...anywhereTexts(frontThree),
  ...anywhereTexts(middleThree),
  ...anywhereTexts(backThree),
  OddEvenForF3Star: digits.bigSmallOddEven(scopeOf(frontThree), 3),
  OddEvenForL3Star: digits.bigSmallOddEven(scopeOf(backThree), 3),
  OddEvenForF2Star: digits.bigSmallOddEven(scopeOf(frontTwo), 2),
  OddEvenForL2Star: digits.bigSmallOddEven(scopeOf(backTwo), 2),

  NumberPositionMatchForR2StarDouble: digits.anyRows(places, 2),
  NumberPositionMatchForR2StarSingle: digits.typedDirect(chosenTwo, '34'),
  CustomizedPositionNumberPositionMatchFor2StarSum: digits.directSum(chosenTwo, '34'),
  CustomizedPositionNumberMatchFor2StarDouble: digits.group(chosenTwo, [1, '34']),
  CustomizedPositionNumberMatchFor2StarSingle: digits.typedGroup2(chosenTwo),
  CustomizedPositionNumberMatchFor2StarSum: digits.groupSum(chosenTwo, '34'),
  NumberPositionMatchForR3StarDouble: digits.anyRows(places, 3),
  NumberPositionMatchForR3StarSingle: digits.typedDirect(chosenThree, '345'),
  CustomizedPositionNumberPositionMatchFor3StarSum: digits.directSum(chosenThree, '345'),
  CustomizedPositionNumberMatchFor3StarC3Double: digits.group3(chosenThree),
  CustomizedPositionNumberMatchFor3StarC3Single: digits.typedGroup3(chosenThree),
  CustomizedPositionNumberMatchFor3StarC6Double: digits.group(chosenThree, [1, '345']),
  CustomizedPositionNumberMatchFor3StarC6Single: digits.typedGroup6(chosenThree),
  CustomizedPositionNumberMatchFor3StarMix: digits.typedMix(chosenThree),
  CustomizedPositionNumberMatchFor3StarSum: digits.groupSum(chosenThree, '345'),
  NumberPositionMatchForR4StarDouble: digits.anyRows(places, 4),
  NumberPositionMatchForR4StarSingle: digits.typedDirect(chosenFour, '3456'),
  CustomizedPositionNumberMatchFor4Star24: digits.group(chosenFour, [1, '0258']),
  CustomizedPositionNumberMatchFor4Star12: digits.group(chosenFour, [2, '8'], [1, '06']),
  CustomizedPositionNumberMatchFor4Star6: digits.group(chosenFour, [2, '28']),
  CustomizedPositionNumberMatchFor4Star4: digits.group(chosenFour, [3, '8'], [1, '0']),

  ...byPair('LongHuHeFor2StarPos', (pair) => dragonTiger(pair, ...tie)),
  ...byPair('LongHuBaccaratPos', (pair) => dragonTiger(pair, ...baccaratTie)),
  ...byPair('LongHuFor2StarPos', (pair) => dragonTiger(pair, ...refund)),
  NiuNiu: playText('选择无牛、牛1至牛9或牛牛，每个选项为1注。', winning('牛5', '19023'), niuNiu),
  NiuNiuTwoSide: playText(
    '选择牛大、牛小、牛单、牛双、牛质或牛合，每个选项为1注。',
    winning('牛单', '19023'),
    `${niuNiu}\n${niuNiuTwoSide}`,
  ),
  NiuNiuStud: playText(
    '选择牌型，猜5位开奖号码的牌型，每种牌型为1注。',
    winning('葫芦', '88800'),
    niuNiuStud,
  ),
  BaiJiaZhongFu: playText(
    '选择重复形态，猜5位开奖号码的重复情况，每种形态为1注。',
    choices(
      '',
      ['4条', '88880'],
      ['3条', '88802'],
      ['3带2', '88800'],
      ['两对', '88002'],
      ['一对', '88024'],
      ['全不同号', '80246'],
    ),
    `4条：至少4个号码相同。
3条：至少3个号码相同。
3带2：3个号码相同，另外2个也相同。
两对：可组成2组对子。
一对：至少2个号码相同。
全不同号：5个号码各不相同。`,
  ),
  BaiJiaStraight: playText(
    '选择顺子为1注。',
    winning('顺子', '53467'),
    '5位开奖号码相连，不分顺序，即中奖。9与0不相连。',
  ),
  BaiJiaOddEven: shares(['单', '双'], '13579', '02468', '单为奇数，双为偶数。'),
  BaiJiaBigSmall: shares(['大', '小'], '56789', '01234', '大为5至9，小为0至4。'),
  SanGonLeftRightHe: playText(
    '选择左闲、右闲或和，猜哪边点数大或相同，每个选项为1注。',
    choices('', ['左闲', '45001'], ['右闲', '10054'], ['和', '35035']),
    `${sanGonPoints}${sanGonWinner}`,
  ),
  SanGonBigSmallOddEvenZhiHe: playText(
    '选择左闲或右闲点数的大、小、单、双、质、合，每个选项为1注。',
    choices('', ['左闲尾大', '700**'], ['左闲尾双', '400**'], ['右闲尾质', '**007'], ['右闲尾合', '**004']),
    `${sanGonPoints}${sanGonSides}`,
  ),
  XingTaiTongXuanFor5Star: formation(five),
  XingTaiTongXuanForF4Star: formation(frontFour),
  XingTaiTongXuanForL4Star: formation(backFour),
  XingTaiTongXuanForF3Star: formation(frontThree),
  XingTaiTongXuanForM3Star: formation(middleThree),
  XingTaiTongXuanForL3Star: formation(backThree),
  PaiDianForF3Star: cardPoints(frontThree),
  PaiDianForM3Star: cardPoints(middleThree),
  PaiDianForL3Star: cardPoints(backThree),
  GuessMatchNumber: digits.guess(fiveStar),
  GuessNotMatchNumber: digits.guessNot(fiveStar),
  ZiYouShuangMian: digits.freeTwoSides(fiveStar),

  Baccarat: {
    tip: `庄为万、千位之和的个位数，闲为十、个位之和的个位数。
庄赢：庄大于闲。
闲赢：闲大于庄。
和：庄与闲相同。
庄对：万位与千位相同。
闲对：十位与个位相同。`,
  },
  SanGon: { tip: `${sanGonPoints}\n左闲、右闲、和：${sanGonWinner}\n${sanGonSides}` },
  ChuweiNiuNiu: {
    tip: `牛牛双面\n${niuNiuTwoSide}\n\n牛牛梭哈\n${niuNiuStud}\n\n牛牛\n${niuNiu}`,
  },
  ChuweiLongHuHe: anyPair(...tie),
  ChuweiLongHu: anyPair(...refund),
  ChuweiOddEven: {
    tip: `总和：${sumOfFive}\n万、千、百、十、个位：大为5至9，小为0至4。\n单为奇数，双为偶数。`,
  },

  ...withoutSamples({
    ...directFourStarTexts(jointScope(sscPositions.frontBackFour, frontFour, backFour)),
    ...fourStarTexts(jointScope(sscPositions.frontBackFour, frontFour, backFour)),
    ...threeStarTexts(jointScope(sscPositions.frontMiddleBackThree, frontThree, middleThree, backThree)),
    ...threeStarTexts(jointScope(sscPositions.frontBackThree, frontThree, backThree)),
    ...twoStarTexts(jointScope(sscPositions.frontBackTwo, frontTwo, backTwo)),
  }),
}
