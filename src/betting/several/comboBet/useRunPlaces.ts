import { onScopeDispose, type Ref, shallowRef, watch } from 'vue'
import { sorted } from '@/core/values/lists'
import { sharedTicker } from '@/ui/countdown/ticker'
import { shieldContent } from '@/ui/shieldContent'
import type { ComboBetGameEntry, ComboBetGames, ComboBetItem } from './comboBet'

/** A run in its place on the page. */
export interface PlacedRun {
  game: ComboBetGameEntry
  item: ComboBetItem
  /** The last draw has ended it. */
  isOver?: boolean
}

/** After this time without a touch the player is no longer aiming at a run. */
const QUIET = 60_000

/** Leaves out games whose next issue is yet to open, which may be tomorrow. */
function isOpenOrDrawn({ issueInfo: { currentIssue, oldIssues } }: ComboBetGameEntry) {
  return !!currentIssue || oldIssues.length > 0
}

export function canBet({ game, isOver }: PlacedRun) {
  return !isOver && !!game.issueInfo.currentIssue
}

/**
 * The runs on show, the longest first. Draws change them several times a minute, and a run that moved would have the
 * player bet on another game. So each keeps its place, also after its end, and new ones come last. They are sorted
 * again for another filter, and while the player leaves the page alone.
 */
export function useRunPlaces(games: ComboBetGames, isWanted: Ref<(item: ComboBetItem) => boolean>) {
  const runs = shallowRef<PlacedRun[]>([])
  let sortedAt = 0
  let touchedAt = Date.now()

  /** Brings the runs up to date with their games. */
  function renew() {
    const running = new Map(
      Object.values(games).flatMap((game) => game.items.map((item) => [item.key, { game, item }])),
    )
    const placed = runs.value.map((run) => running.get(run.item.key) ?? { ...run, isOver: true })
    for (const { item } of placed) running.delete(item.key)
    const others = [...running.values()].filter(
      ({ game, item }) => isOpenOrDrawn(game) && isWanted.value(item),
    )
    runs.value = [
      ...placed,
      ...sorted(others, ({ item: a }, { item: b }) => b.count - a.count || a.lotteryGameId - b.lotteryGameId),
    ]
  }

  function sort() {
    runs.value = []
    sortedAt = Date.now()
    renew()
  }
  watch(isWanted, sort, { flush: 'sync' })

  function sortWhenQuiet() {
    if (Date.now() < Math.max(touchedAt, sortedAt) + QUIET || window.scrollY > 0) return
    if (runs.value.some(({ item }) => item.numbers.some(({ selected }) => selected))) return
    sort()
    shieldContent()
  }

  function noteTouch() {
    touchedAt = Date.now()
  }

  const ticker = sharedTicker(1000)
  ticker.add(sortWhenQuiet)
  document.addEventListener('touchstart', noteTouch, { passive: true })
  onScopeDispose(() => {
    ticker.remove(sortWhenQuiet)
    document.removeEventListener('touchstart', noteTouch)
  })

  return { runs, renew }
}
