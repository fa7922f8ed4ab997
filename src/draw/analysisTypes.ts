/**
 * The tabs of the draw-history panel in their order: title, icon, and the help text of each lottery family.
 * A family has a tab only where it has a text.
 */
export const analysisTypes = {
  history: {
    name: '历史开奖',
    icon: 'draw',
    rules: {
      ShiShiCai: '',
      ElevenXFive: '',
      Kuai3: '',
      KuaiKai: '',
      KuaiLe10: '',
      Lucky28: '',
      Happy8: '',
      FC3D: '',
      P3P5: '',
    },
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
      ShiShiCai: '走势图是统计以往期开奖号码的资料表现，使用折线精准表现开奖走向。',
      ElevenXFive: '走势图是统计以往期开奖号码的资料表现，使用折线精准表现开奖走向。',
      Kuai3: '走势图是统计以往期开奖号码的资料表现，使用折线精准表现开奖走向。',
      KuaiKai: '走势图是统计以往期开奖号码的资料表现，使用折线精准表现开奖走向。',
      KuaiLe10: '走势图是统计以往期开奖号码的资料表现，使用折线精准表现开奖走向。',
      Lucky28: '走势图是统计以往期开奖号码的资料表现，使用折线精准表现开奖走向。',
      Happy8: '走势图是统计以往期开奖号码的资料表现。',
    },
  },
  hotAnalysis: {
    name: '冷热分析',
    icon: 'chart',
    rules: {
      ShiShiCai: '实时统计中奖号码在每一个位置上的出现情况。出现次数越多的则越热，出现次数越少的则越冷。',
      ElevenXFive: '实时统计中奖号码在每一个位置上的出现情况。出现次数越多的则越热，出现次数越少的则越冷。',
      KuaiKai: '实时统计中奖号码在每一个位置上的出现情况。出现次数越多的则越热，出现次数越少的则越冷。',
    },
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
    rules: {
      ShiShiCai: '实时统计两面盘内相同奖号连续开出3期以上的玩法并进行排行。',
      ElevenXFive: '实时统计两面盘内相同奖号连续开出3期以上的玩法并进行排行。',
      KuaiKai: '实时统计两面盘内相同奖号连续开出3期以上的玩法并进行排行。',
    },
  },
  formulaKillNum: {
    name: '公式杀号',
    icon: 'g-hash',
    rules: {
      ShiShiCai: '系统根据当前走势及规律，使用计算公式精准杀号，增加彩票中奖机率。',
      ElevenXFive: '系统根据当前走势及规律，使用计算公式精准杀号，增加彩票中奖机率。',
      KuaiKai: '系统根据当前走势及规律，使用计算公式精准杀号，增加彩票中奖机率。',
    },
  },
} satisfies Record<string, { name: string; icon: string; rules: Record<string, string> }>

export type AnalysisType = keyof typeof analysisTypes

/** The help text of a tab; nothing when the family has no such tab. */
export function analysisRule(family: string, type: AnalysisType): string | undefined {
  return (analysisTypes[type].rules as Record<string, string>)[family]
}

export function hasAnalysisType(family: string, type: AnalysisType) {
  return analysisRule(family, type) !== undefined
}
