import { serverUrl } from '@/core/server/line'
import { merchantFile } from '@/core/server/merchantFile'

/** The server's list of downloads: full addresses, or file names in the platform's folder. */
export type DownloadConfig = Partial<Record<string, string | null>>

/** Resolves the addresses of the downloads, without the iOS manifest (.plist): only an installed app can open it. */
export function downloadAddresses(config: DownloadConfig, fileAddress = merchantFile) {
  function addressOf(program: string) {
    const { [`${program}Url`]: url, [`${program}File`]: file } = config
    if (url) return serverUrl(url)
    return file ? fileAddress(file) : undefined
  }

  const { IOSPlistPath } = config
  return {
    iosUrl: IOSPlistPath && !IOSPlistPath.includes('.plist') ? serverUrl(IOSPlistPath) : undefined,
    androidUrl: addressOf('AndroidAPP'),
    AFKiosUrl: addressOf('AFKios'),
    AFKAndroidUrl: addressOf('AFKAndroid'),
    AFKPcUrl: addressOf('AFKPc'),
    QorvexAFKiosUrl: addressOf('QorvexAFKios'),
    QorvexAFKAndroidUrl: addressOf('QorvexAFKAndroid'),
    QorvexAFKPCUrl: addressOf('QorvexAFKPC'),
  }
}
