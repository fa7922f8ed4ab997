import { countSelected } from './count'
import type { Play } from './play'
import type { Selection } from './types'

/** Tells the player how many more draw positions to tick. Empty if there are enough. */
export function missingPositions({ customizedPosition, nStar }: Play) {
  const missing = customizedPosition ? nStar - customizedPosition.length : 0
  return missing > 0 ? `还需选择 ${missing} 个位置` : ''
}

/** Tells the player what is missing for a first bet. Empty before he has picked anything. */
export function whatIsMissing(play: Play) {
  const { spec, numbers, selectedNumbers, numberTitle, textNumber } = play
  const picks = textNumber ? textNumber.correct.length : countSelected(selectedNumbers, play)
  if (play.count || !picks) return ''
  const positions = missingPositions(play)
  if (positions) return positions
  const isBet = (selection: Selection) => (spec.count ?? countSelected)(selection, play) > 0

  /** Whether there can be no bet without a pick in this row. */
  const isNeeded = (place: number) => !isBet(numbers.map((row, r) => (r === place ? [] : row)))
  const places = numberTitle.filter((title, r) => title && !selectedNumbers[r]?.length && isNeeded(r))
  if (places.length) return `还需选择：${places.join('、')}`

  const [row = [], ...others] = numbers
  const least = others.length ? 0 : row.findIndex((_, i) => isBet([row.slice(0, i + 1)])) + 1
  return least > picks ? `还需选择 ${least - picks} 个号码` : '所选号码不足一注'
}
