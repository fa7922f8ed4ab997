/*
 * Checks pruning, searching, remembering and naming of play menus. Three of the tests share one
 * small menu, so pruning must copy the groups it changes instead of editing them in place.
 * `localStorage` is cleared before each test, so no saved choice passes from one to the next.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import {
  createBetTypeNameTable,
  findBetTypeMenuPath,
  firstBetTypeId,
  loadLastSelectedBetType,
  pruneBetTypeMenu,
  saveLastSelectedBetType,
  shortBetTypeName,
} from './playMenu'
import type { BetTypeData, BetTypeInfo, BetTypeMenuNode } from './types'

const menu: BetTypeMenuNode[] = [
  { name: '五星', subMenu: [{ name: '五星直选', subMenu: [{ name: '直选复式', betTypeId: 'five' }] }] },
  {
    name: '多位置',
    subMenu: [
      { name: '前后二星', subMenu: [{ name: '直选', betTypeId: 'frontBack', betTypes: ['front', 'back'] }] },
      { name: '其它', subMenu: [{ name: '一码', betTypeId: 'one' }] },
    ],
  },
]

const data = (code: number): BetTypeData => ({ code, position: '', nStar: 1, awards: {} })
const info = (State: boolean): BetTypeInfo => ({ Name: '', State, Awards: {} })
/**
 * Code 3 alone is open, and code 4 has no info, which counts as closed. So `five` and `one`
 * disappear with their groups, while `frontBack` stays because one open code of its two is enough.
 */
const set = {
  menu,
  betTypeDatas: { five: data(1), front: data(2), back: data(3), one: data(4) },
  betTypeInfos: { 1: info(false), 2: info(false), 3: info(true) },
}

describe('play menus', () => {
  beforeEach(() => localStorage.clear())

  it('keep what the server has opened, and the original as it was', () => {
    const before = JSON.stringify(menu)
    const pruned = pruneBetTypeMenu(set)
    expect(createBetTypeNameTable(pruned)).toEqual([
      { betTypeId: 'frontBack', betTypeName: ['直选', '前后二星', '多位置'] },
    ])
    expect(firstBetTypeId(pruned)).toBe('frontBack')
    expect(firstBetTypeId(menu, menu[1])).toBe('frontBack')
    expect(firstBetTypeId([])).toBeUndefined()
    expect(JSON.stringify(menu)).toBe(before)
  })

  it('find the way to a play', () => {
    expect(findBetTypeMenuPath(menu, 'one').map((node) => node.name)).toEqual(['多位置', '其它', '一码'])
    // `front` is just an entry in the `betTypes` of a leaf, not a `betTypeId`, so the search
    // doesn't find it.
    expect(findBetTypeMenuPath(menu, 'front')).toEqual([])
  })

  it('remember the last play of each set while the menu holds it', () => {
    saveLastSelectedBetType('five', 'BET_BETTYPE_LASTSELECTED', 'A')
    // Both sets share one record under this key, so the second save must merge with the first or
    // set A would lose `five`.
    saveLastSelectedBetType('one', 'BET_BETTYPE_LASTSELECTED', 'B')
    expect(loadLastSelectedBetType(menu, 'BET_BETTYPE_LASTSELECTED', 'A')).toBe('five')
    expect(loadLastSelectedBetType(menu, 'BET_BETTYPE_LASTSELECTED', 'B')).toBe('one')
    expect(loadLastSelectedBetType(pruneBetTypeMenu(set), 'BET_BETTYPE_LASTSELECTED', 'A')).toBeUndefined()
    expect(loadLastSelectedBetType(menu, 'BET_INPUTBETTYPE_LASTSELECTED', 'A')).toBeUndefined()
  })

  // The outermost group gives the prefix, unless it is in `namedBySubGroup`: 不定位 yields to 五星. A
  // group named like the play is dropped.
  it.each([
    [['直选复式', '五星直选', '五星'], '五星-直选复式'],
    [['一码不定位', '五星', '不定位'], '五星-一码不定位'],
    [['大小单双', '前三', '大小单双'], '前三-大小单双'],
    [['定位胆', '定位胆'], '定位胆'],
    [['总和'], '总和'],
  ])('name %s in short', (names, short) => {
    expect(shortBetTypeName(names)).toBe(short)
  })
})
