import { ref } from 'vue'
import type { ContractState } from '@/core/constants'
import { type SearchReply, useReportBase } from '@/lists/search/useReportBase'
import { prizeAt } from '../returnPoints/returnPoints'

/** A player below the agent, as the server lists him. */
export interface Member {
  LoginID: string
  /** Who stands directly above. */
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
  /** When his pay was set, in a search for the kind of pay. */
  DailyPaySetTime?: string | null
  /** The same for his dividend contract, with the state of the newest one. */
  ContractSetTime?: string | null
  ContractNewState?: ContractState
  /** The prize for 时时彩 that his return point gives; the list works it out. */
  ShiShiCaiFloorOdds: number
}

interface MemberReply extends SearchReply<Member> {
  shishicaiFloorOdds?: number | string
  /** The way down to the listed level. */
  allAscendants?: string[] | null
}

interface MemberSearch {
  noDataMsg: string
  /** What is sent beside the name that is looked for. */
  filter(): object
  ajaxSuccess?(reply: MemberReply): void
}

/** The players below the agent; one list for all pages that start from one. */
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
