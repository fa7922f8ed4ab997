import { DepositAmountMode, DepositType, DepositTypeArray } from '@/core/constants'
import { cutDown, fromMilli, round, toMilli } from '@/core/values/money'
import { readAmount } from '@/ui/forms/plainNumber'
import type { Messages } from '@/ui/forms/useFormValidation'
import type { DepositChannel, DepositInitReply } from './depositData'

const { ALIPAY, ALIPAYPASSWORD, BANK, GOUBAO, ONLINEBANK, ONLINEPAY, USDT } = DepositType

type DepositTypeRow = (typeof DepositTypeArray)[number]

/** These types come first. */
const PriorityDepositType: DepositType[] = [ONLINEBANK, USDT, GOUBAO]

/** The types that have a channel. */
export function typesOf(channels: readonly DepositChannel[]) {
  const offered = DepositTypeArray.filter(({ ID }) => channels.some(({ AccountType }) => AccountType === ID))
  return [
    ...PriorityDepositType.flatMap((type) => offered.filter(({ ID }) => ID === type)),
    ...offered.filter(({ ID }) => !PriorityDepositType.includes(ID)),
  ]
}

export const typeLabel = ({ ID, NAME }: DepositTypeRow) => (ID === ONLINEPAY ? '网银在线' : NAME)

/** Channels have no names of their own; `index` is the place among those of the type. */
export const channelLabel = ({ AccountType }: DepositChannel, index: number) =>
  AccountType === ONLINEPAY ? '回单支付' : `${DepositTypeArray[AccountType].NAME}${index + 1}`

/** The channels of these types are all alike, so there is nothing to choose. */
export const hasOneChannel = ({ AccountType }: DepositChannel) =>
  AccountType === ONLINEBANK || AccountType === GOUBAO

/** Whether a receiving account needs the payer's name; `fromCard` if the name on his first card is used. */
export function needsName(
  accountType: DepositType,
  bankType: DepositType,
  { NeedNameDepositTypeAry }: Pick<DepositInitReply, 'NeedNameDepositTypeAry'>,
  fromCard = false,
) {
  return (
    (accountType === ALIPAY && bankType === BANK && !fromCard) ||
    (accountType === ALIPAYPASSWORD && bankType === ALIPAYPASSWORD) ||
    !!NeedNameDepositTypeAry?.includes(accountType)
  )
}

export const asksName = ({ AccountType, BankType, IsThirdParty }: DepositChannel, info: DepositInitReply) =>
  !IsThirdParty && needsName(AccountType, BankType, info, info.AutoInputFirstBankCardNameToAlipayToBank)

/** The least and most of a single deposit. There is no limit unless the server sets one. */
function limits({ AccountType, MinDeposit, MaxDeposit }: DepositChannel, info: DepositInitReply) {
  const isOnline = AccountType === ONLINEBANK
  return {
    min: (!isOnline && MinDeposit) || 0,
    max: (isOnline ? info.OnlineBankMaxDeposit : MaxDeposit) || Number.POSITIVE_INFINITY,
  }
}

export function limitHint(channel: DepositChannel, info: DepositInitReply) {
  const { min, max } = limits(channel, info)
  const parts = [min > 0 && `最小${min}元`, Number.isFinite(max) && `最大${max}元`].filter(Boolean)
  return parts.length ? `单次充值${parts.join('，')}` : ''
}

const isWhole = (text: string) => /^\d+$/.test(text)

function amountFault(text: string, channel: DepositChannel, info: DepositInitReply) {
  const amount = Number(text)
  const { min, max } = limits(channel, info)
  if (/^0*$/.test(text)) return '请输入充值金额'
  if (!isWhole(text)) return '请输入有效数字，不可为负数与小数'
  if (amount >= min && amount <= max) return undefined
  if (!min) return `充值金额必须小于等于${max}`
  return Number.isFinite(max) ? `充值金额必须介于${min}~${max}之间` : `充值金额必须大于等于${min}`
}

function nameFault(name: string, { AccountType }: DepositChannel) {
  if (AccountType === ALIPAYPASSWORD && name.length !== 8) return '支付宝口令限定8个数字'
  return name ? undefined : '入款人姓名不可为空'
}

export function ValidateForm(
  { Amount, Name }: { Amount: string; Name: string },
  channel: DepositChannel,
  info: DepositInitReply,
) {
  const faults: Messages = {}
  const amount = amountFault(Amount, channel, info)
  const name = asksName(channel, info) ? nameFault(Name, channel) : undefined
  if (amount) faults.Amount = amount
  if (name) faults.Name = name
  return faults
}

/** What a deposit costs, and what arrives in the wallet. */
export function feeOf(amount: number, { FeeRate }: DepositChannel) {
  const Fee = cutDown(round((amount * Math.max(0, FeeRate ?? 0)) / 100, 4))
  return { Fee, credited: cutDown(round(amount - Fee, 4)) }
}

/** The same while the player types. An amount that can't be deposited costs nothing. */
export const feeOfTyped = (text: string, channel: DepositChannel) =>
  isWhole(text) ? feeOf(Number(text), channel) : { Fee: 0, credited: readAmount(text) || 0 }

/** What a channel adds to an amount to tell the payment from others, in whole thousandths. */
function distinction(amount: number, { GenerateAmountMode, FixedAmount }: DepositChannel) {
  const oneTo = (most: number) => 1 + Math.floor(Math.random() * most)
  if (GenerateAmountMode === DepositAmountMode.AutoDecimal) return 10 * oneTo(99)
  const isRound = GenerateAmountMode === DepositAmountMode.UNITS_DIGIT_NOT_ZERO && amount % 10 === 0
  return isRound && !FixedAmount ? 1000 * oneTo(9) : 0
}

/** Some channels take a little more than was typed, or a little less where that would exceed the limit. */
export function suggestedAmount(amount: number, channel: DepositChannel, info: DepositInitReply) {
  const [typed, added] = [toMilli(amount), distinction(amount, channel)]
  const most = toMilli(limits(channel, info).max)
  return fromMilli(typed + added > most ? typed - added : typed + added)
}

/** Accounts and payment services may use the same ID. */
export const channelKey = ({ AccountType, IsThirdParty, ID }: DepositChannel) =>
  `${AccountType} ${IsThirdParty} ${ID}`

/** The banks that the player can choose from. */
export const banksOf = ({ IsThirdParty, ChooseBank, SupportBanks }: DepositChannel) =>
  (IsThirdParty && ChooseBank && SupportBanks) || {}

/** Falls back to the first bank if the channel doesn't offer the chosen one. */
export function bankOf(chosen: string, channel: DepositChannel) {
  const banks = banksOf(channel)
  return chosen in banks ? chosen : (Object.keys(banks)[0] ?? '')
}
