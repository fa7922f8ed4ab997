interface SelectableCell {
  value: string
  selected: boolean
}

/** Clears a row and hands the cells to pick to the caller, so that a play's own limits apply to them. */
export type RowFilter = <Cell extends SelectableCell>(
  row: readonly Cell[],
  select: (cell: Cell) => void,
) => void

function byNumber(test: (n: number) => boolean): RowFilter {
  return (row, select) => {
    for (const cell of row) {
      cell.selected = false
      if (test(Number.parseInt(cell.value, 10))) select(cell)
    }
  }
}

const from = (least: number) => (n: number) => n >= least
const below = (limit: number) => (n: number) => n < limit

/** The filters behind the buttons 全 大 小 单 双 清 beside a board row. */
export const AutoSelectFilter = {
  ALL: byNumber(() => true),
  CLEAR: byNumber(() => false),
  BIG_0_9: byNumber(from(5)),
  SMALL_0_9: byNumber(below(5)),
  ODD: byNumber((n) => n % 2 !== 0),
  EVEN: byNumber((n) => n % 2 === 0),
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
} as const
