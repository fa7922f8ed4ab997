/*
 * Builds the table of road blocks by lottery family and tab. Small builders make the blocks of one
 * kind, pairing a title with a road name and the words for its outcomes, and the table at the end
 * puts them together. The names are plain strings that must match keys of the family's roads in
 * roadConfig, so a change to numbering has to be made in both.
 */
import { pairsOf } from '@/core/values/lists'
import { numberRow } from '@/plays/model/spec'
import type { Outcome } from './outcomes'

/** A road of the trend page: its title, its name, and what the title counts, each with its word. */
interface RoadBlock {
  label: string
  road: string
  /**
   * Keyed by the outcome that the road's rule gives; a tie needs an entry for HE to have a word.
   */
  counts: Record<Outcome, string>
}

export type RoadTab = 'sumRoad' | 'bigSmallRoad' | 'oddEvenRoad' | 'longHuRoad' | 'numberRoad'

type Counts = RoadBlock['counts']

const bigSmall = { BIG: '大', SMALL: '小' }
const oddEven = { ODD: '单', EVEN: '双' }
const longHu = { LONG: '龙', HU: '虎' }
const tie = { HE: '和' }

/**
 * Position 0 holds 一, so the title counts from one while the index counts from zero.
 */
const numerals = [...'一二三四五六七八九十']

function sums(
  prefix: string,
  bigSmallCounts: Counts = bigSmall,
  oddEvenCounts: Counts = oddEven,
): RoadBlock[] {
  return [
    { label: `${prefix}大小`, road: 'BS_SUM', counts: bigSmallCounts },
    { label: `${prefix}单双`, road: 'OE_SUM', counts: oddEvenCounts },
  ]
}

function balls(count: number, bigSmallCounts: Counts = bigSmall) {
  // Index 0 gives 第一球大小 with the road BS_P0, and index 4 gives 第五球大小 with BS_P4.
  const each = (kind: string, road: string, counts: Counts): RoadBlock[] =>
    numerals.slice(0, count).map((ball, i) => ({ label: `第${ball}球${kind}`, road: road + i, counts }))
  return { bigSmallRoad: each('大小', 'BS_P', bigSmallCounts), oddEvenRoad: each('单双', 'OE_P', oddEven) }
}

/** By the two balls of each pair, counted from 0. */
function longHus(pairs: [pair: string, label: string][], counts: Counts = longHu): RoadBlock[] {
  // An empty label leaves the bare title 龙虎, as for the single pair 04 of ElevenXFive.
  return pairs.map(([pair, label]) => ({ label: `${label}龙虎`, road: `LH_${pair}`, counts }))
}

/** Every pair of some places, called by their names. */
function everyPair(places: string[]) {
  // Each place is paired together with its index, so 百十个 gives 01 百十, 02 百个 and 12 十个.
  return pairsOf([...places.entries()]).map(([[i, first], [j, second]]): [string, string] => [
    `${i}${j}`,
    first + second,
  ])
}

function numbers(first: number, last: number, digits = 1): RoadBlock[] {
  // The road is named by position and not by number: with 1 to 11 in two digits, 号码01 is NUM_N0
  // and 号码11 is NUM_N10.
  return numberRow(first, last, digits).map((number, i) => ({
    label: `号码${number}`,
    road: `NUM_N${i}`,
    counts: { APPEAR: '总来', VANISH: '没来' },
  }))
}

/** By family and tab. Tabs that are missing have no roads. */
export const roadBlocks: Record<string, Partial<Record<RoadTab, RoadBlock[]>>> = {
  ShiShiCai: {
    sumRoad: sums('总和'),
    ...balls(5),
    longHuRoad: longHus(everyPair([...'万千百十个']), { ...longHu, ...tie }),
    numberRoad: numbers(0, 9),
  },
  ElevenXFive: {
    sumRoad: sums('总和', { ...bigSmall, ...tie }),
    ...balls(5, { ...bigSmall, ...tie }),
    longHuRoad: longHus([['04', '']]),
    numberRoad: numbers(1, 11, 2),
  },
  KuaiKai: {
    sumRoad: sums('冠亚总和'),
    ...balls(10),
    longHuRoad: longHus([
      ['09', '冠军'],
      ['18', '亚军'],
      ['27', '季军'],
      ['36', '第四名'],
      ['45', '第五名'],
    ]),
  },
  Kuai3: { sumRoad: sums('总和') },
  Lucky28: { sumRoad: sums('总和') },
  Happy8: { sumRoad: sums('总和', { ...bigSmall, HE: '810' }, { ...oddEven, HE: '810' }) },
  KuaiLe10: {
    sumRoad: sums('总和', { ...bigSmall, ...tie }),
    ...balls(8),
    longHuRoad: longHus(everyPair(numerals.slice(0, 8))),
    numberRoad: numbers(1, 20, 2),
  },
  FC3D: {
    sumRoad: [
      ...sums('总和'),
      { label: '前二总和单双', road: 'OE_01', counts: oddEven },
      { label: '后二总和单双', road: 'OE_12', counts: oddEven },
    ],
    ...balls(3),
    longHuRoad: longHus(everyPair([...'百十个']), { ...longHu, ...tie }),
  },
}
