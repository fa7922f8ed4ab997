/*
 * Holds the state of the page where a player picks favourite games, with settings chosen by the
 * route's name. Loading brings the menu, the saved list and the games, and then fills chosen;
 * toggle changes that list only locally. Nothing is sent until leave, which saves a changed list
 * and then goes back.
 */
import { computed, getCurrentScope, ref, shallowRef } from 'vue'
import { useRoute } from 'vue-router'
import { CollectionType } from '@/core/constants'
import { getCollection, saveCollection } from '@/core/server/collections'
import { store } from '@/core/store'
import { $dialog } from '@/ui/dialogs'
import { tellFailure } from '@/ui/forms/tellFailure'
import { useLoad } from '@/ui/forms/useLoad'
import { useLock } from '@/ui/forms/useLock'
import { useBack } from '@/ui/frame/useBack'
import { useKeptPlaces } from '@/ui/useKeptPlaces'
import {
  filterGameMenu,
  type GameMenu,
  gamesOf,
  getGameMenu,
  groupItemClass,
  type LotteryGameData,
} from '../games/catalogue'
import { useVRLottery } from '../games/vrLottery'
import { defaultLobbyGames, lotteryKey, resolveFavourites, vrKey } from './favourites'

interface Settings {
  type: CollectionType
  limit: number
  /** Chosen until the player makes a choice. */
  defaults: string[]
  withVR: boolean
  isOffered(game: LotteryGameData): boolean
  /** Where the page leads back to. */
  home: string
}

const homePage: Settings = {
  type: CollectionType.GAME_MOBILE,
  limit: 7,
  defaults: [],
  withVR: true,
  isOffered: () => true,
  home: '/',
}

const drawLobby: Settings = {
  type: CollectionType.DRAW_LOBBY,
  limit: Number.POSITIVE_INFINITY,
  defaults: defaultLobbyGames,
  withVR: false,
  // Keeps games without a positive number of issues per day out of the panels.
  isOffered: ({ NumberOfIssuePerDay }) => NumberOfIssuePerDay > 0,
  home: '/DrawLobby',
}

/** The games that the player may keep as favourites, and those chosen. */
export function useFavouriteChoice() {
  // Taken during setup, because no scope is current when leave runs later.
  const page = getCurrentScope()
  const settings = useRoute().name === 'DrawLobbyCollection' ? drawLobby : homePage
  const back = useBack(() => settings.home)

  const games = computed(() => store.state.lottoinfo.data)
  const topMenu = shallowRef<GameMenu>()
  // Undefined for the draw lobby, which makes resolveFavourites drop any VR key.
  const vrGames = settings.withVR ? useVRLottery() : undefined
  const chosen = ref<string[]>([])
  // The list before dropped games are taken out. As save compares with it, leaving also saves
  // their removal when the player changed nothing.
  let stored: string[] = []

  // Reads the games at the time of the call. A VR key missing from the list still resolves,
  // without Offline, so it stays chosen.
  const resolve = (key: string) => resolveFavourites([key], [games.value], vrGames?.value)

  const places = useKeptPlaces(() => chosen.value)
  /** Undefined for each gap. */
  const chosenGames = computed(() =>
    places.value.map((key) => {
      const [game] = key ? resolve(key) : []
      return key && game && { key, name: game.Name ?? game.GameName ?? 'VR', itemClass: game.Class }
    }),
  )

  const panels = computed(() => {
    const groups = filterGameMenu(topMenu.value, [games.value]).map((group) => {
      const itemClass = groupItemClass(group.Index)
      const offered = gamesOf(group).filter(settings.isOffered)
      return {
        name: group.Name,
        itemClass,
        games: offered.map(({ Id, Name }) => ({ key: lotteryKey(itemClass, Id), name: Name })),
      }
    })
    if (!vrGames) return groups
    const vr = vrGames.value.map(({ GameCode, GameName }) => ({ key: vrKey(GameCode), name: GameName }))
    return [...groups, { name: 'VR', itemClass: 'lottery-vr', games: vr }]
  })

  function toggle(key: string) {
    // Removal comes before the limit check, so a full list of seven can still lose a game.
    const at = chosen.value.indexOf(key)
    if (at >= 0) chosen.value.splice(at, 1)
    else if (chosen.value.length >= settings.limit) $dialog.warning('已添加彩种已满。')
    else chosen.value.push(key)
  }

  // All three must arrive first: chosen is filtered by looking up each key in the store's games.
  const { state, load } = useLoad(
    () =>
      Promise.all([
        getGameMenu(),
        getCollection(store.state.userinfo.userName, settings.type),
        store.dispatch('LOTTOGAME_DATA'),
      ]),
    ([menus, list]) => {
      topMenu.value = menus.topMenu
      // Defaults count as stored, so if they all resolve and stay untouched, nothing is sent.
      stored = list.length ? list : settings.defaults
      // games that are gone or offline would take up places that the player cannot free
      chosen.value = stored.filter((key) => resolve(key).some(({ Offline }) => !Offline))
    },
  )

  const { isLocked: saving, run } = useLock((failure) => tellFailure(failure, '发生错误'))

  // The comparison includes order: removing a game and adding it back can move it to the end,
  // which counts as a change.
  async function save() {
    // a list that failed to load is not saved, as that would delete all favourites
    if (state.value !== 'loaded' || stored.join() === chosen.value.join()) return
    await saveCollection(store.state.userinfo.userName, chosen.value, settings.type)
  }

  /** Leads back even if the favourites could not be saved; the player is told. */
  async function leave() {
    if (saving.value) return
    await run(save)
    // The player may have left while the save ran; the scope is then stopped, and going back would
    // take them off their new page.
    if (page?.active) back()
  }

  return { chosen, chosenGames, panels, toggle, state, load, saving, leave }
}
