import { path } from '@/core/server/address'
import { postForm } from '@/core/server/request'
import { $dialog } from '@/ui/dialogs'
import { tellFailure } from '@/ui/forms/tellFailure'

/** For wide screens: tells the player whether a typed domain belongs to the platform. */
export async function checkDomain(DomainName: string) {
  if (!DomainName) {
    $dialog.warning('域名无输入，请确认后再检测!')
    return false
  }
  try {
    const isOurs = await postForm<boolean>(path`/api/SpeedTest/CheckDomainName/${DomainName}`)
    $dialog.warning(isOurs ? '此域名为正确域名可安心访问!' : '注意：此域名为假域名请勿访问!')
    return isOurs
  } catch (error) {
    tellFailure(error, '检测失败请重新尝试')
    return false
  }
}
