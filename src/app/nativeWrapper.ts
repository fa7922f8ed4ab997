import { nativeShell } from '@/core/device/nativeShell'
import { isWebAddress } from '@/core/server/address'

declare global {
  interface Window {
    /** Returns false if the browser has blocked the window, as it does long after a tap. */
    PresentAlertConfirm(url: string): unknown
    OpenInAppBrowser(url: string): unknown
    LockOrientation(): void
    UnlockOrientation(): void
  }
}

const OLDEST_WEB_VIEW = 66

/** Opens a web page in the device's browser. */
function openInBrowser(url: string) {
  if (isWebAddress(url)) window.open(url, '_system', 'noopener')
}

function openWindow(url: string) {
  if (!isWebAddress(url)) return true
  // with "noopener" the result wouldn't show whether the window was blocked
  const opened = window.open('', '_blank')
  if (!opened) return false
  opened.opener = null
  opened.location.href = url
  return true
}

/** The major version of an Android web view; undefined for other user agents. */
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

/** Installs the phone shell's services as global functions, with fallbacks for browsers. */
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
