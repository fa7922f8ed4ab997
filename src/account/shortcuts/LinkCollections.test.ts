/*
 * Runs the shortcuts page against a small fake server: `kept` holds the saved list, and the mocked
 * requests read and write it. As they look at `kept` on each call, a test can take the server down
 * or replace its list while the page is open. `openPage` mounts the page with helpers to tap, read
 * the chosen tiles and confirm.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { postForm, postJSON } from '@/core/server/request'
import { mount } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import LinkCollections from './LinkCollections.vue'

vi.mock('@/core/server/request', { spy: true })
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
const SAVE = '/api/Collection/SetCollection'
const defaults = [
  'Player',
  'BankCard',
  'Deposit',
  'AccountSecurity',
  'BetRecord',
  'ExternalGameTrans',
  'ProfitReport',
]

/** The shortcuts on the server; undefined while it is down. */
let kept: string[] | undefined

// Clearing the storage makes each test begin as a first visit. The function returned at the end is
// run by Vitest as cleanup after the test.
beforeEach(() => {
  localStorage.clear()
  warning.mockClear()
  vi.spyOn(console, 'error').mockReturnValue()
  vi.mocked(postForm).mockImplementation(async () => {
    if (!kept) throw new Error('down')
    return kept.length ? [{ Type: 'FUNCTION_MOBILE', Data: JSON.stringify(kept) }] : []
  })
  vi.mocked(postJSON).mockImplementation(async (path, body) => {
    if (!path.startsWith('/api/Collection')) return {}
    if (!kept) throw new Error('down')
    kept = path === SAVE ? (body as { DataList: string[] }).DataList : []
    return { Type: 'FUNCTION_MOBILE', Data: JSON.stringify(kept) }
  })
  return openUserInfo({ userName: 'anna' })
})

async function openPage() {
  const router = newRouter('/', '/LinkCollections')
  await router.push('/LinkCollections')
  const { element, unmount } = mount(LinkCollections, {}, router)

  // Buttons are looked up again on each try, since they may appear only after a load.
  async function tap(text: string) {
    const find = () => [...element.querySelectorAll('button')].filter((b) => b.textContent?.includes(text))
    await vi.waitFor(() => expect(find().length).toBeGreaterThan(0))
    find()[0]?.click()
  }
  const chosen = () => [...(element.querySelector('.k-tiles')?.children ?? [])].map((t) => t.textContent)
  // Fits only a save that succeeds, because it waits for the page to be left; the failing save
  // below taps the button itself.
  const confirm = async () => {
    await tap('确认')
    await vi.waitFor(() => expect(router.currentRoute.value.fullPath).toBe('/?link=true'))
    unmount()
  }
  return { router, tap, chosen, confirm }
}

test('the usual shortcuts are there the first time, and never come back once they are taken out', async () => {
  kept = []
  const first = await openPage()
  await first.tap('用户管理')
  // Taking a tile out changes only the page; the server still has the defaults saved during
  // loading.
  expect(kept).toEqual(defaults)
  // the other tiles keep their places
  await vi.waitFor(() => expect(first.chosen().slice(0, 3)).toEqual(['', '银行卡管理', '充值']))
  // Seven defaults less one leave room for one, so this tap fills the list and the next one is
  // refused.
  await first.tap('交易协定')
  await first.tap('奖金说明')
  expect(warning).toBeCalledWith('自订功能已满')
  await first.confirm()
  expect(kept).toEqual([...defaults.slice(1), 'TradeAgreement'])

  kept = []
  // The mark that the defaults were dealt with stays in the storage, so the empty list is now
  // taken as the player's choice.
  localStorage.removeItem('COLLECTION_PREFIXanna')
  const second = await openPage()
  await second.tap('交易协定')
  await second.confirm()
  expect(kept).toEqual(['TradeAgreement'])
})

test('a failed save says so and stays; shortcuts that were not loaded are not replaced', async () => {
  kept = ['BetRecord', 'Gone']
  const page = await openPage()
  await page.tap('奖金说明')
  kept = undefined
  await page.tap('确认')
  await vi.waitFor(() => expect(warning).toBeCalled())
  expect(page.router.currentRoute.value.path).toBe('/LinkCollections')
  kept = ['BetRecord', 'Gone']
  await page.confirm()
  // "Gone" matches no function, yet it is saved again and not silently lost.
  expect(kept).toEqual(['BetRecord', 'Gone', 'AwardDetail'])

  localStorage.clear()
  kept = undefined
  const empty = await openPage()
  await empty.tap('重新加载')
  kept = ['BetRecord']
  await empty.confirm()
  // An empty list saved over one that never loaded would show up here as `[]`.
  expect(kept).toEqual(['BetRecord'])
})
