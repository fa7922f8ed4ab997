/*
 * Holds the award codes and winning chances of the Happy8 plays, which betTypeTable turns into a
 * lookup by play key. Each play gives its code, position, nStar and a row of code, numerator and
 * denominator for each award.
 */
import { betTypeTable, play } from './defineTable'

/**
 * Chances are counts of combinations and are not reduced. TwoWin2 is 190 in 3160: 20 numbers form
 * 190 pairs and 80 numbers form 3160. The CustomizedNumber7 rows have both sides divided by 10, so
 * SevenWin7 is 7752 in 317671640 instead of 77520 in 3176716400; a new row there needs the same
 * scale. In the two board plays the three outcomes share 1000, as 398 + 398 + 204.
 */
export const betTypeDataHappy8 = betTypeTable({
  UpOrDownBoard: play(6100, '1', 0, {
    UpBoard: [6100, 398, 1000],
    DownBoard: [6102, 398, 1000],
    UpDownDrawBaord: [6101, 204, 1000],
  }),
  OddOrEvenBoard: play(6110, '1', 0, {
    EvenBoard: [6112, 398, 1000],
    OddBoard: [6110, 398, 1000],
    OddEvenDrawBoard: [6111, 204, 1000],
  }),
  BigSmallOddEven: play(6120, '1', 0, {
    BigEven: [6122, 1, 4],
    BigOdd: [6120, 1, 4],
    SmallEven: [6123, 1, 4],
    SmallOdd: [6121, 1, 4],
    He: [6124, 1, 4],
  }),
  CustomizedNumber7: play(6030, '1', 7, {
    SevenWin7: [6030, 7752, 317671640],
    SevenWin6: [6031, 232560, 317671640],
    SevenWin5: [6032, 2744208, 317671640],
    SevenWin4: [6033, 16579590, 317671640],
    SevenWin0: [6034, 38620692, 317671640],
  }),
  CustomizedNumber6: play(6040, '1', 6, {
    SixWin6: [6040, 38760, 300500200],
    SixWin5: [6041, 930240, 300500200],
    SixWin4: [6042, 8575650, 300500200],
    SixWin3: [6043, 39010800, 300500200],
  }),
  CustomizedNumber5: play(6050, '1', 5, {
    FiveWin5: [6050, 15504, 24040016],
    FiveWin4: [6051, 290700, 24040016],
    FiveWin3: [6052, 2017800, 24040016],
  }),
  CustomizedNumber4: play(6060, '1', 4, {
    FourWin4: [6060, 4845, 1581580],
    FourWin3: [6061, 15504, 1581580],
    FourWin2: [6062, 68400, 1581580],
  }),
  CustomizedNumber3: play(6070, '1', 3, { ThreeWIn3: [6070, 1140, 82160], ThreeWIn2: [6071, 11400, 82160] }),
  CustomizedNumber2: play(6080, '1', 2, { TwoWin2: [6080, 190, 3160] }),
  CustomizedNumber1: play(6090, '1', 1, { OneWin1: [6090, 1, 4] }),
  SumOddEven: play(6130, '1', 0, {
    SumBig: [6130, 1759880, 3535316],
    SumSmall: [6131, 1759880, 3535316],
    SumOdd: [6132, 1759880, 3535316],
    SumEven: [6133, 1759880, 3535316],
    Sum810: [6134, 1555539, 353531600],
    SumTie: [6135, 1, 1],
  }),
  WuXing: play(6140, '1', 0, {
    WuXingJin: [6140, 3623381, 35353160],
    WuXingMu: [6141, 7151980, 35353160],
    WuXingShuei: [6142, 13728130, 35353160],
    WuXingHuo: [6143, 7167606, 35353160],
    WuXingTu: [6144, 3682067, 35353160],
  }),
})
