import { ref } from 'vue'
import type { ContractState } from '@/core/constants'
import { type SearchReply, useReportBase } from '@/lists/search/useReportBase'
import { prizeAt } from '../returnPoints/returnPoints'

/** A player below the agent, as the server lists him. */
export interface Member {
  LoginID: string
  /** The agent directly above. */
  AgentLoginID: string
  IsAgent: boolean
  /** The return point for 时时彩, in percent. */
  ShiShiCai: number | string
  AmountStr?: string | null
  TeamAmountStr?: string | null
  TeamAmount: number
  DescendantCount: number
  DescendantOnlineCount: number
  CreateTime: string
  LastLoginDate?: string | null
  /** Whether the agent may change the return points. */
  CanEdit: boolean
  /** When the pay was set; only in searches with `DailyPayConfigType`. */
  DailyPaySetTime?: string | null
  /** When the contract was signed, and the state of the latest offer; only in searches with `ContractType`. */
  ContractSetTime?: string | null
  ContractNewState?: ContractState
  /** The prize for 时时彩 at this return point. The client calculates it. */
  ShiShiCaiFloorOdds: number
}

interface MemberReply extends SearchReply<Member> {
  shishicaiFloorOdds?: number | string
  /** The agents from the user down to the listed level. */
  allAscendants?: string[] | null
}

interface MemberSearch {
  noDataMsg: string
  /** The fields of the search beside the name. */
  filter(): object
  ajaxSuccess?(reply: MemberReply): void
}

/** Searches the players below the agent. */
export function useMembers({ noDataMsg, filter, ajaxSuccess }: MemberSearch) {
  const SearchLoginID = ref('')
  const report = useReportBase<Member, object, MemberReply>({
    noDataMsg,
    rowKey: 'LoginID',
    ajaxUrl: () => '/api/Player/Search',
    ajaxData: () => ({ SearchStr: SearchLoginID.value, ...filter() }),
    fillRecord(member, { shishicaiFloorOdds = 0 }) {
      member.ShiShiCaiFloorOdds = prizeAt(shishicaiFloorOdds, member.ShiShiCai)
    },
    ajaxSuccess,
  })
  report.search()

  return { ...report, SearchLoginID }
}
