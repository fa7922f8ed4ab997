import {
  filterGameMenu,
  type GameMap,
  type GameMenu,
  gamesOf,
  groupItemClass,
  type LotteryGameData,
} from '../games/catalogue'
import type { VRGame } from '../games/vrLottery'

/** What the draw lobby's own tab holds until the player chooses. */
export const defaultLobbyGames = [
  'lottery-ssc_60',
  'lottery-global_32',
  'lottery-global_163',
  'lottery-brand_168',
  'lottery-pk10_158',
  'lottery-low_7',
]

/** The lotteries that the home page and the betting pages show until the player chooses. */
export function defaultGameIds({ topMenu, mobileDefault }: GameMap<GameMenu>) {
  return mobileDefault?.gameIds.filter((id) => topMenu?.gameIds.includes(id)) ?? []
}

/** The same lotteries as favourite keys; each key has the class of the first group with the game. */
export function defaultFavourites(menus: GameMap<GameMenu>, games: GameMap<LotteryGameData>) {
  const groups = filterGameMenu(menus.topMenu, [games])
  return defaultGameIds(menus).flatMap((id) => {
    const group = groups.find((group) => gamesOf(group).some(({ Id }) => Id === id))
    return group ? [lotteryKey(groupItemClass(group.Index), id)] : []
  })
}

export function lotteryKey(itemClass: string, id: number) {
  return `${itemClass}_${id}`
}

export function vrKey(gameCode: string) {
  return `lottery-vr_${gameCode}_VR`
}

/** A favourite with what is known of its game. */
interface FavouriteGame extends Partial<LotteryGameData>, Partial<VRGame> {
  /** The game id, or the code of a VR game. */
  Id: string
  Class: string
  Type: '' | 'VR'
}

/** The games behind a list of favourite keys; a lottery that a map lacks is left out. */
export function resolveFavourites(list: string[], maps: GameMap[], vrGames?: VRGame[]): FavouriteGame[] {
  return list.flatMap((key): FavouriteGame[] => {
    // a game code may hold "_VR" itself
    const vrCode = /^lottery-vr_(.*)_VR/.exec(key)?.[1]
    if (vrCode !== undefined) {
      const game = vrGames?.find(({ GameCode }) => GameCode === vrCode)
      return vrGames ? [{ Id: vrCode, Class: 'lottery-vr', Type: 'VR', ...game }] : []
    }
    const [Class = '', Id = ''] = key.split('_')
    const fields = maps.map((map) => map[Id])
    return fields.every(Boolean) ? [Object.assign({ Id, Class, Type: '' as const }, ...fields)] : []
  })
}
