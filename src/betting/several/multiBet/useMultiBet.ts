/*
 * Loads the games that a page type offers, opens boards for up to three of them and hands the
 * picks on all boards to one shared bet. A load first sets `games`, then rebuilds the boards from
 * the stored or default choice, and last asks for the issues, which arrive in `gameInfos`. The bet
 * reads boards and issues at the moment it needs them, so neither has to be passed on when it
 * changes. Another type empties everything and loads again.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import { AppStorage } from '@/core/device/storage'
import { postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { getGameMenu } from '@/lottery/games/catalogue'
import { rememberGames, useLiveGames } from '@/lottery/issues/useLiveGames'
import type { BetTypeInfos, NumberCell, PlayCode } from '@/plays/model/types'
import { $dialog } from '@/ui/dialogs'
import { useLoad } from '@/ui/forms/useLoad'
import { useSeveralBets } from '../useSeveralBets'
import { betTypeCodes, createNumbers, openCodes, pickedOf } from './multiBetBoard'

const { local, keys } = AppStorage

/** What the page offers, by the last part of its address; the lotteries chosen at first are named by their codes. */
const types = {
  country: { menu: 'multiCountry', defaultSelect: ['TWKENO', 'OREGONKENO', 'CAKENO'] },
  simple: { menu: 'multiSimple', defaultSelect: ['TENCENTFFC', 'VRYFC', 'VRWFC'] },
}

const MOST_GAMES = 3

interface MultiBetRecord {
  GameName: string
  Code: string
  CategoryId: number
  IsMiaoMiao?: boolean
  IsOfficialOffline?: boolean
  FloorOdds: number
  UserReturnPoint: number
  BetTypeInfos?: BetTypeInfos | null
}

/** A game that can be chosen. */
export interface MultiBetData {
  gameId: number
  gameName: string
  code: string
  categoryId: number
  isOfficialOffline: boolean
  floorOdds: number
  userReturnPoint: number
  codes: PlayCode[]
}

/** A chosen game and what is picked on its board. */
interface MultiBetBoard {
  data: MultiBetData
  numbers: NumberCell[][]
}

/**
 * Lives outside `useMultiBet`, so each use of the page shares the same memory.
 */
const memory = rememberGames()

async function loadGames(type: keyof typeof types) {
  // Only the menus are used here, but the load also waits for the dispatch and fails if it fails.
  const [menus] = await Promise.all([getGameMenu(), store.dispatch('LOTTOGAME_DATA')])
  const GameIds = menus[types[type].menu]?.gameIds ?? []
  const wanted = { GameIds, BetTypeCodes: betTypeCodes }
  const { BetDatas } = await postJSON<{ BetDatas: Record<string, MultiBetRecord> }>(
    '/api/MultiBet/Init',
    wanted,
  )
  // Goes through the ids of the menu to keep its order; the keys of `BetDatas` would come in
  // ascending order. A game without a record or without an offered play is dropped.
  return GameIds.flatMap((gameId): MultiBetData[] => {
    const record = BetDatas[gameId]
    const codes = openCodes(record?.BetTypeInfos)
    if (!record || record.IsMiaoMiao || !codes.length) return []
    return [
      {
        gameId,
        gameName: record.GameName,
        code: record.Code,
        categoryId: record.CategoryId,
        isOfficialOffline: record.IsOfficialOffline ?? false,
        floorOdds: record.FloorOdds,
        userReturnPoint: record.UserReturnPoint,
        codes,
      },
    ]
  })
}

/** The games of a type, up to three of them side by side, and what is picked on their boards. */
export function useMultiBet(routeType: () => string) {
  const { gameInfos, open, handleIssueChange } = useLiveGames(memory)
  // Also the key of the stored choice, so "Country" and "country" share one.
  const type = computed(() => (routeType().toLowerCase() === 'country' ? 'country' : 'simple'))
  const games = shallowRef<MultiBetData[]>([])
  /** In the order in which they were chosen. */
  const boards = ref<MultiBetBoard[]>([])

  const storedSelection = () => local.get<Record<string, number[]>>(keys.BET_MULTIBET_SELECTED_GAME) ?? {}

  function chooseGame(data: MultiBetData) {
    // The cells are made anew, so a game that was taken off and chosen again has no picks.
    boards.value.push({ data, numbers: createNumbers(data.codes, data) })
  }

  function restoreSelection() {
    const stored = storedSelection()[type.value]
    const { defaultSelect } = types[type.value]
    const isDefault = ({ code }: MultiBetData) => defaultSelect.includes(code)
    const defaults = games.value.filter(isDefault).sort((a, b) => a.gameId - b.gameId)
    // An empty stored list counts as none and brings the defaults back. Stored games that are no
    // longer offered are skipped, without defaults in their place.
    const chosen = stored?.length
      ? stored.flatMap((id) => games.value.find(({ gameId }) => gameId === id) ?? [])
      : defaults
    boards.value = []
    for (const data of chosen) chooseGame(data)
  }

  function toggleGameSelect(data: MultiBetData) {
    const others = boards.value.filter((board) => board.data.gameId !== data.gameId)
    // A shorter list means that the game was chosen, so this tap takes it off, also when the
    // boards are full.
    if (others.length < boards.value.length) boards.value = others
    else if (others.length < MOST_GAMES) chooseGame(data)
    else return $dialog.warning('所选彩种已满')
    const chosen = boards.value.map((board) => board.data.gameId)
    // The spread keeps the choices of the other type. Since only a toggle writes, defaults are not
    // stored until the player changes something.
    local.set(keys.BET_MULTIBET_SELECTED_GAME, { ...storedSelection(), [type.value]: chosen })
  }

  const { state, load } = useLoad(
    () => loadGames(type.value),
    (loaded) => {
      games.value = loaded
      restoreSelection()
      // it tries again by itself
      open(loaded.map(({ gameId }) => gameId)).catch(console.error)
    },
  )
  // Emptied before the load, so that no board of the former type can be bet on while the new games
  // are on their way.
  watch(type, () => {
    games.value = []
    boards.value = []
    load()
  })

  // Resets the picks but keeps the boards; without ids it covers every board.
  function clear(gameIds?: readonly number[]) {
    for (const { data, numbers } of boards.value) {
      if (gameIds && !gameIds.includes(data.gameId)) continue
      for (const cell of numbers.flat()) cell.selected = false
    }
  }

  const bets = useSeveralBets({
    // The picks are bet by ascending game id. Sorting works in place, so it is done on a copy to
    // leave the boards in the order of choice.
    picked: () =>
      [...boards.value]
        .sort((a, b) => a.data.gameId - b.data.gameId)
        .flatMap(({ data, numbers }) => pickedOf(data.gameId, data.codes, numbers)),
    // Undefined until the issues are loaded; the picks of such a game get no serial and stay out
    // of the totals.
    infoOf: (gameId) => gameInfos[gameId],
    clear,
    firstAmount: '',
  })

  return { games, boards, gameInfos, toggleGameSelect, handleIssueChange, state, load, bets }
}
