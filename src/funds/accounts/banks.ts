import { getJSON } from '@/core/server/request'

export interface BankInfo {
  Code: string
  Name: string
  /** Listed a second time at the top. */
  IsHot: boolean
  /** The path of its picture on the line's server. */
  Logo?: string | null
}

export interface BankCardCreateInfo {
  IsFirst: boolean
  HasDrawPassword: boolean
  BankList?: BankInfo[] | null
}

/** Loads what the form for a new card needs. No other request returns all banks. */
export const loadBanks = () => getJSON<BankCardCreateInfo>('/api/BankCard/CreateInit')
