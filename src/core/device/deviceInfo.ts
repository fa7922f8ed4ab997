import { nativeShell } from './nativeShell'

const agent = navigator.userAgent

/** Tablets that ask for desktop pages call themselves a Mac, but a Mac has no touch screen. */
const isTablet = /iPad|Tablet/i.test(agent) || (/Macintosh/.test(agent) && navigator.maxTouchPoints > 1)

export const DeviceInfo = {
  isMobile: /Android|iPhone|iPod|Mobile/i.test(agent) || isTablet || nativeShell().isNative,
  /** Its number pads have digits only. */
  isApple: /iPad|iPhone|iPod/.test(agent),
  isWeChat: /MicroMessenger/i.test(agent),
}
