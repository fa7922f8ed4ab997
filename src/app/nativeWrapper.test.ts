/*
 * Checks the global functions that installNativeHooks puts on the window, in a plain browser and
 * with a fake phone shell for Android and iOS. A test puts the fake in place, installs the hooks
 * and then calls the globals as a page would. The hooks choose their behaviour at installation, so
 * the shell has to be there first, and a change of shell needs another installation.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { NativeShell } from '@/core/device/nativeShell'
import { installNativeHooks, webViewVersion } from './nativeWrapper'

function scriptedShell(platform: string) {
  const noted = { back: () => {} }
  const shell = {
    isNative: true,
    platform,
    alert: vi.fn(),
    ask: vi.fn(async () => true),
    openInApp: vi.fn(),
    hideSplashScreen: vi.fn(),
    orientation: { lockPortrait: vi.fn(), unlock: vi.fn() },
    onBackButton: (pressed: () => void) => {
      noted.back = pressed
    },
    keyboard: { showAccessoryBar: vi.fn(), allowScroll: vi.fn(), onShow: vi.fn(), onHide: vi.fn() },
  } as unknown as NativeShell
  window.nativeShell = shell
  // The handler has to be called through noted, because onBackButton replaces the property later;
  // a copy taken before that would still do nothing.
  return { shell, noted }
}

afterEach(() => {
  delete window.nativeShell
  vi.restoreAllMocks()
})

// Number.parseInt stops at the first dot, so 65.0.3325 gives 65, while x gives NaN, which becomes
// 0 and thus counts as too old. The last agent lacks safari/ and isn't taken for a web view.
test.each([
  ['Mozilla/5.0 (Linux; Android 9) AppleWebKit/537.36 Chrome/65.0.3325 Mobile Safari/537.36', 65],
  ['Mozilla/5.0 (Linux; Android 9) AppleWebKit/537.36 Chrome/x Mobile Safari/537.36', 0],
  ['Mozilla/5.0 (Linux; Android 9) AppleWebKit/537.36 Chrome/65.0', undefined],
])('the web view of %s', (agent, version) => {
  expect(webViewVersion(agent)).toBe(version)
})

test('the back button rests while a game has turned the screen', () => {
  const { noted } = scriptedShell('android')
  const back = vi.spyOn(window.history, 'back')
  installNativeHooks()
  noted.back()
  window.UnlockOrientation()
  noted.back()
  expect(back).toBeCalledTimes(1)
  window.LockOrientation()
  noted.back()
  expect(back).toBeCalledTimes(2)
})

test('only web pages are opened outside, on an iPhone after a question', async () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  installNativeHooks()
  window.PresentAlertConfirm('javascript:alert(1)')
  expect(open).not.toBeCalled()
  expect(window.PresentAlertConfirm('https://game.test/play')).toBe(false)
  const opened = { opener: window, location: { href: '' } }
  open.mockReturnValueOnce(opened as never)
  expect(window.PresentAlertConfirm('https://game.test/play')).toBe(true)
  expect(opened).toEqual({ opener: null, location: { href: 'https://game.test/play' } })

  const { shell } = scriptedShell('ios')
  installNativeHooks()
  window.OpenInAppBrowser('file:///etc/passwd')
  window.OpenInAppBrowser('https://game.test/play')
  expect(shell.openInApp).toBeCalledTimes(1)
  await window.PresentAlertConfirm('https://game.test/play')
  expect(shell.ask).toBeCalledWith('以外部浏览器开启连结', '取消', '确认')
  // Two of the calls came from the browser's part, one blocked and one successful; the third
  // follows the confirmed question.
  expect(open).toBeCalledTimes(3)
})
