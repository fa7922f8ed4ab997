/*
 * Runs the menu and game data loaders against mocked server calls and reads the results through
 * the filters. What was loaded stays in temporary storage between calls, so both keys are cleared
 * before each test. A test that needs no loading passes a hand-built menu straight to the filter.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { GameType } from '@/core/constants'
import { AppStorage } from '@/core/device/storage'
import { postForm, postJSON } from '@/core/server/request'
import { filterGameMenu, gamesOf, getGameIdByCode, getGameMenu, getLotteryGameData } from './catalogue'

vi.mock('@/core/server/request', { spy: true })
const post = vi.mocked(postForm)

const game = (Id: number) => ({ Id, Name: `menu ${Id}`, GameType: GameType.LOTTERY })
const topMenu = {
  Key: 'topMenu',
  Name: '',
  Items: [
    { Name: '时时彩', Items: [game(60), game(7), { Name: 'inner', Items: [game(8)] }] },
    { Name: 'PK10', Index: 5, Items: [game(60), game(9), { ...game(10), GameType: GameType.VRGame }] },
  ],
}

beforeEach(() => {
  post.mockReset()
  AppStorage.temp.remove(AppStorage.keys.MENU_GAME)
  AppStorage.temp.remove(AppStorage.keys.LOTTERY_GAME_DATA)
})

test('all who ask for the menu share one request; one that failed or gave nothing is forgotten', async () => {
  post.mockRejectedValueOnce(new Error('down')).mockResolvedValueOnce([]).mockResolvedValue([topMenu])
  await expect(getGameMenu()).rejects.toThrow('down')
  expect(await getGameMenu()).toEqual({})
  const [menu, same] = await Promise.all([getGameMenu(), getGameMenu()])
  expect(same).toBe(menu)
  expect(await getGameMenu()).toBe(menu)
  // One call failed, one gave an empty list and one served both parallel callers; the last caller
  // was answered from storage.
  expect(post).toHaveBeenCalledTimes(3)
  // Game 60 is in both groups but counts once; the VR game 10 is listed too, since ids are
  // gathered whatever the type.
  expect(menu.topMenu?.gameIds).toEqual([60, 7, 8, 9, 10])
})

test('an empty group and a game that is null spoil neither the menu nor the game data', async () => {
  // Null `Items` without an id makes an empty group, whereas 60 has an id and stays a game.
  const Items = [
    { Name: '空', Items: null },
    null,
    { Name: '时时彩', Items: [{ ...game(60), Items: null }, null] },
  ]
  post.mockResolvedValue([{ Key: 'topMenu', Items }, null, { Key: 'mobileDefault', Items: null }])
  vi.mocked(postJSON).mockResolvedValueOnce({ 7: null, 60: { Name: '重庆时时彩' } })
  const menus = await getGameMenu()
  const games = await getLotteryGameData()
  expect(games).toEqual({ 60: { Name: '重庆时时彩' } })
  expect(menus.mobileDefault?.gameIds).toEqual([])
  const groups = filterGameMenu(menus.topMenu, [games])
  expect(groups.map((group) => gamesOf(group).map(({ Name }) => Name))).toEqual([[], ['重庆时时彩']])
})

test('a menu keeps its groups and the games that every map knows', () => {
  const games = { 60: { Name: '重庆时时彩' }, 8: { Name: '三分彩' }, 9: {} }
  const infos = { 60: { isMaintain: true }, 8: {} }
  // Game 7 is in neither map and 9 is missing from `infos`, so both drop out; 8 stays, as an empty
  // object is still an entry. Game 10 passes this filter unmerged and is left out by `gamesOf`.
  const groups = filterGameMenu(topMenu, [games, infos])
  expect(groups).toMatchObject([
    { Name: '时时彩', Index: 0 },
    { Name: 'PK10', Index: 5 },
  ])
  expect(groups.map((group) => gamesOf(group).map(({ Id, Name }) => [Id, Name]))).toEqual([
    [
      [60, '重庆时时彩'],
      [8, '三分彩'],
    ],
    [[60, '重庆时时彩']],
  ])
  expect(filterGameMenu(topMenu, [games, undefined])).toEqual([])
})

test('a game is found by its code once the games are there', async () => {
  expect(getGameIdByCode('MMC')).toBeUndefined()
  vi.mocked(postJSON).mockResolvedValue({ 30: { Code: 'MMC' }, 4: { Code: 'MMC' }, 2: { Code: 'CQSSC' } })
  await getLotteryGameData()
  // Integer-like keys are listed in ascending order, however they were written, so 4 is found
  // before 30.
  expect(getGameIdByCode('MMC')).toBe(4)
})
