import '@/styles/kit-draws.css'
import { type FunctionalComponent, h } from 'vue'
import DrawBalls from '@/lottery/draws/DrawBalls.vue'
import type { SheetCell as Cell } from './sheet'

// plain functions, as thousands of components are too slow for a cheap phone

function content({ text, mark, times, drawn }: Cell) {
  if (drawn) return [h(DrawBalls, drawn)]
  if (!mark) return [text]
  return [h('span', { class: mark }, text), times && h('sup', times)]
}

/** What a cell holds. */
export const SheetCell: FunctionalComponent<{ cell: Cell }> = ({ cell }) => content(cell)
SheetCell.props = ['cell']

// one object for all cells that need nothing else
const quiet = { class: 'k-miss' }

/** The cells of one line. */
export const SheetCells: FunctionalComponent<{ cells: Cell[] }> = ({ cells }) =>
  cells.map((cell) => {
    const { text, mark, drawn, isQuiet, span } = cell
    if (mark || drawn || span) return h('td', { class: isQuiet && 'k-miss', colspan: span }, content(cell))
    return h('td', isQuiet ? quiet : null, text)
  })
SheetCells.props = ['cells']
