/*
 * Holds the award codes and winning chances of the P3P5 plays, which betTypeTable turns into a
 * lookup by play key. The two lists of sums are counts of draws, and series expands them into one
 * award for each sum. Other plays give a single chance, name an earlier play to share its awards,
 * or list the awards in full.
 */
import { betTypeTable, play, series } from './defineTable'

/**
 * How many of the 1000 three-digit draws have each digit sum, from 0 at the first entry to 27 at
 * the last. The sum 2 has 6: three orders of 0, 0, 2 and three of 0, 1, 1. The entries add up to
 * 1000.
 */
const threeDigitSums = [
  1, 3, 6, 10, 15, 21, 28, 36, 45, 55, 63, 69, 73, 75, 75, 73, 69, 63, 55, 45, 36, 28, 21, 15, 10, 6, 3, 1,
]
/**
 * The same for the 100 two-digit draws and the sums 0 to 18; the sum 9 has the most, with 10.
 */
const twoDigitSums = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1]

/**
 * A play named as the source of awards must come earlier, because its entry is read while the
 * table is being built. The sharing play also takes over the award codes: play 2102 pays under
 * code 2101. Series use consecutive codes, so their length fixes where the next code is free:
 * HeZhi0ForP5 to HeZhi27ForP5 take 2157 to 2184, and HeZhiBigForP5 follows at 2185. Grouped
 * chances add up single ones: KuaDuBigForP5 covers 5 to 9, as 150 + 144 + 126 + 96 + 54 = 570.
 */
export const betTypeDataP3P5 = betTypeTable({
  NumberPositionMatchForP53StarDouble: play(2101, '1,2,3', 3, {
    NumberPositionMatchForP53Star: [2101, 1, 1000],
  }),
  NumberPositionMatchForP53StarSingle: play(2102, '1,2,3', 3, 'NumberPositionMatchForP53StarDouble'),
  NumberPositionMatchForP5F2StarDouble: play(2103, '1,2', 2, {
    NumberPositionMatchForP5F2Star: [2103, 1, 100],
  }),
  NumberPositionMatchForP5F2StarSingle: play(2104, '1,2', 2, 'NumberPositionMatchForP5F2StarDouble'),
  NumberPositionMatchForP5L2StarDouble: play(2105, '4,5', 2, {
    NumberPositionMatchForP5L2Star: [2105, 1, 100],
  }),
  NumberPositionMatchForP5L2StarSingle: play(2106, '4,5', 2, 'NumberPositionMatchForP5L2StarDouble'),
  NumberPositionMatchForP5R1Star: play(2107, '', 1, [1, 10]),
  NumberMatchForP5F2StarDouble: play(2108, '1,2', 2, { NumberMatchForP5F2Star: [2108, 1, 50] }),
  NumberMatchForP5F2StarSingle: play(2109, '1,2', 2, 'NumberMatchForP5F2StarDouble'),
  NumberMatchForP5L2StarDouble: play(2110, '4,5', 2, { NumberMatchForP5L2Star: [2110, 1, 50] }),
  NumberMatchForP5L2StarSingle: play(2111, '4,5', 2, 'NumberMatchForP5L2StarDouble'),
  NumberMatchForP53StarC3Double: play(2112, '1,2,3', 3, { NumberMatchForP53StarC3: [2112, 3, 1000] }),
  NumberMatchForP53StarC3Single: play(2113, '1,2,3', 3, 'NumberMatchForP53StarC3Double'),
  NumberMatchForP53StarC6Double: play(2114, '1,2,3', 3, { NumberMatchForP53StarC6: [2114, 6, 1000] }),
  NumberMatchForP53StarC6Single: play(2115, '1,2,3', 3, 'NumberMatchForP53StarC6Double'),
  NumberMatchForP53StarMix: play(2116, '1,2,3', 3, {
    NumberMatchForP53StarC3: [2112, 3, 1000],
    NumberMatchForP53StarC6: [2114, 6, 1000],
  }),
  NumberPositionMatchForP53StarSum: play(2117, '1,2,3', 3, [1, 1000]),
  NumberMatchForP53StarSum: play(2118, '1,2,3', 3, 'NumberMatchForP53StarMix'),
  ArbitraryPositionForP53StarD1: play(2119, '1,2,3', 1, [271, 1000]),
  ArbitraryPositionForP53StarD2: play(2120, '1,2,3', 2, [54, 1000]),
  OddEvenForP5F2Star: play(2121, '1,2', 2, [1, 4]),
  OddEvenForP5L2Star: play(2122, '4,5', 2, [1, 4]),
  HeZhiForP5: play(2157, '1,2,3', 3, {
    ...series('HeZhi*ForP5', 0, 2157, 1000, threeDigitSums),
    HeZhiBigForP5: [2185, 500, 1000],
    HeZhiSmallForP5: [2186, 500, 1000],
    HeZhiOddForP5: [2187, 500, 1000],
    HeZhiEvenForP5: [2188, 500, 1000],
  }),
  KuaDuForP5: play(2143, '1,2,3', 3, {
    ...series('KuaDu*ForP5', 0, 2143, 1000, [10, 54, 96, 126, 144, 150, 144, 126, 96, 54]),
    KuaDuBigForP5: [2153, 570, 1000],
    KuaDuSmallForP5: [2154, 430, 1000],
    KuaDuOddForP5: [2155, 510, 1000],
    KuaDuEvenForP5: [2156, 490, 1000],
  }),
  PaiDianForP5: play(2125, '1,2,3', 3, {
    ...series('PaiDian*ForP5', 1, 2126, 1000, [100, 100, 100, 100, 100, 100, 100, 100, 100]),
    PaiDian10ForP5: [2125, 100, 1000],
    PaiDianBigForP5: [2135, 500, 1000],
    PaiDianSmallForP5: [2136, 500, 1000],
    PaiDianOddForP5: [2137, 500, 1000],
    PaiDianEvenForP5: [2138, 500, 1000],
  }),
  LongHuHeForP5: play(2140, '1,3', 3, {
    LongForP5: [2140, 450, 1000],
    HuForP5: [2141, 450, 1000],
    HeForP5: [2142, 100, 1000],
  }),
  GuessMatchNumberForP5: play(2123, '1,2,3', 3, [271, 1000]),
  GuessNotMatchNumberForP5: play(2124, '1,2,3', 3, [729, 1000]),
  ZiYouShuangMianForP5: play(2139, '1,2,3', 3, [500, 1000]),
  HeZhiForP5F2Star: play(2189, '1,2', 2, {
    ...series('HeZhi*ForP5F2Star', 0, 2189, 100, twoDigitSums),
    HeZhiBigForP5F2Star: [2208, 45, 100],
    HeZhiSmallForP5F2Star: [2209, 55, 100],
    HeZhiOddForP5F2Star: [2210, 50, 100],
    HeZhiEvenForP5F2Star: [2211, 50, 100],
  }),
  HeZhiForP5L2Star: play(2212, '4,5', 2, {
    ...series('HeZhi*ForP5L2Star', 0, 2212, 100, twoDigitSums),
    HeZhiBigForP5L2Star: [2231, 45, 100],
    HeZhiSmallForP5L2Star: [2232, 55, 100],
    HeZhiOddForP5L2Star: [2233, 50, 100],
    HeZhiEvenForP5L2Star: [2234, 50, 100],
  }),
  HeZhiF3StarTailOddEven: play(2235, '1,2,3', 3, {
    HeZhiF3StarTailBig: [2235, 1, 2],
    HeZhiF3StarTailSmall: [2236, 1, 2],
    HeZhiF3StarTailOdd: [2237, 1, 2],
    HeZhiF3StarTailEven: [2238, 1, 2],
  }),
})
