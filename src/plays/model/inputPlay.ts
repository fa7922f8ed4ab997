import { markRaw } from 'vue'
import { codeOfCell, createBoard } from './board'
import { combinations } from './count'
import { type PlaySetSpec, playSetClass } from './playSet'
import { priceAwards } from './prize'
import type { BoardRow } from './spec'
import type { LotteryTicket } from './ticket'
import type { Award, BetTypeMenuNode, NumberCell, PlayCode, PrizeSetting, TicketSetting } from './types'

export interface InputNumberCell extends NumberCell {
  /** The player's stake on the cell, '' for none. */
  multiple: number | ''
}

export interface InputTable {
  readonly title?: string
  readonly rows: readonly BoardRow[]
}

/** A credit play as a row of data: a board on which every cell has its own stake and odds. */
export interface InputPlaySpec {
  readonly name: string
  readonly tip?: string
  readonly tables: readonly InputTable[]
  /** Bets every choice of so many selected cells in one ticket, all at the stake of the first cell. */
  readonly combine?: number
}

interface Line {
  /** The cell whose stake it takes. */
  cell: InputNumberCell
  number: string
  count: number
  topPrize?: number
}

function combination(cells: readonly InputNumberCell[], size: number): Line[] {
  const [cell] = cells
  if (!cell) return []
  return [
    { cell, number: cells.map(({ value }) => value).join(' '), count: combinations(cells.length, size) },
  ]
}

export class InputPlay {
  readonly betTypeId: string
  readonly name: string
  readonly tip: string
  readonly awards: readonly Award[]

  tables: (InputTable & { numbers: InputNumberCell[][] })[] = []
  selectedNumbers: InputNumberCell[] = []
  count = 0
  /** All stakes together. */
  sum = 0

  constructor(
    readonly spec: InputPlaySpec,
    leaf: BetTypeMenuNode,
    readonly codes: readonly PlayCode[],
  ) {
    markRaw(spec)
    this.betTypeId = leaf.betTypeId ?? ''
    this.name = spec.name
    this.tip = spec.tip ?? ''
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

  selectNumber() {
    const cells = this.tables.flatMap((table) => table.numbers.flat())
    this.selectedNumbers = cells.filter((cell) => cell.selected && !cell.disabled)
  }

  setFastMultiple(multiple: number | '') {
    for (const cell of this.selectedNumbers) cell.multiple = multiple
  }

  calculateCount() {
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
    this.selectNumber()
    this.calculateCount()
  }

  /** The lines of the bet; without a stake there is none. */
  private lines() {
    const cells = this.selectedNumbers
    const { combine } = this.spec
    const lines = combine
      ? combination(cells, combine)
      : cells.map((cell): Line => ({ cell, number: cell.value, count: 1, topPrize: cell.award?.prize }))
    return lines.filter((line) => line.count > 0 && Number(line.cell.multiple) > 0)
  }
}

export function defineInputPlaySet(family: PlaySetSpec<InputPlaySpec>) {
  return playSetClass(
    family,
    (spec) =>
      class extends InputPlay {
        constructor(leaf: BetTypeMenuNode, codes: readonly PlayCode[]) {
          super(spec, leaf, codes)
        }
      },
  )
}
