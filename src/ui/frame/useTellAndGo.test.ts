/*
 * Runs the same requirement with three different history states and checks which way the router is
 * sent.
 */
import { expect, test, vi } from 'vitest'
import { mountComposable } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { $dialog } from '../dialogs'
import { useRequirement } from './useTellAndGo'

test.each([
  ['leads to the page where it is set up', { back: '/' }, 'push'],
  ['leads back to that page if the player came from there', { back: '/BankCard' }, 'back'],
  ['lets a player go who comes back without it', { back: '/', forward: '/BankCard' }, 'back'],
] as const)('a page that needs a bank card %s', async (_, state, step) => {
  vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
  const router = newRouter('/', '/BankCard', '/Deposit')
  await router.push('/Deposit')
  // The spies are set after the first `push`, so that one isn't counted.
  const steps = { push: vi.spyOn(router, 'push'), back: vi.spyOn(router, 'back') }
  const { requireCard } = mountComposable(() => ({ requireCard: useRequirement() }), router)
  window.history.replaceState(state, '')
  await requireCard('请先绑定银行卡', '/BankCard')
  // Lists one name per call, so a wrong, missing or additional step fails the comparison.
  expect(Object.entries(steps).flatMap(([name, { mock }]) => mock.calls.map(() => name))).toEqual([step])
})
