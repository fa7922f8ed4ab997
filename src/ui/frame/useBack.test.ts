/*
 * Plays one session of steps back against stacked dialogs, first with the phone's button and then
 * with the action of `useBack`. Each part builds on the history, the dialogs and the clock that
 * the previous one left, so their order matters.
 */
import { expect, test, vi } from 'vitest'
import { wait } from '@/core/timing/wait'
import { mount, mountComposable } from '@/testing/mount'
import { newRouter, phoneBack } from '@/testing/newRouter'
import { $dialog } from '../dialogs'
import StandardDialogs from '../dialogs/StandardDialogs.vue'
import { useBack } from './useBack'

test("the phone's back button closes what is open before it leaves the page", async () => {
  const router = newRouter('/', '/Deposit')
  await router.push('/')
  await router.push('/Deposit')
  const { unmount } = mount(StandardDialogs)
  const isOpen = (name: string) => $dialog.get(name)?.isOpen
  const path = () => router.currentRoute.value.path

  const answer = $dialog.confirm('充值 100 元?')
  const read = $dialog.warning('余额不足').then(() => router.push('/Deposit?again'))
  await phoneBack(router)
  // there was no time to read it yet
  expect(isOpen('warning')).toBe(true)

  // The clock now stands still at this value. Below, `Date.now()` returns the mocked time, so
  // adding 1000 again makes the second message just as old as the first.
  const later = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 1000)
  await phoneBack(router)
  await read
  expect([path(), isOpen('warning'), isOpen('confirm')]).toEqual(['/Deposit', false, true])
  await phoneBack(router)
  expect(await answer).toMatchObject({ state: false })
  expect(path()).toBe('/Deposit')

  // a page may go back by itself while its message stays open
  $dialog.warning('充值成功')
  const { back } = mountComposable(() => ({ back: useBack(() => undefined) }), router)
  // With a previous page in the state and no `home`, `back` takes a real step through the history,
  // marked as the page's own, so the message survives it.
  window.history.replaceState({ back: '/' }, '')
  back()
  await wait(20)
  expect([path(), isOpen('warning')]).toEqual(['/Deposit', true])
  // the next step is the player's again
  later.mockReturnValue(Date.now() + 1000)
  await phoneBack(router)
  expect([path(), isOpen('warning')]).toEqual(['/Deposit', false])
  later.mockRestore()
  unmount()
})
