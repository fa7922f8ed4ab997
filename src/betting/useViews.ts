import { computed, type ShallowRef, shallowRef } from 'vue'
import { AppStorage } from '@/core/device/storage'
import { latest } from '@/core/server/request'
import { store } from '@/core/store'
import { isPC28 } from '@/plays/loadPlaySet'
import { usePhoneBack } from '@/ui/frame/useBack'
import { loadPart } from '@/ui/loadPart'
import type { GamePlays } from './game/useBetGame'
import { type BetView, type Panels, viewOf, views } from './views'

const { local, keys } = AppStorage

const allViews = Object.keys(views) as BetView[]

/** The views that the open game offers, and the one that is shown. `uncover` closes what covers it. */
export function useViews(plays: Readonly<ShallowRef<GamePlays>>, uncover: () => void) {
  const currentView = shallowRef<BetView>('regular')
  /** The way of betting that the picks and the cart belong to. Side views don't change it. */
  const wayOfPicks = shallowRef<BetView>('regular')
  /** Whether a side view was opened beside the picks, not by a link from another page. */
  const isBesidePicks = shallowRef(false)
  const panels = shallowRef<Panels>()
  const newest = latest()

  function isOffered(name: BetView) {
    const { kind, needsDraws } = viewOf(name)
    const { isMaintain, isMiaoMiao } = store.state.bet ?? {}
    return kind ? !!plays.value[kind] : !(needsDraws && (isMaintain || isMiaoMiao))
  }

  const offeredViews = computed(() => allViews.filter(isOffered))
  /** The ways of betting among the offered views. Empty for some games. */
  const ways = computed(() => offeredViews.value.filter((name) => viewOf(name).kind))
  /** The way of betting that the tab 投注 returns to. Games without any show that on the official board. */
  const currentWay = computed(
    () => ways.value.find((name) => name === wayOfPicks.value) ?? ways.value[0] ?? 'regular',
  )

  async function setView(name: BetView, { byLink = false } = {}) {
    const loaded = await loadPart(newest(viewOf(name).load()))
    if (!loaded) return
    panels.value = loaded
    currentView.value = name
    isBesidePicks.value = !viewOf(name).kind && !byLink
    uncover()
    if (!viewOf(name).kind) return
    wayOfPicks.value = name
    local.set(keys.BET_LASTSELECTED, name === 'exclude' ? 'regular' : name)
  }

  // the picks and the cart would be gone with the page
  usePhoneBack(
    () => setView(currentWay.value),
    () => isBesidePicks.value,
  )

  /** Opens the way of betting that the player used last, if the game has it. */
  async function showLastWay() {
    const last =
      (!isPC28(store.state.bet?.categoryId) && local.get<BetView>(keys.BET_LASTSELECTED)) || 'regular'
    const name = ([last, 'regular', 'input'] as const).find((one) => offeredViews.value.includes(one))
    // the official board also shows that a game has no plays
    await setView(name ?? 'regular')
    // the files of that view could not be loaded
    if (!panels.value) await setView('regular')
  }

  return { currentView, wayOfPicks, panels, offeredViews, ways, currentWay, setView, showLastWay }
}
