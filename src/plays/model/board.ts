import type { BoardRow, PlaySpec } from './spec'
import type { NumberCell, PlayCode, Selection } from './types'

/** The code a cell bets on; boards of one code don't name it. */
export function codeOfCell(codes: readonly PlayCode[], { betTypeId }: Pick<NumberCell, 'betTypeId'>) {
  return betTypeId ? codes.find((code) => code.betTypeId === betTypeId) : codes[0]
}

/**
 * The cells of a board. What the server doesn't offer can't be selected: a code or an award that it left out,
 * or one of several codes while it is closed.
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
