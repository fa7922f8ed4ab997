/*
 * Runs the form in which an agent offers a contract, and the withdrawal of that offer. The tiers
 * start from the pending offer, the contract in force or fresh ones, in that order; they are
 * checked, cut and sent as text. An accepted offer is written into the local contract at once,
 * which closes editing and makes the offer cancellable. When a result is unknown or an offer has
 * been withdrawn, the contract is loaded again through the caller's reload.
 */
import { computed, ref, shallowRef } from 'vue'
import { ContractState } from '@/core/constants'
import { $dialog } from '@/ui/dialogs'
import { useForm } from '@/ui/forms/useForm'
import { withLoading } from '@/ui/loading'
import { askServer } from '../askServer'
import {
  type ContractKind,
  type ContractLimits,
  type ContractRecord,
  type ContractUpdateReply,
  isDone,
  refusal,
} from './contracts'
import { contentOf, type Tier, type TierField, tiersIn, withCutRates, wrongFigures } from './tiers'

interface ContractForm {
  kind: ContractKind
  loginId: string
  limits: ContractLimits
  record?: ContractRecord
  /** Reloads the list of agents. */
  updateReport(): unknown
  /** Loads the contract again. */
  reload(): unknown
}

const { NoContract, Waiting, Rejected } = ContractState

/** Offers a contract to an agent below the player, or withdraws the offer. */
export function useContractForm({ kind, loginId, limits, record, updateReport, reload }: ContractForm) {
  // Shallow, so a change shows only when the whole object is replaced, as `send` below does.
  const contract = shallowRef(record)
  /** An existing contract can't be edited by accident. */
  const CanEdit = ref(!record)

  const send = (action: 'Create' | 'Cancel', fields = {}) =>
    askServer<ContractUpdateReply>(`/api/Contract/${action}`, {
      descendantLoginId: loginId,
      type: kind.type,
      ...fields,
    })

  const { form, formError, isLocked, run, submit } = useForm({
    start() {
      // `||` rather than `??`, so that an empty NewContent also falls back to the contract in
      // force.
      const offered = tiersIn(contract.value?.NewContent || contract.value?.Content)
      const Rules: Tier[] = offered.length ? offered : kind.newTiers(limits)
      return { Rules }
    },
    check({ Rules }) {
      // Unreadable or too high figures are reported alone. The contract's own rules run only when
      // there are none, so they never have to compare NaN.
      const wrong = wrongFigures(Rules, kind.columns)
      return Object.keys(wrong).length ? wrong : kind.check(withCutRates(Rules), limits)
    },
    async send({ Rules }) {
      // Cut in the same way as in `check`, so the rates that were checked are the ones sent: 4.359
      // is both judged and stored as 4.35.
      const content = contentOf(withCutRates(Rules), kind.columns)
      const reply = await send('Create', { contract: content })
      if (isDone(reply)) {
        // The order of the spread matters: NoContract is only a default that an existing State
        // overrides, while the New fields after it replace those of an earlier offer.
        contract.value = {
          State: NoContract.key,
          ...contract.value,
          NewContent: content,
          NewState: Waiting.key,
          NewStateStr: Waiting.val,
        }
      }
      return reply
    },
    refusal,
    done(_, tell) {
      CanEdit.value = false
      updateReport()
      return tell('契约发送成功!')
    },
    unknown: {
      advice: '请先查看契约状态',
      load() {
        updateReport()
        return reload()
      },
    },
    about: () => loginId,
  })

  const cancelContract = () =>
    run(async (tell) => {
      if (!(await $dialog.confirm('是否撤销契约?')).state) return
      // A refused withdrawal ends here, so the shown contract and the agent list stay as they
      // were.
      if (!isDone(await withLoading(send('Cancel')))) return tell('契约撤销失败!')
      updateReport()
      await tell('契约撤销成功!')
      await reload()
    })

  return {
    contract,
    Rules: computed(() => form.Rules),
    formError,
    /** The messages about the tiers, each one once. */
    faults: computed(() => {
      // Keys look like 'Rules[1].Rate', so the prefix picks out the tier messages. Two rates above
      // 100 give the same text twice, and the Set keeps one.
      const ofTiers = Object.entries(formError).filter(([field]) => field.startsWith('Rules'))
      return [...new Set(ofTiers.map(([, text]) => text))].join('\n')
    }),
    isLocked,
    CanEdit,
    canEdit: (field: TierField) => CanEdit.value && !kind.isFixed?.(field, limits),
    Submit: submit,
    canCancel: computed(() =>
      [Waiting.key, Rejected.key].some((state) => state === contract.value?.NewState),
    ),
    cancelContract,
  }
}
