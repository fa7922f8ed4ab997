export interface ShellVersion {
  buildId: string
  versionId: string
}

/** The services of the phone shell that the client runs in. The shell puts them on `window.nativeShell`. */
export interface NativeShell {
  isNative: boolean
  platform: string
  deviceId(): Promise<string | undefined>
  appName(): Promise<string>
  /** Shows a message with one button, and resolves when the player has dismissed it. */
  alert(title: string, message: string, button: string): Promise<void>
  /** Asks a question, and resolves to true for the confirming button. */
  ask(header: string, cancel: string, confirm: string): Promise<boolean>
  /** Leaves the app. */
  exit(): void
  lookUpHost(host: string): Promise<string>
  openInApp(url: string, closeCaption: string): void
  hideSplashScreen(): void
  orientation: { lockPortrait(): void; unlock(): void }
  onBackButton(pressed: () => void): void
  keyboard: {
    showAccessoryBar(): void
    allowScroll(): void
    onShow(run: () => void): void
    onHide(run: () => void): void
  }
  /** Storage that the system encrypts and opens to this app only. Browsers have none. */
  protectedStorage?: {
    get(key: string): Promise<string | undefined>
    set(key: string, value: string): Promise<void>
    remove(key: string): Promise<void>
  }
  liveUpdate: {
    configuration(): Promise<{ disabled: boolean; appVersion: string } | undefined>
    configure(host: string): Promise<void>
    currentVersion(): Promise<ShellVersion | undefined>
    check(): Promise<{ available: boolean; build: number } | undefined>
    /** Downloads in the background. The current version keeps running until `reload`. */
    download(progress: (percent: number) => void): Promise<ShellVersion | undefined>
    reload(): Promise<void>
  }
}

declare global {
  interface Window {
    nativeShell?: NativeShell
  }
}

const nothing = async () => undefined

const browserShell: NativeShell = {
  isNative: false,
  platform: 'browser',
  deviceId: nothing,
  appName: async () => '',
  alert: async (title, message) => window.alert(`${title}\n${message}`),
  ask: async (header) => window.confirm(header),
  exit() {},
  lookUpHost: () => Promise.reject(new Error('no DNS lookup in a browser')),
  openInApp: (url) => void window.open(url, '_blank', 'noopener'),
  hideSplashScreen() {},
  orientation: { lockPortrait() {}, unlock() {} },
  onBackButton() {},
  keyboard: { showAccessoryBar() {}, allowScroll() {}, onShow() {}, onHide() {} },
  liveUpdate: {
    configuration: nothing,
    configure: nothing,
    currentVersion: nothing,
    check: nothing,
    download: nothing,
    reload: nothing,
  },
}

export function nativeShell() {
  return window.nativeShell ?? browserShell
}
