/*
 * Holds the names, icons and help texts of the analysis tabs and tells which of them a lottery
 * family has. A family's key in the `rules` of a tab does two jobs: its presence gives the family
 * the tab, and its value is the help text. The panel's tabs and the road maps are kept as two
 * lists, which are merged into one table for the lookups at the end.
 */
import type { RoadTab } from '@/roads/roadBlocks'

/**
 * The families are plain strings here, so the compiler accepts a misspelt one; the effect is that
 * the intended family lacks the tab.
 */
interface Tab {
  name: string
  /** The help text of each lottery family that has the tab. */
  rules: Record<string, string>
}

/** One help text for several families. */
const forAll = (families: string, text: string) =>
  Object.fromEntries(families.split(' ').map((family) => [family, text]))

/**
 * Adding a family here gives it each tab that uses this list: hot numbers, long runs and formula
 * numbers. Names must be parted by exactly one space, since `forAll` splits at each.
 */
const withPlaces = 'ShiShiCai ElevenXFive KuaiKai'

/** The tabs of the draw-history panel in their order: title, icon and help texts. */
export const analysisTypes = {
  history: {
    name: '历史开奖',
    icon: 'draw',
    rules: forAll('ShiShiCai ElevenXFive Kuai3 KuaiKai KuaiLe10 Lucky28 Happy8 FC3D P3P5', ''),
  },
  todayStatistics: {
    name: '今日统计',
    icon: 'calendar',
    rules: {
      ShiShiCai:
        '当前遗漏: 计算号码0~9距离最近一次中出时的间隔期数。 今日已开:计算近120期号码已开期数。五星:统计所有位置的号码遗漏期数，重复号码不计入统计。如当期开奖号码11111，则号码1仅计算1次已开次数。',
      ElevenXFive:
        '当前遗漏：计算号码01~11距离最近一次开奖中出现的间隔期数。今日已开：计算近120期号码已开期数。',
      Kuai3: '当前遗漏: 计算号码1~6距离最近一次中出时的间隔期数。 今日已开:计算近120期号码已开期数。',
      KuaiKai: '当前遗漏: 计算号码1~10距离最近一次开奖中出现的间隔期数。今日已开:计算近120期号码已开期数。',
    },
  },
  trend: {
    name: '走势图',
    icon: 'trend',
    rules: {
      ...forAll(
        'ShiShiCai ElevenXFive Kuai3 KuaiKai KuaiLe10 Lucky28',
        '走势图是统计以往期开奖号码的资料表现，使用折线精准表现开奖走向。',
      ),
      Happy8: '走势图是统计以往期开奖号码的资料表现。',
    },
  },
  hotAnalysis: {
    name: '冷热分析',
    icon: 'chart',
    rules: forAll(
      withPlaces,
      '实时统计中奖号码在每一个位置上的出现情况。出现次数越多的则越热，出现次数越少的则越冷。',
    ),
  },
  missAnalysis: {
    name: '遗漏分析',
    icon: 'pie',
    rules: {
      ShiShiCai: '计算任选位置中，号码0~9距离最近一次中出时的间隔期数，重复号码不计入。',
      ElevenXFive: '计算任选位置中，号码1~11距离最近一次开奖中出现的间隔期数。',
      KuaiKai: '计算任选位置中，号码1~10距离最近一次开奖中出现的间隔期数。',
      KuaiLe10: '计算任选位置中，号码1~20距离最近一次开奖中出现的间隔期数，重复号码不计入。',
    },
  },
  longDragon: {
    name: '长龙统计',
    icon: 'g-long',
    rules: forAll(withPlaces, '实时统计两面盘内相同奖号连续开出3期以上的玩法并进行排行。'),
  },
  formulaKillNum: {
    name: '公式杀号',
    icon: 'g-hash',
    rules: forAll(withPlaces, '系统根据当前走势及规律，使用计算公式精准杀号，增加彩票中奖机率。'),
  },
} satisfies Record<string, Tab & { icon: string }>

/** The tabs of road maps; a phone has no room for them in its bar. */
export const roadTypes = {
  sumRoad: {
    name: '总和路珠',
    rules: {
      ShiShiCai:
        '总和大小:五个号码的总和大于等于23则为总和大，小于等于22则为总和小。总和单双:总和为单数则为总和单，双数则为总和双。',
      ElevenXFive:
        '总和大小:五个号码的总和大于30则为总和大，小于30则为总和小，等于30则为和。总和单双:总和为单数则为总和单，双数则为总和双。',
      Kuai3:
        '总和大小:三个号码的总和大于等于11则为总和大，小于等于10则为总和小。总和单双:总和为单数则为总和单，双数则为总和双。',
      KuaiKai:
        '总和大小:冠亚和大于等于12则为总和大，小于等于11则为总和小。总和单双:冠亚和为单数则为总和单，双数则为总和双。',
      KuaiLe10:
        '总和大小:八个号码的总和大于84则为总和大，小于84则为总和小，等于84则为和。总和单双:总和为单数则为总和单，双数则为总和双。',
      Lucky28:
        '总和大小:三个号码的总和大于等于14则为总和大，小于等于13则为总和小。总和单双:总和为单数则为总和单，双数则为总和双。',
    },
  },
  bigSmallRoad: {
    name: '大小路珠',
    rules: {
      ShiShiCai: '第一球~第五球大小:号码大于等于五则为大，反之为小。',
      ElevenXFive: '第一球~第五球大小:号码大于等于6则为大，小于等于5时则为小，号码为11时，结果为和。',
      KuaiKai: '第一球~第十球大小:号码大于等于6则为大，反之为小。',
      KuaiLe10: '第一球~第八球大小:号码大于等于11则为大，反之为小。',
    },
  },
  oddEvenRoad: {
    name: '单双路珠',
    rules: {
      ShiShiCai: '第一球~第五球单双:号码0丶2丶4丶6丶8为双，号码1丶3丶5丶7丶9为单。',
      ElevenXFive: '第一球~第五球单双：号码2丶4丶6丶8丶10为双，号码1丶3丶5丶7丶9为单，号码11时为和。',
      KuaiKai: '第一球~第十球单双: 号码1丶3丶5丶7丶9为单，号码2丶4丶6丶8丶10为双。',
      KuaiLe10:
        '第一球~第八球单双: 号码01丶03丶05丶07丶09丶11丶13丶15丶17丶19为单，号码02丶04丶06丶08丶10丶12丶14丶16丶18丶20为双。',
    },
  },
  longHuRoad: {
    name: '龙虎路珠',
    rules: {
      ShiShiCai: '龙虎:所选位置前大于后为龙，反之为虎。万位大于个位为龙，万位小于个位为虎。',
      ElevenXFive: '龙虎：第一球大于第五球为龙，反之为虎。',
      KuaiKai:
        '龙虎:所选位置前大于后为龙，反之为虎。例:冠军龙虎，冠军号码大于第十位为龙，冠军号码小于第十位为虎。',
    },
  },
  numberRoad: {
    name: '号码路珠',
    rules: {
      ShiShiCai:
        '计算任选位置中，号码0~9的开奖次数，重复号码不计入。总来:120期内的开奖次数。没来:120期内的未开奖次数。',
      ElevenXFive: '计算任选位置中，号码1~11的开奖次数。总来：120期内的开奖次数。没来：120期内的未开奖次数。',
    },
  },
} satisfies Record<RoadTab, Tab>

/**
 * Works because `satisfies` checks `analysisTypes` without widening its keys to `string`. A new
 * tab there joins this type by itself, whereas a new road must first be added to `RoadTab`.
 */
export type AnalysisType = keyof typeof analysisTypes | RoadTab

/**
 * The annotation widens the `rules` of each tab to a record that any family name can index, which
 * the exact types of the two lists would not allow. If both lists had the same key, the road map
 * would win.
 */
const allTypes: Record<AnalysisType, Tab> = { ...analysisTypes, ...roadTypes }

/** The help text of a tab; nothing when the family has no such tab. */
export function analysisRule(family: string, type: AnalysisType): string | undefined {
  // `Kuai3` with `trend` gives the shared text on trends, while `Kuai3` with `hotAnalysis` gives
  // undefined, as `withPlaces` doesn't name that family.
  return allTypes[type].rules[family]
}

export function hasAnalysisType(family: string, type: AnalysisType) {
  // Asks whether the key is there, not whether the text has content: a tab whose text is empty
  // still belongs to the family, and a check for truthiness would drop it.
  return analysisRule(family, type) !== undefined
}
