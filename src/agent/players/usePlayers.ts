import { type Ref, ref, watch } from 'vue'
import { store } from '@/core/store'
import { drawnBy } from '@/lists/recordList'
import { type Member, useMembers } from '../members/useMembers'
import PlayerRow from './PlayerRow.vue'

/** The actions on one player. Each opens a view of its own. */
export interface PlayerActs {
  openTeam(agent: string): void
  transferPoint(loginId: string): void
  editPlayer(loginId: string): void
  statistics(member: Member): void
}

export const OrderColumnList = [
  { text: '用户名', value: 'LoginID' },
  { text: '个人余额', value: 'Amount' },
  { text: '团队余额', value: 'TeamAmount' },
  { text: '团队人数', value: 'DescendantCount' },
  { text: '注册日期', value: 'CreateTime' },
] as const

interface Sorting {
  OrderColumn: Ref<(typeof OrderColumnList)[number]['value']>
  isDescending: Ref<boolean>
}

/** The direct members of an agent, by default the user's own. `sorting` continues that of another list. */
export function usePlayers(
  { openTeam, transferPoint, editPlayer, statistics }: PlayerActs,
  agent = '',
  sorting?: Sorting,
) {
  /** The agent whose direct members are listed; empty for the user's own. */
  const SearchAgentLoginID = ref(agent)
  /** The agents from the user down to that one. */
  const Ascendants = ref<string[]>([])
  const OrderColumn = ref(sorting?.OrderColumn.value ?? 'CreateTime')
  const isDescending = ref(sorting?.isDescending.value ?? true)

  const members = useMembers({
    noDataMsg: '查无该帐号',
    filter: () => ({
      AgentLoginID: SearchAgentLoginID.value,
      OrderColumn: OrderColumn.value,
      Direction: isDescending.value ? 'desc' : 'asc',
    }),
    ajaxSuccess({ allAscendants }) {
      const isNobody = !records.value.length && !!sent.value?.body.SearchStr
      Ascendants.value = isNobody ? [] : (allAscendants ?? [])
    },
  })
  const { SearchLoginID, records, sent, search, restart } = members
  watch([OrderColumn, isDescending], restart)

  /** Finds the typed name in the whole team, or lists the agent's own members if there is none. */
  function searchPlayer() {
    SearchAgentLoginID.value = ''
    search()
  }

  function searchDescendantList(agent: string) {
    SearchLoginID.value = ''
    SearchAgentLoginID.value = agent
    restart()
  }

  const actsOn = (member: Member) => [
    ...(store.state.userinfo.privileges.isTransferPointEnabled
      ? [{ text: '转点', tap: () => transferPoint(member.LoginID) }]
      : []),
    ...(member.CanEdit ? [{ text: '返点', tap: () => editPlayer(member.LoginID) }] : []),
    { text: '总览', tap: () => statistics(member) },
  ]

  return {
    ...members,
    Ascendants,
    OrderColumn,
    isDescending,
    searchPlayer,
    searchDescendantList,
    row: drawnBy(PlayerRow, (member: Member) => ({
      member,
      acts: actsOn(member),
      openTeam: () => openTeam(member.LoginID),
    })),
  }
}
