import { ref, watch } from 'vue'
import { store } from '@/core/store'
import { drawnBy } from '@/lists/recordList'
import { type Member, useMembers } from '../members/useMembers'
import PlayerRow from './PlayerRow.vue'

/** The actions on one player. Each opens a view of its own. */
interface PlayerActs {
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

/** The players below the agent, one level at a time. Teams can be opened and left again. */
export function usePlayers({ transferPoint, editPlayer, statistics }: PlayerActs) {
  /** The agent whose direct members are listed; empty for the user's own. */
  const SearchAgentLoginID = ref('')
  /** The agents from the user down to that one. */
  const Ascendants = ref<string[]>([])
  const OrderColumn = ref<(typeof OrderColumnList)[number]['value']>('CreateTime')
  const isDescending = ref(true)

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

  function backPrevious() {
    const levels = Ascendants.value
    searchDescendantList(levels[levels.length - 2] ?? levels[0] ?? '')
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
    backPrevious,
    row: drawnBy(PlayerRow, (member: Member) => ({
      member,
      acts: actsOn(member),
      openTeam: () => searchDescendantList(member.LoginID),
    })),
  }
}
