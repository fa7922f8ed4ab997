/*
 * Connects the player's stored favourites with the play menu of the open game. The loaded texts of
 * all games stay in `stored`, while the open game's plays are copied into an editable list from
 * which the shown plays and the bar follow. Saving puts that list back among the texts.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import { getCollection, saveCollection } from '@/core/server/collections'
import { store } from '@/core/store'
import { createBetTypeNameTable, shortBetTypeName } from '@/plays/model/playMenu'
import { useLoad } from '@/ui/forms/useLoad'
import { useBetPage } from '../useBetPage'
import { viewOf } from '../views'
import { playsOfGame, withPlaysOfGame } from './myPlays'
import { playMenus } from './playMenus'

/** The player's favourite plays of the open game in the current way of betting. */
export function useMyPlays() {
  const { plays, currentView } = useBetPage()
  // Read once, so a later change of view switches neither the menu nor the collection. Kinds
  // without a menu get an empty path, and choosing does nothing.
  const kind = viewOf(currentView.value).kind ?? 'official'
  const menu = playMenus[kind]
  const stored = shallowRef<readonly string[]>([])
  /** The favourites while they are edited, including plays that are closed at the moment. */
  const currentCollectedBettypes = ref<string[]>([])

  const gameCode = computed(() => store.state.bet?.gameCode ?? '')
  const betTypeMenu = computed(() => plays.value[kind]?.menu ?? [])
  const names = computed(
    () =>
      new Map(
        createBetTypeNameTable(betTypeMenu.value).map(({ betTypeId, betTypeName }) => [
          betTypeId,
          shortBetTypeName(betTypeName),
        ]),
      ),
  )
  // Hides plays missing from the menu but leaves them in the edited list, so saving keeps them.
  const shownPlays = computed(() => currentCollectedBettypes.value.filter((id) => names.value.has(id)))
  const menuPath = computed(() => menu?.path() ?? [])
  const betTypeId = computed(() => menuPath.value[menuPath.value.length - 1]?.betTypeId)

  /** The favourites, with the open play before them if it isn't one. */
  const barPlays = computed(() => {
    const id = betTypeId.value
    // With favourites A and B, an open C gives C, A, B, while an open B leaves A, B.
    return id && !shownPlays.value.includes(id) ? [id, ...shownPlays.value] : shownPlays.value
  })

  /** Discards unsaved changes. */
  function resetCurrentCollectedBettypes() {
    currentCollectedBettypes.value = [...playsOfGame(stored.value, gameCode.value)]
  }

  const { userName } = store.state.userinfo
  const { state, load } = useLoad(
    () => getCollection(userName, menu?.collection),
    (list) => {
      stored.value = list
      resetCurrentCollectedBettypes()
    },
  )
  // Needs no new request, as `stored` covers all games, but unsaved edits are lost.
  watch(gameCode, resetCurrentCollectedBettypes)

  async function saveCurrentCollectedBettypes() {
    const changed = withPlaysOfGame(stored.value, gameCode.value, currentCollectedBettypes.value)
    // Compares the texts, so a new order counts as a change too.
    if (changed.join() === stored.value.join()) return
    await saveCollection(userName, changed, menu?.collection)
    // Follows the request, so after a failed save the edits still differ and can be saved again.
    stored.value = changed
  }

  return {
    currentCollectedBettypes,
    shownPlays,
    barPlays,
    betTypeMenu,
    menuPath,
    betTypeId,
    state,
    load,
    getCurrentBetTypeName: (id: string) => names.value.get(id) ?? '',
    setBetType: (id: string) => menu?.choose(id),
    hasPicks: () => !!menu?.hasPicks(),
    resetCurrentCollectedBettypes,
    saveCurrentCollectedBettypes,
  }
}
