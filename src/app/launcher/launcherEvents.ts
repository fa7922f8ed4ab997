/*
 * Sends a launcher event together with the stored line and versions. The caller's properties are
 * spread last, so a `url` given there replaces the stored one.
 */
import { rawStorage } from '@/core/device/storage'
import { trackEvent } from '@/core/server/telemetry'
import { settings } from '@/core/settings'

export function trackLauncherEvent(name: string, properties: Record<string, unknown> = {}) {
  trackEvent(`${name} ${rawStorage.get('APP_NAME')}(${settings.shellTag})`, {
    url: rawStorage.get('API_PROXY'),
    app_version: rawStorage.get('APP_VERSION'),
    bundle_version: rawStorage.get('BUNDLE_VERSION'),
    ...properties,
  })
}
