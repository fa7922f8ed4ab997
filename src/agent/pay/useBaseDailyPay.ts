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
    () => Promise.all([askServer<{ Permission: DailyPayType[] }>('/api/DailyPay/GetPermission'), askRules()]),
    ([{ Permission }, answer]) => {
      if (!kinds.some((kind) => Permission.includes(kind))) return void router.replace('/ErrorMsg')
      Permissions.value = Permission
      rules.value = answer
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
