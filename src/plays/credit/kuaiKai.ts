/*
 * Defines the credit boards for a race with ten places. Tables for the sides, the numbers and the
 * top two are built once and then arranged twice: spread over three tabs for narrow screens, and
 * in one long board for wide ones. The top two's sides appear on two of the narrow tabs.
 */
import { defineInputPlaySet, type InputTable } from '../model/inputPlay'
import { awardRow, bigSmallOddEven, cellsAt, cellsOf, labelled, numberRow, sameAward } from '../model/spec'
import { betTypeDataKuaiKai } from '../tables/kuaiKai'

const places = [
  '冠军',
  '亚军',
  '第三名',
  '第四名',
  '第五名',
  '第六名',
  '第七名',
  '第八名',
  '第九名',
  '第十名',
]

const topTwo = cellsOf(
  'OddEvenSumForPos1Pos2',
  labelled(awardRow('OddEvenSumForPos1Pos2*', bigSmallOddEven), (value) => `冠亚${value}`),
)

/** Sums with the same distance from 11 share an award. */
const topTwoAwards = ['11', '9_10_12_13', '7_8_14_15', '5_6_16_17', '3_4_18_19']
const topTwoSums = numberRow(3, 19, 2).map((value) => {
  // Half the distance from 11, rounded up, selects the award. 12 and 13 both give 1 and so
  // 9_10_12_13, 19 gives 4 and so 3_4_18_19, and 11 itself gives 0.
  const award = topTwoAwards[Math.ceil(Math.abs(+value - 11) / 2)]
  return [value, `SumForPos1Pos2Match${award}`] as const
})

/** Compares a place with the same place from the end. */
function dragonTiger(place: number) {
  // The place is part of the bet type, so the value is just 龙 or 虎. The label adds the pair: place
  // 2 reads 2v.s9.
  return cellsOf(
    `LongHuNum${place}`,
    labelled(sameAward('LongHu', '龙 虎'), (value) => `${place}v.s${11 - place} ${value}`),
  )
}

/**
 * Places after the fifth have no such pair of their own, as 6 against 5 would repeat 5 against 6.
 */
const twoSides = places.map((title, i): InputTable => {
  const place = i + 1
  const cells = cellsAt(place, 10, cellsOf('OddEvenFor10Star', '大 小 单 双'))
  return { title, rows: place > 5 ? [cells] : [cells, dragonTiger(place)] }
})

/**
 * The place is held by commas in the value: 10 on the last place is sent with nine of them before
 * it.
 */
const numbers = places.map(
  (title, i): InputTable => ({
    title,
    face: 'ball',
    columns: 5,
    rows: [cellsAt(i + 1, 10, cellsOf('NumberPositionMatchForR1Star', numberRow(1, 10, 2)))],
  }),
)

const topTwoTables: InputTable[] = [
  { title: '冠亚和值', columns: 4, rows: [cellsOf('SumForPos1Pos2Match', topTwoSums)] },
  { title: '冠亚和值大小单双', rows: [topTwo] },
]

/**
 * The wide board has the same name and id as the first tab but other tables: it adds the numbers
 * and the sums, and takes the top two's sides from `topTwoTables`, so they don't appear twice.
 */
export const KuaiKaiCredit = defineInputPlaySet({
  name: 'Input_PK10',
  betTypeDatas: betTypeDataKuaiKai,
  plays: [
    {
      name: '整合',
      betTypeId: 'Input_Integration',
      tables: [{ title: '冠亚军和', rows: [topTwo] }, ...twoSides],
    },
    { name: '单号1-10', betTypeId: 'Input_Number', tables: numbers },
    { name: '冠亚军和', betTypeId: 'Input_Pos1Pos2', tables: topTwoTables },
  ],
  wide: {
    name: '整合',
    betTypeId: 'Input_Integration',
    tables: [...twoSides, ...numbers, ...topTwoTables],
  },
  tip: `●大、小：号码6至10为大，1至5为小。
●单、双：号码1、3、5、7、9为单，2、4、6、8、10为双。
●1~5龙虎：1vs10、2vs9、3vs8、4vs7、5vs6，前一名次的号码大为龙，后一名次的号码大为虎。
●第1~10名：每个号码为1注，所选名次开出该号码，即中奖。
●冠亚和值：冠军与亚军号码之和为3至19，与所选和值相同，即中奖。
●冠亚组合大小：和值12至19为大，3至11为小。
●冠亚组合单双：和值03、05…19为单，04、06…18为双。`,
})
