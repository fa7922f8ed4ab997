/*
 * Fetches the logo set with a single request, keeps the paths in temporary storage and builds
 * addresses from them. `logoUrl` loads the set if its key isn't stored yet, and `setFavicon`
 * relies on it for the icon in the document's head.
 */
import { DeviceInfo } from '@/core/device/deviceInfo'
import { AppStorage } from '@/core/device/storage'
import { apiUrl } from '@/core/server/line'
import { postJSON, sharedRequest } from '@/core/server/request'

const { temp, keys } = AppStorage

const logoKeys = [
  keys.LOGO_HOME_PAGE,
  keys.LOGO_SPEEDTEST_PAGE,
  keys.LOGO_REGISTER_PAGE,
  keys.LOGO_LOGIN_PAGE,
  keys.DEFAULT_PLAYER_IMAGEHEAD,
  keys.KEY_FAVICON,
]

interface LogoFile {
  FilePath?: string
}

type LogoSet = Record<string, { MobileLogo?: LogoFile; PCLogo?: LogoFile }>

const loadLogos = sharedRequest(async () => {
  const logos = await postJSON<LogoSet>('/api/Logo/GetAllLogo')
  for (const key of logoKeys) {
    const wantsMobile = DeviceInfo.isMobile && key !== keys.KEY_FAVICON
    const file = (wantsMobile && logos[key]?.MobileLogo) || logos[key]?.PCLogo
    // Stores an empty string for a missing logo, so the null test in `logoUrl` tells "has none"
    // from "not loaded" and doesn't ask again.
    temp.set(key, file?.FilePath ?? '')
  }
})

/** The address of the platform's logo for a page; empty if it has none. */
export async function logoUrl(key: string) {
  if (temp.get(key) === null) await loadLogos()
  const path = temp.get<string>(key)
  return path ? apiUrl(path) : undefined
}

export async function setFavicon() {
  const href = await logoUrl(keys.KEY_FAVICON)
  if (!href) return
  const link = document.querySelector<HTMLLinkElement>('link[rel*="icon"]') ?? document.createElement('link')
  Object.assign(link, { type: 'image/x-icon', rel: 'shortcut icon', href })
  // Appending a link that is already in the document moves it instead of adding a second one.
  document.head.append(link)
}
