import { EPAYArray, VCPArray, WithdrawRequestType } from '@/core/constants'

/** Times of day as text, such as "22:00". */
interface DailyTime {
  Start?: string | null
  End?: string | null
}

/** The terms of one channel. Amounts are in yuan, or in USDT for the channels that pay in USDT. */
export interface WithdrawChannelSettings {
  MinDrawPerTime?: number | null
  MaxDrawPerTime?: number | null
  MaxDrawPerDay?: number | null
  /** Counts all channels together. Only bank cards have it. */
  MaxDrawTimesPerDay?: number | null
  WithdrawToday?: number | null
  WithdrawUsdtAmountToday?: number | null
  WithdrawCount?: number | null
  /** In percent. */
  DrawFeeWhenReachBetRequired?: number | null
  /** Replaces the other rate until the player has bet enough; 0 for no replacement. */
  DrawFeePercentage?: number | null
  /** The least fee, in yuan. */
  DrawFee?: number | null
  FreeFeeTime?: number | null
  UsedFreeFeeTimes?: number | null
  /** Yuan for one USDT. */
  ExchangeRate?: number | null
  /** The player's bound address, if any. */
  Address?: string | null
  /** A warning before withdrawals at hours when payments are late. Only bank cards have it. */
  Tips?: {
    IsTipsEnabled: boolean
    Tips?: string | null
    TipsTime?: DailyTime | null
    TipsDisplayTime?: DailyTime | null
  } | null
}

interface KeyedSettings {
  Key: string
  Value: WithdrawChannelSettings
}

export interface WithdrawInit {
  isFundsFreeze: boolean
  isDepositWithBankCard: boolean
  isGoogleAuthEnabled?: boolean
  /** A player must bet `DrawLimit` before he withdraws, and has bet `AccBetAmount` so far. */
  wallet?: { DrawLimit?: number | null; AccBetAmount?: number | null; Amount?: number | null } | null
  tpp?: WithdrawChannelSettings | null
  bankCardList?: { BankCardID: number; BankName?: string | null; AccountNumber?: string | null }[] | null
  vcp?: KeyedSettings[] | null
  epay?: KeyedSettings[] | null
}

const { BANK, USDT, EPAY } = WithdrawRequestType

/** A way to withdraw money, and its names on the page. */
export interface WithdrawChannel {
  key: string
  type: WithdrawRequestType
  short: string
  heading: string
  name: string
  unit: string
  /** The full stop of some notes, which not all channels have. */
  stop: string
  settings: WithdrawChannelSettings
}

/** The hours in which payments are late, if it is such an hour now. */
export function lateHours({ tpp }: WithdrawInit) {
  const { IsTipsEnabled, Tips, TipsTime, TipsDisplayTime: hours } = tpp?.Tips ?? {}
  const isLate = IsTipsEnabled && Tips && TipsTime && isWithin(TipsTime)
  return isLate && hours?.Start && hours.End ? `${hours.Start}~${hours.End}` : undefined
}

/** An account that the player can withdraw to; `request` is its part of the request. */
interface WithdrawAccount {
  channel: WithdrawChannel
  request: {
    Method: string | number
    BankCardID: number
    BankName: string
    AccountNumber: string
    WithdrawRequestType: WithdrawRequestType
  }
}

const channelRows: Omit<WithdrawChannel, 'settings'>[] = [
  { key: 'BANK', type: BANK, short: '银行卡', heading: '银行卡', name: '银行卡', unit: '元', stop: '。' },
  ...VCPArray.map(({ KEY, NAME }) => ({
    key: KEY,
    type: USDT,
    short: NAME,
    heading: `USDT-${NAME}`,
    name: 'USDT虚拟币',
    unit: '个',
    stop: '',
  })),
  ...EPAYArray.map(({ KEY, NAME }) => ({
    key: KEY,
    type: EPAY,
    short: NAME,
    heading: NAME,
    name: NAME,
    unit: '元',
    stop: '',
  })),
]

/** The channels that the platform offers, whether or not the player has bound an account for them. */
export function channelsOf({ tpp, vcp, epay }: WithdrawInit): WithdrawChannel[] {
  const all = [{ Key: 'BANK', Value: tpp }, ...(vcp ?? []), ...(epay ?? [])]
  return channelRows.flatMap((row) => {
    const settings = all.find(({ Key }) => Key === row.key)?.Value
    return settings ? [{ ...row, settings }] : []
  })
}

export function accountsOf({ bankCardList }: WithdrawInit, channels: WithdrawChannel[]) {
  return channels.flatMap((channel): WithdrawAccount[] => {
    const { key, type, short, settings } = channel
    if (type === BANK) {
      return (bankCardList ?? []).map((card) => ({
        channel,
        request: {
          ...card,
          BankName: card.BankName ?? '',
          AccountNumber: card.AccountNumber ?? '',
          Method: card.BankCardID,
          WithdrawRequestType: type,
        },
      }))
    }
    const { Address, ExchangeRate } = settings
    if (!Address || (type === USDT && !(Number(ExchangeRate) > 0))) return []
    const account = { Method: key, BankCardID: 0, BankName: short, AccountNumber: Address }
    return [{ channel, request: { ...account, WithdrawRequestType: type } }]
  })
}

/** Includes both ends. The period may go on past midnight. */
export function isWithin({ Start, End }: DailyTime, now = new Date()) {
  if (!Start || !End) return false
  const time = now.toTimeString().slice(0, 8)
  const isAfterStart = time.slice(0, Start.length) >= Start
  const isBeforeEnd = time.slice(0, End.length) <= End
  return Start < End ? isAfterStart && isBeforeEnd : isAfterStart || isBeforeEnd
}
