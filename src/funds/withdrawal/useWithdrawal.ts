/*
 * Loads the player's withdrawal data, derives the channels and accounts from it, and prices the
 * typed request in yuan. The loaded reply in `info` is the one source: the computed values, the
 * checks, the questions and the request body all read it, so a new load refreshes them together.
 * `costOf` serves both the page and the form, which keeps the shown cost and the amount taken from
 * the wallet equal. After a request is done, or when the exchange rate has changed, the data is
 * loaded again.
 */
import { computed, shallowRef, watch } from 'vue'
import { WithdrawRequestValidationStatus as Status, WithdrawRequestType } from '@/core/constants'
import { postForm, postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { cutDown } from '@/core/values/money'
import { $dialog } from '@/ui/dialogs'
import { readAmount } from '@/ui/forms/plainNumber'
import type { Messages } from '@/ui/forms/useFormValidation'
import { useLoad } from '@/ui/forms/useLoad'
import { useMoneyForm } from '@/ui/forms/useMoneyForm'
import { useRequirement } from '@/ui/frame/useTellAndGo'
import { BankCardNotice } from '../bankCardNotice'
import { feeOf, usdtSums } from './fees'
import { accountsOf, channelsOf, lateHours, type WithdrawInit } from './withdrawData'

interface WithdrawRequestReply {
  Code: Status
  Msg?: string | null
}

/** The field beside which a refusal is shown. All others are shown in a dialog. */
const WithdrawFieldErrorMap: Partial<Record<Status, string>> = {
  [Status.NOT_ENOUGH_MONEY]: 'Amount',
  [Status.UNDER_MIN_DRAW_PERTIME]: 'Amount',
  [Status.OVER_MAX_DRAW_PERTIME]: 'Amount',
  [Status.OVER_MAX_DRAW_PERDAY]: 'Amount',
  [Status.UNDER_MIN_DRAW_FEE]: 'Amount',
  [Status.WRONG_PASSWORD]: 'DrawPassword',
  [Status.NO_CHOICE_BANKCARD]: 'Method',
  [Status.BANKCARD_NOT_FOUND]: 'Method',
  [Status.IN_BLACKLIST]: 'Method',
  [Status.BANK_IN_MAINTAIN]: 'Method',
  [Status.USDT_ADDRESS_IN_BLACKLIST]: 'Method',
  [Status.GOOGLE_VALID_FAIL]: 'GooglePassword',
}

const { USDT, EPAY } = WithdrawRequestType

/** The withdrawal page: the player's accounts, and what the typed request will cost. */
export function useWithdrawal() {
  // Shallow, so the computed values follow only a new reply as a whole; a change inside the reply
  // would not be noticed.
  const info = shallowRef<WithdrawInit>()
  const channels = computed(() => (info.value ? channelsOf(info.value) : []))
  const accounts = computed(() => (info.value ? accountsOf(info.value, channels.value) : []))
  // Missing numbers count as 0, so this is true before the first reply. A limit that is met
  // exactly is enough.
  const isReachBet = computed(() => {
    const { DrawLimit, AccBetAmount } = info.value?.wallet ?? {}
    return (DrawLimit ?? 0) <= (AccBetAmount ?? 0)
  })

  const findAccount = (method: string | number) =>
    accounts.value.find(({ request }) => request.Method === method)

  /** The fee for an amount, what leaves the wallet, and what arrives; all in yuan. */
  function costOf({ Method, Amount }: { Method: string | number; Amount: string }) {
    const channel = findAccount(Method)?.channel
    // Text that is no amount counts as 0 here, so the cost stays a number while the player is
    // typing.
    const amount = readAmount(Amount) || 0
    if (!channel) return { fee: 0, taken: amount, paid: amount }
    const terms = [amount, channel.settings, isReachBet.value] as const
    // For USDT the fee is added to what the wallet pays: 100 USDT at 7.1234 with 1% pays out
    // 712.34 and takes 719.464.
    if (channel.type === USDT) {
      const { usdtConvert, usdtFee, usdtResultTotal } = usdtSums(...terms)
      return { fee: usdtFee, taken: usdtResultTotal, paid: usdtConvert }
    }
    const fee = feeOf(...terms)
    // Here the fee comes out of the amount instead. A least fee can exceed a small amount: 20 yuan
    // with a fee of 50 pays 0, not -30.
    return { fee, taken: amount, paid: Math.max(0, cutDown(amount - fee)) }
  }

  const { form, formError, isLocked, submit, reset } = useMoneyForm({
    name: 'withdrawal',
    start: () => ({ Method: '' as string | number, Amount: '', DrawPassword: '', GooglePassword: '' }),
    check({ Amount }): Messages {
      if (info.value?.isFundsFreeze) return { _summary: '玩家异常无法提款，请联系客服人员' }
      return Number.isNaN(readAmount(Amount)) ? { Amount: '请输入有效数字' } : {}
    },
    // Up to two questions, one after the other: the late hours first, then the sums for USDT.
    // Declining the first returns false at once, so the second is not asked.
    async ask(form) {
      const hours = info.value && lateHours(info.value)
      if (hours) {
        const text = `每日${hours}間<br>因为上游渠道问题会有延迟到帐的情形`
        if (!(await $dialog.confirm(text)).state) return false
      }
      const channel = findAccount(form.Method)?.channel
      if (channel?.type !== USDT) return true
      const lines = [
        `USDT提现金额: ${form.Amount}`,
        `扣除钱包金额: ${costOf(form).taken}`,
        `当前汇率: 1USDT  =${channel.settings.ExchangeRate}CNY`,
      ]
      return (await $dialog.confirm(lines.join('<br>'))).state
    },
    send({ Method, Amount, DrawPassword, GooglePassword }) {
      const { channel, request } = findAccount(Method) ?? {}
      // The account's `request` is spread after the defaults, so its own `BankCardID` replaces the
      // 0. The USDT rate sent is the one that the player was shown.
      const body = {
        Method,
        Amount: Amount && Number(Amount),
        BankCardID: 0,
        DrawPassword,
        ...request,
        ...(channel?.type === USDT && {
          CurrencyType: channel.key,
          USDTExchangeRate: channel.settings.ExchangeRate,
        }),
        ...(channel?.type === EPAY && { EpayType: channel.key }),
        ...(info.value?.isGoogleAuthEnabled && { GooglePassword }),
      }
      return postJSON<WithdrawRequestReply>('/api/WithdrawRequest/Create2', body, { mustFinish: true })
    },
    // Only success gives undefined. A refusal without a message, or without a field to stand
    // beside, becomes text, if need be an empty one.
    refusal({ Code, Msg }) {
      if (Code === Status.SUCCESS) return undefined
      if (Code === Status.BET_REQUIRED_NOT_ENOUGH) return '未达到打码量，禁止出款'
      const field = WithdrawFieldErrorMap[Code]
      // The field for the Google code counts only if the player has that check enabled; otherwise
      // the message goes the general way.
      const hasPlace = field && (field !== 'GooglePassword' || info.value?.isGoogleAuthEnabled)
      return hasPlace && Msg ? { [field]: Msg } : (Msg ?? '')
    },
    refused({ Code }) {
      if (Code !== Status.EXCHANGERATE_CHANGES) return
      // The old sums no longer hold under the new rate, so the form is emptied before the data is
      // fetched again.
      reset()
      return load()
    },
    async done(_, tell) {
      await tell('您的提款申请已提交，处理进度请查看帐变记录')
      await load()
    },
    // Wrapped in a function because `load` is declared further down; naming it directly here would
    // throw while the composable is being set up.
    reload: () => load(),
    takes: (form) => costOf(form).taken,
    about: () => '提现',
    failText: '发生错误，请重新尝试',
  })

  watch(
    () => form.Method,
    (method) => {
      // the limits of one account say nothing about another
      delete formError.Amount
      // the amount and the password only make sense with an account
      if (!method) reset()
    },
  )

  const requireCard = useRequirement()
  const { state, load } = useLoad(
    () => postForm<WithdrawInit>('/api/WithdrawRequest/Init2'),
    (reply) => {
      // Only a missing wallet fails the load. A null wallet passes, and the balance in the store
      // then stays as it was.
      if (reply.wallet === undefined) throw new Error('the reply says nothing of the wallet')
      info.value = reply
      const walletAmount = reply.wallet?.Amount
      if (typeof walletAmount === 'number') store.commit('USER_INFO_WALLET_AMOUNT', { walletAmount })
      // `accounts` is computed from the reply stored just above, so this must come after that
      // assignment. Without any account the player is pointed to adding a bank card.
      if (accounts.value.length) return
      const { NoBankCard, DepositDontNeedBankCard } = BankCardNotice
      requireCard(reply.isDepositWithBankCard ? NoBankCard : DepositDontNeedBankCard, {
        name: 'CreateBankCard',
      })
    },
  )

  return {
    info,
    state,
    load,
    channels,
    accounts,
    isReachBet,
    form,
    formError,
    isLocked,
    submit,
    /** The channel of the chosen account. */
    channel: computed(() => findAccount(form.Method)?.channel),
    cost: computed(() => costOf(form)),
  }
}
