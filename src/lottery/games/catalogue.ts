import { GameType, type LottoCategory } from '@/core/constants'
import { AppStorage } from '@/core/device/storage'
import { postForm, postJSON, sharedRequest } from '@/core/server/request'

const { temp, keys } = AppStorage

/** Values by game id. */
export type GameMap<T = object> = Record<string, T>

/**
 * Returns what is in memory, or else asks the server once. An empty answer is not kept, as it may come from a platform
 * that is just starting.
 */
export function loadOnce<T>(key: string, load: () => Promise<T>) {
  const request = sharedRequest(async () => {
    const loaded = await load()
    if (Object.keys(loaded ?? {}).length) temp.set(key, loaded)
    return loaded
  })
  return async () => temp.get<T>(key) ?? request()
}

/** One lottery as the server describes it. */
export interface LotteryGameData {
  Code: string
  Name: string
  LotteryCategoryID: LottoCategory
  LogoPath: string
  /** The game is offline and cannot be opened for betting. */
  Offline: boolean
  NumberOfIssuePerDay: number
}

/** For the store, where `LOTTOGAME_DATA` puts the games and pages read them. */
export const getLotteryGameData = loadOnce(keys.LOTTERY_GAME_DATA, async () => {
  const games = await postJSON<GameMap<LotteryGameData | null>>('/api/LotteryGame/Data')
  return Object.fromEntries(
    Object.entries(games).flatMap(([id, game]): [string, LotteryGameData][] => (game ? [[id, game]] : [])),
  )
})

/** The game with a lottery code; none before the game data is loaded. */
export function getGameIdByCode(code: string) {
  const games = temp.get<GameMap<LotteryGameData>>(keys.LOTTERY_GAME_DATA) ?? {}
  const id = Object.keys(games).find((key) => games[key]?.Code === code)
  return id === undefined ? undefined : parseInt(id, 10)
}

/** A group of the menu when it has `Items`, else a game. */
interface MenuItem {
  Key?: string
  Name: string
  Index?: number
  Items?: MenuItem[]
  Id?: number
  GameType?: GameType
}

export interface GameMenu extends MenuItem {
  /** Every game below the item, once. */
  gameIds: number[]
}

type ServerMenuItem = Omit<MenuItem, 'Items'> & { Items?: (ServerMenuItem | null)[] | null }

/** The server may send null for the list of an empty group, and also for that of a game. */
function readItems(items?: (ServerMenuItem | null)[] | null): MenuItem[] {
  return (items ?? []).flatMap((item) => {
    if (!item) return []
    const { Items, ...rest } = item
    return Items || !item.Id ? { ...rest, Items: readItems(Items) } : rest
  })
}

function gameIdsOf(item: MenuItem): number[] {
  return item.Items ? item.Items.flatMap(gameIdsOf) : item.Id === undefined ? [] : [item.Id]
}

/** The menus by their keys, such as `topMenu`. */
export const getGameMenu = loadOnce(keys.MENU_GAME, async () => {
  const menus = await postForm<ServerMenuItem[]>('/api/Menu/Game')
  return Object.fromEntries(
    readItems(menus).map((menu): [string, GameMenu] => [
      menu.Key ?? '',
      { ...menu, gameIds: [...new Set(gameIdsOf(menu))] },
    ]),
  )
})

/** A game of the menu with what is known of it. */
type MenuGame<T = LotteryGameData> = MenuItem & { Id: number } & T

interface MenuGroup<T = LotteryGameData> {
  Name: string
  Index: number
  Items: (MenuGroup<T> | MenuGame<T>)[]
}

/** The menu may also hold games of outside platforms. */
function isLottery({ GameType: type = GameType.LOTTERY }: MenuItem) {
  return type === GameType.LOTTERY || type === GameType.VRLottery
}

/** The groups of a menu with the lotteries that all maps contain, each merged with its entries there. */
export function filterGameMenu<T = LotteryGameData>(
  menu: MenuItem | undefined,
  maps: (GameMap | undefined)[],
): MenuGroup<T>[] {
  const known = maps.filter((map): map is GameMap => !!map)
  if (!menu || known.length < maps.length) return []

  const filter = (items: MenuItem[]): unknown[] =>
    items.flatMap((item) => {
      if (item.Items) return [{ Name: item.Name, Items: filter(item.Items), Index: item.Index ?? 0 }]
      if (!isLottery(item)) return [{ ...item }]
      const fields = known.map((map) => map[item.Id ?? ''])
      return fields.every(Boolean) ? [Object.assign({}, item, ...fields)] : []
    })
  return filter(menu.Items ?? []) as MenuGroup<T>[]
}

/** The lotteries of a group, those of its inner groups included. */
export function gamesOf<T>(group: MenuGroup<T>): MenuGame<T>[] {
  return group.Items.flatMap((item) => {
    if ('Items' in item) return gamesOf(item as MenuGroup<T>)
    return isLottery(item as MenuItem) ? [item as MenuGame<T>] : []
  })
}

const groupClasses = ['ssc', 'vcssc', 'global', 'brand', '11c5', 'pk10', 'k3', 'happy', 'pc28', 'low']

/** The class of a group's games, which also begins the keys of favourites and so must never change. */
export function groupItemClass(index: number) {
  const name = groupClasses[index]
  return name ? `lottery-${name}` : ''
}
