/*
 * Builds the texts for bets on the sum and the shapes of three digits. The example 789 sums to 24,
 * which is 大, 双 and 极大 at once.
 */
import type { BetTypeTextTable } from '../../model/types'
import { playText, threeNumberShapes, winning } from './playText'

/** Shared by both boards, which differ only in what the server pays. */
const board = playText(
  '精准玩法：猜3个开奖号码之和，每个和值为1注。\n快速玩法：猜和值的大小单双、极值或号码形态，每个选项为1注。',
  [
    `特码\n${winning('6', '123')}`,
    `大小单双\n${winning('大', '789')}`,
    `组合大小单双\n${winning('大双', '789')}`,
    `极值\n${winning('极大', '789')}`,
    `号码形态\n${winning('顺子', '798')}`,
  ].join('\n\n'),
  `特码：3个号码之和等于所选和值。
大小单双：和值14至27为大，0至13为小；奇数为单，偶数为双。
组合大小单双：和值的大小与单双都符合。
极值：和值22至27为极大，0至5为极小。
${threeNumberShapes}
9与0不相连。`,
)

/**
 * Both board keys hold the same object, so a change to one would show in the other.
 */
export const betTypeTextLucky28: BetTypeTextTable = {
  PayBack: board,
  NoPayBack: board,
  LUCKY28NumberMatch: playText(
    '猜3个开奖号码之和（0至27），每个和值为1注。',
    winning('6', '123'),
    '3个开奖号码之和等于所选和值，即中奖。',
  ),
  LUCKY28ExtremeBigSmallRange6: playText(
    '猜3个开奖号码之和为极大或极小，每个选项为1注。',
    winning('极大', '789'),
    '和值22至27为极大，0至5为极小。',
  ),
}
