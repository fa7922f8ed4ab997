import { ContractState, type ContractType, type DailyPayConfigType } from '@/core/constants'
import type { Member } from './useMembers'

/** How the list of agents shows one kind of pay or dividends. */
export interface Bonus {
  noDataMsg: string
  /** Asks the server for the date when it was set. */
  filter: object
  /** That date, or the text to show instead. */
  setting(member: Member): { time?: string | null; otherwise: string }
  status: string
  set: string
}

export const dailyPay = (kind: DailyPayConfigType): Bonus => ({
  noDataMsg: '查无结果',
  filter: { DailyPayConfigType: kind },
  setting: ({ DailyPaySetTime }) => ({ time: DailyPaySetTime, otherwise: '尚未设置' }),
  status: '工资状态',
  set: '工资设置',
})

export const dividends = (kind: ContractType): Bonus => ({
  noDataMsg: '查无资料',
  filter: { ContractType: kind },
  setting: ({ ContractSetTime, ContractNewState }) =>
    ContractNewState === ContractState.Waiting.key
      ? { otherwise: '契约确认中' }
      : { time: ContractSetTime, otherwise: '尚未设定' },
  status: '分紅状态',
  set: '分紅设置',
})
