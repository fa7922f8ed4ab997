import { createApp } from 'vue'
import { maintenancePage, refreshTo } from '@/core/device/fullLoad'
import { type FailedRequest, setRequestPolicy } from '@/core/server/request'
import { trackPageView } from '@/core/server/telemetry'
import { settings } from '@/core/settings'
import SpeedTestPage from './SpeedTestPage.vue'

/** The status pages for refusals by the platform, which are part of the main app. */
function failed({ status, responseText, offlineEndTime }: FailedRequest) {
  if (status === 403 && responseText)
    refreshTo(responseText.includes('IP_restricted') ? '/IPRestricted' : '/Offline')
  else if (status === 503 && offlineEndTime) refreshTo(maintenancePage(offlineEndTime))
  else return false
  return true
}

/** Mounts the page outside the main app; its requests use full addresses and no login. */
export function mountSpeedTestPage(headers: Record<string, string>) {
  setRequestPolicy((url) => ({ url, headers, failed }))
  createApp(SpeedTestPage).mount('#app')
  document.getElementById('start')?.remove()
  trackPageView(`ZQ(${settings.shellTag}) / SpeedTest`)
}
