import { reactive } from 'vue'
import { maintenancePage, refreshTo } from '@/core/device/fullLoad'
import { nativeShell, type ShellVersion } from '@/core/device/nativeShell'
import { rawStorage } from '@/core/device/storage'
import { type FailedRequest, postJSON } from '@/core/server/request'
import { settings } from '@/core/settings'
import { trackLauncherEvent } from './launcherEvents'

interface AppInfoReply {
  /** The app version that the platform requires; any when it names none. */
  CordovaAppVersion?: string
  CodePushCheckEnable: boolean
}

interface Start {
  /** Lines whose test picture loaded, in order of arrival; more may come while the gate runs. */
  answeredLines: string[]
  appVersion: string
  liveUpdateOff: boolean
}

/** What the player sees of the version check, above and in place of the lines. */
export const versionBlock = reactive({
  version: '',
  chcpmsg: '',
  canFetchUpdate: false,
  canCheckUpdate: false,
  /** The app can't go on; only a new start helps. */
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
 * Tells the player why the app can't go on, and leaves it. An iPhone or a browser stays on the page, which then
 * still tells the reason.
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

/** Asks the answering lines in turn whether this app may run, and goes on to the live update. */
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
    // the new files are in force only after the reload, so any other version now is a wrong one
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
