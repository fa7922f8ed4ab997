import { effectScope } from 'vue'
import { useStoreModule } from '@/core/store'
import { type UserInfoState, userInfoModule } from '@/core/store/userinfo'

/** Puts the player's module into the store of a unit test, and gives the function that takes it out again. */
export function openUserInfo(state: Partial<UserInfoState> = {}) {
  const module = userInfoModule()
  Object.assign(module.state, state)
  const scope = effectScope()
  scope.run(() => useStoreModule('userinfo', module))
  return () => scope.stop()
}
