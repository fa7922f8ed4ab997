/*
 * Describes the menu, titles, quick-select buttons and selectable positions of the ShiShiCai
 * family. Plays that repeat for several sets of positions are written once as id patterns, and
 * playsFor fills in the positions of a scope. The scopes of 多位置 also list the bet types of each
 * set they cover. Device checks at load time choose templates and titles and leave the fun plays
 * out on phones.
 */
import { DeviceInfo } from '@/core/device/deviceInfo'
import { positionPairs } from '../../model/positions'
import { AutoSelectFilter } from '../../model/quickSelect'
import type { BetTypeConfig } from '../../model/types'
import { allOrNone, betTypeMenu, leaf, numbered, ordinals, quickSelect } from './defineMenu'

const { isMobile } = DeviceInfo
const long = isMobile ? undefined : 'Long'
const balls = isMobile ? undefined : 'ball10'

/** The positions that a set of plays is offered for, by their part of the play keys, such as F3Star. */
interface Scope {
  /**
   * Replaces the * in an id pattern, so it has to be spelled as in the play keys. Similar scopes
   * can differ: 四星 uses 4Star, while 后四 under 不定位 uses L4Star.
   */
  key: string
  /** The sets of positions that one selection bets on together. */
  spans?: string[]
  /**
   * Handed on unchanged to each entry of the scope. 前三, 中三 and 后三 set it; elsewhere it stays
   * undefined.
   */
  additionalType?: string
}

/** The plays of a scope, which replaces the * in their ids. */
function playsFor(scope: Scope, plays: Record<string, string | [id: string, template: string | undefined]>) {
  const { key, spans, additionalType } = scope
  // For the scope FL3Star with the spans F3Star and L3Star, NumberPositionMatchFor*Double becomes
  // the entry NumberPositionMatchForFL3StarDouble, with the bet types
  // NumberPositionMatchForF3StarDouble and NumberPositionMatchForL3StarDouble.
  return Object.fromEntries(
    Object.entries(plays).map(([name, play]) => {
      // A bare id is wrapped in an array so that both forms unpack alike; its template is then
      // undefined, which means the default board.
      const [id, template] = typeof play === 'string' ? [play] : play
      // Without spans this stays undefined, and the entry stands for its own id alone. The
      // replacement affects the first * of a pattern, so a pattern may hold just one.
      const betTypes = spans?.map((span) => id.replace('*', span))
      return [name, leaf(id.replace('*', key), template, { betTypes, additionalType })]
    }),
  )
}

/**
 * Sub-group names begin with the scope's name because 多位置 spreads several of these results into
 * one object, where equal names would overwrite each other.
 */
const fourStar = (name: string, scope: Scope) => ({
  [`${name}直选`]: playsFor(scope, {
    直选复式: 'NumberPositionMatchFor*Double',
    直选单式: ['NumberPositionMatchFor*Single', 'Single'],
    四星组合: 'CombinationFor*',
  }),
  [`${name}组选`]: playsFor(scope, {
    组选24: 'NumberMatchFor*24',
    组选12: 'NumberMatchFor*12',
    组选6: 'NumberMatchFor*6',
    组选4: 'NumberMatchFor*4',
  }),
})

/**
 * With spans the combination play has the fixed name 三星组合, since the name of such a scope, as in
 * 前中后三星, already ends in 三星. A single scope puts its own name in front, as in 前三组合. The ids are
 * the same patterns either way.
 */
const threeStar = (name: string, scope: Scope) => ({
  [`${name}直选`]: playsFor(scope, {
    直选复式: 'NumberPositionMatchFor*Double',
    直选单式: ['NumberPositionMatchFor*Single', 'Single'],
    [scope.spans ? '三星组合' : `${name}组合`]: 'CombinationFor*',
    直选和值: 'NumberPositionMatchFor*Sum',
    直选跨度: 'NumberPositionMatchFor*Diff',
  }),
  [`${name}组选`]: playsFor(scope, {
    组三复式: 'NumberMatchFor*C3Double',
    组三单式: ['NumberMatchFor*C3Single', 'Single'],
    组六复式: 'NumberMatchFor*C6Double',
    组六单式: ['NumberMatchFor*C6Single', 'Single'],
    混合组选: ['NumberMatchFor*Mix', 'Single'],
    组选和值: 'NumberMatchFor*Sum',
    组选包胆: 'NumberMatchionFor*D1',
  }),
  [`${name}其它`]: playsFor(scope, {
    和值尾数: 'OtherFor*DigitInOneOfSum',
    特殊号: ['OtherFor*Special', 'Text'],
  }),
})

/**
 * Both sum plays take the long board, which on phones is undefined and so falls back to the
 * default.
 */
const twoStar = (name: string, scope: Scope) => ({
  [`${name}直选`]: playsFor(scope, {
    直选复式: 'NumberPositionMatchFor*Double',
    直选单式: ['NumberPositionMatchFor*Single', 'Single'],
    直选和值: ['NumberPositionMatchFor*Sum', long],
    直选跨度: 'NumberPositionMatchFor*Diff',
  }),
  [`${name}组选`]: playsFor(scope, {
    组选复式: 'NumberMatchFor*Double',
    组选单式: ['NumberMatchFor*Single', 'Single'],
    组选和值: ['NumberMatchFor*Sum', long],
    组选包胆: 'NumberMatchionFor*D1',
  }),
})

/**
 * Returns plain ids without a scope, so these entries get the default board and no bet types or
 * additional type.
 */
const arbitrary = (key: string) => ({
  一码不定位: `ArbitraryPositionFor${key}D1`,
  二码不定位: `ArbitraryPositionFor${key}D2`,
})

/** Plays that phones don't offer. */
const fun = {
  牛牛: {
    牛牛: leaf('ChuweiNiuNiu', 'NiuNiu', { betTypes: ['NiuNiuTwoSide', 'NiuNiuStud', 'NiuNiu'] }),
  },
  龙虎和: {
    龙虎和: leaf('ChuweiLongHuHe', 'LongHuHe', {
      betTypes: positionPairs(5).map((pair) => `LongHuHeFor2StarPos${pair}`),
    }),
  },
  新龙虎: {
    新龙虎: leaf('ChuweiLongHu', 'LongHu', {
      betTypes: positionPairs(5).map((pair) => `LongHuFor2StarPos${pair}`),
    }),
  },
  大小单双: {
    大小单双: leaf('ChuweiOddEven', 'OddEven', { betTypes: ['SumOddEvenFor5Star', 'ZiYouShuangMian'] }),
  },
  三公: {
    三公: leaf('SanGon', 'SanGon', { betTypes: ['SanGonLeftRightHe', 'SanGonBigSmallOddEvenZhiHe'] }),
  },
  百家乐: {
    百家乐: leaf('Baccarat', 'Baccarat', {
      betTypes: ['BaiJiaZhuangYing', 'BaiJiaXiamYing', 'BaiJiaHeJu', 'BaiJiaZhuangPair', 'BaiJiaXiamPair'],
    }),
  },
}

/**
 * Ordered from the highest digit to the lowest. The index gives both the Pos titles and the values
 * of customizedPositions, so a change of order would attach names to the wrong positions.
 */
const places = isMobile ? [...'万千百十个'] : ['万位', '千位', '百位', '十位', '个位']

/**
 * Spread first into both title sets below, so either of them can override a shared title by
 * repeating its key.
 */
const sharedTitles = {
  ...numbered('Pos', places),
  SelectNum: '选号',
  S4G24: '选号',
  S4G6: '选号',
  R4G24: '选号',
  R4G6: '选号',
  ...numbered('MPos', ordinals.slice(0, 5)),
}

const titles = {
  ...sharedTitles,
  Dup4: '四重号',
  Dup3: '三重号',
  Dup2: '二重号',
  Dup1: '单号',
  CBDSDS: '组合',
  Sum: '和值',
  Match: '包胆',
  SPC: '特殊号',
}

/**
 * Keys such as Pos12 join two position numbers: 1 is 万 and 2 is 千, hence 万千. They can't clash with
 * the numbered titles, which end at Pos5. The blank titles keep their keys but show no text.
 */
const phoneTitles = {
  ...sharedTitles,
  Dup4: '四',
  Dup3: '三',
  Dup2: '二',
  Dup1: '单',
  CBDSDS: '特',
  Sum: '',
  Match: '',
  SPC: '特',
  Pos12: '万千',
  Pos13: '万百',
  Pos14: '万十',
  Pos15: '万个',
  Pos23: '千百',
  Pos24: '千十',
  Pos25: '千个',
  Pos34: '百十',
  Pos35: '百个',
  Pos45: '十个',
  NiuNiuTwoSide: '牛牛双面',
  NiuNiuStud: '牛牛梭哈',
  NiuNiu: '牛牛',
  SOEF5: '总和',
}

/**
 * 多位置 merges four sets of plays into one group, which holds nine sub-groups: two each for four and
 * two stars, and three for each of the two three-star sets, less none for overlap, as their names
 * differ. The three-star sum has separate quick-select filters, as its values go beyond a single
 * digit. Positions in customizedPositions count from 1, so 万 is 1 and 个 is 5.
 */
export const configShiShiCai: BetTypeConfig = {
  menu: betTypeMenu({
    五星: {
      五星直选: {
        直选复式: 'NumberPositionMatchFor5StarDouble',
        直选单式: leaf('NumberPositionMatchFor5StarSingle', 'Single'),
        五星组合: 'CombinationFor5Star',
      },
      五星组选: {
        组选120: 'NumberMatchFor5Star120',
        组选60: 'NumberMatchFor5Star60',
        组选30: 'NumberMatchFor5Star30',
        组选20: 'NumberMatchFor5Star20',
        组选10: 'NumberMatchFor5Star10',
        组选5: 'NumberMatchFor5Star5',
      },
      特殊: {
        一帆风顺: 'SpecialFor5StarX1',
        好事成双: 'SpecialFor5StarX2',
        三星报喜: 'SpecialFor5StarX3',
        四季发财: 'SpecialFor5StarX4',
      },
      其它: {
        总和组合大小单双: leaf('SumCombinationOddEvenFor5Star', isMobile ? 'TwoDisplay' : 'Text'),
      },
    },
    四星: fourStar('四星', { key: '4Star' }),
    前三: threeStar('前三', { key: 'F3Star', additionalType: 'f_three' }),
    中三: threeStar('中三', { key: 'M3Star', additionalType: 'm_three' }),
    后三: threeStar('后三', { key: 'L3Star', additionalType: 'b_three' }),
    前二: twoStar('前二', { key: 'F2Star' }),
    后二: twoStar('后二', { key: 'L2Star' }),
    定位胆: { 定位胆: { 定位胆: 'NumberPositionMatchForR1Star' } },
    不定位: {
      五星: { ...arbitrary('5Star'), 三码不定位: 'ArbitraryPositionFor5StarD3' },
      前四: arbitrary('F4Star'),
      后四: arbitrary('L4Star'),
      前三: arbitrary('F3Star'),
      中三: arbitrary('M3Star'),
      后三: arbitrary('L3Star'),
    },
    大小单双: {
      前三: { 大小单双: 'OddEvenForF3Star' },
      后三: { 大小单双: 'OddEvenForL3Star' },
      前二: { 大小单双: 'OddEvenForF2Star' },
      后二: { 大小单双: 'OddEvenForL2Star' },
    },
    任选二: {
      任二直选: {
        直选复式: 'NumberPositionMatchForR2StarDouble',
        直选单式: leaf('NumberPositionMatchForR2StarSingle', 'Single'),
        直选和值: leaf('CustomizedPositionNumberPositionMatchFor2StarSum', long),
      },
      任二组选: {
        组选复式: 'CustomizedPositionNumberMatchFor2StarDouble',
        组选单式: leaf('CustomizedPositionNumberMatchFor2StarSingle', 'Single'),
        组选和值: leaf('CustomizedPositionNumberMatchFor2StarSum', long),
      },
    },
    任选三: {
      任三直选: {
        直选复式: 'NumberPositionMatchForR3StarDouble',
        直选单式: leaf('NumberPositionMatchForR3StarSingle', 'Single'),
        直选和值: leaf('CustomizedPositionNumberPositionMatchFor3StarSum', balls),
      },
      任三组选: {
        组三复式: 'CustomizedPositionNumberMatchFor3StarC3Double',
        组三单式: leaf('CustomizedPositionNumberMatchFor3StarC3Single', 'Single'),
        组六复式: 'CustomizedPositionNumberMatchFor3StarC6Double',
        组六单式: leaf('CustomizedPositionNumberMatchFor3StarC6Single', 'Single'),
        混合组选: leaf('CustomizedPositionNumberMatchFor3StarMix', 'Single'),
        组选和值: leaf('CustomizedPositionNumberMatchFor3StarSum', balls),
      },
    },
    任选四: {
      任四直选: {
        直选复式: 'NumberPositionMatchForR4StarDouble',
        直选单式: leaf('NumberPositionMatchForR4StarSingle', 'Single'),
      },
      任四组选: {
        组选24: 'CustomizedPositionNumberMatchFor4Star24',
        组选12: 'CustomizedPositionNumberMatchFor4Star12',
        组选6: 'CustomizedPositionNumberMatchFor4Star6',
        组选4: 'CustomizedPositionNumberMatchFor4Star4',
      },
    },
    多位置: {
      ...fourStar('前后四星', { key: 'FL4Star', spans: ['F4Star', '4Star'] }),
      ...threeStar('前中后三星', { key: 'FML3Star', spans: ['F3Star', 'M3Star', 'L3Star'] }),
      ...threeStar('前后三星', { key: 'FL3Star', spans: ['F3Star', 'L3Star'] }),
      ...twoStar('前后二', { key: 'FL2Star', spans: ['F2Star', 'L2Star'] }),
    },
    ...(isMobile ? {} : { 趣味: fun }),
  }),
  numberTitles: isMobile ? phoneTitles : titles,
  autoSelect: {
    common: quickSelect(AutoSelectFilter.BIG_0_9, AutoSelectFilter.SMALL_0_9),
    threeStarSum: quickSelect(AutoSelectFilter.BIG_1_26, AutoSelectFilter.SMALL_1_26),
    excludeCommon: allOrNone,
  },
  customizedPositions: places.map((text, i) => ({ text, value: i + 1 })),
}
