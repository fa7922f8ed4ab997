/*
 * Covers two rules about picks on their way to a bet. Each listed way of betting or filling the
 * cart must ask about small units, which is tested by running its checks at several units. Picks
 * whose tickets are finished after the page was left must not reach the cart. `sendBet` is mocked,
 * so no bet goes out and its argument can be read.
 */
import { expect, it, vi } from 'vitest'
import { store, useStoreModule } from '@/core/store'
import { passes } from '@/placing/checks'
import { mountComposable } from '@/testing/mount'
import { $dialog } from '@/ui/dialogs'
import { releasePage } from '@/ui/loading'
import { addToCart } from './betZone'
import { betCart } from './cart/betCart'
import { cartModule } from './cart/cartModule'
import { excludeBetTypeModule } from './filter/excludeBetTypeModule'
import { excludeZone } from './filter/useExcludeBetType'
import { betModule } from './game/betModule'
import { betTypeModule } from './official/betTypeModule'
import { officialZone } from './official/useBetType'
import { sendBet } from './sending/sendBet'

vi.mock('./sending/sendBet')

/**
 * `betCart` builds its checks inline and exports none, so they are read from the argument of its
 * latest `sendBet` call.
 */
function cartChecks() {
  betCart()
  return vi.mocked(sendBet).mock.lastCall?.[0].checks
}

it.each([
  ['betting official picks', () => officialZone.betChecks],
  ['adding official picks to the cart', () => officialZone.cartChecks],
  ['betting filtered numbers', () => excludeZone.betChecks],
  ['adding filtered numbers to the cart', () => excludeZone.cartChecks],
  ['betting the cart', cartChecks],
])('%s at 分 or 厘 needs a yes to the smaller prize', async (_, checksOf) => {
  mountComposable(() => {
    useStoreModule('betType', betTypeModule())
    useStoreModule('excludeBetType', excludeBetTypeModule())
    return {}
  })
  // answer yes to every other question
  vi.spyOn($dialog, 'confirm').mockImplementation(
    async (message) => ({ state: !message.includes('选用分和厘模式会产生误差') }) as never,
  )
  // Only the question about small units gets a no, so `passes` fails just where it is asked: not
  // at 0.1, but at 0.02 and 0.001.
  const passed = []
  for (const unit of [0.1, 0.02, 0.001]) {
    // The unit is set in both modules, so that it counts whichever of them a check reads.
    for (const zone of [store.state.betType, store.state.excludeBetType]) Object.assign(zone ?? {}, { unit })
    passed.push(await passes(checksOf() ?? []))
  }
  expect(passed).toEqual([true, false, false])
})

it('picks that are ready only after the player has left go into no cart', async () => {
  mountComposable(() => {
    useStoreModule('bet', betModule())
    useStoreModule('cart', cartModule())
    return {}
  })
  Object.assign(store.state.bet ?? {}, { betTypeInfos: { 2: { State: true } } })
  async function createTickets() {
    // Runs inside `addToCart`, after it has taken its `onThisPage` handle and before it asks that
    // handle again.
    releasePage()
    return [{ betTypeCode: 2, number: '12345', count: 1, unit: 2, multiple: 1 }]
  }
  expect(await addToCart({ count: 1, createTickets, clear() {} })).toBe(false)
  expect(store.state.cart?.tickets).toEqual([])
})
