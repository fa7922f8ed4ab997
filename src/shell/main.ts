import '@/core/compat'
import { createApp } from 'vue'
import { DeviceInfo } from '@/core/device'
import { configureRest } from '@/core/sessionPolicy'
import { AppStorage } from '@/core/storage'
import { startTelemetry, trackPageView } from '@/core/telemetry'
import AppRoot from './AppRoot.vue'
import { installNativeHooks } from './nativeWrapper'
import { startOfflineBanner } from './offlineBanner'
import { createAppRouter } from './router'

installNativeHooks()

// the home-screen icon opens the client with this mark
if (window.location.search.endsWith('pwa') && DeviceInfo.isMobile) {
  AppStorage.local.set(AppStorage.keys.ISPWA, true)
}

startTelemetry()
const router = createAppRouter()
configureRest(router)
router.afterEach((to, _from, failure) => {
  if (!failure) trackPageView(`ZQ / ${String(to.name)}`)
})

const root = document.getElementById('app') as HTMLElement
createApp(AppRoot).use(router).mount(root)
startOfflineBanner(root)

// a start that leads elsewhere keeps its first view until the next page comes
router.isReady().then(
  () => document.getElementById('start')?.remove(),
  () => {},
)
