import { shallowRef } from 'vue'
import { DepositExaminationValidationResult, ThirdPartySendMethod } from '@/core/constants'
import { postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { loadBalance } from '@/core/store/loadBalance'
import { useIsHere } from '@/core/timing/useIsHere'
import { fixFloatingNumber, fromMilli, toMilli } from '@/core/values/money'
import { $dialog } from '@/ui/dialogs'
import { tellFailure } from '@/ui/forms/tellFailure'
import { useChange } from '@/ui/forms/useChange'
import { withLoading } from '@/ui/loading'
import type { DepositInitReply, DepositTransferInfo, ThirdPartyDepositResult } from './depositData'
import { readBankCardInfo, useHandOff } from './handOff'

/** Either a bank transfer or an order at a payment service. */
interface PendingOrder {
  DepositResponse?: DepositTransferInfo | null
  ThirdPartyDepositResponse?: ThirdPartyDepositResult | null
}

const PENDING = '你有未完成的充值单，必须进行手动撤单后才可以再次进行充值。'

const TIMED_OUT =
  '您此次充值已超时，为确保您的充值成功建议您重新发起申请。<p><small>若您已充值成功，请您耐心等候。</small></p>是否要重新发起 ?'

const { SUCCESS, DEPOSIT_REQUEST_NOTFOUND } = DepositExaminationValidationResult
const NOT_CANCELLED = '撤销失败,请联络服务人员。'
const cancelled: Partial<Record<DepositExaminationValidationResult, string>> = {
  [SUCCESS]: '撤销申请成功，若有需要请重新申请。',
  [DEPOSIT_REQUEST_NOTFOUND]: '此申请已不存在，若有需要请重新申请。',
}

const idOf = ({ DepositResponse, ThirdPartyDepositResponse }: PendingOrder) =>
  (ThirdPartyDepositResponse ?? DepositResponse)?.ID

/** The orders that timed out while the player watched. He is asked only once about each. */
const timedOut = new Set<number>()

/** In whole thousandths, or NaN while the balance is unknown. */
const balanceNow = () => {
  const { isWalletKnown, walletAmount } = store.state.userinfo
  return isWalletKnown ? toMilli(walletAmount) : Number.NaN
}

/** The deposit that the player has begun. */
export function usePendingOrder(load: () => Promise<unknown>) {
  const order = shallowRef<PendingOrder>({})
  /** Named by a payment service that has no page of its own. Stays until the player leaves. */
  const ThirdPartyBankCardInfo = shallowRef<Record<string, string>>()
  const GotoThirdPartyPage = useHandOff()
  const isHere = useIsHere()
  let isOpening = true
  /** The balance when the order was last seen waiting. */
  let balance = Number.NaN

  function hold(next: PendingOrder) {
    const { DepositResponse: transfer } = order.value
    // the open question may be about the order that is gone
    if (idOf(next) !== idOf(order.value)) $dialog.close('confirm')
    if (transfer && transfer.ID !== next.DepositResponse?.ID) tellEnd(transfer, balance)
    balance = balanceNow()
    order.value = next
  }

  /** Only the balance shows whether the money has arrived. Fees and bonuses change it by up to a tenth. */
  async function tellEnd({ Amount }: DepositTransferInfo, before: number) {
    await loadBalance()
    const now = balanceNow()
    const isPaid = Math.abs(now - before - toMilli(Amount)) <= toMilli(Amount) / 10
    const end = isPaid ? '已处理完毕' : '已结束，结果请查看充提纪录'
    const held = Number.isNaN(now) ? '' : `，当前余额¥${fixFloatingNumber(fromMilli(now))}`
    // the player may still be at his bank
    await $dialog.warning(`您的充值单${end}${held}`, { autoHideLength: -1 })
  }

  function pay({ PostInfo }: ThirdPartyDepositResult, inNewWindow: boolean) {
    if (PostInfo?.Method === ThirdPartySendMethod.SHOW_BANK_PAGE && PostInfo.BankCardInfo) {
      ThirdPartyBankCardInfo.value = readBankCardInfo(PostInfo.BankCardInfo)
    } else GotoThirdPartyPage(PostInfo, inNewWindow)
  }

  /** Takes an order that the player has just made. If he has left the page, his next visit asks about it. */
  function begin(next: PendingOrder) {
    if (!isHere()) return
    hold(next)
    if (next.ThirdPartyDepositResponse) pay(next.ThirdPartyDepositResponse, false)
  }

  /** Takes an order that already existed when the page was loaded. */
  function find({
    DepositResponse,
    ThirdPartyPaymentPendingCheck,
    ThirdPartyPaymentDepositResponse,
  }: DepositInitReply) {
    const ThirdPartyDepositResponse = ThirdPartyPaymentPendingCheck ? ThirdPartyPaymentDepositResponse : null
    hold(DepositResponse ? { DepositResponse } : { ThirdPartyDepositResponse })
    const isNews = isOpening && Number(DepositResponse?.TimeLeft) > 0
    isOpening = false
    if (isNews || (!DepositResponse && ThirdPartyDepositResponse)) CancelDepositDialog()
  }

  async function CancelDepositDialog() {
    const options = { confirmStr: '手动撤单', cancelStr: '沿用订单' }
    const answer = await $dialog.open('confirm', { message: PENDING }, options)
    const { ThirdPartyDepositResponse } = order.value
    if (answer === 'confirm') CancelDeposit()
    else if (answer === 'cancel' && ThirdPartyDepositResponse) pay(ThirdPartyDepositResponse, true)
  }

  async function DepositTimeOut() {
    const id = idOf(order.value)
    if (!id || timedOut.has(id)) return
    timedOut.add(id)
    const { state } = await $dialog.confirm(TIMED_OUT, { confirmStr: '撤单重新发起', cancelStr: '继续等候' })
    if (state) CancelDeposit()
  }

  const { run } = useChange({ advice: '请先查看充值单是否已撤销', load }, (failure) =>
    tellFailure(failure, NOT_CANCELLED),
  )

  const CancelDeposit = () =>
    run(async () => {
      const path = order.value.ThirdPartyDepositResponse
        ? '/api/ThirdPartyPaymentDepositRequest/Cancel'
        : '/api/DepositRequest/Cancel'
      const { state } = await withLoading(
        postJSON<{ state: DepositExaminationValidationResult }>(
          path,
          { id: idOf(order.value) },
          { mustFinish: true },
        ),
      )
      if (state === SUCCESS) order.value = {}
      await $dialog.warning(cancelled[state] ?? NOT_CANCELLED)
      await load()
    })

  return { order, ThirdPartyBankCardInfo, begin, find, CancelDepositDialog, DepositTimeOut }
}
