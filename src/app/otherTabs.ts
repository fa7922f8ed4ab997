import { AppStorage } from '@/core/device/storage'
import { hasUnfinished } from '@/core/server/request'
import { isOthersLogin } from '@/core/server/sessionPolicy'
import { store } from '@/core/store'
import { wait } from '@/core/timing/wait'
import { $dialog } from '@/ui/dialogs'

/** Waits for pending bets and payments, and until the player has read their results. */
async function reloadPage() {
  if (hasUnfinished())
    do await wait(500)
    while (hasUnfinished() || $dialog.isAnyOpen())
  window.location.reload()
}

/**
 * Reloads the page when another tab logs out or logs in as somebody else. All tabs share the stored login, so the page
 * would otherwise act with the other player's money.
 */
export function watchOtherTabs() {
  window.addEventListener('storage', ({ key, newValue }) => {
    // there is no key when everything is removed at once
    const isLoggedOut = (key === null || key === AppStorage.keys.ACCESS_TOKEN) && !newValue
    if (isOthersLogin() || (isLoggedOut && store.state.userinfo.isLogin)) reloadPage()
  })
}
