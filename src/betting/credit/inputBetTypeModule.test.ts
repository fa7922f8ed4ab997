/*
 * Drives the credit board through the store and reads the results from `useInputBetType`, as a
 * component would. Each test starts with empty local storage, a newly mounted page and an opened
 * game. The tests cover the common amount, stakes for single outcomes, and which board is open
 * after the game or its menu changes.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { store, useStoreModule } from '@/core/store'
import { ShiShiCaiCredit } from '@/plays/credit/shiShiCai'
import { everythingOpen } from '@/plays/testing'
import { mountComposable } from '@/testing/mount'
import { inputBetTypeModule } from './inputBetTypeModule'
import { useInputBetType } from './useInputBetType'

// Vitest hoists this above the imports, so the modules see a mobile device from the moment they
// load.
vi.mock('@/core/device/deviceInfo', () => ({ DeviceInfo: { isMobile: true } }))

const infos = everythingOpen(new ShiShiCaiCredit({}).betTypeDatas)

/**
 * Builds a new set on each call, so that opening the game again brings new play objects, as a
 * reload would.
 */
function openGame() {
  const set = new ShiShiCaiCredit(infos)
  return store.dispatch('BET_INPUT_BETTYPE_SET_CATEGORY', { plays: { set, menu: set.menu } })
}

/**
 * Searches the current board on each call, because cells found earlier may belong to a board that
 * has been replaced. Throws on an unknown text, so that a typing mistake doesn't look like a
 * failed stake.
 */
function cellOf(text: string) {
  const cells = store.state.inputBetType?.currentBetType?.tables.flatMap((table) => table.numbers.flat())
  const number = cells?.find((cell) => cell.text === text)
  if (!number) throw new Error(`no cell ${text}`)
  return number
}

const pick = (text: string) => store.dispatch('BET_INPUT_BETTYPE_NUMBER_SELECT', { number: cellOf(text) })

let page: ReturnType<typeof openPage>
const openPage = () =>
  mountComposable(() => {
    useStoreModule('inputBetType', inputBetTypeModule())
    return useInputBetType()
  })

beforeEach(async () => {
  localStorage.clear()
  // The module must be registered before `openGame` dispatches to it.
  page = openPage()
  await openGame()
})

it('stakes the common amount on every picked outcome', () => {
  page.inputBetTypeFastMultiple = 10
  pick('总和大')
  pick('龙')
  expect([page.inputBetTypeCount, page.inputBetTypeSum]).toEqual([2, 20])
  // The new amount also applies to outcomes picked before: 2 × 3 = 6.
  page.inputBetTypeFastMultiple = 3
  expect(page.inputBetTypeSum).toBe(6)
  page.inputBetTypeFastMultiple = ''
  expect(page.inputBetTypeCount).toBe(0)
  page.inputBetTypeFastMultiple = 5
  pick('龙')
  expect([page.inputBetTypeCount, page.inputBetTypeSum]).toEqual([1, 5])
})

it('takes a stake of its own for a single outcome', () => {
  const stake = (text: string, multiple: number | '') =>
    store.dispatch('BET_INPUT_BETTYPE_SET_MULTIPLE', { number: cellOf(text), multiple })
  stake('总和大', 7)
  stake('龙', 2)
  expect([page.inputBetTypeCount, page.inputBetTypeSum]).toEqual([2, 9])
  // An empty stake withdraws the outcome, so of 7 + 2 only the 2 remains.
  stake('总和大', '')
  expect([page.inputBetTypeCount, page.inputBetTypeSum]).toEqual([1, 2])
})

it('keeps the stakes when the open board is chosen again', async () => {
  pick('龙')
  await page.setInputBetType(page.inputBetType?.betTypeId)
  expect(page.inputBetTypeCount).toBe(1)
})

it('opens the board that was used last for as long as the game has it', async () => {
  await page.setInputBetType('Input_NiuNiu')
  pick('牛牛')
  // The board is found again, but the pick made on it is gone.
  await openGame()
  expect(page.inputBetType?.name).toBe('牛牛')
  expect(page.inputBetTypeCount).toBe(0)

  // The set still contains 牛牛 and only the menu lacks it, so this shows that the menu decides what
  // can be open.
  const set = new ShiShiCaiCredit(infos)
  const menu = set.menu.filter(({ name }) => name !== '牛牛')
  await store.dispatch('BET_INPUT_BETTYPE_SET_CATEGORY', { plays: { set, menu } })
  expect(page.inputBetType?.name).toBe('两面')

  // A game without credit plays leaves no board, and the count must cope with that.
  await store.dispatch('BET_INPUT_BETTYPE_SET_CATEGORY', { plays: null })
  expect(page.inputBetType).toBeNull()
  expect(page.inputBetTypeCount).toBe(0)
})
