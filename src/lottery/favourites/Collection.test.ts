/*
 * Mounts the favourites page on mocked requests, works it through its buttons and checks what it
 * sends to the save path. The list passed to openPage sets the scene for each test, and leaving
 * the page is what triggers a save.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { createMemoryHistory, createRouter } from 'vue-router'
import { GameType } from '@/core/constants'
import { AppStorage } from '@/core/device/storage'
import { getJSON, postForm, postJSON } from '@/core/server/request'
import { useStoreModule } from '@/core/store'
import { mount } from '@/testing/mount'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import { lottoinfoModule } from '../games/lottoinfoModule'
import Collection from './Collection.vue'

// With spy, the module's functions keep their real behaviour until a test replaces it.
vi.mock('@/core/server/request', { spy: true })
vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)

const games = {
  1: { Name: '新疆时时彩' },
  2: { Name: '停售彩', Offline: true },
  60: { Name: '重庆时时彩' },
}
const menu = Object.keys(games).map((id) => ({ Id: Number(id), GameType: GameType.LOTTERY }))
const SAVE = '/api/Collection/SetCollection'
/**
 * The body of the first save, or undefined if nothing was saved.
 */
const saved = () => vi.mocked(postJSON).mock.calls.find(([path]) => path === SAVE)?.[1]

beforeEach(() => {
  effectScope().run(() => useStoreModule('lottoinfo', lottoinfoModule()))
  localStorage.clear()
  vi.mocked(getJSON).mockResolvedValue([])
  vi.mocked(postJSON)
    .mockReset()
    .mockImplementation(async (path) => (path === SAVE ? { Type: 'GAME_MOBILE', Data: '[]' } : games))
  const close = openUserInfo({ userName: 'anna' })
  // Vitest runs a function returned from beforeEach after the test, so the user and the kept menu
  // do not leak into the next one.
  return () => {
    close()
    AppStorage.temp.remove(AppStorage.keys.MENU_GAME)
  }
})

/**
 * favourites is a function so that it can throw inside the async mock, which turns the error into
 * a failed request.
 */
async function openPage(favourites: () => string[]) {
  vi.mocked(postForm).mockImplementation(async (path) =>
    path === '/api/Menu/Game'
      ? [{ Key: 'topMenu', Items: [{ Name: '时时彩', Items: menu }] }]
      : [{ Type: 'GAME_MOBILE', Data: JSON.stringify(favourites()) }],
  )
  const router = createRouter({
    history: createMemoryHistory(),
    routes: [
      { path: '/', component: { render: () => null } },
      { path: '/Collection', name: 'Collection', component: Collection },
    ],
  })
  await router.push('/Collection')
  const { element } = mount(Collection, {}, router)

  async function tap(text: string) {
    // Looks again on each attempt, because the buttons may appear only after loading.
    const find = () => [...element.querySelectorAll('button')].find((b) => b.textContent?.includes(text))
    await vi.waitFor(() => expect(find()).toBeDefined())
    find()?.click()
  }
  return { router, tap }
}

test('games that are gone or offline free their places, and leaving saves that', async () => {
  // Five unknown games, one offline and one valid fill all seven places of the home page; unless
  // the first six are dropped, adding another would bring the warning.
  const gone = Array.from({ length: 5 }, (_, i) => `lottery-ssc_${900 + i}`)
  const { tap, router } = await openPage(() => [...gone, 'lottery-ssc_2', 'lottery-ssc_60'])
  await tap('打开本彩种')
  await tap('新疆时时彩')
  expect($dialog.warning).not.toHaveBeenCalled()
  await tap('确认')
  await vi.waitFor(() => expect(router.currentRoute.value.path).toBe('/'))
  expect(saved()).toEqual({ DataList: ['lottery-ssc_60', 'lottery-ssc_1'], Type: 2 })
})

test('favourites that could not be loaded are not replaced', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const { tap, router } = await openPage(() => {
    throw new Error('down')
  })
  // Waiting for this button proves that loading failed; the second attempt fails too, and the page
  // must still lead back.
  await tap('重新加载')
  await tap('确认')
  await vi.waitFor(() => expect(router.currentRoute.value.path).toBe('/'))
  expect(saved()).toBeUndefined()
})
