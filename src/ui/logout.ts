import { refreshTo } from '@/core/device/fullLoad'
import { postForm } from '@/core/server/request'
import { $dialog } from './dialogs'

export const $login = {
  /** Asks first; the login page then forgets what is stored of the login. */
  async logout(message = '是否确认退出?', title?: string) {
    const { state } = await $dialog.confirm(message, title ? { title } : {})
    if (!state) return
    await postForm('/api/Token/Logout', {}, { ownFailure: true }).catch(console.error)
    refreshTo('/Login')
  },
}
