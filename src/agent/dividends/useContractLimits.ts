/*
 * Gathers the bounds within which an agent may offer one kind of contract. Permission is asked
 * first, and only with it are the agent's own contract, the system rule and the ceiling requested
 * together. The three answers become one limits object, which stays undefined until then or if
 * permission is missing.
 */
import { shallowRef } from 'vue'
import { useRouter } from 'vue-router'
import type { ContractType } from '@/core/constants'
import { store } from '@/core/store'
import { tellFailure } from '@/ui/forms/tellFailure'
import { useLoad } from '@/ui/forms/useLoad'
import { askServer, tryAskServer } from '../askServer'
import {
  type ContractKind,
  type ContractLimits,
  type ContractRecord,
  NO_DATA,
  type SystemRule,
} from './contracts'
import { tiersIn } from './tiers'

/** Loads what the agent may offer. Agents who may not make such contracts are sent away. */
export function useContractLimits({ type, typeName }: ContractKind) {
  const router = useRouter()
  const limits = shallowRef<ContractLimits>()

  const { load } = useLoad(
    async () => {
      const { Permission } = await askServer<{ Permission?: ContractType[] | null }>(
        '/api/Contract/GetPermission',
      )
      // Undefined means "not allowed" to the handler below, which is different from a failure; a
      // missing list counts as no permission.
      if (!Permission?.includes(type)) return undefined
      const loginId = store.state.userinfo.userName
      // The requests don't depend on each other, so they run side by side; if one of them rejects,
      // no limits are set.
      const [own, system, ceiling] = await Promise.all([
        tryAskServer<ContractRecord>('/api/Contract/MyContract', { type }),
        askServer<SystemRule>('/api/Contract/GetContractRule'),
        askServer<{ Rate?: Partial<Record<string, number>> | null }>('/api/Contract/GetCeiling', {
          loginId,
          type,
        }),
      ])
      // Without an own contract the tiers are an empty list, and without a rate for this kind the
      // ceiling is 0.
      return { own: tiersIn(own?.Content), system, ceiling: ceiling.Rate?.[typeName] ?? 0 }
    },
    (answer) => {
      limits.value = answer
      // `replace` keeps this page out of the history, so going back doesn't lead into the same
      // refusal again.
      if (!answer) router.replace('/ErrorMsg')
    },
    (failure) => tellFailure(failure, NO_DATA),
  )

  return { limits, load }
}
