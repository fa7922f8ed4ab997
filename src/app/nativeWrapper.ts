import { nativeShell } from '@/core/device/nativeShell'
import { isWebAddress } from '@/core/server/address'

declare global {
  interface Window {
    /** False when the browser has kept the window back, as it does long after a tap. */
    PresentAlertConfirm(url: string): unknown
    OpenInAppBrowser(url: string): unknown
    LockOrientation(): void
    UnlockOrientation(): void
  }
}

const OLDEST_WEB_VIEW = 66

/** Opens a web page in the browser of the device. */
function openInBrowser(url: string) {
  if (isWebAddress(url)) window.open(url, '_system', 'noopener')
}

function openWindow(url: string) {
  if (!isWebAddress(url)) return true
  // "noopener" would hide whether there is a window
  const opened = window.open('', '_blank')
  if (!opened) return false
  opened.opener = null
  opened.location.href = url
  return true
}

/** The major version of an Android web view; nothing when the user agent is no such view's. */
export function webViewVersion(userAgent: string) {
  const agent = userAgent.toLowerCase()
  const isWebView = ['mozilla/', 'applewebkit/', 'chrome/', 'safari/'].every((part) => agent.includes(part))
  return isWebView ? Number.parseInt(agent.split('chrome/')[1] ?? '', 10) || 0 : undefined
}

function tuneKeyboard({ keyboard }: ReturnType<typeof nativeShell>) {
  const root = document.documentElement
  keyboard.showAccessoryBar()
  keyboard.allowScroll()
  keyboard.onShow(() => {
    root.style.height = '101vh'
    document.body.style.overflowY = 'auto'
  })
  keyboard.onHide(() => {
    root.style.height = ''
    document.body.style.overflowY = ''
  })
}

/** Binds the phone shell's services as hooks that every page can call; in a browser they do what a browser can. */
export function installNativeHooks() {
  const shell = nativeShell()
  window.PresentAlertConfirm = shell.isNative ? openInBrowser : openWindow
  window.OpenInAppBrowser = window.PresentAlertConfirm
  window.LockOrientation = () => {}
  window.UnlockOrientation = () => {}
  if (!shell.isNative) return

  let backButtonWorks = true
  window.LockOrientation = () => {
    backButtonWorks = true
    shell.orientation.lockPortrait()
  }
  window.UnlockOrientation = () => {
    backButtonWorks = false
    shell.orientation.unlock()
  }
  shell.onBackButton(() => {
    if (backButtonWorks) window.history.back()
  })
  window.LockOrientation()

  if (shell.platform === 'ios') {
    window.PresentAlertConfirm = async (url) => {
      if (await shell.ask('以外部浏览器开启连结', '取消', '确认')) openInBrowser(url)
    }
    window.OpenInAppBrowser = (url) => {
      if (isWebAddress(url)) shell.openInApp(url, '返回')
    }
    shell.hideSplashScreen()
    tuneKeyboard(shell)
  } else if ((webViewVersion(navigator.userAgent) ?? OLDEST_WEB_VIEW) < OLDEST_WEB_VIEW) {
    shell.alert('安全性通知', '手机系统版本过低，请升级手机内核版本', '确认')
  }
}
