/*
 * Checks the 时时彩 boards from the tap or typed text to the finished tickets. Most cases open a
 * board by its key, select cells row by row and compare the bet count, the number text and the
 * prize range with figures that can be worked out by hand. One test walks the whole menu instead,
 * so a new leaf is covered without a case of its own. The rest deal with ticked positions, boards
 * that give several tickets, the prize cap of 和 and the hot figures.
 */
import { describe, expect, it } from 'vitest'
import { menuLeaves } from '../../model/playMenu'
import { configShiShiCai } from '../../tables/menus/shiShiCai'
import { openPlay, tap, testStake, type } from '../../testing'
import { ShiShiCai } from '.'

const leaves = menuLeaves(configShiShiCai.menu)

function open(key: string) {
  // A key that has no leaf in the menu is handed over as it is, so a board can be tested without
  // being listed there.
  return openPlay(ShiShiCai, leaves.find((leaf) => leaf.betTypeId === key) ?? key)
}

const ticketsOf = (play: ReturnType<typeof open>) =>
  play.createTickets(testStake).map((ticket) => [ticket.betTypeCode, ticket.position, ticket.number])

describe('a selection on a board', () => {
  // The counts follow from the digits. 1 8 with 0 1 6 8 makes 2 bets, because the pair of 1 leaves
  // 0 6 8 and the pair of 8 leaves 0 1 6. The spans 0, 5 and 9 have 10, 150 and 54 draws, together
  // 214. Tapping 4 and then 7 on a 包胆 board keeps just the 7, so it costs 9 bets and not 18.
  it.each([
    ['NumberPositionMatchFor5StarDouble', ['1 2', '3', '4', '5', '6'], 2, '12,3,4,5,6', [196000]],
    ['CombinationFor4Star', ['3', '4', '5', '6'], 4, '3,4,5,6', [19.6, 21775.6]],
    ['NumberMatchFor5Star120', ['0 1 2 3 4 5'], 6, '012345', [1633.333]],
    ['NumberMatchFor5Star60', ['1 8', '0 1 6 8'], 2, '18,0168', [3266.666]],
    ['NumberMatchFor5Star30', ['1 2 3', '3 4'], 4, '123,34', [6533.333]],
    ['NumberMatchFor4Star12', ['3', '3 5'], 0, '3,35', [0]],
    ['SpecialFor5StarX1', ['0 1 2 3 4 5 6'], 7, '0123456', [4.786, 23.93]],
    ['SumCombinationOddEvenFor5Star', ['总和大单 总和小双'], 2, '总和大单,总和小双', [7.393]],
    ['NumberPositionMatchForF3StarDiff', ['0 5 9'], 214, '059', [1960]],
    ['NumberPositionMatchForF2StarSum', ['0 9 18'], 12, '0,9,18', [196]],
    ['NumberMatchForL2StarSum', ['1 9'], 6, '1,9', [98]],
    ['NumberMatchionForL2StarD1', ['4 7'], 9, '7', [98]],
    ['NumberPositionMatchForR1Star', ['7', '7', '', '', '1'], 3, '7,7,,,1', [19.6, 58.8]],
    ['ArbitraryPositionForL4StarD2', ['0 1 2 3 4'], 10, '01234', [20.123, 120.738]],
    ['OddEvenForF3Star', ['大 单', '小', '双'], 2, '大单,小,双', [0]],
    ['ZiYouShuangMian', ['大 单', '', '', '', '双'], 3, '大单,,,,双', [0]],
    ['NumberPositionMatchForR3StarDouble', ['1', '5', '', '2', '3'], 4, '1,5,,2,3', [1960, 7840]],
    ['SanGonBigSmallOddEvenZhiHe', ['', '右闲尾大'], 1, '右闲尾大', [0]],
  ])('%s %j makes %i bets', (key, rows, count, number, singlePrize) => {
    expect(tap(open(key), ...rows)).toMatchObject({ count, number, singlePrize })
  })
})

it('every play of the menu turns into tickets that cost what it shows', () => {
  for (const leaf of leaves) {
    const play = openPlay(ShiShiCai, leaf)
    // Text boards get numbers of five, four, three and two digits at once, with 112 for boards
    // that need a repeated digit. Other boards have all their cells tapped.
    if (play.textNumber) type(play, '12345 1234 123 112 12')
    else tap(play, ...play.numbers.map((row) => row.map((cell) => cell.value).join(' ')))
    const tickets = play.createTickets(testStake)
    expect(play.count, leaf.betTypeId).toBeGreaterThan(0)
    expect(
      tickets.reduce((sum, ticket) => sum + ticket.count, 0),
      leaf.betTypeId,
    ).toBe(play.count)
    // A leaf that lists several bet types must reach each of them, so the number of different
    // codes has to match.
    if (leaf.betTypes) expect(new Set(tickets.map((t) => t.betTypeCode)).size).toBe(leaf.betTypes.length)
  }
})

// The number of bets is the choices of positions times the combinations of digits. Five positions
// and the digits 1 2 3 4 give 10 × 6 = 60 bets of two. At best the draw repeats one digit, as in 1
// 1 2 3 4, and then 9 of the 10 pairs of positions differ and win.
describe('ticked positions', () => {
  // the last value is the highest number of bets that can win together
  it.each([
    ['For2StarDouble', [1, 2, 3], ['1 2'], 3, 2],
    ['For2StarDouble', [1, 2, 3, 4, 5], ['1 2'], 10, 6],
    ['For2StarDouble', [1, 2, 3, 4, 5], ['1 2 3 4'], 60, 9],
    ['For2StarDouble', [4], ['1 2'], 0, 0],
    ['For2StarSum', [1, 2, 3], ['1 2'], 6, 2],
    ['For3StarC3Double', [1, 2, 5], ['1 8'], 2, 1],
    ['For3StarC3Double', [1, 2, 3, 4, 5], ['1 8'], 20, 9],
    ['For3StarC6Double', [1, 2, 3, 4], ['1 2 3'], 4, 2],
    ['For3StarC6Double', [1, 2, 3, 4, 5], ['1 2 3 4'], 40, 7],
    ['For3StarSum', [1, 2, 3, 4, 5], ['1'], 10, 6],
    ['For4Star12', [1, 2, 3, 4, 5], ['1', '1 2 3'], 5, 2],
    ['For4Star4', [1, 2, 3, 4, 5], ['8', '0 8'], 5, 4],
  ])('%s at %j with %j makes %i bets', (key, positions, rows, count, wins) => {
    const play = open(`CustomizedPositionNumberMatch${key}`)
    // With both prizes at 10, the top of the range shows directly how many bets are taken to win
    // together.
    play.topPrize = play.lowPrize = 10
    play.selectPosition(positions)
    expect(tap(play, ...rows).count).toBe(count)
    // A range is expected only if more than one bet can win. With one or no winner there is a
    // single figure, 10 or 0.
    expect(play.singlePrize).toEqual(wins > 1 ? [10, 10 * wins] : [10 * wins])
  })

  it('go into the ticket in their order', () => {
    const play = type(open('NumberPositionMatchForR2StarSingle'), '12 34')
    expect(play.customizedPosition).toEqual([4, 5])
    play.selectPosition([5, 1, 3])
    // The numbers were typed before the positions changed, so the bets are counted again here. Two
    // numbers at three pairs of positions make 6, and the ticket lists the positions in ascending
    // order although they were ticked as 5, 1, 3.
    play.recount()
    expect(play.count).toBe(6)
    expect(ticketsOf(play)).toEqual([[20, '1,3,5', '12,34']])
  })
})

describe('a bet at several positions or on several plays', () => {
  it('has a ticket for the front and the back four', () => {
    const play = tap(open('NumberPositionMatchForFL4StarDouble'), '1', '2', '3', '4')
    expect(ticketsOf(play)).toEqual([
      [268, '1,2,3,4', '1,2,3,4'],
      [3, '2,3,4,5', '1,2,3,4'],
    ])
  })

  it('has a ticket for every cell of a board of several plays', () => {
    expect(ticketsOf(tap(open('ChuweiOddEven'), '总和大', '', ',单,,,'))).toEqual([
      [146, '1,2,3,4,5', '总和大'],
      [267, '', ',单,,,'],
    ])
    // 牛1 is tapped before 牛牛, but the tickets follow the order of the board.
    expect(ticketsOf(tap(open('NiuNiu'), '牛1 牛牛', '牛7'))).toEqual([
      [159, '1,2,3,4,5', '牛牛'],
      [159, '1,2,3,4,5', '牛1'],
      [159, '1,2,3,4,5', '牛7'],
    ])
  })

  // A limit of 0 means no cap, even with 和 selected.
  it('is capped by its 和 alone on the board of 龙虎和', () => {
    const setting = { ...testStake, danTiaoProbability: 0, maxPrizePerDanTiao: 0 }
    const play = tap(open('ChuweiLongHuHe'), '龙', '虎')
    expect(play.dantiaoCap({ ...setting, maxPrizePerLongHuDanTiao: 10 })).toBeUndefined()
    tap(play, '和')
    expect(play.dantiaoCap({ ...setting, maxPrizePerLongHuDanTiao: 10 })).toBe(10)
    expect(play.dantiaoCap({ ...setting, maxPrizePerLongHuDanTiao: 0 })).toBeUndefined()
  })
})

it('shows hot and miss figures of the positions of a board', () => {
  // Each figure equals its index, so the expected value reveals where a board starts reading. The
  // last two positions skip three positions of ten digits, which is 30, and the last three skip
  // two positions of four sides, which is 8. The fourth cell of the first row then shows 3 more.
  const figures = Array.from({ length: 50 }, (_, i) => i)
  const statistics = { hot: { Position: figures, OddEven: figures }, misses: {} }
  for (const [key, first] of [
    ['NumberPositionMatchFor4StarDouble', 10],
    ['NumberPositionMatchForL2StarDouble', 30],
    ['OddEvenForL3Star', 8],
  ] as const) {
    const play = open(key)
    play.calculateHotMiss(statistics)
    expect(play.numbers[0]?.[3]?.hot, key).toBe(first + 3)
  }
})
