import './phone'
import { loadPlaySet } from '@/plays/loadPlaySet'
import { combinations } from '@/plays/model/count'
import type { InputPlay } from '@/plays/model/inputPlay'
import type { Play } from '@/plays/model/play'
import { menuLeaves } from '@/plays/model/playMenu'
import { createPlay, type PlaySet } from '@/plays/model/playSet'
import { readNumber } from '@/plays/model/readNumber'
import type { BetTypeInfo } from '@/plays/model/types'
import { lotteries } from '../lotteries'

type Board = Play | InputPlay

/** The client's own plays by category. They load with the stand-in, as it can import nothing later on. */
const playSets = new Map<number, { official: PlaySet | null; boards: (PlaySet<Board> | null)[] }>()
for (const category of new Set([...lotteries.values()].map((game) => game.category))) {
  playSets.set(category, {
    official: await loadPlaySet('official', category, {}),
    boards: [await loadPlaySet('input', category, {}), await loadPlaySet('luzhu', category, {})],
  })
}

export const officialPlays = (category: number) => playSets.get(category)?.official

interface NumberText {
  code: number
  number: string
  position: string
}

/** What a number text bets on, whichever kind of play it is from. */
export interface Selection
  extends Pick<Play, 'codes' | 'awards' | 'nStar' | 'count' | 'number' | 'selectedNumbers'>,
    Partial<Pick<Play, 'textNumber' | 'customizedPosition' | 'dantiaoCap'>> {
  spec: { count?: unknown }
}

/** Reads a text of one cell, or of several whose choices are bet together. */
function readCells(set: PlaySet<Board>, { code, number }: NumberText, info: BetTypeInfo) {
  const key = Object.keys(set.betTypeDatas).find((one) => set.betTypeDatas[one]?.code === code) ?? ''
  for (const leaf of menuLeaves(set.menu)) {
    const board = leaf.betTypes?.includes(key) && createPlay({ ...set, betTypeInfos: { [code]: info } }, leaf)
    if (!board) continue
    board.createNumber()
    const cells = 'tables' in board ? board.tables.flatMap((table) => table.numbers) : board.numbers
    const size = 'combine' in board.spec ? board.spec.combine : undefined
    const values = size ? number.split(' ') : [number]
    const selected = cells.flat().filter((cell) => !cell.disabled && values.includes(cell.value))
    if (selected.length !== values.length) continue
    const { codes, awards } = board
    return {
      codes,
      awards,
      number,
      selectedNumbers: [selected],
      nStar: size ?? 1,
      count: combinations(values.length, size ?? 1),
      spec: { count: size },
    }
  }
  return undefined
}

/** Finds the play of a number text and selects it; nothing when there is no such bet. */
export function readSelection(category: number, text: NumberText, info: BetTypeInfo): Selection | undefined {
  const { official, boards } = playSets.get(category) ?? { official: null, boards: [] }
  // a play that is closed now may have been open when it was bet
  const open = { ...info, State: true }
  const play = official && readNumber(official, text.code, text.number, text.position, open)
  if (play) return play
  for (const set of boards) {
    const selection = set && readCells(set, text, open)
    if (selection) return selection
  }
  return undefined
}
