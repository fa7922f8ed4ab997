import { refreshTo } from '@/core/device/fullLoad'
import { postForm } from '@/core/server/request'
import { clearLoginSession } from '@/core/server/session'
import { $dialog } from './dialogs'

export const $login = {
  /** Asks first. Whether the server hears of it or not, the device forgets the login. */
  async logout(message = '是否确认退出?', title?: string) {
    const { state } = await $dialog.confirm(message, title ? { title } : {})
    if (!state) return
    await postForm('/api/Token/Logout', {}, { ownFailure: true, timeout: 3000 }).catch(console.error)
    clearLoginSession()
    refreshTo('/Login')
  },
}
