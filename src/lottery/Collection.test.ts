/*
 * Mounts the favourites page on a memory router with prepared stores and checks what it saves and
 * where it goes. The request functions are wrapped in spies, so the server's replies are chosen by
 * each test through the callback given to `openPage`. That helper resolves only once the
 * favourites were asked for and the reply was handled, after which a test taps buttons by their
 * text and reads the recorded calls and the current route.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp, defineComponent, h } from 'vue'
import { createMemoryHistory, createRouter } from 'vue-router'
import { GameType } from '@/core/constants'
import { getJSON, postForm, postJSON } from '@/core/request'
import { AppStorage } from '@/core/storage'
import { useStoreModule } from '@/core/store'
import { type LotteryGameData, lottoInfoModule } from '@/core/store/lottoinfo'
import { userInfoModule } from '@/core/store/userinfo'
import { $dialog } from '@/shell/dialogs'
import Collection from './Collection.vue'

// With `spy: true` the module keeps its real functions but records their calls; `openPage` then
// replaces the answers of the three that the page uses.
vi.mock('@/core/request', { spy: true })
// Resolves at once, so that code awaiting the dialog goes on without anyone closing it.
vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)

const game = (Name: string, Offline = false) => ({ Name, Offline, NumberOfIssuePerDay: 1 }) as LotteryGameData
/**
 * Two games are on sale and 2 is offline; ids from 900 on, used below, are not here at all.
 */
const games = { 1: game('新疆时时彩'), 2: game('停售彩', true), 60: game('重庆时时彩') }
const menu = Object.keys(games).map((id) => ({ Id: Number(id), Name: id, GameType: GameType.LOTTERY }))

/**
 * `favourites` gives the stored list or rejects, which lets a test play a failed load.
 */
async function openPage(favourites: () => Promise<string[]>) {
  // The reset also forgets calls recorded by an earlier test, so `lastCall` and
  // `not.toHaveBeenCalled` speak of this page alone.
  vi.mocked(postJSON).mockReset().mockResolvedValue({ Type: 'GAME_MOBILE', Data: '[]' })
  vi.mocked(getJSON).mockResolvedValue([])
  // Every path but the menu's gets the favourites. A rejection from `favourites()` passes through
  // the `await` and makes the request itself fail.
  vi.mocked(postForm).mockImplementation(async (path: string) => {
    if (path === '/api/Menu/Game') return [{ Key: 'topMenu', Items: [{ Name: '时时彩', Items: menu }] }]
    return [{ Type: 'GAME_MOBILE', Data: JSON.stringify(await favourites()) }]
  })

  const page = { render: () => null }
  const router = createRouter({
    history: createMemoryHistory(),
    routes: [
      { path: '/', component: page },
      { path: '/Collection', name: 'Collection', component: Collection },
    ],
  })
  // The route is set before mounting, so that a later path of `/` proves that the page has left.
  await router.push('/Collection')
  const root = document.createElement('div')
  const app = createApp(
    defineComponent(() => {
      // The stores are registered in the setup of a parent, which runs before `Collection` is
      // created, so the page finds them when its own setup runs.
      const userinfo = userInfoModule()
      userinfo.state.userName = 'anna'
      useStoreModule('userinfo', userinfo)
      const lottoinfo = lottoInfoModule(async () => games)
      Object.assign(lottoinfo.state, { initialized: true, data: games })
      useStoreModule('lottoinfo', lottoinfo)
      return () => h(Collection)
    }),
  )
  app.use(router).mount(root)
  await vi.waitFor(() => expect(postForm).toHaveBeenCalledWith('/api/Collection/Get'))
  // A timer fires after the pending promise callbacks, so the reply has been worked through before
  // the test looks at the page.
  await new Promise((resolve) => setTimeout(resolve))

  const tap = async (text: string) => {
    // Takes the first button that contains the text. If there is none, the tap does nothing and
    // the test fails only at a later expectation.
    const button = [...root.querySelectorAll('button')].find((element) => element.textContent?.includes(text))
    button?.click()
    await new Promise((resolve) => setTimeout(resolve))
  }
  return { root, router, tap }
}

beforeEach(() => {
  localStorage.clear()
  // Drops the stored game menu as well, so that one test's menu cannot reach the next.
  AppStorage.temp.remove(AppStorage.keys.MENU_GAME)
  vi.mocked(postForm).mockReset()
})

test('games that are gone or offline free their places, and leaving saves that', async () => {
  // Five unknown ids, 900 to 904, plus the offline game 2 and the playable 60 make seven stored
  // favourites, of which one still counts.
  const gone = Array.from({ length: 5 }, (_, i) => `lottery-ssc_${900 + i}`)
  const { tap, router } = await openPage(async () => [...gone, 'lottery-ssc_2', 'lottery-ssc_60'])
  await tap('打开本彩种')
  await tap('新疆时时彩')
  expect($dialog.warning).not.toHaveBeenCalled()
  await tap('确认')
  // The newly picked game 1 comes after the 60 that was kept, and the six dead entries are not
  // sent back. The slice compares only path and body, whatever other arguments follow.
  expect(vi.mocked(postJSON).mock.lastCall?.slice(0, 2)).toEqual([
    '/api/Collection/SetCollection',
    { DataList: ['lottery-ssc_60', 'lottery-ssc_1'], Type: 2 },
  ])
  expect(router.currentRoute.value.path).toBe('/')
})

// Saving after a failed load would overwrite the player's stored list with an empty one.
// Confirming therefore sends nothing, yet still leaves the page.
test('favourites that could not be loaded are not replaced', async () => {
  const { root, tap, router } = await openPage(async () => Promise.reject(new Error('down')))
  expect($dialog.warning).toHaveBeenCalledWith('加载失败')
  expect(root.textContent).not.toContain('打开本彩种')
  await tap('确认')
  expect(postJSON).not.toHaveBeenCalled()
  expect(router.currentRoute.value.path).toBe('/')
})
