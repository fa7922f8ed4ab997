import { serverUrl } from '@/core/server/line'
import { merchantFile } from '@/core/server/merchantFile'

/** What the server says of the programs that players can download: whole addresses, or names of files in a folder. */
export type DownloadConfig = Partial<Record<string, string | null>>

/** Where the programs are. Only an installed app could follow the list that iOS installs from. */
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
