import { computed, shallowRef } from 'vue'
import { useRouter } from 'vue-router'
import type { DailyPayType } from '@/core/constants'
import { useLoad } from '@/ui/forms/useLoad'
import { askServer } from '../askServer'
import { tellInit } from '../useInit'

/** The start of every page of pay: it loads the rules, and leads away who may have none of the kinds. */
export function useBaseDailyPay<Rules>(kinds: readonly DailyPayType[], askRules: () => Promise<Rules>) {
  const router = useRouter()
  const Permissions = shallowRef<readonly DailyPayType[]>([])
  const rules = shallowRef<Rules>()

  const { state, load } = useLoad(
    async () => {
      const answer = askRules()
      // who may have none of the kinds gets no rules either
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
    /** Shown until the rules are there; who is led away sees nothing else. */
    state: computed(() => (state.value === 'loaded' ? 'loading' : state.value)),
    load,
  }
}
