import './phone'
import { loadPlaySet } from '@/plays/loadPlaySet'
import { readNumber } from '@/plays/model/countNumber'
import { menuLeaves } from '@/plays/model/playMenu'
import type { PlaySet } from '@/plays/model/playSet'
import type { BetTypeInfo } from '@/plays/model/types'
import { lotteries } from './lotteries'

/** The client's own plays by category. They load with the stand-in, as it can import nothing later on. */
const playSets = new Map<number, PlaySet[]>()
for (const { category } of lotteries.values()) {
  if (playSets.has(category)) continue
  const sets = await Promise.all([loadPlaySet('official', category, {}), loadPlaySet('luzhu', category, {})])
  playSets.set(
    category,
    sets.filter((set) => !!set),
  )
}

function hasPlay({ betTypeDatas, menu, plays }: PlaySet, code: number) {
  const key = Object.keys(betTypeDatas).find((one) => betTypeDatas[one]?.code === code) ?? ''
  return !!plays[key] || menuLeaves(menu).some((leaf) => leaf.betTypes?.includes(key))
}

interface NumberText {
  code: number
  number: string
  position: string
}

const setsWith = (category: number, code: number) =>
  (playSets.get(category) ?? []).filter((set) => hasPlay(set, code))

/** The play with a number text selected on it; nothing when it makes no such text. */
export function readBets(category: number, { code, number, position }: NumberText, info?: BetTypeInfo) {
  for (const set of setsWith(category, code)) {
    const play = readNumber(set, code, number, position, info)
    if (play) return play
  }
  return undefined
}

/** The bets of a number text; 0 when its play makes no such text. */
export function countBets(category: number, text: NumberText) {
  // a code that only credit boards have: every cell is a line of its own
  if (!setsWith(category, text.code).length) return 1
  return readBets(category, text)?.count ?? 0
}
