import { effectScope } from 'vue'
import { useStoreModule } from '@/core/store'
import { type UserInfoState, userInfoModule } from '@/core/store/userinfo'

/** Puts the player's module into the store of a unit test. Call the result to remove it. */
export function openUserInfo(state: Partial<UserInfoState> = {}) {
  const module = userInfoModule()
  Object.assign(module.state, state)
  const scope = effectScope()
  scope.run(() => useStoreModule('userinfo', module))
  return () => scope.stop()
}
