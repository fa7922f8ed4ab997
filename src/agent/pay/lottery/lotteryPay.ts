import { DailyPayType } from '@/core/constants'
import { parseRecord } from '@/core/server/parseRecord'
import { store } from '@/core/store'
import { askServer } from '../../askServer'
import { type PayTier, type TierColumns, tiersFor, toTiers, upTo } from '../payTiers'

/** The two rates for lotteries in percent; 0 means not set. */
export interface LotteryPay {
  RealTimePay: number
  DailyRate: number
}

export const noPay: LotteryPay = { RealTimePay: 0, DailyRate: 0 }

/** Writes the rates as the server keeps them. */
export const packPay = ({ RealTimePay, DailyRate }: LotteryPay) => JSON.stringify({ RealTimePay, DailyRate })

/** Reads the rates from what the server keeps, which may have further fields. */
export function unpackPay(text?: string | null): LotteryPay {
  const { RealTimePay, DailyRate } = parseRecord<LotteryPay>(text)
  return { RealTimePay: RealTimePay ?? 0, DailyRate: DailyRate ?? 0 }
}

export const dayColumns: TierColumns = {
  needs: [
    { label: '团队投注量', field: 'BetAmount', unit: '元' },
    { label: '有效人数', field: 'ActiveMemberCount', unit: '人' },
  ],
  rate: { label: '工资百分比', field: 'Rate', unit: '%' },
}

export interface LotteryRules {
  /** All rates for `RealTimePay`, and those that the agent may grant, the highest first. */
  realTimeOpt: readonly number[]
  realTimeAllOpt: readonly number[]
  /** All tiers for `DailyRate`, and those that the agent may grant, the lowest first. */
  dayPayOpt: readonly PayTier[]
  dayPayAllOpt: readonly PayTier[]
}

interface SystemRules {
  RealTimeRules?: { Rate: number }[] | null
  DailyAgentRules?: Record<string, number>[] | null
}

interface Ceiling {
  Rate?: Partial<Record<keyof typeof DailyPayType, number>> | null
  RateSelectList?: number[] | null
}

export async function askRules(): Promise<LotteryRules> {
  const [{ SystemRule }, { Rate, RateSelectList }] = await Promise.all([
    askServer<{ SystemRule: string }>('/api/DailyPay/GetSystemRule'),
    askServer<Ceiling>('/api/DailyPay/GetCeiling', { loginId: store.state.userinfo.userName }),
  ])
  const { RealTimeRules, DailyAgentRules }: SystemRules = JSON.parse(SystemRule)
  const dayPayOpt = toTiers(DailyAgentRules ?? [], dayColumns)
  return {
    realTimeOpt: (RealTimeRules ?? []).map(({ Rate }) => Rate),
    // an agent without a ceiling may grant all rates of the list, but no daily rate
    realTimeAllOpt: (RateSelectList ?? [])
      .filter((rate) => rate <= (Rate?.BET_PAY || rate))
      .sort((a, b) => b - a),
    dayPayOpt,
    dayPayAllOpt: upTo(dayPayOpt, Rate?.LOTTERY ?? 0),
  }
}

/** The rates to choose from, none below the `present` one, which stands first only if it is 0 ("未设置"). */
export function realTimeOptions({ realTimeAllOpt }: LotteryRules, present: number) {
  const higher = realTimeAllOpt.filter((rate) => rate > present)
  return present ? [...higher, present] : [present, ...higher]
}

/** The tiers to choose the daily rate from, the lowest first. */
export function dayPayOptions({ dayPayOpt, dayPayAllOpt }: LotteryRules, present: number) {
  const tiers = tiersFor(dayPayOpt, dayPayAllOpt, present)
  return present ? tiers : [{ rate: 0, needs: [] }, ...tiers]
}

/** Limits a rate to the platform's highest, which may have been lowered. */
export function checkMaximumValue(rates: readonly number[], value: number) {
  return rates.length ? Math.min(value, Math.max(...rates)) : value
}

/** The message for a missing rate. With two permitted rates, one is enough. */
export function missingRate(Permissions: readonly DailyPayType[], { RealTimePay, DailyRate }: LotteryPay) {
  const hasRealTime = Permissions.includes(DailyPayType.BET_PAY)
  const hasDaily = Permissions.includes(DailyPayType.LOTTERY)
  if (hasRealTime && hasDaily) return RealTimePay || DailyRate ? undefined : '必须设定一种工资条件!'
  if (hasRealTime) return RealTimePay ? undefined : '必须设定彩票工资!'
  return DailyRate ? undefined : '必须设定日结工资!'
}

export function loweredRate(present: LotteryPay, next: LotteryPay, word: '设置' | '设定') {
  if (present.RealTimePay > next.RealTimePay) return `彩票工资不可低于原${word}工资!`
  if (present.DailyRate > next.DailyRate) return `日结工资不可低于原${word}工资!`
  return undefined
}
