/*
 * Explains the plays on a draw of twenty numbers from 01 to 80, using one sample draw for all of
 * them.
 */
import { numberRow } from '../../model/spec'
import type { BetTypeTextTable } from '../../model/types'
import { playText, winning } from './playText'

/**
 * The results written in the samples depend on this draw: 01 to 20 all lie in the upper half, hold
 * ten odd and ten even numbers, and add up to 210, which is small and even. Changing it means
 * changing those words too.
 */
const lowest = numberRow(1, 20, 2)
const draw = lowest.join(' ')

/** Plays on n numbers. `hits` tells how many of them must be among the twenty of the draw. */
const anyPick = (n: number, hits: string) =>
  playText(
    `选择${n}个号码，按开出的个数中奖，组成1注，最多可选8个号码。`,
    winning(lowest.slice(0, n).join(' '), `${draw}，中${n}个号码`),
    `该注的${n}个号码中有${hits}个开出，即中奖。`,
  )

export const betTypeTextHappy8: BetTypeTextTable = {
  CustomizedNumber7: anyPick(7, '7、6、5、4或0'),
  CustomizedNumber6: anyPick(6, '6、5、4或3'),
  CustomizedNumber5: anyPick(5, '5、4或3'),
  CustomizedNumber4: anyPick(4, '4、3或2'),
  CustomizedNumber3: anyPick(3, '3或2'),
  CustomizedNumber2: anyPick(2, '2'),
  CustomizedNumber1: anyPick(1, '1'),
  UpOrDownBoard: playText(
    '猜20个开奖号码中上盘（01至40）与下盘（41至80）哪边多，选择上、中或下，每个选项为1注。',
    winning('上', `${draw}，上盘较多`),
    '上盘号码较多为上，下盘号码较多为下，各10个为中。',
  ),
  OddOrEvenBoard: playText(
    '猜20个开奖号码中奇数与偶数哪种多，选择奇、和或偶，每个选项为1注。',
    winning('和', `${draw}，奇数、偶数各10个`),
    '奇数较多为奇，偶数较多为偶，各10个为和。',
  ),
  BigSmallOddEven: playText(
    '猜20个开奖号码之和的大单、大双、小单或小双，每个选项为1注。',
    winning('小双', `${draw}，和值210`),
    '和值811至1410为大，210至809为小，810为和；奇数为单，偶数为双。',
  ),
}
