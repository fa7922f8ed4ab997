import {
  CurrencyType,
  DepositExaminationValidationResult,
  DepositRequestResult,
  DepositType,
  DepositTypeArray,
  USDTApiStatus,
  WithdrawAndDepositRecordType,
} from '@/core/constants'
import { fromMilli, toMilli } from '@/core/values/money'
import { type DepositChannel, depositChannels, MIN_DEPOSIT } from '../depositChannels'
import { page, reply } from '../http'
import type { Player } from '../players'
import type { MoneyRequest } from '../records/moneyRequests'
import type { Area, World } from '../world'

interface DepositForm {
  ID: number
  Amount: number
  IsThirdParty: boolean
  Name: string
  BankCode: string
  DepositType: DepositType
}

interface Order {
  request: MoneyRequest
  channel: DepositChannel
  /** The payer. */
  name: string
}

const MINUTE = 60_000
/** How long a receiving account stays reserved for a player, and how long his transfer takes. */
const VALID = 30 * MINUTE
const ARRIVAL = 5 * MINUTE

const tips = {
  // for this channel the client shows only the most
  Onlinebank: `单次充值最小${MIN_DEPOSIT}元，请使用本人名下的银行卡汇款。`,
  Onlinepay: '付款完成前请勿关闭支付页面。',
  Weixin: '请在&lt;b&gt;五分钟&lt;/b&gt;内完成付款。\n逾时请重新申请。',
  Alipay: '请使用本人实名认证的支付宝付款。',
  USDT1: '请先选择要使用的链。',
  USDT2: '使用错误的链转入将无法找回。',
}

const usdtAddresses = {
  [CurrencyType.USDT_ERC20.key]: '0x52908400098527886E0F7030069857D2E4169EE7',
  [CurrencyType.USDT_TRC20.key]: 'TXLAQ63Xg1NAzckPwKHvzw7CSEmLMEqcdj',
}

/** Deposits through all channels, with the page of an outside payment service. */
export function deposits({ cashier, clock }: World): Area {
  const orders: Order[] = []

  const pending = (player: Player) =>
    orders.find(({ request }) => cashier.waiting(player).some(({ id }) => id === request.id))

  const transferInfo = ({ request, channel, name }: Order) => ({
    ID: request.id,
    TimeLeft: Math.max(0, request.time + VALID - clock.now()),
    SerialNumber: request.serial,
    Amount: fromMilli(request.amount),
    Name: name,
    IsPersonal: channel.IsPersonal,
    BankAccountAccountType: channel.AccountType,
    BankAccountBankType: channel.BankType,
    BankAccountBankCode: channel.BankCode,
    BankAccountOwner: '林海川',
    BankAccountAccountNumberTip: '6222021001116245702',
    BankAccountBranch: '杭州城西支行',
    Note: `${request.id}`.padStart(6, '7K2B91'),
    BankAccountBankUrl: '/files/bank.html',
  })

  const paymentInfo = ({ request, channel }: Order) => ({
    ID: request.id,
    PostInfo: {
      Url: `/pay/${request.id}?service=${DepositType.GOUBAO === channel.AccountType ? 'purse' : 'card'}`,
      Method: 'method' in channel ? channel.method : undefined,
      Parameters: { order: request.serial },
      BankCardInfo: `ReallyAmount=${fromMilli(request.amount)}&BankName=农业银行&BankAccount=6228480010011167890&BankAccountName=林海川&Remark=XL=${request.id}`,
    },
  })

  function create(player: Player, form: DepositForm): keyof typeof DepositRequestResult {
    const channel = depositChannels.find(({ ID }) => ID === form.ID)
    if (pending(player)) return 'HAVE_PENDING_REQUEST'
    if (!channel || channel.IsThirdParty !== form.IsThirdParty) return 'NO_CHANNEL'
    if (!(form.Amount >= channel.MinDeposit && form.Amount <= channel.MaxDeposit + 1)) return 'INVALID_AMOUNT'
    const amount = toMilli(form.Amount)
    const request = cashier.ask(player, {
      type: WithdrawAndDepositRecordType.DEPOSIT,
      amount,
      fee: Math.floor((amount * channel.FeeRate) / 100),
      method: DepositTypeArray[form.DepositType]?.NAME,
      due: channel.IsThirdParty ? undefined : clock.now() + ARRIVAL,
    })
    orders.push({ request, channel, name: form.Name })
    return 'SUCCESS'
  }

  function cancel(id: number, player: Player) {
    const order = pending(player)
    if (order?.request.id !== id)
      return { state: DepositExaminationValidationResult.DEPOSIT_REQUEST_NOTFOUND }
    cashier.settle(order.request, false)
    return { state: DepositExaminationValidationResult.SUCCESS }
  }

  /** The page of the outside payment service. */
  function paymentPage(id: string | undefined, pays = false) {
    const request = orders.find(({ request }) => `${request.id}` === id)?.request
    if (!request) return reply(404)
    if (pays) cashier.settle(request, true)
    return pays
      ? page('支付成功', '<p>请返回平台。</p>')
      : page(
          `支付 ${fromMilli(request.amount)} 元`,
          `<form method="post" action="/pay/${id}/done"><button>确认支付</button></form>`,
        )
  }

  return {
    open: {
      'GET /files/bank.html': () => page('网上银行'),
      'GET /pay/:id': ({ path }) => paymentPage(path.id),
      'POST /pay/:id': ({ path }) => paymentPage(path.id),
      'POST /pay/:id/done': ({ path }) => paymentPage(path.id, true),
    },
    player: {
      'POST /api/DepositRequest/InitDepositData': ({ player }) => {
        const order = pending(player)
        return {
          NeedNameDepositTypeAry: [],
          DepositWithBankCard: true,
          NoBankCard: !player.bankCards.length,
          EnableTRC: true,
          EnableERC: true,
          AutoInputFirstBankCardNameToAlipayToBank: false,
          AutoInputFirstBankCardNameToBank: false,
          PlayerElectronicPurseTypes: player.purse ? [0] : [],
          DepositTips: tips,
          ...(order && !order.channel.IsThirdParty && { DepositResponse: transferInfo(order) }),
          ...(order?.channel.IsThirdParty && { ThirdPartyPaymentDepositResponse: paymentInfo(order) }),
          ThirdPartyPaymentPendingCheck: true,
          IsDeposit: true,
          AvailableDepositChannelList: depositChannels,
          OnlineBankMaxDeposit: 50_000,
        }
      },

      'POST /api/DepositRequest/Create': ({ player, json }) => {
        const ResultStr = create(player, json())
        const State = DepositRequestResult[ResultStr]
        const order = pending(player)
        if (ResultStr !== 'SUCCESS' || !order) return { State, ResultStr }
        const { IsThirdParty } = order.channel
        return IsThirdParty
          ? { State, ResultStr, IsThirdParty, ThirdPartyResult: paymentInfo(order) }
          : { State, ResultStr, IsThirdParty, DepositResponse: transferInfo(order) }
      },

      'POST /api/DepositRequest/Cancel': ({ player, json }) => cancel(json<{ id: number }>().id, player),
      'POST /api/ThirdPartyPaymentDepositRequest/Cancel': ({ player, json }) =>
        cancel(json<{ id: number }>().id, player),

      'POST /api/DepositRequest/GetUSDTDepositInfo': ({ json }) => ({
        State: true,
        Info: {
          Status: USDTApiStatus.SUCCESS,
          BuyExchangeRate: 7.1234,
          DepositAddress: usdtAddresses[json<{ CurrencyType: CurrencyType }>().CurrencyType],
        },
      }),
    },
  }
}
