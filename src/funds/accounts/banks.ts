import { getJSON } from '@/core/server/request'

export interface BankInfo {
  Code: string
  Name: string
  /** Also stands among the first ones of the list. */
  IsHot: boolean
  /** The path of its picture on the line's server. */
  Logo?: string | null
}

export interface BankCardCreateInfo {
  IsFirst: boolean
  HasDrawPassword: boolean
  BankList?: BankInfo[] | null
}

/** What binding a card starts with; also the only place that names all banks. */
export const loadBanks = () => getJSON<BankCardCreateInfo>('/api/BankCard/CreateInit')
