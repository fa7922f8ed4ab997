/*
 * Runs the real router with its guards and routes, and checks where a navigation ends for visitors
 * and for logged-in players. A test prepares the stored login, the page viewed last and the
 * browser's history, and only then creates the router, since createAppRouter reads the history
 * state and the address at once. Most tests then push a route and compare the final address; those
 * about steps back look at the history location without navigating.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { DeviceInfo } from '@/core/device/deviceInfo'
import { refreshTo } from '@/core/device/fullLoad'
import { AppStorage } from '@/core/device/storage'
import { mount } from '@/testing/mount'
import { $dialog } from '@/ui/dialogs'
import StandardDialogs from '@/ui/dialogs/StandardDialogs.vue'
import { createAppRouter } from './router'

vi.mock('@/core/device/fullLoad', async (original) => ({
  ...(await original<object>()),
  // the page would go, so that its navigation never ends
  refreshTo: vi.fn(async () => false),
}))

const { local, keys } = AppStorage
const HOUR = 3_600_000

const logIn = () => local.set(keys.ACCESS_TOKEN, 'token', Date.now() + HOUR)
const viewed = (page: string) => local.set(keys.LAST_VIEWED_PAGE, page, Date.now() + HOUR)

/** Starts the client at a route. */
async function start(route: string) {
  const router = createAppRouter()
  await router.push(route)
  return router
}

const fullPath = async (route: string) => (await start(route)).currentRoute.value.fullPath

beforeEach(() => {
  localStorage.clear()
  // Without a history state createAppRouter takes this for a first start, which lets it restore
  // the page viewed last. A state left behind by an earlier test would prevent that.
  window.history.replaceState(null, '', '#')
  vi.mocked(refreshTo).mockClear()
  DeviceInfo.isWeChat = false
})

test.each([
  ['/BetRecord', '/Timeout'],
  ['/Login', '/Login'],
  ['/Register/abc', '/Register/abc'],
  ['/?pwa', '/Login'],
])('a visitor who goes to %s ends on %s', async (target, end) => {
  expect(await fullPath(target)).toBe(end)
})

test('a visitor who starts at home is sent back to the line test', async () => {
  // The mocked refreshTo gives false, so the guard cancels this navigation. The push still
  // resolves, and the test can look at the call.
  await start('/')
  expect(refreshTo).toBeCalledWith('/speedtest')
})

test('a visitor in WeChat logs in through WeChat', async () => {
  DeviceInfo.isWeChat = true
  expect(await fullPath('/BetRecord')).toBe('/WeChatLogin')
})

test('going to the login ends the present one', async () => {
  logIn()
  await start('/Login')
  expect(local.get(keys.ACCESS_TOKEN)).toBeNull()
})

test.each(['/Login', '/Timeout'])('a step back to %s leaves the login that has begun since', (path) => {
  logIn()
  // A history state marks this as a step back or a reload instead of a first start. The address is
  // then replaced with / while the router is being created, before the guard could remove the
  // token for /Login.
  window.history.replaceState({ position: 1 }, '', `#${path}`)
  expect(createAppRouter().options.history.location).toBe('/')
  expect(local.get(keys.ACCESS_TOKEN)).toBe('token')
})

test('who reloads the page of a restricted region, as after leaving it, starts anew', () => {
  window.history.replaceState({ position: 0 }, '', '#/IPRestricted')
  expect(createAppRouter().options.history.location).toBe('/')
})

// Each row gives the start, the page viewed last, the chat room viewed last and the expected end.
// The room matters only for /Chat, where 5 becomes ?chatRoomId=5; /BetRecord ignores it.
test.each([
  ['/', '/BetRecord', undefined, '/BetRecord'],
  ['/', '/Chat', 5, '/Chat?chatRoomId=5'],
  ['/', '/BetRecord', 5, '/BetRecord'],
  ['/', undefined, undefined, '/'],
  ['/?pwa', '/BetRecord', undefined, '/BetRecord'],
  ['/?pwa', '/?pwa', undefined, '/?pwa'],
  // a link to another page is not replaced by the last page
  ['/PCQrCodeLogin/x1', '/BetRecord', undefined, '/PCQrCodeLogin/x1'],
  ['/?wechat=defaultPwd', '/BetRecord', undefined, '/?wechat=defaultPwd'],
])(
  'a player who starts at %s, with %s and room %s viewed last, ends on %s',
  async (target, page, room, end) => {
    logIn()
    if (page) viewed(page)
    if (room) local.set(keys.LAST_CHATROOMID, room)
    const router = await start(target)
    expect(router.currentRoute.value.fullPath).toBe(end)

    // The last page is restored at most once, so a later navigation has to reach its own target.
    await router.push('/DrawLobby')
    expect(router.currentRoute.value.fullPath).toBe('/DrawLobby')
  },
)

test('a question counts as closed when its page is left, and a message stays to be read', async () => {
  const { unmount } = mount(StandardDialogs)
  const router = await start('/ErrorMsg')
  const question = $dialog.confirm('投注 100 元?')
  $dialog.warning('余额不足')
  // Only the query changes here. The path stays /ErrorMsg, so the router doesn't treat the page as
  // left and the question stays open.
  await router.push('/ErrorMsg?Msg=x')
  expect($dialog.get('confirm')?.isOpen).toBe(true)
  await router.push('/Timeout')
  expect(await question).toMatchObject({ state: false })
  expect($dialog.get('warning')?.isOpen).toBe(true)
  unmount()
})

test('without a login the page viewed last is forgotten', async () => {
  viewed('/BetRecord')
  await start('/')
  expect(local.get(keys.LAST_VIEWED_PAGE)).toBeNull()
})

test('only pages that make sense to come back to are remembered, for an hour', async () => {
  logIn()
  const router = await start('/RegisterLink')
  for (const page of ['/Register/abc', '/ErrorMsg?Msg=x', '/Offline?EndTime=1', '/IFrame'])
    await router.push(page)
  // None of the four pages visited since has replaced the first one.
  expect(local.get(keys.LAST_VIEWED_PAGE)).toBe('/RegisterLink')
  // This is past the end of the hour, so the entry has to read as expired. The shifted clock stays
  // until useRealTimers puts it back.
  vi.setSystemTime(Date.now() + HOUR + 1)
  expect(local.get(keys.LAST_VIEWED_PAGE)).toBeNull()
  vi.useRealTimers()
})
