import '@/core/device/compat'
import { createApp } from 'vue'
import { isNavigationFailure } from 'vue-router'
import { DeviceInfo } from '@/core/device/deviceInfo'
import { AppStorage } from '@/core/device/storage'
import { configureRest } from '@/core/server/sessionPolicy'
import { startTelemetry, trackPageView } from '@/core/server/telemetry'
import AppRoot from './AppRoot.vue'
import { stopDoubleTaps } from './doubleTaps'
import { installNativeHooks } from './nativeWrapper'
import { startOfflineBanner } from './offlineBanner'
import { watchOtherTabs } from './otherTabs'
import { createAppRouter } from './router'
import { openStore } from './startSteps'
import { measureTextZoom } from './textZoom'

installNativeHooks()
measureTextZoom()
stopDoubleTaps()

// the icon on the home screen opens the client with this query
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

// Mounts the app once the files of the first page have loaded. Until then the view of main.html stays, which also shows
// an error if they fail to load.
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
