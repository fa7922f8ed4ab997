import { refreshTo } from '@/core/device/fullLoad'
import { postForm } from '@/core/server/request'
import { clearLoginSession } from '@/core/server/session'
import { $dialog } from './dialogs'

export const $login = {
  /** Logs out after a confirmation. The device forgets the login even if the server can't be reached. */
  async logout(message = '是否确认退出?', title?: string) {
    const { state } = await $dialog.confirm(message, title ? { title } : {})
    if (!state) return
    await postForm('/api/Token/Logout', {}, { ownFailure: true, timeout: 3000 }).catch(console.error)
    clearLoginSession()
    refreshTo('/Login')
  },
}
