import { AppStorage } from '@/core/device/storage'
import { hasUnfinished } from '@/core/server/request'
import { isOthersLogin } from '@/core/server/sessionPolicy'
import { store } from '@/core/store'
import { wait } from '@/core/timing/wait'
import { $dialog } from '@/ui/dialogs'

/** A bet or a payment on its way is answered first, and the player reads what came of it. */
async function reloadPage() {
  if (hasUnfinished())
    do await wait(500)
    while (hasUnfinished() || $dialog.isAnyOpen())
  window.location.reload()
}

/**
 * All tabs share the stored login. A page that still shows a player who has logged out can do nothing for him, and
 * one that shows another player than the stored one would act with that one's money.
 */
export function watchOtherTabs() {
  window.addEventListener('storage', ({ key, newValue }) => {
    const isLoggedOut = key === AppStorage.keys.ACCESS_TOKEN && !newValue
    if (isOthersLogin() || (isLoggedOut && store.state.userinfo.isLogin)) reloadPage()
  })
}
