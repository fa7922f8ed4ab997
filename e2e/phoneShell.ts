import type { Page } from '@playwright/test'
import type { NativeShell } from '../src/core/device/nativeShell'

/**
 * Runs the client as if inside the phone shell, app version 3.2.1 with client files of build 1186. Build 1187 is
 * on offer until it has been downloaded and the client has been loaded afresh. What the shell says and does is
 * written to the page's log.
 */
export function runInPhoneShell(page: Page) {
  return page.addInitScript(() => {
    const running = sessionStorage.getItem('bundle') ?? '1186'
    const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))
    const shell: NativeShell = {
      isNative: true,
      platform: 'android',
      deviceId: async () => 'device-A1B2C',
      appName: async () => '星澜',
      alert: async (title, message) => console.log(`alert ${title}: ${message}`),
      ask: async () => true,
      exit: () => console.log('exit'),
      lookUpHost: async () => '127.0.0.1',
      openInApp() {},
      hideSplashScreen() {},
      orientation: { lockPortrait() {}, unlock() {} },
      onBackButton() {},
      keyboard: { showAccessoryBar() {}, allowScroll() {}, onShow() {}, onHide() {} },
      protectedStorage: {
        get: async (key) => localStorage.getItem(`protected ${key}`) ?? undefined,
        set: async (key, value) => localStorage.setItem(`protected ${key}`, value),
        remove: async (key) => localStorage.removeItem(`protected ${key}`),
      },
      liveUpdate: {
        configuration: async () => ({ disabled: false, appVersion: '3.2.1' }),
        configure: async () => {},
        currentVersion: async () => ({ buildId: running, versionId: running }),
        async check() {
          await pause(300)
          return { available: running === '1186', build: 1187 }
        },
        async download(progress) {
          progress(40)
          await pause(1000)
          sessionStorage.setItem('bundle', '1187')
          return { buildId: running, versionId: running }
        },
        reload: async () => location.reload(),
      },
    }
    window.nativeShell = shell
  })
}
