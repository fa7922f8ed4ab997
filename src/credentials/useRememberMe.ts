import { type Ref, reactive, watch } from 'vue'
import { nativeShell } from '@/core/device/nativeShell'
import { AppStorage } from '@/core/device/storage'

interface Credentials {
  loginId: string
  password: string
}

const { local, keys } = AppStorage
const KEY = 'login'

/** Removes the unencrypted login that earlier versions stored. */
function takeFromPlainStorage() {
  const { loginId, password } = local.get<Partial<Credentials>>(keys.REMEMBER_ME) ?? {}
  local.remove(keys.REMEMBER_ME)
  return loginId && password ? JSON.stringify({ loginId, password }) : undefined
}

/** Forgets the login that is kept, as after a change of its password. */
export const forgetLogin = async () => nativeShell().protectedStorage?.remove(KEY)

/** Remembers the login for the next visit. Only phone shells have secure storage for it. */
export function useRememberMe(loginId: Ref<string>, password: Ref<string>) {
  const storage = nativeShell().protectedStorage
  const rememberMe = reactive({ State: false, isPossible: !!storage })

  async function recall() {
    const old = takeFromPlainStorage()
    if (!storage) return
    if (old) await storage.set(KEY, old)
    const kept = await storage.get(KEY)
    if (!kept || loginId.value) return
    const credentials: Credentials = JSON.parse(kept)
    loginId.value = credentials.loginId
    password.value = credentials.password
    rememberMe.State = true
  }

  async function remember() {
    const credentials: Credentials = { loginId: loginId.value, password: password.value }
    if (rememberMe.State) await storage?.set(KEY, JSON.stringify(credentials))
    else await storage?.remove(KEY)
  }

  // a kept password is nobody else's; in sync, as `recall` fills in the password right after the name
  watch(loginId, () => (password.value = ''), { flush: 'sync' })
  recall().catch(console.error)

  return { rememberMe, remember }
}
