import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import {
  DepositRequestResult,
  DepositRequestResultStr,
  type DepositType,
  ThirdPartySendMethod,
} from '@/core/constants'
import { usePageHub } from '@/core/hub/usePageHub'
import { postForm, postJSON } from '@/core/server/request'
import { resultText } from '@/core/server/resultText'
import { store } from '@/core/store'
import { $dialog } from '@/ui/dialogs'
import { tellFailure } from '@/ui/forms/tellFailure'
import { markAnswered } from '@/ui/forms/unanswered'
import { useLoad } from '@/ui/forms/useLoad'
import { useMoneyForm } from '@/ui/forms/useMoneyForm'
import { useRequirement } from '@/ui/frame/useTellAndGo'
import { BankCardNotice } from '../bankCardNotice'
import { asksName, bankOf, channelKey, feeOf, suggestedAmount, typesOf, ValidateForm } from './channels'
import type {
  DepositChannel,
  DepositInitReply,
  DepositTransferInfo,
  ThirdPartyDepositResult,
} from './depositData'
import { usePendingOrder } from './usePendingOrder'

interface DepositCreateReply {
  State: DepositRequestResult
  ResultStr: string
  FailedMsg?: string | null
  IsThirdParty?: boolean
  ThirdPartyResult?: ThirdPartyDepositResult | null
  DepositResponse?: DepositTransferInfo | null
}

const { SUCCESS, HAVE_PENDING_REQUEST } = DepositRequestResult
const PENDING = '充值失败，您有未完成的充值单，必须进行手动撤单后才可以再次进行充值。'

/** The name of the form. */
const DEPOSIT = 'deposit'

/** The deposit page: what is offered, the request that is typed, and the order that waits to be paid. */
export function useDeposit() {
  const info = shallowRef<DepositInitReply>()
  const channels = computed(() => (info.value?.IsDeposit && info.value.AvailableDepositChannelList) || [])
  const AvailableDepositType = computed(() => typesOf(channels.value))

  const channelsOf = (type?: DepositType) => channels.value.filter(({ AccountType }) => AccountType === type)
  const findChannel = (key: string) => channels.value.find((channel) => channelKey(channel) === key)
  const firstOf = (type = AvailableDepositType.value[0]?.ID) => channelsOf(type).map(channelKey)[0] ?? ''

  const { form, formError, isLocked, submit, reset } = useMoneyForm({
    name: DEPOSIT,
    start: () => ({ channel: firstOf(), Amount: '', Name: '', ThirdPartyPaymentBank: '' }),
    check: (form) => ValidateForm(form, ...termsOf(form)),
    async ask(form) {
      const [channel, info] = termsOf(form)
      const typed = Number(form.Amount)
      const amount = suggestedAmount(typed, channel, info)
      form.Amount = `${amount}`
      if (amount === typed) return true
      return (await $dialog.open('riskConfirm', { amount, ...feeOf(amount, channel) })) === 'confirm'
    },
    send(form) {
      const [channel, info] = termsOf(form)
      const { ID, AccountType, BankCode, IsThirdParty, IsPersonal } = channel
      const request = {
        ID,
        Amount: Number(form.Amount),
        IsThirdParty,
        Name: asksName(channel, info) ? form.Name : '',
        BankCode: IsThirdParty ? bankOf(form.ThirdPartyPaymentBank, channel) : BankCode,
        DepositType: AccountType,
        IsPersonal,
      }
      return postJSON<DepositCreateReply>('/api/DepositRequest/Create', request, { mustFinish: true })
    },
    refusal({ State, ResultStr, FailedMsg, IsThirdParty, ThirdPartyResult }) {
      if (State === HAVE_PENDING_REQUEST) return PENDING
      if (State !== SUCCESS) return FailedMsg || resultText(DepositRequestResultStr, ResultStr, '发生错误')
      const { Method, ForPlayerMsg } = (IsThirdParty && ThirdPartyResult?.PostInfo) || {}
      return (Method !== ThirdPartySendMethod.SHOW_BANK_PAGE && ForPlayerMsg) || undefined
    },
    refused: ({ State }) => State === HAVE_PENDING_REQUEST && load(),
    done({ IsThirdParty, ThirdPartyResult, DepositResponse }) {
      if (!ThirdPartyResult && !DepositResponse) return load()
      drop()
      begin(IsThirdParty ? { ThirdPartyDepositResponse: ThirdPartyResult } : { DepositResponse })
      // a late reply may tell of an order that has ended
      reloadOrder()
    },
    reload: () => load(),
    advice: '请先查看充提纪录',
    about: () => '充值',
    failText: '充值失败!!',
  })

  /** Both exist while the form is shown. */
  const termsOf = ({ channel }: { channel: string }) =>
    [findChannel(channel), info.value] as [DepositChannel, DepositInitReply]

  const pending = usePendingOrder(() => load())
  const { order, ThirdPartyBankCardInfo, begin, find } = pending

  const requireCard = useRequirement()
  const { state, load, drop } = useLoad(
    () => postForm<DepositInitReply>('/api/DepositRequest/InitDepositData'),
    (reply) => {
      if (reply.IsDeposit === undefined) throw new Error('the reply says nothing of deposits')
      if (reply.DepositWithBankCard && reply.NoBankCard) {
        return void requireCard(BankCardNotice.NoBankCard, { name: 'CreateBankCard' })
      }
      info.value = reply
      if (!findChannel(form.channel)) {
        $dialog.close('riskConfirm')
        reset()
      }
      find(reply)
      if (order.value.DepositResponse || order.value.ThirdPartyDepositResponse) markAnswered(DEPOSIT)
    },
    // keeps what the player sees, such as the account that he is paying to
    (failure) => (info.value ? console.error(failure) : tellFailure(failure)),
  )

  const reload = () => !ThirdPartyBankCardInfo.value && load()
  /** Takes an account off the screen once its order has been paid or cancelled: nobody should pay into it then. */
  const reloadOrder = () => order.value.DepositResponse && reload()
  usePageHub({ on: { CancelDepositNotify: reload }, reconnected: reloadOrder })
  // the server sends no push when the money arrives
  watch(() => store.state.userinfo.walletAmount, reloadOrder)

  /** The countdown of an order stands still while some phones sleep. */
  const reloadOnReturn = () => !document.hidden && reloadOrder()
  document.addEventListener('visibilitychange', reloadOnReturn)
  /** On the way back from a payment service phones show the page as it was, without the order that waits there. */
  const reloadOnBack = ({ persisted }: PageTransitionEvent) => persisted && reload()
  window.addEventListener('pageshow', reloadOnBack)
  onScopeDispose(() => {
    document.removeEventListener('visibilitychange', reloadOnReturn)
    window.removeEventListener('pageshow', reloadOnBack)
  })

  const SelectedChannel = computed(() => findChannel(form.channel))
  // the limits of one channel say nothing about another
  watch(
    () => form.channel,
    () => delete formError.Amount,
  )

  function ChangeDepositType(type: DepositType) {
    reset()
    form.channel = firstOf(type)
  }

  return {
    info,
    state,
    load,
    form,
    formError,
    isLocked,
    submit,
    AvailableDepositType,
    /** The channels of the chosen type. */
    DepositChannels: computed(() => channelsOf(SelectedChannel.value?.AccountType)),
    SelectedChannel,
    ChangeDepositType,
    ...pending,
  }
}

export type Deposit = ReturnType<typeof useDeposit>
