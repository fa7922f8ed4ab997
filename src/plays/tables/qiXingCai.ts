/*
 * Lists six plays with their codes, positions, star counts and awards. The four R-star plays name
 * their award by a key without Double, at odds of one in ten for each star.
 */
import { betTypeTable, play } from './defineTable'

export const betTypeDataQiXingCai = betTypeTable({
  NumberPositionMatchForR4StarDouble: play(7001, '', 4, { NumberPositionMatchForR4Star: [7001, 1, 10000] }),
  NumberPositionMatchForR3StarDouble: play(7002, '', 3, { NumberPositionMatchForR3Star: [7002, 1, 1000] }),
  NumberPositionMatchForR2StarDouble: play(7003, '', 2, { NumberPositionMatchForR2Star: [7003, 1, 100] }),
  NumberPositionMatchForR1StarDouble: play(7004, '', 1, { NumberPositionMatchForR1Star: [7004, 1, 10] }),
  ArbitraryPositionForF4StarD3: play(7005, '1,2,3,4', 3, [204, 10000]),
  ArbitraryPositionForF4StarD2: play(7006, '1,2,3,4', 2, [974, 10000]),
})
