import { AppStorage } from './storage'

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
