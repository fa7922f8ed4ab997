import { reactive } from 'vue'
import { maintenancePage, refreshTo } from '@/core/device/fullLoad'
import { nativeShell, type ShellVersion } from '@/core/device/nativeShell'
import { rawStorage } from '@/core/device/storage'
import { type FailedRequest, postJSON } from '@/core/server/request'
import { settings } from '@/core/settings'
import { wait } from '@/core/timing/wait'
import { trackLauncherEvent } from './launcherEvents'

const SLOWER_LINES = 2000

interface AppInfoReply {
  /** The required app version; any version is accepted if it is empty. */
  CordovaAppVersion?: string
  CodePushCheckEnable: boolean
}

interface Start {
  /** The lines that have answered, in order; more may be added while the check runs. */
  answeredLines: string[]
  appVersion: string
  liveUpdateOff: boolean
}

/** The visible state of the version check. */
export const versionBlock = reactive({
  version: '',
  chcpmsg: '',
  canFetchUpdate: false,
  canCheckUpdate: false,
  /** Set when the app can't continue without a restart. */
  isStopped: false,
  showsLines: false,
})

let currentBundle: ShellVersion | undefined

function showLines(message: string) {
  versionBlock.chcpmsg = message
  versionBlock.showsLines = true
  window.dispatchEvent(new Event('CodePushNoNeedToUpdate'))
}

const skipUpdate = () => showLines('未检查更新')

/**
 * Shows why the app can't continue, and exits. iPhones and browsers can't exit, so the page goes on showing the reason.
 */
export async function exitWithAlert(message: string, title: string, button: string) {
  versionBlock.chcpmsg = message
  versionBlock.isStopped = true
  await nativeShell().alert(title, message, button)
  nativeShell().exit()
}

function endWithoutConnection(status: string) {
  const device = rawStorage.get('DEVICE_UUID').slice(-5)
  return exitWithAlert(`网路连线错误，请稍后再试，谢谢!(${status}${device})`, '请检查网路状态', '确认')
}

async function reportFailedLine(line: string, failure: unknown) {
  const found = await nativeShell()
    .lookUpHost(new URL(line).hostname)
    .then(
      (dnsAddress) => ({ dnsAddress }),
      (error) => ({ dnsError: String(error) }),
    )
  trackLauncherEvent('API Proxy连线错误', { url: line, ...found, error: String(failure) })
}

/** Asks the lines one after the other whether this version may run, then checks for a live update. */
export async function checkAppInfo(start: Start): Promise<void> {
  if (start.liveUpdateOff) return skipUpdate()
  const line = start.answeredLines.shift()
  if (!line) return
  rawStorage.set('API_PROXY', line)

  let status = ''
  try {
    const reply = await postJSON<AppInfoReply | null>(`${line}/api/AFK/AppInfo`, undefined, {
      ownFailure: true,
    })
    if (reply) {
      const required = reply.CordovaAppVersion
      if (required && required !== start.appVersion) {
        return exitWithAlert('APP已有新版本，请卸载并重新安装新版本!', '请立即更新', '确认')
      }
      return reply.CodePushCheckEnable ? startLiveUpdate(line, start.appVersion) : skipUpdate()
    }
    trackLauncherEvent('API Proxy连线错误 AppInfo null')
  } catch (error) {
    const { status: code, offlineEndTime } = error as FailedRequest
    if (offlineEndTime) return refreshTo(maintenancePage(offlineEndTime))
    status = `${code ?? ''}-`
    reportFailedLine(line, error)
  }
  // the check begins with the first answer, and other lines may answer a moment later
  if (!start.answeredLines.length) await wait(SLOWER_LINES)
  return start.answeredLines.length ? checkAppInfo(start) : endWithoutConnection(status)
}

async function startLiveUpdate(host: string, appVersion: string) {
  const { liveUpdate } = nativeShell()
  try {
    await liveUpdate.configure(host)
    currentBundle = await liveUpdate.currentVersion()
    if (currentBundle) rawStorage.set('BUNDLE_VERSION', currentBundle.buildId)
  } catch (error) {
    trackLauncherEvent('取得熱更新資訊錯誤', { error: String(error) })
  }
  const page = currentBundle ? `页面版本:${currentBundle.buildId}` : ''
  versionBlock.version = `app版本:v${appVersion} ${page}`
  return checkBundleUpdate()
}

export async function checkBundleUpdate() {
  versionBlock.canCheckUpdate = false
  versionBlock.chcpmsg = '开始检查更新...'
  try {
    const found = await nativeShell().liveUpdate.check()
    if (!found) return askAgain({ checkForUpdate: found })
    if (!found.available || found.build === settings.withdrawnBuild) return showLines('已为最新版本')
    versionBlock.chcpmsg = '检查到新版本，建议更新'
    versionBlock.canFetchUpdate = true
  } catch (error) {
    askAgain({ error: String(error) })
  }
}

function askAgain(reason: Record<string, unknown>) {
  versionBlock.chcpmsg = '检查更新失败'
  versionBlock.canCheckUpdate = true
  trackLauncherEvent('检查更新失败', reason)
}

export async function syncBundleUpdate() {
  const { liveUpdate } = nativeShell()
  versionBlock.canFetchUpdate = false
  versionBlock.chcpmsg = '更新中...'
  try {
    const inForce = await liveUpdate.download((percent) => {
      versionBlock.chcpmsg = `更新中...${percent}%`
    })
    if (currentBundle && !inForce) throw new Error('the download gave no version')
    // new files only take effect after a reload, so a different version here is an error
    if (currentBundle && inForce?.versionId !== currentBundle.versionId) {
      return offerAgain('更新版本失敗', { currentVersion: currentBundle, syncResp: inForce })
    }
    versionBlock.chcpmsg = '已为最新版本'
    await liveUpdate.reload()
  } catch (error) {
    offerAgain('更新版本發生錯誤', { error: String(error) })
  }
}

function offerAgain(event: string, reason: Record<string, unknown>) {
  versionBlock.chcpmsg = '更新版本失敗'
  versionBlock.canFetchUpdate = true
  trackLauncherEvent(event, reason)
}
