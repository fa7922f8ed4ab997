import type { ApplicationInsights, ITelemetryItem } from '@microsoft/applicationinsights-web'
import { rawStorage } from '../device/storage'
import { settings } from '../settings'

let client: Promise<ApplicationInsights> | undefined

/** Queries may contain login and binding codes, and one path a password. Telemetry must not see them. */
const dropSecrets = (text: string) =>
  text.replace(/\?[^#\s]*/g, '').replace(/(\/CheckPassword\/)[^/#\s]*/g, '$1*')

function cleanTexts(part: object) {
  for (const [name, value] of Object.entries(part)) {
    if (typeof value === 'string') Object.assign(part, { [name]: dropSecrets(value) })
    else if (value && typeof value === 'object') cleanTexts(value)
  }
}

function stamp(item: ITelemetryItem) {
  cleanTexts(item)
  item.data = { ...item.data, deviceUUID: rawStorage.get('DEVICE_UUID') }
  if (item.baseType === 'PageviewData') {
    item.tags = Object.assign(item.tags ?? [], { 'ai.operation.name': rawStorage.get('APP_NAME') })
  }
}

async function load() {
  const { ApplicationInsights } = await import('@microsoft/applicationinsights-web')
  const insights = new ApplicationInsights({
    config: {
      instrumentationKey: settings.instrumentationKey,
      enableRequestHeaderTracking: true,
      enableResponseHeaderTracking: true,
      enableAjaxErrorStatusText: true,
      enableUnhandledPromiseRejectionTracking: true,
      disableFetchTracking: false,
    },
  })
  insights.loadAppInsights()
  insights.addTelemetryInitializer(stamp)
  return insights
}

/** Nothing is sent before this, and nothing at all by a build without a key. */
export function startTelemetry() {
  if (settings.instrumentationKey) client ??= load()
  client?.catch(console.error)
}

export function trackEvent(name: string, properties: Record<string, unknown> = {}) {
  client?.then((insights) => insights.trackEvent({ name, properties })).catch(console.error)
}

export function trackPageView(name: string) {
  client?.then((insights) => insights.trackPageView({ name })).catch(console.error)
}
