/*
 * Checks the credit boards from end to end: the odds that they show, the codes under which picks
 * are sent, how combinations are counted, and what wide screens get. Most tests open a tab through
 * the real play set, select cells by hand, recount, and read the tickets. The device is mocked as
 * mobile for the file, and the last group loads the modules anew as a wide screen.
 */
import { describe, expect, it, vi } from 'vitest'
import { LottoCategory } from '@/core/constants'
import { loadPlaySet } from '../loadPlaySet'
import { type InputPlay, isSinglePick } from '../model/inputPlay'
import { menuLeaves } from '../model/playMenu'
import type { PlaySet, PlaySetClass } from '../model/playSet'
import { openPlay, type playFamilies } from '../testing'

// Vitest moves this call above the imports. That matters because the boards read `isMobile` while
// their modules are loaded, for example to leave out 总尾单 and 总尾双.
vi.mock('@/core/device/deviceInfo', () => ({ DeviceInfo: { isMobile: true } }))

type Family = (typeof playFamilies)[number]

/**
 * Finds the tab by its visible name, in submenus too, so 二中二 is reached without naming its parent.
 * A renamed tab fails with a clear error.
 */
async function open(family: Family, tab: string) {
  const set = (await loadPlaySet('input', LottoCategory[family], {})) as PlaySet<InputPlay>
  const leaf = menuLeaves(set.menu).find(({ name }) => name === tab)
  if (!leaf) throw new Error(`no tab ${tab}`)
  return openPlay(set.constructor as PlaySetClass<InputPlay>, leaf)
}

/**
 * Flattens tables, rows and cells, so the tests don't depend on how a board is laid out.
 */
const cellsOf = (play: InputPlay) => play.tables.flatMap((table) => table.numbers.flat())

/** Writes 0 1 2 3 4 5 大 as 0~5 大. */
function shorten([...labels]: Iterable<string>) {
  // The first label that breaks the run ends it. If the first label is no number, the run breaks
  // at once, since NaN never equals NaN, and the labels stay as they are. At least six numbers are
  // needed: 1 to 6 becomes 1~6, but 03 04 18 19 stays.
  const run = labels.findIndex((label, i) => Number(label) !== Number(labels[0]) + i)
  const end = run < 0 ? labels.length : run
  return end > 5 ? [`${labels[0]}~${labels[end - 1]}`, ...labels.slice(end)] : labels
}

/** Lists the labels on a board, grouped by their odds. */
function describeOdds(play: InputPlay) {
  // Both the map and the sets keep the order of first appearance, so the expected texts follow the
  // board. Sets also merge repeated labels: the ten places of 单号1-10 give 01~10 just once.
  const labels = new Map<number | undefined, Set<string>>()
  for (const { award, text } of cellsOf(play)) {
    labels.set(award?.prize, (labels.get(award?.prize) ?? new Set()).add(text))
  }
  return [...labels].map(([prize, texts]) => [...shorten(texts), prize].join(' ')).join(', ')
}

describe('credit boards', () => {
  // The odds are 98% of what a fair game would pay, for a stake of 1. 五中五 has 462 possible picks
  // of 5 from 11 numbers and one of them wins, so it pays 462 × 0.98 = 452.76. Decimals after the
  // third are cut off and not rounded: 0.98 / 0.45 = 2.1777… shows as 2.177.
  it.each<[Family, string, string]>([
    [
      'ShiShiCai',
      '第三球',
      '大 小 单 双 总和大 总和小 总和单 总和双 1.96, 0~9 和 9.8, 总和大单 总和小双 3.696, 总和小单 总和大双 4.171, 龙 虎 2.177, 豹子 98, 顺子 16.333, 对子 3.629, 半顺 2.722, 杂六 3.266',
    ],
    [
      'ShiShiCai',
      '牛牛',
      '牛大 3.041, 牛小 3.049, 牛单 3.074, 牛双 3.017, 牛质 3.062, 牛合 3.029, 牛牛 15.179, 无牛 2.749, 牛1 牛3 牛5 牛7 牛9 15.372, 牛2 牛4 牛6 牛8 15.065, 五条 9800, 炸弹 217.777, 葫芦 108.888, 顺子 81.666, 三条 13.611, 两对 9.074, 单对 1.944, 散号 3.374',
    ],
    ['ShiShiCai', '龙虎', '龙 虎 2.177, 和 9.8'],
    ['ShiShiCai', '新龙虎', '龙 虎 1.96'],
    ['ShiShiCai', '百家乐', '庄赢 闲赢 2.177, 和 庄对 闲对 9.8'],
    [
      'ShiShiCai',
      '三公',
      '左闲 右闲 2.177, 和 9.8, 左闲尾大 左闲尾小 右闲尾大 右闲尾小 左闲尾单 左闲尾双 右闲尾单 右闲尾双 左闲尾质 左闲尾合 右闲尾质 右闲尾合 1.96',
    ],
    [
      'ElevenXFive',
      '两面',
      '总和大 总和小 龙 虎 1.96, 总和单 1.918, 总和双 2.003, 总和尾大 1.951, 总和尾小 1.968',
    ],
    ['ElevenXFive', '第五球', '01~11 10.78, 大 小 单 双 1.96'],
    ['ElevenXFive', '一中一', '01~11 2.156'],
    ['ElevenXFive', '二中二', '01~11 5.39'],
    ['ElevenXFive', '五中五', '01~11 452.76'],
    ['ElevenXFive', '八中五', '01~11 8.085'],
    [
      'KuaiKai',
      '整合',
      '冠亚大 冠亚双 2.205, 冠亚小 冠亚单 1.764, 大 小 单 双 1v.s10 龙 1v.s10 虎 2v.s9 龙 2v.s9 虎 3v.s8 龙 3v.s8 虎 4v.s7 龙 4v.s7 虎 5v.s6 龙 5v.s6 虎 1.96',
    ],
    ['KuaiKai', '单号1-10', '01~10 9.8'],
    [
      'KuaiKai',
      '冠亚军和',
      '03 04 18 19 44.1, 05 06 16 17 22.05, 07 08 14 15 14.7, 09 10 12 13 11.025, 11 8.82, 冠亚大 冠亚双 2.205, 冠亚小 冠亚单 1.764',
    ],
    ['Kuai3', '长牌', '12 13 14 15 16 23 24 25 26 34 35 36 45 46 56 7.056'],
    [
      'Kuai3',
      '点数',
      '4点 17点 70.56, 5点 16点 35.28, 6点 15点 23.52, 7点 14点 14.112, 8点 13点 10.08, 9点 12点 8.82, 10点 11点 7.84',
    ],
    ['Kuai3', '三军', '1~6 2.326, 大 小 2.016'],
    ['Kuai3', '全骰 围骰', '全 35.28, 1~6 211.68'],
    ['Kuai3', '短牌', '11 22 33 44 55 66 14.112'],
    ['Kuai3', '大小单双', '大 小 单 双 1.96'],
    ['KuaiLe10', '两面', '总和大 总和小 2.02, 总和单 总和双 总尾大 总尾小 1.96'],
    [
      'KuaiLe10',
      '第四球',
      '01~20 19.6, 大 小 单 双 合单 合双 尾大 尾小 龙 虎 1.96, 东 南 西 北 3.92, 中 发 2.8, 白 3.266',
    ],
    [
      'FuCai3D',
      '两面',
      '总和大 总和小 总和单 总和双 总和尾大 总和尾小 总和尾单 总和尾双 1.96, 龙 虎 2.177, 和 9.8',
    ],
    ['FuCai3D', '第三球', '0~9 9.8, 大 小 单 双 1.96'],
    ['P3P5', '两面', '大 小 单 双 尾大 尾小 尾单 尾双 1.96, 大 2.177, 小 1.781'],
    ['P3P5', '第三球', '0~9 9.8, 大 小 单 双 1.96'],
    [
      'Happy8',
      '两面',
      '总和大 总和小 总和单 总和双 1.968, 总和810 222.727, 总大单 总大双 总小单 总小双 3.92, 前多 后多 单多 双多 2.462, 前后和 单双和 4.803',
    ],
    ['Happy8', '五行', '金 9.561, 木 4.844, 水 2.523, 火 4.833, 土 9.409'],
    ['Happy8', '正码', '01~80 3.92'],
  ])('of %s pay on the tab %s what their outcomes are worth', async (family, tab, odds) => {
    expect(describeOdds(await open(family, tab))).toBe(odds)
  })

  // Maps what a ticket sends to the code that it must carry. Commas hold the places of the other
  // balls, so ',,7,,' is a 7 on the third of five. These are the values sent and not the labels
  // shown: 短牌 sends 2 for the cell that reads 22.
  it.each<[Family, string, Record<string, number>]>([
    ['ShiShiCai', '两面', { 总和大: 146, 总和大双: 270, ',,7,,': 21, ',,,,双': 267, 和: 143 }],
    ['ShiShiCai', '百家乐', { 和局: 319 }],
    ['ShiShiCai', '三公', { 左闲尾大: 300, 右闲尾大: 300 }],
    ['ElevenXFive', '两面', { 总尾大: 1351, 虎: 1280 }],
    ['ElevenXFive', '第三球', { ',,07,,': 1063, ',,大,,': 1361 }],
    ['ElevenXFive', '一中一', { '01': 1037, '05': 1037 }],
    ['KuaiKai', '整合', { 大: 3019, ',,单,,,,,,,': 3037 }],
    ['KuaiKai', '单号1-10', { ',,,,,,,,,10': 3007 }],
    ['KuaiKai', '冠亚军和', { '19': 3023, 小: 3019 }],
    ['Kuai3', '长牌', { '36': 4008 }],
    ['Kuai3', '三军', { '3': 4019, 大: 4110 }],
    ['Kuai3', '全骰 围骰', { '5': 4002, 三同号通选: 4001 }],
    ['Kuai3', '短牌', { '2': 4111 }],
    ['KuaiLe10', '第二球', { ',07,,,,,,': 9001, 龙: 9061, ',东,,,,,,': 9204 }],
    ['KuaiLe10', '两面', { 总和单: 9200, 总尾小: 9108 }],
    ['FuCai3D', '两面', { 大: 2057, 总尾单: 2089, 和: 2040 }],
    ['FuCai3D', '第二球', { ',大,': 2039, ',5,': 2007 }],
    ['P3P5', '第三球', { ',,9,,': 2107, ',,单': 2139 }],
    ['Happy8', '两面', { 总和810: 6130, 大双: 6120, 上: 6100, 和: 6110 }],
    ['Happy8', '正码', { '07': 6090, '80': 6090 }],
  ])('of %s send from the tab %s each pick under its own code', async (family, tab, picks) => {
    const play = await open(family, tab)
    // Selects exactly the cells whose value is a key of `picks`. A key that no cell has yields no
    // ticket, and the comparison below fails.
    for (const cell of cellsOf(play)) cell.selected = cell.value in picks
    // The cells are changed directly, so the play has to be told to count again, once for the
    // picks and once more after the multiple is set.
    play.recount()
    play.setFastMultiple(5)
    play.recount()
    const tickets = play.createTickets({ unit: 1, returnRate: 0 })
    const codes = Object.fromEntries(tickets.map((ticket) => [ticket.number, ticket.betTypeCode]))
    expect(codes).toEqual(picks)
    // One ticket for each pick, at 5 times the unit of 1.
    expect(play.sum).toBe(5 * tickets.length)
  })

  // The counts are combinations: 2 of 11 gives 55, 5 of 11 gives 462, 8 of 11 gives 165. With
  // fewer numbers than a bet needs there is no bet, hence no ticket and no prize. 六中五 with 6
  // numbers is a single bet.
  it.each([
    ['二中二', 1, 0, undefined],
    ['二中二', 11, 55, 5.39],
    ['五中五', 11, 462, 452.76],
    ['六中五', 5, 0, undefined],
    ['六中五', 6, 1, 75.46],
    // who has the whole draw wins 8.085 twenty times
    ['八中五', 11, 165, 161.7],
  ])(
    'count for %s of %i numbers %i bets, and the least that a win brings',
    async (tab, numbers, count, prize) => {
      const play = await open('ElevenXFive', tab)
      // Picks the lowest numbers, so 6 selects 01 to 06.
      for (const cell of cellsOf(play)) cell.selected = Number(cell.value) <= numbers
      play.recount()
      play.setFastMultiple(2)
      play.recount()
      // Every combination costs 2, the multiple set above, so 55 bets cost 110.
      expect(play).toMatchObject({ count, sum: 2 * count })
      expect(play.createTickets({ unit: 1, returnRate: 0 })[0]?.leastPrize).toBe(prize)
    },
  )

  it('mark the outcomes whose win is capped', async () => {
    // Returns the labels of the marked cells. An empty list for the others makes `flatMap` drop
    // them.
    const marked = async (tab: string, cap: number) => {
      const { tables } = await open('ShiShiCai', tab)
      return tables.flatMap((table) =>
        table.numbers.flat().flatMap((cell) => (isSinglePick(table, cell, cap) ? cell.text : [])),
      )
    }
    expect(await marked('两面', 100)).toEqual(['和'])
    expect(await marked('两面', 0)).toEqual([])
    // Counts the marks because the labels repeat: this tab has just three different ones, 龙, 虎 and
    // 和.
    expect(await marked('龙虎', 100)).toHaveLength(10)
    expect(await marked('百家乐', 100)).toEqual([])
    expect(await marked('牛牛', 0)).toEqual(['五条', '炸弹', '葫芦'])
  })
})

// The counts are written as sums to mirror the boards. For KuaiKai, places 1 to 5 have 10 numbers,
// 4 sides and 龙 虎, which makes 16, the other five places have 14, and the top two add 17 sums and
// 4 sides. Happy8 has no board for wide screens.
describe('wide screens', () => {
  it.each<[Family, string | undefined, number]>([
    ['ShiShiCai', '整合', 5 * 14 + 11 + 15 + 8 + 25 + 5],
    ['ElevenXFive', '整合', 5 * 15 + 10],
    ['KuaiKai', '整合', 5 * 16 + 5 * 14 + 17 + 4],
    ['Kuai3', '大小骰宝', 15 + 14 + 8 + 7 + 6 + 4],
    ['KuaiLe10', '整合', 8 * 35 + 4 * 2 + 6],
    ['FuCai3D', '整合', 3 * 14 + 11],
    ['P3P5', '整合', 3 * 14 + 16],
    ['Happy8', undefined, 0],
  ])('have for %s the one board %s with %i different bets', async (family, name, count) => {
    // The boards were already built for a mobile device. Clearing the module cache makes the
    // import below build them again, and `doMock`, which isn't moved to the top, must come before
    // that import.
    vi.resetModules()
    vi.doMock('@/core/device/deviceInfo', () => ({ DeviceInfo: { isMobile: false } }))
    const { loadPlaySet } = await import('../loadPlaySet')
    const set = await loadPlaySet('input', LottoCategory[family], {})
    // Without a name the expected value is undefined too, meaning that there is no set at all.
    expect(set?.menu.map((leaf) => leaf.name)).toEqual(name && [name])
    const cells = set ? cellsOf(openPlay(set.constructor as PlaySetClass<InputPlay>, set.menu[0] ?? '')) : []
    // A bet is identified by its type together with its value, since a value such as 大 occurs
    // under several types.
    expect(new Set(cells.map((cell) => `${cell.betTypeId} ${cell.value}`)).size).toBe(count)
    expect(cells.filter((cell) => cell.disabled)).toEqual([])
  })
})
