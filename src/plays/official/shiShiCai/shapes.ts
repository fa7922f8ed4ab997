/*
 * Builds the boards that bet on the pattern or the card points of a group of positions. The group
 * supplies the key and the name, and one of two builders turns them into a board with a single row
 * of cells. Which pattern map a board gets depends on how many positions its group has.
 */
import { type PositionGroup, sscPositions } from '../../model/positions'
import { prizeRangeOfCells } from '../../model/prize'
import { randomPickCells } from '../../model/randomPick'
import { awardRow, classesAndValues, type PlaySpec, type PlaySpecs } from '../../model/spec'

const shapesOfFour = {
  四连号通选: 'FourLianHao',
  四同号通选: 'FourTongHao',
  三连号通选: 'ThreeLianHao',
  三同号通选: 'ThreeTongHao',
}

/**
 * Puts the two patterns of five ahead of the four shared ones, so this board has six cells.
 */
const shapesOfFive = { 五连号通选: 'FiveLianHao', 五同号通选: 'FiveTongHao', ...shapesOfFour }

const shapesOfThree = {
  三连号通选: 'ThreeLianHao',
  三同号通选: 'ThreeTongHao',
  二连号通选: 'TwoLianHao',
  二同号通选: 'TwoTongHao',
  三散号通选: 'ThreeSanHao',
}

function shapesPlay({ key, name }: PositionGroup, shapes: Readonly<Record<string, string>>): PlaySpec {
  return {
    name: `(${name})型态通选`,
    rows: [awardRow(`*TongXuanFor${key}`, shapes)],
    join: ',',
    prize: prizeRangeOfCells,
    pick: randomPickCells(),
  }
}

/**
 * Unlike the pattern boards, these set no prize function of their own.
 */
function cardPoints({ key, name }: PositionGroup): PlaySpec {
  return {
    name: `${name}牌点`,
    rows: [classesAndValues(`PaiDian*For${key}`, 1, 10)],
    join: ',',
    pick: randomPickCells(),
  }
}

const { five, frontFour, backFour, frontThree, middleThree, backThree } = sscPositions

export const shapes: PlaySpecs = {
  XingTaiTongXuanFor5Star: shapesPlay(five, shapesOfFive),
  XingTaiTongXuanForF4Star: shapesPlay(frontFour, shapesOfFour),
  XingTaiTongXuanForL4Star: shapesPlay(backFour, shapesOfFour),
  XingTaiTongXuanForF3Star: shapesPlay(frontThree, shapesOfThree),
  XingTaiTongXuanForM3Star: shapesPlay(middleThree, shapesOfThree),
  XingTaiTongXuanForL3Star: shapesPlay(backThree, shapesOfThree),
  PaiDianForF3Star: cardPoints(frontThree),
  PaiDianForM3Star: cardPoints(middleThree),
  PaiDianForL3Star: cardPoints(backThree),
}
