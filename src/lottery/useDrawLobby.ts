import { computed, ref, shallowRef, watch } from 'vue'
import { CollectionType, type LottoCategory } from '@/core/constants'
import { store } from '@/core/store'
import { throttle } from '@/core/throttle'
import { $dialog } from '@/shell/dialogs'
import { useLoad } from '@/shell/forms/useLoad'
import {
  filterGameMenu,
  type GameMap,
  type GameMenu,
  gamesOf,
  getGameMenu,
  getLotteryGameData,
  groupItemClass,
  type LotteryGameData,
} from './catalogue'
import { defaultLobbyGames, getCollection, resolveFavourites } from './favourites'
import { useLiveGames } from './useLiveGames'

interface LobbyGame {
  Id: string | number
  Name: string
  LotteryCategoryID: LottoCategory
}

const limitReload = throttle(60_000)

/** The lotteries of the draw lobby: the player's own tab, then one a group of the menu. */
export function useDrawLobby() {
  const { gameInfos, open, handleIssueChange } = useLiveGames(limitReload)
  const games = shallowRef<GameMap<LotteryGameData>>({})
  const gameMenus = shallowRef<GameMap<GameMenu>>({})
  const collectedGame = shallowRef<string[]>()
  const tab_index = ref(0)

  /** Which games have issues, without the issues: a draw then redraws one card, not the lists. */
  const withIssues = computed(() => Object.fromEntries(Object.keys(gameInfos).map((id) => [id, {}])))
  const maps = computed(() => [games.value, withIssues.value])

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

  /** All at once, or games that come late would push others away from under the player's thumb. */
  const shownGames = computed(() => {
    const tab = state.value === 'loading' ? undefined : tabs.value[tab_index.value]
    return (tab?.games ?? []).flatMap((game) => {
      const info = gameInfos[game.Id]
      const itemClass = itemClasses.value.get(String(game.Id)) ?? ''
      return info && !info.isMiaoMiao ? [{ game, info, itemClass }] : []
    })
  })

  async function loadGames() {
    ;[games.value, gameMenus.value] = await Promise.all([getLotteryGameData(), getGameMenu()])
    await open(gameMenus.value.topMenu?.gameIds ?? [])
  }

  async function loadOwnList() {
    collectedGame.value = await getCollection(store.state.userinfo.userName, CollectionType.DRAW_LOBBY)
  }

  const { state, load } = useLoad(() => Promise.all([loadGames(), loadOwnList()]))
  watch(state, () => {
    if (state.value === 'failed') $dialog.warning('加载失败')
  })

  return { tabs, tab_index, shownGames, state, load, handleIssueChange }
}
