import { apiUrl } from '../server/line'
import { AppStorage } from './storage'

const { local, keys } = AppStorage

/** The address of a full page load that shows a route. */
export function pageUrl(path: string) {
  if (path.startsWith('/speedtest')) return 'speedtest.html'
  return path ? `hop.html#${path}` : apiUrl(path)
}

/** The route that tells until when the platform is under maintenance. */
export function maintenancePage(endTime: string) {
  return `/Offline?EndTime=${encodeURIComponent(endTime)}`
}

/**
 * Starts the client afresh at a route, which a page viewed earlier must not take the place of. The way back does
 * not lead here again: that would end the login that has just begun, or show a player who has logged out. Who
 * waits for it waits until this page is gone.
 */
export function refreshTo(path: string) {
  local.remove(keys.LAST_VIEWED_PAGE)
  window.location.replace(pageUrl(path))
  return new Promise<never>(() => {})
}
