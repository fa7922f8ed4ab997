import { codeOfCell, createBoard } from '@/plays/model/board'
import { codesOf } from '@/plays/model/playSet'
import { sscPositions } from '@/plays/model/positions'
import { priceAwards } from '@/plays/model/prize'
import { cellsAt, cellsOf, labelled, numberRow, sameAward } from '@/plays/model/spec'
import type { BetTypeInfos, NumberCell, PlayCode, PrizeSetting } from '@/plays/model/types'
import { betTypeDataShiShiCai } from '@/plays/tables/shiShiCai'
import type { Picked } from '../useSeveralBets'

const digit = 'NumberPositionMatchForR1Star'
const sides = 'ZiYouShuangMian'
const sum = 'SumOddEvenFor5Star'

const betTypes = [digit, sum, sides] as const
export const betTypeCodes = betTypes.map((key) => betTypeDataShiShiCai[key].code)

export const numberTitles = ['万位', '千位', '百位', '十位', '个位', '总和']

/** The small board that every game has: ten digits and the four sides of each position, and those of the sum. */
const rows = [
  ...sscPositions.five.positions.map((position) =>
    cellsAt(position, 5, [...cellsOf(digit, numberRow(0, 9)), ...cellsOf(sides, '大 小 单 双')]),
  ),
  cellsOf(
    sum,
    labelled(sameAward(sum, '总和大 总和小 总和单 总和双'), (value) => value.slice(-1)),
  ),
]

/** The parts of the board, each with the cells of one play. */
export const boardTabs = [
  { text: '选号玩法', value: digit },
  { text: '大小单双', value: sides },
  { text: '总和玩法', value: sum },
] as const

/** What the server offers of the three plays for a game; one without a state is open. */
export function openCodes(infos: BetTypeInfos | null | undefined) {
  const known = Object.entries(infos ?? {}).map(([code, info]) => [code, { State: true, ...info }])
  const set = { betTypeDatas: betTypeDataShiShiCai, betTypeInfos: Object.fromEntries(known) }
  return codesOf(set, { betTypes }).filter(({ awards }) => Object.keys(awards).length)
}

/** A board with nothing picked. */
export function createNumbers(codes: readonly PlayCode[], setting: Omit<PrizeSetting, 'unit'>) {
  priceAwards(
    codes.flatMap(({ awards }) => Object.values(awards)),
    { ...setting, unit: 1 },
  )
  return createBoard(rows, codes)
}

export function pickedOf(lotteryGameId: number, codes: readonly PlayCode[], numbers: NumberCell[][]) {
  return numbers.flat().flatMap((cell): Picked[] => {
    const code = cell.selected && codeOfCell(codes, cell)
    if (!code) return []
    return [
      {
        lotteryGameId,
        betTypeCode: code.code,
        betTypeName: code.name,
        number: cell.value,
        returnRate: 0,
      },
    ]
  })
}
