import { AppStorage } from '../device/storage'

const { local, keys } = AppStorage

/** The origin of the chosen line; every request, the hub and every server file go through it. */
export function getApiProxy() {
  return local.get<string>(keys.API_PROXY)
}

export function setApiProxy(origin: string) {
  local.set(keys.API_PROXY, origin)
}

export function apiUrl(path = '') {
  return (getApiProxy() ?? '') + path
}

/**
 * Resolves the address of a link or picture that came from outside: a web page, or a path on the line's own server.
 * Undefined for anything else, such as a script.
 */
export function serverUrl(address: string) {
  try {
    const url = new URL(address, getApiProxy() || window.location.href)
    return /^https?:$/.test(url.protocol) ? url.href : undefined
  } catch {
    return undefined
  }
}
