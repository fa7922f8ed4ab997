import { nativeShell } from './nativeShell'

const agent = navigator.userAgent

/** Tablets that request desktop pages identify as a Mac, but no Mac has a touch screen. */
const isTablet = /iPad|Tablet/i.test(agent) || (/Macintosh/.test(agent) && navigator.maxTouchPoints > 1)

export const DeviceInfo = {
  isMobile: /Android|iPhone|iPod|Mobile/i.test(agent) || isTablet || nativeShell().isNative,
  /** iPhones and iPads, whose numeric keyboards have digits only. */
  isApple: /iPad|iPhone|iPod/.test(agent),
  isWeChat: /MicroMessenger/i.test(agent),
}
