import { computed, reactive, shallowRef } from 'vue'
import { CashFlowType, TransferPointResult, TransferPointResultStr } from '@/core/constants'
import { postForm, postJSON } from '@/core/server/request'
import { resultText } from '@/core/server/resultText'
import { fromMilli, toMilli } from '@/core/values/money'
import { BankCardNotice } from '@/funds/bankCardNotice'
import { $dialog } from '@/ui/dialogs'
import { readAmount } from '@/ui/forms/plainNumber'
import type { Tell } from '@/ui/forms/tellerOf'
import { tellFailure } from '@/ui/forms/tellFailure'
import type { Messages } from '@/ui/forms/useFormValidation'
import { useLoad } from '@/ui/forms/useLoad'
import { useMoneyForm } from '@/ui/forms/useMoneyForm'
import { useTellAndGo } from '@/ui/frame/useTellAndGo'

/** A receiver and the amount, as typed. */
export interface TransferRow {
  LoginID: string
  Amount: string
}

/** A list of transfers that the server keeps. */
export interface Template {
  Position: number
  Content: { LoginID: string; Amount: number | string }[]
}

export interface TransferInit {
  /** The form asks for the Google code; otherwise for the last digits of the first bank card. */
  IsGoogleAuthenticatorEnabled?: boolean
  IsNoBankCard?: boolean
  DepositWithBankCard?: boolean
  TransferPointEnabledModel?: Partial<Record<(typeof kinds)[number]['flag'] | 'IsEnabled', boolean>>
  IsWithdrawDisabled?: boolean
  IsDividendContractLimit?: boolean
  IsDailyPayContractLimit?: boolean
  Templates?: Template[] | null
}

/** The kinds of transfer. The form starts with the first one that is enabled. */
const kinds = [
  { flag: 'IsDepositEnabled', value: CashFlowType.TRANSFER_DEPOSIT, text: '充值转账' },
  { flag: 'IsActivityEnabled', value: CashFlowType.TRANSFER_ACTIVITY, text: '活动转账' },
  { flag: 'IsDividendEnabled', value: CashFlowType.TRANSFER_DIVIDEND, text: '红利转账' },
] as const

const resultTexts = { ...TransferPointResultStr, NOT_DESCENDANT: '用户名不存在，请核实后重新操作' }

/** The reason why the agent can't transfer at all, if there is one. */
function obstacle(init: TransferInit) {
  if (!init.TransferPointEnabledModel?.IsEnabled) return '没有可转点类型。'
  if (init.IsWithdrawDisabled) return '提现功能被停用无法转点。'
  if (init.IsDividendContractLimit) return '您尚未发完分红，转点功能暂时锁定，待您分发完毕即可转点。'
  if (init.IsDailyPayContractLimit) return '您尚未发完日工资，转点功能暂时锁定，待您分发完毕即可转点。'
  return undefined
}

/** The sum of the rows in yuan. Texts that are no amounts count as 0. */
export const totalOf = (rows: readonly TransferRow[]) =>
  fromMilli(rows.reduce((sum, { Amount }) => sum + (toMilli(readAmount(Amount)) || 0), 0))

interface Transfer {
  /** The initial rows, also after each transfer. */
  rows(): TransferRow[]
  opened?(init: TransferInit): void
  /** Returns to the list of players when no transfer is possible. */
  close(): void
  done(tell: Tell): unknown
  /** Reloads the players when the outcome of a transfer is unknown. */
  reload(): void
  noBankCard?: string
  /** Names the receivers in messages that come after the form was left. */
  about(): string
}

/** Transfers from the agent's wallet to players below. */
export function useTransfer(spec: Transfer) {
  const init = shallowRef<TransferInit>()
  /** Kept for the next transfer. */
  const terms = reactive({ Type: 0, BankCardLastDigits: '' })
  const tellAndGo = useTellAndGo()

  const types = computed(() => kinds.filter(({ flag }) => init.value?.TransferPointEnabledModel?.[flag]))

  function chooseDefaultType() {
    terms.Type = types.value[0]?.value ?? 0
  }

  async function open(reply: TransferInit) {
    if (reply.IsNoBankCard) {
      const { NoBankCard, DepositDontNeedBankCard } = BankCardNotice
      const text = reply.DepositWithBankCard ? (spec.noBankCard ?? NoBankCard) : DepositDontNeedBankCard
      // closing this view first would cancel the way to the other page
      await tellAndGo(text, { path: '/CreateBankCard', replace: true })
      return spec.close()
    }
    const reason = obstacle(reply)
    if (reason) {
      $dialog.warning(reason)
      return spec.close()
    }
    init.value = reply
    chooseDefaultType()
    spec.opened?.(reply)
  }

  const { state, load } = useLoad(
    () => postForm<TransferInit>('/api/TransferPoint/Init'),
    open,
    (failure) => tellFailure(failure, '资料取得错误，请稍后重试!'),
  )

  const moneyForm = useMoneyForm({
    name: 'transferPoint',
    start: () => ({ DrawPassword: '', GoogleAuthPassword: '', terms, Requests: spec.rows() }),
    check({ Requests }): Messages {
      if (!Requests.length) return { _summary: '请先添加用户' }
      return Object.fromEntries(
        Requests.flatMap(({ Amount }, index) =>
          Number.isNaN(readAmount(Amount)) ? [[`Requests[${index}].Amount`, '请输入有效数字']] : [],
        ),
      )
    },
    send({ Requests, terms: { Type, BankCardLastDigits }, ...passwords }) {
      const rows = Requests.map(({ LoginID, Amount }) => ({ LoginID, Amount: Amount || '0', Type, Note: '' }))
      return postJSON<{ result?: TransferPointResult; resultStr: string }>(
        '/api/TransferPoint/Create',
        { ...passwords, BankCardLastDigits, Requests: rows },
        { mustFinish: true },
      )
    },
    refusal({ result, resultStr }) {
      if (result === undefined) throw new Error('the reply says nothing of the transfer')
      if (result === TransferPointResult.SUCCESS) return undefined
      return resultText(resultTexts, resultStr, TransferPointResultStr.FAIL)
    },
    done: (_, tell) => spec.done(tell),
    reload: spec.reload,
    takes: ({ Requests }) => totalOf(Requests),
    about: spec.about,
    failText: '提交失败请重新尝试',
  })

  return { ...moneyForm, init, state, load, types, chooseDefaultType }
}
