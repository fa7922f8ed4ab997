/*
 * Follows the phone's button through a cover, two nested views and the route itself, comparing
 * path, title and cover after each step.
 */
import { expect, test } from 'vitest'
import { ref } from 'vue'
import { mountComposable } from '@/testing/mount'
import { newRouter, phoneBack } from '@/testing/newRouter'
import { usePhoneBack } from './useBack'
import { usePageViews } from './usePageViews'

test("the phone's back button closes what covers the view, then goes back by one view, then leaves the page", async () => {
  const router = newRouter('/', '/Player')
  await router.push('/')
  await router.push('/Player')
  const isCovered = ref(false)
  const page = mountComposable(() => {
    // registered before the views although it covers them
    usePhoneBack(
      () => {
        isCovered.value = false
      },
      () => isCovered.value,
    )
    return usePageViews(
      {
        list: { title: '用戶管理' },
        player: { title: '返点设置' },
        rates: { title: '奖金', above: 'player' },
      },
      'list',
    )
  }, router)
  const stepBack = async () => {
    await phoneBack(router)
    return [router.currentRoute.value.path, page.title, isCovered.value]
  }

  // From "rates" the way back leads to "player" by its `above`, and from there to "list", the
  // first view, as "player" names none.
  page.show('player')
  page.show('rates')
  // Covers are stacked in the order they open, not the order they are registered, so this one lies
  // on top of the views.
  isCovered.value = true
  expect(await stepBack()).toEqual(['/Player', '奖金', false])
  expect(await stepBack()).toEqual(['/Player', '返点设置', false])
  expect(await stepBack()).toEqual(['/Player', '用戶管理', false])
  // The first view registers no cover, so this step reaches the router, and the title stays as it
  // was.
  expect(await stepBack()).toEqual(['/', '用戶管理', false])
})
