/*
 * Builds the texts for plays on four digit places with the shared digit helpers. The plays on
 * digits at any place share one scope, while the row plays take just the place names and a count
 * from 1 to 4.
 */
import { qiXingCaiPositions } from '../../model/positions'
import type { BetTypeTextTable } from '../../model/types'
import * as digits from './digits'

const places = '千百十个'
const fourStar = digits.scopeOf(places, qiXingCaiPositions)

export const betTypeTextQiXingCai: BetTypeTextTable = {
  ArbitraryPositionForF4StarD3: digits.anywhere(fourStar, '358'),
  ArbitraryPositionForF4StarD2: digits.anywhere(fourStar, '35'),
  NumberPositionMatchForR1StarDouble: digits.anyRows(places, 1),
  NumberPositionMatchForR2StarDouble: digits.anyRows(places, 2),
  NumberPositionMatchForR3StarDouble: digits.anyRows(places, 3),
  NumberPositionMatchForR4StarDouble: digits.anyRows(places, 4),
}
