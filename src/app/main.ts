import '@/core/device/compat'
import { createApp } from 'vue'
import { isNavigationFailure } from 'vue-router'
import { DeviceInfo } from '@/core/device/deviceInfo'
import { AppStorage } from '@/core/device/storage'
import { configureRest } from '@/core/server/sessionPolicy'
import { startTelemetry, trackPageView } from '@/core/server/telemetry'
import AppRoot from './AppRoot.vue'
import { installNativeHooks } from './nativeWrapper'
import { startOfflineBanner } from './offlineBanner'
import { watchOtherTabs } from './otherTabs'
import { createAppRouter } from './router'
import { openStore } from './startSteps'
import { measureTextZoom } from './textZoom'

installNativeHooks()
measureTextZoom()

// the home-screen icon opens the client with this mark
if (window.location.search.endsWith('pwa') && DeviceInfo.isMobile) {
  AppStorage.local.set(AppStorage.keys.ISPWA, true)
}

startTelemetry()
const router = createAppRouter()
configureRest(router)
watchOtherTabs()
openStore()
router.afterEach((to, _from, failure) => {
  if (!failure) trackPageView(`ZQ / ${String(to.name)}`)
})

const app = createApp(AppRoot).use(router)

// The files of the first page come before all that the app loads for itself. The start's own view stays until then,
// and tells when they don't come.
router.isReady().then(
  () => {
    const root = document.getElementById('app') as HTMLElement
    app.mount(root)
    startOfflineBanner(root)
    document.getElementById('start')?.remove()
  },
  (failure) => {
    if (!isNavigationFailure(failure)) throw failure
  },
)
