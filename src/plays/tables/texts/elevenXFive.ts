/*
 * Builds the rules, sample draws and winning conditions shown for plays on five numbers drawn from
 * 01 to 11. Groups of positions are turned into scopes, and the helpers in ranks and playText turn
 * these into texts. Small builders return partial tables whose keys are made from the group's key
 * or from a count, and the exported table spreads them together with texts written out by hand.
 * Because later spreads replace earlier entries with the same key, the builders must produce
 * distinct keys.
 */
import { type PositionGroup, sscPositions } from '../../model/positions'
import type { BetTypeTextTable } from '../../model/types'
import { choices, playText, ruler, winning } from './playText'
import * as ranks from './ranks'

const { five, frontFour, backFour, frontThree, middleThree, backThree, frontTwo, backTwo } = sscPositions

/**
 * The full group is described as the five drawn numbers instead of by its name. In other names 二
 * becomes 两, so 前二 would read 前两位. The length is that of the whole draw, not of the group.
 */
function scopeOf({ name, positions }: PositionGroup): ranks.Ranks {
  return {
    name: positions.length === 5 ? '5个开奖号码' : `${name.replace('二', '两')}位`,
    positions,
    length: 5,
  }
}

/** Plays on the first three or two numbers. `unordered` is the part of the keys of plays on any order. */
function frontTexts(group: PositionGroup, unordered: string): BetTypeTextTable {
  const scope = scopeOf(group)
  const n = group.positions.length
  // One aim serves the picked, typed and banker plays, so their guess, sample draw and condition
  // stay the same.
  const aim = ranks.anyOrder(scope)
  return {
    [`NumberPositionMatchFor${group.key}Double`]: ranks.direct(scope),
    [`NumberPositionMatchFor${group.key}Single`]: ranks.typedDirect(scope),
    [`NumberMatchFor${unordered}Double`]: ranks.picked(n, aim),
    [`NumberMatchFor${unordered}Single`]: ranks.typed(n, aim),
    [`NumberMatchDantuoFor${group.key}`]: ranks.banked(n, aim),
  }
}

/** Plays on n numbers. All of them must be drawn, or all drawn ones be among them if n is above five. */
function anyPickTexts(n: number): BetTypeTextTable {
  const draw = '05 04 03 02 01'
  // A draw has only five numbers, so six or more picks can never all be drawn and the condition
  // turns round. At exactly five both conditions mean the same, and the ordinary branch handles
  // it.
  const aim =
    n > 5
      ? {
          guess: '猜其中包含全部5个开奖号码',
          draw,
          tip: `该注的${n}个号码包含全部5个开奖号码，即中奖。`,
        }
      : ranks.allDrawn(n, draw)
  // A single number cannot be split into a banker and others, so n = 1 gets no such key; spreading
  // false adds nothing.
  return {
    [`CustomizedPositionD${n}Double`]: ranks.picked(n, aim),
    [`CustomizedPositionD${n}Single`]: ranks.typed(n, aim),
    ...(n > 1 && { [`CustomizedPositionDantuoD${n}`]: ranks.banked(n, aim) }),
  }
}

/**
 * Each row is an option followed by the numbers that make it win, one for each position of the
 * group and in that order.
 */
type Examples = readonly (readonly [pick: string, ...numbers: string[]])[]

/** Plays on a value calculated from some of the numbers, or on whether it is big, small, odd or even. */
function valueText(
  group: PositionGroup,
  value: string,
  range: string,
  tip: string,
  separator: string,
  examples: Examples,
) {
  const scope = scopeOf(group)
  return playText(
    `猜${scope.name}的${value}（${range}）或其大、小、单、双，每个选项为1注。`,
    choices(separator, ...examples.map(([pick, ...drawn]) => [pick, ranks.drawOf(scope, drawn)] as const)),
    tip,
  )
}

/**
 * Any group without exactly three positions gets the text for two. Numbers do not repeat, so three
 * add up to between 1+2+3 = 6 and 9+10+11 = 30, and two to between 3 and 21.
 */
const sumTexts = (group: PositionGroup): BetTypeTextTable => ({
  [`HeZhiFor${group.key}`]:
    group.positions.length === 3
      ? valueText(group, '和值', '6至30', '和值为3个号码之和：19至30为大，6至18为小。', '', [
          ['大', '09', '10', '11'],
          ['小', '01', '02', '03'],
          ['单', '01', '02', '04'],
          ['双', '01', '02', '03'],
        ])
      : valueText(group, '和值', '3至21', '和值为2个号码之和：13至21为大，3至12为小。', '', [
          ['大', '10', '11'],
          ['小', '01', '02'],
          ['单', '01', '02'],
          ['双', '01', '03'],
        ]),
})

/**
 * Fits three numbers only: 01 02 03 gives the smallest span, 2, and 01 05 11 the largest, 10.
 */
const spanText = (group: PositionGroup) =>
  valueText(group, '跨度', '2至10', '跨度为最大与最小号码之差：7至10为大，2至6为小。', ruler, [
    ['大', '01', '05', '11'],
    ['小', '01', '02', '03'],
    ['单', '01', '02', '04'],
    ['双', '01', '02', '03'],
  ])

/**
 * 01 02 04 adds up to 7, which is big, odd and the option 7 at once. 01 02 08 adds up to 11, whose
 * last digit 1 is small.
 */
const cardPoints = (group: PositionGroup) =>
  valueText(
    group,
    '牌点',
    '1至10',
    '牌点为3个号码之和的个位数，0为10点，号码11按10计算：6至10为大，1至5为小。',
    ruler,
    [
      ['大', '01', '02', '04'],
      ['小', '01', '02', '08'],
      ['单', '01', '02', '04'],
      ['双', '01', '02', '03'],
      ['7', '01', '02', '04'],
    ],
  )

/** Compares the first position of a group, 龙, with its last, 虎. */
function dragonTiger(group: PositionGroup) {
  // The fallbacks satisfy the type checker and would apply only to an empty group. Positions
  // between the two ends play no part.
  const first = group.positions[0] ?? 1
  const last = group.positions[group.positions.length - 1] ?? 5
  const ends = { name: '', positions: [first, last], length: 5 }
  return playText(
    `比较第${first}位与第${last}位的号码，选择龙或虎，每个选项为1注。`,
    choices(ruler, ['龙', ranks.drawOf(ends, ['08', '03'])], ['虎', ranks.drawOf(ends, ['03', '08'])]),
    `第${first}位大于第${last}位为龙，第${first}位小于第${last}位为虎。`,
  )
}

/**
 * The sample bets on the first position, which belongs to both ranges this is called with.
 */
const fixedNumber = (where: string) =>
  playText(
    `从${where}任意选择号码，每个号码为1注。`,
    winning('第1位01', '01 * * * *'),
    '该位的开奖号码与所选号码相同，即中奖。',
  )

/**
 * Opens the tips of both 牛 plays. In their sample 01 09 10 02 03, the first three add up to 20 and
 * the others to 5, hence 牛5, which is also 牛单.
 */
const niuNiu = '任意3个号码之和为10的倍数即有牛，另外2个号码之和的个位数为牛数，0为牛牛，号码11按10计算。'

/**
 * The span of all five numbers has its own text because it starts at 4, as in 01 to 05, and counts
 * as big only from 8.
 */
export const betTypeTextElevenXFive: BetTypeTextTable = {
  ...frontTexts(frontThree, 'F3StarC6'),
  ...frontTexts(frontTwo, 'F2Star'),
  NumberPositionMatchForR1Star: fixedNumber('前三位'),
  NumberPositionMatchFor5Star: fixedNumber('5个位置'),
  ArbitraryPositionForF3StarD1: playText(
    '选择号码，猜前三位开出该号码，每个号码为1注。',
    winning('01', '02 01 03 * *'),
    '前三位的开奖号码包含所选号码，即中奖。',
  ),
  OddEven: playText(
    '猜5个开奖号码中单、双各有几个，每个选项为1注。',
    winning('3单2双', '01 02 03 04 05'),
    '开奖号码中单数与双数的个数与所选相同，即中奖。',
  ),
  SelectMedian: playText(
    '选择号码，猜5个开奖号码从小到大排列后的第3个，每个号码为1注。',
    winning('05', '09 01 05 11 03'),
    '开奖号码从小到大排列后，第3个号码与所选号码相同，即中奖。',
  ),
  ...Object.assign({}, ...[1, 2, 3, 4, 5, 6, 7, 8].map(anyPickTexts)),
  ...sumTexts(frontThree),
  ...sumTexts(middleThree),
  ...sumTexts(backThree),
  ...sumTexts(frontTwo),
  ...sumTexts(backTwo),
  KuaDuFor5Star: valueText(five, '跨度', '4至10', '跨度为最大与最小号码之差：8至10为大，4至7为小。', ruler, [
    ['大', '01', '03', '05', '07', '11'],
    ['小', '01', '02', '03', '04', '05'],
    ['单', '01', '02', '03', '04', '06'],
    ['双', '01', '02', '03', '04', '05'],
    ['4', '01', '02', '03', '04', '05'],
  ]),
  KuaDuForF3Star: spanText(frontThree),
  KuaDuForM3Star: spanText(middleThree),
  KuaDuForL3Star: spanText(backThree),
  PaiDianForF3Star: cardPoints(frontThree),
  PaiDianForM3Star: cardPoints(middleThree),
  PaiDianForL3Star: cardPoints(backThree),
  LongHuFor5Star: dragonTiger(five),
  LongHuForF4Star: dragonTiger(frontFour),
  LongHuForL4Star: dragonTiger(backFour),
  LongHuForF3Star: dragonTiger(frontThree),
  LongHuForM3Star: dragonTiger(middleThree),
  LongHuForL3Star: dragonTiger(backThree),
  LongHuForF2Star: dragonTiger(frontTwo),
  LongHuForL2Star: dragonTiger(backTwo),
  GuessMatchNumber: playText(
    '选择号码，猜5个开奖号码中有该号码，每个号码为1注。',
    winning('01', '02 01 03 04 05'),
    '开奖号码包含所选号码，即中奖。',
  ),
  GuessNotMatchNumber: playText(
    '选择号码，猜5个开奖号码中没有该号码，每个号码为1注。',
    winning('01', '02 03 04 05 06'),
    '开奖号码不包含所选号码，即中奖。',
  ),
  NiuNiu: playText(
    '选择无牛、牛1至牛9或牛牛，每个选项为1注。',
    winning('牛5', '01 09 10 02 03'),
    `${niuNiu}没有这样的3个号码为无牛。`,
  ),
  NiuNiuTwoSide: playText(
    '选择牛大、牛小、牛单或牛双，每个选项为1注。',
    winning('牛单', '01 09 10 02 03'),
    `${niuNiu}\n牛大为牛6至牛9和牛牛，牛小为牛1至牛5；牛单为牛1、3、5、7、9，牛双为牛2、4、6、8和牛牛。无牛时不中奖。`,
  ),
}
