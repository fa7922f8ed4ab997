import { computed, ref, shallowRef, watch } from 'vue'
import { CollectionType, type LottoCategory } from '@/core/constants'
import { getCollection } from '@/core/server/collections'
import { store } from '@/core/store'
import { $dialog } from '@/ui/dialogs'
import { useLoad } from '@/ui/forms/useLoad'
import { defaultLobbyGames, resolveFavourites } from '../favourites/favourites'
import {
  filterGameMenu,
  type GameMap,
  type GameMenu,
  gamesOf,
  getGameMenu,
  groupItemClass,
} from '../games/catalogue'
import { rememberGames, useLiveGames } from '../issues/useLiveGames'

interface LobbyGame {
  Id: string | number
  Name: string
  LotteryCategoryID: LottoCategory
  Offline: boolean
}

const memory = rememberGames()
/** Restores the tab after a visit to a game. */
const tab_index = ref(0)

/** The lotteries of the draw lobby: the player's own tab, then one a group of the menu. */
export function useDrawLobby() {
  const { gameInfos, open, handleIssueChange } = useLiveGames(memory)
  const gameMenus = shallowRef<GameMap<GameMenu>>({})
  const collectedGame = shallowRef<string[]>()

  const games = computed(() => store.state.lottoinfo.data)
  /** Which games have issues, without the issues themselves, so that a draw redraws one card and not the lists. */
  const withIssues = computed(() => Object.fromEntries(Object.keys(gameInfos).map((id) => [id, {}])))
  /** While games load, the lists include those that are still to come. */
  const maps = computed(() => (state.value === 'loading' ? [games.value] : [games.value, withIssues.value]))

  const groups = computed(() =>
    filterGameMenu(gameMenus.value.topMenu, maps.value).map((group) => ({ ...group, games: gamesOf(group) })),
  )
  const ownGames = computed(() => {
    if (!collectedGame.value) return []
    const chosen = resolveFavourites(collectedGame.value, maps.value)
    return chosen.length ? chosen : resolveFavourites(defaultLobbyGames, maps.value)
  })
  const tabs = computed(() => [{ Name: '自定义', games: ownGames.value as LobbyGame[] }, ...groups.value])

  /** The icon of each game, by its group. */
  const itemClasses = computed(() => {
    const icons = groups.value.flatMap(({ Index, games }) =>
      games.map(({ Id }): [string, string] => [String(Id), groupItemClass(Index)]),
    )
    return new Map(icons)
  })

  /** A tab's games appear together, as late ones would push others away from under the player's thumb. */
  const shownGames = computed(() => {
    const listed = tabs.value[tab_index.value]?.games ?? []
    if (listed.some(({ Id }) => !gameInfos[Id])) return []
    return listed.flatMap((game) => {
      const info = gameInfos[game.Id]
      const itemClass = itemClasses.value.get(String(game.Id)) ?? ''
      return info && !info.isMiaoMiao ? [{ game, info, itemClass }] : []
    })
  })

  async function loadOwnList() {
    collectedGame.value = await getCollection(store.state.userinfo.userName, CollectionType.DRAW_LOBBY)
  }

  async function loadGames() {
    const [menus] = await Promise.all([getGameMenu(), store.dispatch('LOTTOGAME_DATA'), loadOwnList()])
    gameMenus.value = menus
    // the server answers for some games at a time, so those on show are asked for first
    const shown = tabs.value[tab_index.value]?.games.map(({ Id }) => Number(Id)) ?? []
    const place = (id: number) => Number(!shown.includes(id))
    await open([...(menus.topMenu?.gameIds ?? [])].sort((one, other) => place(one) - place(other)))
  }

  const { state, load } = useLoad(loadGames)
  watch(state, () => {
    if (state.value === 'failed') $dialog.warning('加载失败')
  })

  return { tabs, tab_index, shownGames, state, load, handleIssueChange }
}
