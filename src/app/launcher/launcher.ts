import { nativeShell } from '@/core/device/nativeShell'
import { rawStorage, StorageRefused } from '@/core/device/storage'
import { isOrigin } from '@/core/server/address'
import { startTelemetry, trackPageView } from '@/core/server/telemetry'
import { settings } from '@/core/settings'
import { installNativeHooks } from '../nativeWrapper'
import { trackLauncherEvent } from './launcherEvents'
import { mountSpeedTestPage } from './mountSpeedTestPage'
import { loadTestImage } from './speedTest'
import { checkAppInfo, exitWithAlert } from './versionGate'

const storedLines = () => rawStorage.get('SPEED_TEST_URL').split(',').filter(isOrigin)

async function readShell() {
  const shell = nativeShell()
  const device = await shell.deviceId()
  if (device) rawStorage.set('DEVICE_UUID', device)
  if (!shell.isNative) return { appVersion: '', liveUpdateOff: true }

  rawStorage.set('APP_NAME', await shell.appName())
  const configuration = await shell.liveUpdate.configuration()
  if (!configuration) return { appVersion: '', liveUpdateOff: false }
  rawStorage.set('APP_VERSION', configuration.appVersion)
  return { appVersion: configuration.appVersion, liveUpdateOff: configuration.disabled }
}

/**
 * Tests all known lines in parallel and resolves with true as soon as one answers. For the version check, lines are
 * added to `answeredLines` in the order in which they answer.
 */
function preflightLineTest(lines: string[], answeredLines: string[]) {
  const tests = lines.map(async (line) => {
    const loaded = await loadTestImage(line)
    if (loaded) answeredLines.push(line)
    return loaded
  })
  return new Promise<boolean>((resolve) => {
    for (const test of tests) test.then((loaded) => loaded && resolve(true))
    Promise.all(tests).then(() => resolve(false))
  })
}

/** Stores device and app data for later requests, finds a working line and shows the speed-test page. */
export async function launch() {
  installNativeHooks()
  if (!storedLines().length) rawStorage.set('SPEED_TEST_URL', settings.lines.join(','))
  const { appVersion, liveUpdateOff } = await readShell()
  startTelemetry()
  trackPageView(document.title)

  const lines = storedLines()
  const answeredLines: string[] = []
  const startTime = Date.now()
  const answered = await preflightLineTest(lines, answeredLines)
  const [url = ''] = answered ? answeredLines : lines
  rawStorage.set('API_PROXY', url)
  if (answered) {
    trackLauncherEvent('预设线路测速', { url, result: [{ duration: Date.now() - startTime, url }] })
  } else {
    trackLauncherEvent('測速失敗', { urls: lines })
    // the stored lines may all have been blocked since, so the next start tries the built-in ones as well
    rawStorage.set('SPEED_TEST_URL', [...new Set([...lines, ...settings.lines])].join(','))
  }

  mountSpeedTestPage({
    'X-AppBundleVersion': `${appVersion}, NA`,
    'X-DeviceUUID': rawStorage.get('DEVICE_UUID'),
  })
  if (answered) checkAppInfo({ answeredLines, appVersion, liveUpdateOff })
  else if (lines.length) exitWithAlert('网路连线错误，请稍后再试，谢谢!', '请检查网路状态', '确认')
  // the values stored above can't be read back, so a login couldn't be stored either
  else exitWithAlert(new StorageRefused().message, '请检查浏览器设置', '确认')
}
