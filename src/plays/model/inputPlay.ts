import { markRaw } from 'vue'
import { DeviceInfo } from '@/core/device/deviceInfo'
import { codeOfCell, createBoard } from './board'
import { combinations } from './count'
import { playSetClass } from './playSet'
import { priceAwards, sharedPrize } from './prize'
import type { PlayCell } from './spec'
import type { LotteryTicket } from './ticket'
import type {
  Award,
  BetTypeMenuNode,
  BetTypeTable,
  NumberCell,
  PlayCode,
  PrizeSetting,
  TicketSetting,
} from './types'

export interface InputNumberCell extends NumberCell {
  /** The player's stake on the cell, or empty. */
  multiple: number | ''
}

export interface InputTable {
  readonly title?: string
  readonly rows: readonly (readonly PlayCell[])[]
  /** The most cells in a line. Longer rows wrap. */
  readonly columns?: number
  /** Draws numbers on the cells as balls, or each digit as a die. */
  readonly face?: 'ball' | 'dice'
  /** Where the odds are shown: beside the text or once for the whole table, and by default below the text. */
  readonly templete?: 'input_right' | 'input_Customized'
  /** Marks the rarest outcomes, whose wins are capped. */
  readonly hasDantiao?: boolean
}

/** The definition of a credit play, a board on which every cell has its own stake and odds. */
export interface InputPlaySpec {
  readonly name: string
  readonly betTypeId: string
  readonly tables: readonly InputTable[]
  /** Makes one ticket for all combinations of this many selected cells, at the stake of the first cell. */
  readonly combine?: number
  /** With how many hits a combination wins at least, if not with all. All that contain these win together. */
  readonly fewestHits?: number
}

interface Line {
  /** The cell whose stake is used. */
  cell: InputNumberCell
  number: string
  count: number
  leastPrize?: number
}

function combination(cells: readonly InputNumberCell[], size: number, fewestHits = size): Line[] {
  const [cell] = cells
  if (!cell) return []
  return [
    {
      cell,
      number: cells.map(({ value }) => value).join(' '),
      count: combinations(cells.length, size),
      leastPrize: sharedPrize(cell.award?.prize ?? 0, cells.length, size, fewestHits),
    },
  ]
}

/** The codes of outcomes with capped wins: 和 between two positions, and hands of equal digits. */
const cappedTies = [145, 151]
const cappedHands = [176, 177, 178]

/** Whether a cell is marked for its capped win. Ties are capped only if the game sets a limit for them. */
export function isSinglePick(table: InputTable, cell: NumberCell, maxPrizePerLongHuDanTiao: number) {
  if (!table.hasDantiao || !cell.award) return false
  const { code } = cell.award
  return cappedHands.includes(code) || (maxPrizePerLongHuDanTiao > 0 && cappedTies.includes(code))
}

export class InputPlay {
  readonly betTypeId: string
  readonly name: string
  readonly awards: readonly Award[]

  tables: (InputTable & { numbers: InputNumberCell[][] })[] = []
  selectedNumbers: InputNumberCell[] = []
  count = 0
  /** The total stake. */
  sum = 0

  constructor(
    readonly spec: InputPlaySpec,
    readonly codes: readonly PlayCode[],
    /** The rules of all credit plays in the family. */
    readonly tip: string,
  ) {
    markRaw(spec)
    this.betTypeId = spec.betTypeId
    this.name = spec.name
    this.awards = codes.flatMap((code) => Object.values(code.awards))
  }

  createNumber() {
    this.tables = this.spec.tables.map((table) => ({
      ...table,
      numbers: createBoard(table.rows, this.codes).map((row) =>
        row.map((cell) => ({ ...cell, multiple: '' })),
      ),
    }))
  }

  calculatePrize(setting: PrizeSetting) {
    priceAwards(this.awards, setting)
  }

  /** Must be called after every change of the picks or stakes. */
  recount() {
    this.selectNumber()
    this.calculateCount()
  }

  private selectNumber() {
    const cells = this.tables.flatMap((table) => table.numbers.flat())
    this.selectedNumbers = cells.filter((cell) => cell.selected && !cell.disabled)
  }

  setFastMultiple(multiple: number | '') {
    for (const cell of this.selectedNumbers) cell.multiple = multiple
  }

  private calculateCount() {
    const lines = this.lines()
    this.count = lines.reduce((count, line) => count + line.count, 0)
    this.sum = lines.reduce((sum, line) => sum + line.count * Number(line.cell.multiple), 0)
  }

  createTickets({ unit, returnRate }: Omit<TicketSetting, 'multiple'>): LotteryTicket[] {
    return this.lines().flatMap(({ cell, ...line }) => {
      const code = codeOfCell(this.codes, cell)
      if (!code) return []
      const stake = { unit, multiple: Number(cell.multiple), returnRate }
      return { betTypeName: code.name, betTypeCode: code.code, ...line, ...stake }
    })
  }

  clearSelect() {
    this.createNumber()
    this.recount()
  }

  /** The lines of the bet, without cells that have no stake. */
  private lines() {
    const cells = this.selectedNumbers
    const { combine, fewestHits } = this.spec
    const lines = combine
      ? combination(cells, combine, fewestHits)
      : cells.map((cell): Line => ({ cell, number: cell.value, count: 1, leastPrize: cell.award?.prize }))
    return lines.filter((line) => line.count > 0 && Number(line.cell.multiple) > 0)
  }
}

/** Combines the tables of several plays on one board. */
export function joinBoards(name: string, betTypeId: string, plays: readonly InputPlaySpec[]): InputPlaySpec {
  return { name, betTypeId, tables: plays.flatMap((play) => play.tables) }
}

interface InputPlayGroup {
  readonly name: string
  readonly subMenu: readonly InputPlaySpec[]
}

interface InputPlaySetSpec {
  readonly name: string
  readonly betTypeDatas: BetTypeTable
  readonly tip: string
  readonly plays: readonly (InputPlaySpec | InputPlayGroup)[]
  /** The single board that replaces the tabs on wide screens. */
  readonly wide?: InputPlaySpec
}

/** Lists all codes on the board, because a play is open as long as one of them is. */
function menuNode(play: InputPlaySpec | InputPlayGroup): BetTypeMenuNode {
  if ('subMenu' in play) return { name: play.name, subMenu: play.subMenu.map(menuNode) }
  const cells = play.tables.flatMap((table) => table.rows.flat())
  const betTypes = new Set(cells.map(([, , , betTypeId]) => betTypeId))
  return { name: play.name, betTypeId: play.betTypeId, betTypes: [...betTypes] }
}

/** Defines the credit boards of a family, one for each tab. */
export function defineInputPlaySet({ name, betTypeDatas, tip, wide, ...phone }: InputPlaySetSpec) {
  const plays = wide && !DeviceInfo.isMobile ? [wide] : phone.plays
  const specs = plays.flatMap((play) => ('subMenu' in play ? play.subMenu : play))
  return playSetClass(
    {
      name,
      config: { menu: plays.map(menuNode) },
      betTypeDatas,
      plays: Object.fromEntries(specs.map((spec) => [spec.betTypeId, spec])),
    },
    (spec) =>
      class extends InputPlay {
        constructor(_leaf: BetTypeMenuNode, codes: readonly PlayCode[]) {
          super(spec, codes, tip)
        }
      },
  )
}
