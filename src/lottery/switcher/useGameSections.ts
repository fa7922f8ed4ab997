import { computed, ref, shallowRef } from 'vue'
import { CollectionType, GameType } from '@/core/constants'
import { getCollection } from '@/core/server/collections'
import { store } from '@/core/store'
import type { OutsideGame } from '@/outsideGames/platforms'
import { useLoad } from '@/ui/forms/useLoad'
import { defaultGameIds, resolveFavourites } from '../favourites/favourites'
import {
  filterGameMenu,
  type GameMap,
  type GameMenu,
  gamesOf,
  getGameMenu,
  groupItemClass,
} from '../games/catalogue'
import { useVRLottery } from '../games/vrLottery'

/** A page to go to, or a VR lottery, which another platform runs. */
interface Entry {
  name?: string
  to?: string
  game?: OutsideGame
}

interface Section {
  /** The icon's class, and the filter that shows this section alone. */
  value: string
  name: string
  /** The filter's text when it is not the name. */
  option?: string
  entries: Entry[]
}

/** A VR lottery can be entered before its platform has named it. */
const vrEntry = (gameCode: string, name = 'VR'): Entry => ({
  name,
  game: { platform: GameType.VRGame, gameCode },
})

export const ALL = 'lottery-all'
export const RECENT = 'lottery-his'

/** Where a player can go to bet: the favourites, the long runs, each group of lotteries, and the games opened last. */
export function useGameSections(recentGames: () => string[]) {
  const gameMenus = shallowRef<GameMap<GameMenu>>({})
  const vrGames = useVRLottery()
  const favourites = shallowRef<string[]>()
  const selectedMenu = ref(ALL)

  const games = computed(() => store.state.lottoinfo.data)

  function lotteryEntries(ids: (string | number)[]): Entry[] {
    return ids.flatMap((id) => {
      const game = games.value[id]
      return game ? [{ name: game.Name, to: `/Bet/${id}` }] : []
    })
  }

  const myGames = computed((): Entry[] => {
    if (!favourites.value) return []
    if (!favourites.value.length) return lotteryEntries(defaultGameIds(gameMenus.value))
    return resolveFavourites(favourites.value, [games.value], vrGames.value).map(
      ({ Id, Type, Name, GameName }) =>
        Type === 'VR' ? vrEntry(Id, GameName) : { name: Name, to: `/Bet/${Id}` },
    )
  })

  const groups = computed(() =>
    filterGameMenu(gameMenus.value.topMenu, [games.value]).map((group, position): Section => {
      const entries: Entry[] = gamesOf(group).map(({ Id, Name }) => ({ name: Name, to: `/Bet/${Id}` }))
      if (position === 2 && entries.length) entries.unshift({ name: '多国投注', to: '/MultiBet/Country' })
      return {
        value: groupItemClass(group.Index),
        name: group.Name,
        option: `${group.Name ?? ''}\u200b\u200b`,
        entries,
      }
    }),
  )

  const sections = computed((): Section[] => [
    { value: 'lottery-my', name: '我的彩种', entries: myGames.value },
    { value: 'lottery-long', name: '长龙投注', entries: [{ name: '长龙投注', to: '/ComboBet/' }] },
    ...groups.value,
    ...(vrGames.value.length
      ? [
          {
            value: 'lottery-vr',
            name: 'VR',
            entries: vrGames.value
              .filter(({ IsDisplay }) => IsDisplay)
              .map(({ GameCode, GameName }) => vrEntry(GameCode, GameName)),
          },
        ]
      : []),
  ])

  /** All at once: sections that came later would push the others away. */
  const shownSections = computed(() => {
    if (state.value === 'loading') return []
    if (selectedMenu.value === ALL) return sections.value.filter(({ entries }) => entries.length)
    const recent: Section = { value: RECENT, name: '历史游戏', entries: lotteryEntries(recentGames()) }
    return [recent, ...sections.value].filter(({ value }) => value === selectedMenu.value)
  })

  async function loadMenu() {
    gameMenus.value = await getGameMenu()
  }

  async function loadFavourites() {
    favourites.value = await getCollection(store.state.userinfo.userName, CollectionType.GAME_MOBILE)
  }

  const { state, load } = useLoad(() =>
    Promise.all([store.dispatch('LOTTOGAME_DATA'), loadMenu(), loadFavourites()]),
  )

  return { sections, shownSections, selectedMenu, state, load }
}
