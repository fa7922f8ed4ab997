import { nativeShell } from '@/core/nativeShell'
import { AppStorage } from '@/core/storage'

interface Credentials {
  loginId: string
  password: string
}

const { local, keys } = AppStorage
const KEY = 'login'

/** Earlier versions left the login where everything on the device could read it. */
function takeFromPlainStorage() {
  const entry = local.get<Partial<Credentials>>(keys.REMEMBER_ME)
  local.remove(keys.REMEMBER_ME)
  const { loginId, password } = entry ?? {}
  return loginId && password ? { loginId, password } : undefined
}

/** The login that the player asked to keep; only a phone shell has a place that is safe for it. */
export const rememberedLogin = {
  isPossible: () => !!nativeShell().protectedStorage,

  async read(): Promise<Credentials | undefined> {
    const storage = nativeShell().protectedStorage
    const old = takeFromPlainStorage()
    if (!storage) return undefined
    if (old) {
      await storage.set(KEY, JSON.stringify(old))
      return old
    }
    const text = await storage.get(KEY)
    return text ? JSON.parse(text) : undefined
  },

  async write(credentials: Credentials) {
    await nativeShell().protectedStorage?.set(KEY, JSON.stringify(credentials))
  },

  async forget() {
    await nativeShell().protectedStorage?.remove(KEY)
  },
}
