import './phone'
import { loadPlaySet } from '@/plays/loadPlaySet'
import { countNumber } from '@/plays/model/countNumber'
import { menuLeaves } from '@/plays/model/playMenu'
import type { PlaySet } from '@/plays/model/playSet'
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

/** The bets of a number text; 0 when its play makes no such text. */
export function countBets(category: number, code: number, number: string, position = '') {
  const sets = (playSets.get(category) ?? []).filter((set) => hasPlay(set, code))
  // a code that only credit boards have: every cell is a line of its own
  if (!sets.length) return 1
  return Math.max(...sets.map((set) => countNumber(set, code, number, position)))
}
