import { nativeShell } from '@/core/nativeShell'
import { settings } from '@/core/settings'
import { rawStorage } from '@/core/storage'
import { trackEvent } from '@/core/telemetry'

export function trackLauncherEvent(name: string, properties: Record<string, unknown> = {}) {
  trackEvent(`${name} ${rawStorage.get('APP_NAME')}(${settings.shellTag})`, {
    url: rawStorage.get('API_PROXY'),
    app_version: rawStorage.get('APP_VERSION'),
    bundle_version: rawStorage.get('BUNDLE_VERSION'),
    ...properties,
  })
}

/** Tells the player why the app can't go on, and leaves it. */
export async function exitWithAlert(message: string, title: string, button: string) {
  await nativeShell().alert(title, message, button)
  nativeShell().exit()
}
