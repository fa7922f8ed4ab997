import { computed, shallowRef } from 'vue'
import { ContractState, ContractUpdateResult } from '@/core/constants'
import { resultText } from '@/core/server/resultText'
import { store } from '@/core/store'
import { $dialog } from '@/ui/dialogs'
import { tellFailure } from '@/ui/forms/tellFailure'
import { useLoad } from '@/ui/forms/useLoad'
import { useLock } from '@/ui/forms/useLock'
import { withLoading } from '@/ui/loading'
import { tryAskServer } from '../askServer'
import { type ContractKind, type ContractRecord, NO_DATA } from './contracts'
import { tiersIn } from './tiers'

const answers = {
  Accept: { question: '您确定要接受契约?', done: '契约接受成功!' },
  Reject: { question: '您确定要拒绝契约?', done: '契约拒绝成功!' },
}

/** The contract that the agent above has made with the player, and what he offers anew. */
export function useMyContract({ type, flags }: ContractKind) {
  // for the lotteries the server wants no type here
  const fields = { type: type || undefined }
  /** Nothing until the server has answered, be it that there is none. */
  const contract = shallowRef<Partial<ContractRecord>>()

  const { state, load } = useLoad(
    () => tryAskServer<ContractRecord>('/api/Contract/MyContract', fields),
    (record) => {
      contract.value = record ?? {}
    },
  )

  const isSigned = computed(() => !!contract.value?.State)
  const isChecking = computed(() => contract.value?.NewState === ContractState.Waiting.key)

  /** The account page offers the pages for contracts by them. */
  function setFlag(flag: (typeof flags)[keyof typeof flags], isOn: boolean) {
    store.commit('USER_INFO_PRIVILEGES_BONUS', { ...store.state.userinfo.privileges, [flag]: isOn })
  }

  const { run } = useLock((failure) => {
    // the server may have taken the answer all the same
    load()
    tellFailure(failure)
  })

  const answer = (how: keyof typeof answers) =>
    run(async () => {
      const { question, done } = answers[how]
      if (!(await $dialog.confirm(question)).state) return
      const reply = await withLoading(
        tryAskServer<{ result: ContractUpdateResult; resultStr: string }>(`/api/Contract/${how}`, fields),
      )
      if (!reply) return $dialog.warning(NO_DATA)
      const { result, resultStr } = reply
      if (result !== ContractUpdateResult.SUCCESS.key) {
        return $dialog.warning(resultText(ContractUpdateResult, resultStr, ContractUpdateResult.FAILED.val))
      }
      if (how === 'Accept') setFlag(flags.offers, true)
      else if (!isSigned.value) setFlag(flags.has, false)
      contract.value = undefined
      load()
      await $dialog.warning(done)
    })

  return {
    contract,
    state,
    load,
    Rules: computed(() => (isSigned.value ? tiersIn(contract.value?.Content) : [])),
    NewRules: computed(() => (isChecking.value ? tiersIn(contract.value?.NewContent) : [])),
    acceptContract: () => answer('Accept'),
    rejectContract: () => answer('Reject'),
  }
}
