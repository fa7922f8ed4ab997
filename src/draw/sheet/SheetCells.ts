import { type FunctionalComponent, h } from 'vue'
import DrawBalls from '@/lottery/DrawBalls.vue'
import type { SheetCell } from './sheet'

function content({ text, mark, times, dice }: SheetCell) {
  if (dice) return [h(DrawBalls, { numbers: dice, family: 'k3' })]
  if (!mark) return text
  return [h('span', { class: mark }, text), times && h('sup', times)]
}

/** The cells of one line. A function, for there are thousands of cells on a cheap phone. */
const SheetCells: FunctionalComponent<{ cells: SheetCell[] }> = ({ cells }) =>
  cells.map((cell) =>
    h('td', { class: cell.isQuiet ? 'k-miss' : undefined, colspan: cell.span }, content(cell)),
  )
SheetCells.props = ['cells']

export default SheetCells
