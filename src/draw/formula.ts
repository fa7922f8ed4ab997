/** The numbers that the server's formulas expect to stay away, issue by issue. */
export interface FormulaNumberRow {
  SerialNumber: string
  DrawTime: string
  IsNotOpen: boolean
  /** An entry for each position. */
  WinningNumber?: (string | number)[] | null
  /** Five for each position, one position after the other. */
  FormulaNumber?: (string | number)[] | null
}
