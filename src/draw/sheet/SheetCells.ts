import { type FunctionalComponent, h } from 'vue'
import DrawBalls from '@/lottery/DrawBalls.vue'
import type { SheetCell as Cell } from './sheet'

// functions, for there are thousands of cells on a cheap phone

function content({ text, mark, times, drawn }: Cell) {
  if (drawn) return [h(DrawBalls, drawn)]
  if (!mark) return [text]
  return [h('span', { class: mark }, text), times && h('sup', times)]
}

/** What a cell holds. */
export const SheetCell: FunctionalComponent<{ cell: Cell }> = ({ cell }) => content(cell)
SheetCell.props = ['cell']

/** The cells of one line. */
export const SheetCells: FunctionalComponent<{ cells: Cell[] }> = ({ cells }) =>
  cells.map((cell) => h('td', { class: cell.isQuiet && 'k-miss', colspan: cell.span }, content(cell)))
SheetCells.props = ['cells']
