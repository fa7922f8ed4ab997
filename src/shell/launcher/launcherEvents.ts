/*
 * Sends launcher events to telemetry, with app details read from storage at each call.
 */
import { settings } from '@/core/settings'
import { rawStorage } from '@/core/storage'
import { trackEvent } from '@/core/telemetry'

export function trackLauncherEvent(name: string, properties: Record<string, unknown> = {}) {
  // Properties of the caller come last and replace equal names.
  trackEvent(`${name} ${rawStorage.get('APP_NAME')}(${settings.shellTag})`, {
    url: rawStorage.get('API_PROXY'),
    app_version: rawStorage.get('APP_VERSION'),
    bundle_version: rawStorage.get('BUNDLE_VERSION'),
    ...properties,
  })
}
