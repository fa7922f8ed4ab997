import { computed, shallowRef } from 'vue'
import { useRouter } from 'vue-router'
import type { DailyPayType } from '@/core/constants'
import { useLoad } from '@/ui/forms/useLoad'
import { askServer } from '../askServer'
import { tellInit } from '../useInit'

/** Loads the rules for a page about pay. Users without permission for any of the `kinds` are sent away. */
export function useBaseDailyPay<Rules>(kinds: readonly DailyPayType[], askRules: () => Promise<Rules>) {
  const router = useRouter()
  const Permissions = shallowRef<readonly DailyPayType[]>([])
  const rules = shallowRef<Rules>()

  const { state, load } = useLoad(
    async () => {
      const answer = askRules()
      // the rules fail as well for users without permission
      answer.catch(() => {})
      const path = '/api/DailyPay/GetPermission'
      const Permission = (await askServer<{ Permission?: DailyPayType[] | null }>(path)).Permission ?? []
      const isAllowed = kinds.some((kind) => Permission.includes(kind))
      return isAllowed ? { Permission, answer: await answer } : undefined
    },
    (reply) => {
      if (!reply) return void router.replace('/ErrorMsg')
      Permissions.value = reply.Permission
      rules.value = reply.answer
    },
    (failure) => tellInit(failure, '伺服器错误'),
  )

  return {
    Permissions,
    rules,
    /** Never `loaded`: pages show it until the rules are there, or until the user is sent away. */
    state: computed(() => (state.value === 'loaded' ? 'loading' : state.value)),
    load,
  }
}
