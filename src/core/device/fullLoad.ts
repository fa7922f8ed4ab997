import { apiUrl } from '../server/line'
import { AppStorage } from './storage'

const { local, keys } = AppStorage

/** The address that opens a route with a full page load. */
export function pageUrl(path: string) {
  if (path.startsWith('/speedtest')) return 'speedtest.html'
  return path ? `hop.html#${path}` : apiUrl(path)
}

/** The route that shows until when the platform is under maintenance. */
export function maintenancePage(endTime: string) {
  return `/Offline?EndTime=${encodeURIComponent(endTime)}`
}

/**
 * Restarts the client at a route instead of the page that was viewed last. Replaces the history entry, because going
 * back would end a login that has just begun, or show a player who has logged out. The promise never resolves, so that
 * callers do nothing more on a page that is about to go.
 */
export function refreshTo(path: string) {
  local.remove(keys.LAST_VIEWED_PAGE)
  window.location.replace(pageUrl(path))
  return new Promise<never>(() => {})
}
