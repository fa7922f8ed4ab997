import type { BoardRow, PlaySpec } from './spec'
import type { NumberCell, PlayCode, Selection } from './types'

/** Finds the code that a cell bets on. Cells name it only on boards with several codes. */
export function codeOfCell(codes: readonly PlayCode[], { betTypeId }: Pick<NumberCell, 'betTypeId'>) {
  return betTypeId ? codes.find((code) => code.betTypeId === betTypeId) : codes[0]
}

/**
 * Creates the cells of a board. A cell is disabled if the server doesn't list its code or award, or if its code is
 * closed while others on the board are open.
 */
export function createBoard(rows: readonly BoardRow[], codes: readonly PlayCode[]) {
  return rows.map((row) =>
    row.map((cell, index): NumberCell => {
      const [value, key = '', text = value, betTypeId = undefined] = typeof cell === 'string' ? [cell] : cell
      const code = codeOfCell(codes, { betTypeId })
      const award = code?.awards[key] ?? null
      const disabled = !code || (!!betTypeId && code.closed) || (!!key && !award)
      return { index, value, text, award, betTypeId, disabled, selected: false, hot: 0, misses: 0 }
    }),
  )
}

export function joinNumbers(selected: Selection, join: PlaySpec['join']) {
  const rows = join === ',' ? [selected.flat()] : selected
  return rows.map((row) => row.map((cell) => cell.value).join(join ?? '')).join(',')
}
