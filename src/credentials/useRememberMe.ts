import { type Ref, reactive, watch } from 'vue'
import { nativeShell } from '@/core/device/nativeShell'
import { AppStorage } from '@/core/device/storage'
import { KEPT_LOGIN } from '@/core/server/session'

interface Credentials {
  loginId: string
  password: string
}

const { local, keys } = AppStorage

/** Removes the unencrypted login that earlier versions stored. */
function takeFromPlainStorage() {
  const { loginId, password } = local.get<Partial<Credentials>>(keys.REMEMBER_ME) ?? {}
  local.remove(keys.REMEMBER_ME)
  return loginId && password ? JSON.stringify({ loginId, password }) : undefined
}

/** Remembers the login for the next visit. Only phone shells have secure storage for it. */
export function useRememberMe(loginId: Ref<string>, password: Ref<string>) {
  const storage = nativeShell().protectedStorage
  const rememberMe = reactive({ State: false, isPossible: !!storage })

  async function recall() {
    const old = takeFromPlainStorage()
    if (!storage) return
    if (old) await storage.set(KEPT_LOGIN, old)
    const kept = await storage.get(KEPT_LOGIN)
    if (!kept || loginId.value) return
    const credentials: Credentials = JSON.parse(kept)
    loginId.value = credentials.loginId
    password.value = credentials.password
    rememberMe.State = true
  }

  async function remember() {
    const credentials: Credentials = { loginId: loginId.value, password: password.value }
    if (rememberMe.State) await storage?.set(KEPT_LOGIN, JSON.stringify(credentials))
    else await storage?.remove(KEPT_LOGIN)
  }

  // a kept password is nobody else's, nor is the wish to keep one; in sync, as `recall` sets both right after the name
  watch(
    loginId,
    () => {
      password.value = ''
      rememberMe.State = false
    },
    { flush: 'sync' },
  )
  const refill = () => recall().catch(console.error)
  refill()

  return { rememberMe, remember, refill }
}
