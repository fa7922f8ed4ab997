/*
 * Gives plays and their awards Chinese names, from a menu where one lists them and otherwise from
 * the words inside their keys. The menu route builds three candidate names per play and keeps the
 * first that no other play shares. The key route cuts out the piece that tells the position,
 * translates the rest word by word and puts the position in front. Award names use the same
 * translation on what is left of the award's key.
 */
import type { BetTypeMenuNode } from '@/plays/model/types'

/**
 * The names of the plays that a menu offers, as short as tells them apart: 定位胆, but 前三直选复式, since other
 * positions have a 直选复式 too.
 */
export function namesIn(menu: readonly BetTypeMenuNode[]) {
  // The candidates stand in order of preference: the bare name, then with its group, then with its
  // subgroup.
  const plays = menu.flatMap((group) =>
    (group.subMenu ?? []).flatMap((subGroup) =>
      (subGroup.subMenu ?? []).map(({ name, betTypeId = '' }) => ({
        betTypeId,
        names: [name, group.name + name, subGroup.name + name],
      })),
    ),
  )
  // The set keeps a play from clashing with itself: where group and subgroup share a name, two of
  // its candidates are equal and would otherwise count as duplicates.
  const all = plays.flatMap(({ names }) => [...new Set(names)])
  const isUnique = (name: string) => all.indexOf(name) === all.lastIndexOf(name)
  // If 直选复式 occurs under both 前三 and 后三, it is not unique, so the first becomes 前三直选复式. When no
  // candidate is unique, the one with the group's name is used anyway.
  return new Map(plays.map(({ betTypeId, names }) => [betTypeId, names.find(isUnique) ?? names[1]]))
}

/** What the words of play and award keys mean. */
const words: Record<string, string> = {
  NumberPositionMatch: '直选',
  NumberMatch: '组选',
  ArbitraryPosition: '不定位',
  Number: '',
  Board: '',
  Baord: '',
  Position: '',
  Top: '奖级',
  No1314: '不含13/14',
  ExceptDuplicated: '去重',
  Pos: '位',
  Seven: '七',
  Six: '六',
  Five: '五',
  Four: '四',
  Three: '三',
  Two: '二',
  One: '一',
  FullHouse: '葫芦',
  NoNiu: '无牛',
  NoMatch: '散牌',
  Pair: '对',
  Left: '左',
  Right: '右',
  Ying: '赢',
  Ju: '局',
  ZhongFu: '重复',
  With: '带',
  Difference: '不同',
  Zhi: '质',
  Match: '',
  Customized: '',
  Double: '复式',
  Single: '单式',
  Dantuo: '胆拖',
  D1: '一码',
  D2: '二码',
  D3: '三码',
  SumCombination: '总和组合',
  Combination: '组合',
  LongHuBaccarat: '百家乐龙虎',
  XingTaiTongXuan: '型态通选',
  TongHaoTongXuan: '同号',
  LianHaoTongXuan: '连号',
  SanHaoTongXuan: '散号',
  ZiYouShuangMian: '自由双面',
  GuessNotMatch: '猜不出',
  GuessMatch: '猜出',
  PrimeComposite: '质合',
  EastSouthWestNorth: '东南西北中发白',
  ExtremeBigSmall: '极值',
  BaiJiaXiam: '闲',
  BaiJia: '百家乐',
  SanJun: '三军',
  DuanPai: '短牌',
  Combined: '合数',
  Special: '特殊号',
  Specil: '',
  Range: '区间',
  Median: '中位',
  Select: '猜',
  Twice: '二',
  Once: '一',
  Zero: '零',
  Triple: '三',
  Quadruple: '四',
  Quintuple: '五',
  NiuNiu: '牛牛',
  Stud: '梭哈',
  TwoSide: '双面',
  SanGon: '三公',
  HeZhi: '和值',
  KuaDu: '跨度',
  PaiDian: '牌点',
  DianShu: '点数',
  GuoGuan: '过关',
  ZhuangXian: '庄闲',
  Zhuang: '庄',
  Xian: '闲',
  WuXing: '五行',
  Jin: '金',
  Mu: '木',
  Shuei: '水',
  Huo: '火',
  Tu: '土',
  SePo: '色波',
  RedBlack: '红黑',
  RedDragon: '中',
  GreenDragon: '发',
  WhiteDragon: '白',
  Red: '红',
  Black: '黑',
  Green: '绿',
  Blue: '蓝',
  East: '东',
  South: '南',
  West: '西',
  North: '北',
  ShangXiaHe: '上下和',
  JiOuHe: '奇偶和',
  Shang: '上',
  Xia: '下',
  Ji: '奇',
  Ou: '偶',
  UpDownDraw: '和',
  OddEvenDraw: '和',
  OddEven: '大小单双',
  BigSmall: '大小',
  Up: '上',
  Down: '下',
  ThreeOfN: '豹子',
  BaoShunDui: '豹顺对',
  Bao: '豹子',
  HelfStraight: '半顺',
  HalfStraight: '半顺',
  ReverseShun: '倒顺',
  HalfShun: '半顺',
  CombinationShun: '组合顺',
  ShunDui: '顺对',
  Straight: '顺子',
  Shun: '顺子',
  PairOfN: '对子',
  Dui: '对子',
  Various: '杂六',
  LongHuBau: '龙虎豹',
  LongHuHe: '龙虎和',
  LongHu: '龙虎',
  Long: '龙',
  Hu: '虎',
  Tie: '和',
  He: '和',
  C3: '组三',
  C6: '组六',
  NoPrime: '合',
  Composite: '合',
  Prime: '质',
  Sum: '总和',
  Tail: '尾',
  All: '全',
  Big: '大',
  Small: '小',
  Odd: '单',
  Even: '双',
  Win: '中',
  WIn: '中',
}
/**
 * Longer words must come first, since a regular expression takes the first alternative that fits:
 * BigSmall has to win over Big.
 */
const word = new RegExp(
  Object.keys(words)
    .sort((a, b) => b.length - a.length)
    .join('|'),
  'g',
)

const positions: Record<string, string> = {
  For5Star: '五星',
  ForF4Star: '前四',
  ForL4Star: '后四',
  ForF3Star: '前三',
  ForM3Star: '中三',
  ForL3Star: '后三',
  ForL5Star: '后五',
  ForF2Star: '前二',
  ForL2Star: '后二',
  ForR4Star: '任四',
  ForR3Star: '任三',
  ForR2Star: '任二',
  Pos1Pos2: '冠亚',
  Pos1Pos10: '首尾',
}
/**
 * The lookahead lets a bare For match only before a digit, a capital or the end. A match without
 * an entry in `positions` is cut from the key and adds nothing to the name.
 */
const position = /For(P5)?([FMLR]?\d+Star)?(?=\d|[A-Z]|$)|F3Star|Pos1Pos(2|10)/

/**
 * The _B ending has to go before the underscores do. The lookahead leaves the second digit
 * unconsumed, so 1_2_3 becomes 1/2/3. Text that `words` lacks stays as it is.
 */
const say = (text: string) =>
  text
    .replace(/^(LUCKY28|KUAI3)|_B$/g, '')
    .replace(word, (found) => words[found] ?? '')
    .replace(/(\d)_(?=\d)/g, '$1/')
    .replace(/_/g, '')

/** A name for a play that no menu offers. */
export function playName(key: string) {
  // NumberPositionMatchForF3Star yields ForF3Star, which gives 前三, and the rest gives 直选: 前三直选.
  const found = position.exec(key)?.[0] ?? ''
  return (positions[found] ?? '') + say(key.replace(position, ''))
}

/** The name of one of several awards: what its key says beyond the play's. */
export function awardName(key: string, playKey: string) {
  const stem = playKey.replace(/_B$/, '')
  // For the play LongHuHe_B, the award LongHuHeLong leaves Long, so 龙. A key equal to the stem
  // gives an empty name, which the caller has to replace.
  return say(
    key.startsWith(stem)
      ? key.slice(stem.length)
      : key.replace(/For(ShangXiaHe|JiOuHe)$/, '').replace(position, ''),
  )
}
