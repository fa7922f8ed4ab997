/*
 * Builds the bet texts for draws of eight numbers from 01 to 20. The shared rank helpers phrase
 * the plays on picked numbers, given either a scope of positions or a ready aim with its own
 * example draw. Comparisons of two positions are generated, one entry for each pair.
 */
import { positionPairs } from '../../model/positions'
import type { BetTypeTextTable } from '../../model/types'
import { drawnAt, playText, winning } from './playText'
import * as ranks from './ranks'

const frontThree = { name: '前三位', positions: [1, 2, 3], length: 8 }
const backThree = { name: '后三位', positions: [6, 7, 8], length: 8 }

/**
 * An aim for `ranks.picked`, which shows 01 02 as the pick; the draw has them as 02 01 to show
 * that order doesn't matter.
 */
const neighbours = {
  guess: '猜它们出现在相邻位置',
  draw: '* * 02 01 * * * *',
  tip: '该注的2个号码相邻开出，顺序不限，即中奖。',
}

/**
 * The draw holds 01 to 05, so it wins for the lowest n numbers up to n = 5; a larger n would need
 * another draw.
 */
const anyPick = (n: number) => ranks.picked(n, ranks.allDrawn(n, '05 04 03 02 01 16 17 18'))

function dragonTiger(pair: string) {
  // Reads one digit per position, which suffices for eight positions: `28` becomes 2 and 8, and
  // the draw `* 18 * * * * * 03`.
  const [first, last] = [...pair].map(Number)
  const draw = drawnAt([Number(first), Number(last)], ['18', '03'], 8).join(' ')
  return playText(
    `比较第${first}位与第${last}位的号码，选择龙或虎，每个选项为1注。`,
    winning('龙', draw),
    `第${first}位大于第${last}位为龙，第${first}位小于第${last}位为虎。`,
  )
}

/**
 * Eight distinct numbers sum to 36 (01 to 08) up to 132 (13 to 20), and 84 is the exact middle,
 * hence the tie. The example draw for 小 is the lowest sum, 36.
 */
export const betTypeTextKuaiLe10: BetTypeTextTable = {
  NumberPositionMatchForR1Star: playText(
    '从8个位置中任意选择号码，每个号码为1注。',
    winning('第1位01', '01 * * * * * * *'),
    '该位的开奖号码与所选号码相同，即中奖。',
  ),
  NumberMatchOrderFor2Star: playText(
    '从前位、后位各选1个不同号码，猜它们依次出现在相邻位置，组成1注。',
    winning('前位01，后位02', '* * 01 02 * * * *'),
    '所选的2个号码前后相邻开出，且顺序一致，即中奖。',
  ),
  NumberMatchNonOrderFor2Star: ranks.picked(2, neighbours),
  NumberPositionMatchForF3Star: ranks.direct(frontThree),
  NumberPositionMatchForL3Star: ranks.direct(backThree),
  NumberMatchForF3Star: ranks.picked(3, ranks.anyOrder(frontThree)),
  NumberMatchForL3Star: ranks.picked(3, ranks.anyOrder(backThree)),
  CustomizedPositionD2: anyPick(2),
  CustomizedPositionD3: anyPick(3),
  CustomizedPositionD4: anyPick(4),
  CustomizedPositionD5: anyPick(5),
  OddEvenFor8Star: playText(
    '选择任意位置的大、小、单或双，每个选项为1注。',
    winning('第1位大', '17 * * * * * * *'),
    '该位的开奖号码符合所选形态，即中奖。大为11至20，小为01至10，单为奇数，双为偶数。',
  ),
  SumBigSmallHeFor8Star: playText(
    '猜8个开奖号码之和的大、小或和，每个选项为1注。',
    winning('小', '01 02 03 04 05 06 07 08'),
    '和值85至132为大，36至83为小，84为和。',
  ),
  ...Object.fromEntries(positionPairs(8).map((pair) => [`LongHuPos${pair}`, dragonTiger(pair)])),
  ChuweiLongHu: playText(
    '选择任意两个位置比较，再选择龙或虎，每个选项为1注。',
    winning('一二龙', '18 03 * * * * * *'),
    '前一位置的号码大为龙，小为虎。',
  ),
}
