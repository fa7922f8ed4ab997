interface SelectableCell {
  value: string
  text: string
  selected: boolean
}

/** Clears a row and passes the cells to pick to `select`, which applies the limits of the play. */
export type RowFilter = <Cell extends SelectableCell>(
  row: readonly Cell[],
  select: (cell: Cell) => void,
) => void

function byNumber(test: (n: number) => boolean, field: 'value' | 'text' = 'value'): RowFilter {
  return (row, select) => {
    for (const cell of row) {
      cell.selected = false
      if (test(Number.parseInt(cell[field], 10))) select(cell)
    }
  }
}

const from = (least: number) => (n: number) => n >= least
const below = (limit: number) => (n: number) => n < limit
const odd = (n: number) => n % 2 !== 0
const even = (n: number) => n % 2 === 0

/** The filters behind the buttons 全 大 小 单 双 清 beside a board row. */
export const AutoSelectFilter = {
  ALL: byNumber(() => true),
  CLEAR: byNumber(() => false),
  BIG_0_9: byNumber(from(5)),
  SMALL_0_9: byNumber(below(5)),
  ODD: byNumber(odd),
  EVEN: byNumber(even),
  BIG_1_11: byNumber(from(6)),
  SMALL_1_11: byNumber(below(6)),
  BIG_1_6: byNumber(from(4)),
  SMALL_1_6: byNumber(below(4)),
  BIG_1_20: byNumber(from(11)),
  SMALL_1_20: byNumber(below(11)),
  BIG_3_18: byNumber(from(11)),
  SMALL_3_18: byNumber(below(11)),
  BIG_1_26: byNumber(from(14)),
  SMALL_1_26: byNumber(below(14)),
  BIG_0_18: byNumber(from(9)),
  SMALL_0_18: byNumber(below(9)),
  ZERO: byNumber((n) => n % 3 === 0),
  ONE: byNumber((n) => n % 3 === 1),
  TWO: byNumber((n) => n % 3 === 2),
  BIG_0_9_INPUT: byNumber(from(5), 'text'),
  SMALL_0_9_INPUT: byNumber(below(5), 'text'),
  BIG_1_11_INPUT: byNumber(from(6), 'text'),
  SMALL_1_11_INPUT: byNumber(below(6), 'text'),
  ODD_INPUT: byNumber(odd, 'text'),
  EVEN_INPUT: byNumber(even, 'text'),
} as const
