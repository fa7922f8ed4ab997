import { computed, shallowRef } from 'vue'
import { ContractState, ContractUpdateResult } from '@/core/constants'
import { resultText } from '@/core/server/resultText'
import { store } from '@/core/store'
import { useIsHere } from '@/core/timing/useIsHere'
import { $dialog } from '@/ui/dialogs'
import { tellerOf } from '@/ui/forms/tellerOf'
import { tellFailure } from '@/ui/forms/tellFailure'
import { useChange } from '@/ui/forms/useChange'
import { useLoad } from '@/ui/forms/useLoad'
import { withLoading } from '@/ui/loading'
import { askServer, tryAskServer } from '../askServer'
import type { ContractKind, ContractRecord } from './contracts'
import { tiersIn } from './tiers'

const answers = {
  Accept: { question: '您确定要接受契约?', done: '契约接受成功!' },
  Reject: { question: '您确定要拒绝契约?', done: '契约拒绝成功!' },
}

/** The offer that waits for the player's answer. */
const offerIn = ({ NewState, NewContent }: Partial<ContractRecord> = {}) =>
  NewState === ContractState.Waiting.key ? NewContent : undefined

/** The player's contract with the agent above, and the answer to a new offer. */
export function useMyContract({ type, name, offersFlag }: ContractKind) {
  // here the server expects no type for the lotteries
  const fields = { type: type || undefined }
  /** Undefined until it is loaded; empty if there is no contract. */
  const contract = shallowRef<Partial<ContractRecord>>()

  const askContract = () => tryAskServer<ContractRecord>('/api/Contract/MyContract', fields)
  const { state, load } = useLoad(askContract, (record) => {
    contract.value = record ?? {}
  })
  const { run } = useChange({ advice: '请先查看契约', load })
  const tell = tellerOf(`我的${name}`, useIsHere())

  const answer = (how: keyof typeof answers) =>
    run(async () => {
      const { question, done } = answers[how]
      const read = offerIn(contract.value)
      if (!(await $dialog.confirm(question)).state) return
      let now: Partial<ContractRecord>
      try {
        now = (await withLoading(askContract())) ?? {}
      } catch (failure) {
        return tellFailure(failure)
      }
      // the agent above may have changed the offer in the meantime
      if (offerIn(now) !== read) {
        contract.value = now
        return tell('上级已更改契约，请重新查看')
      }
      const { result, resultStr } = await withLoading(
        askServer<{ result: ContractUpdateResult; resultStr: string }>(`/api/Contract/${how}`, fields),
      )
      if (result !== ContractUpdateResult.SUCCESS.key) {
        return tell(resultText(ContractUpdateResult, resultStr, ContractUpdateResult.FAILED.val))
      }
      // the account page shows the entries that come with a contract
      if (how === 'Accept') {
        store.commit('USER_INFO_PRIVILEGES_BONUS', { ...store.state.userinfo.privileges, [offersFlag]: true })
      }
      contract.value = undefined
      load()
      await tell(done)
    }, tell)

  return {
    contract,
    state,
    load,
    Rules: computed(() => (contract.value?.State ? tiersIn(contract.value.Content) : [])),
    NewRules: computed(() => tiersIn(offerIn(contract.value))),
    acceptContract: () => answer('Accept'),
    rejectContract: () => answer('Reject'),
  }
}
