/*
 * Opens the menu on a second page and steps back once, which must use up the step without a change
 * of route.
 */
import { expect, test } from 'vitest'
import { mountComposable } from '@/testing/mount'
import { newRouter, phoneBack } from '@/testing/newRouter'
import { useDropMenu } from './useDropMenu'

test("the phone's back button folds an open menu and stays on the page", async () => {
  const router = newRouter('/', '/Bet')
  await router.push('/')
  await router.push('/Bet')
  const menu = mountComposable(() => ({ isOpen: useDropMenu() }), router)
  // The cover is registered synchronously with this change, so the step can follow at once.
  menu.isOpen = true
  await phoneBack(router)
  expect([router.currentRoute.value.path, menu.isOpen]).toEqual(['/Bet', false])
})
