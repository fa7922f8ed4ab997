/*
 * Checks when a change of the shared login in another tab makes this page reload. The helpers
 * change the stored login and then send the storage event by hand, and the tests count the calls
 * of a mocked reload. Each test starts with anna logged in, both in the storage and in the store,
 * so that a change can be told from her login.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { LoginType } from '@/core/constants'
import { AppStorage } from '@/core/device/storage'
import { postForm } from '@/core/server/request'
import { clearLoginSession, setLoginSession } from '@/core/server/session'
import { store } from '@/core/store'
import { mount } from '@/testing/mount'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import StandardDialogs from '@/ui/dialogs/StandardDialogs.vue'
import { watchOtherTabs } from './otherTabs'

const { keys } = AppStorage
const reload = vi.spyOn(window.location, 'reload').mockImplementation(() => {})

/** Simulates another tab that changes the shared login. */
function logIn(userName: string) {
  setLoginSession(
    { access_token: userName, expires_in: 3600, isAgent: false },
    userName,
    '',
    LoginType.WECHAT,
  )
  // A browser sends this event only to the other tabs, never to the one that wrote, so the test
  // has to send it itself.
  window.dispatchEvent(new StorageEvent('storage', { key: keys.USER_NAME, newValue: userName }))
}
function logOut() {
  clearLoginSession()
  window.dispatchEvent(new StorageEvent('storage', { key: keys.ACCESS_TOKEN, newValue: null }))
}
function clearData() {
  localStorage.clear()
  // An event made without options has the key null, as when the whole storage is cleared.
  window.dispatchEvent(new StorageEvent('storage'))
}

// Called once for the whole file: a second listener would double the counted reloads.
watchOtherTabs()

beforeEach(() => {
  vi.useFakeTimers()
  const close = openUserInfo()
  logIn('anna')
  store.dispatch('USER_INFO_INIT')
  // The login above has sent a storage event as well, so a reload that it caused must not count.
  reload.mockClear()
  return () => {
    close()
    vi.useRealTimers()
  }
})

it.each([
  ['the same player logs in again', () => logIn('anna'), 0],
  ['another player logs in', () => logIn('berta'), 1],
  ['the player logs out', logOut, 1],
  ['the player clears the data of the browser', clearData, 1],
])('when %s in another tab', (_, change, reloads) => {
  change()
  expect(reload).toBeCalledTimes(reloads)
})

it('loads the page anew only when a bet on its way has been answered and the player has read it', async () => {
  const page = mount(StandardDialogs)
  let answer = (_: Response) => {}
  vi.stubGlobal('fetch', () => new Promise((resolve) => (answer = resolve)))
  postForm('/api/Bet/Confirm', {}, { mustFinish: true }).then(() => $dialog.warning('投注成功'))
  logOut()
  await vi.advanceTimersByTimeAsync(5000)
  expect(reload).not.toBeCalled()
  answer(new Response('{}'))
  await vi.advanceTimersByTimeAsync(3000)
  expect(reload).not.toBeCalled()
  $dialog.close('warning')
  // The page looks again every 500 ms, so one more interval is enough once the message is closed.
  await vi.advanceTimersByTimeAsync(500)
  expect(reload).toBeCalledTimes(1)
  page.unmount()
  vi.unstubAllGlobals()
})
