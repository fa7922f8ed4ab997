import { computed, type EffectScope, effectScope, shallowRef } from 'vue'
import { store } from '@/core/store'
import { scrollToPlace } from '@/ui/frame/usePlace'
import { type PlayerActs, usePlayers } from './usePlayers'

interface Team {
  players: ReturnType<typeof usePlayers>
  /** The scroll position while another team covers this one. */
  place: number
  scope: EffectScope
}

/** Whether a list has all direct members of an agent, not those that a search has found. */
function lists({ players }: Team, agent: string) {
  const body = players.sent.value?.body
  return !body?.SearchStr && (body?.AgentLoginID || store.state.userinfo.userName) === agent
}

/** The lists of players from the user's own team down to the open one. Those above it keep their rows and places. */
export function useTeams(acts: Omit<PlayerActs, 'openTeam'>) {
  const page = effectScope()

  function listOf(agent: string, above?: Team): Team {
    const scope = page.run(effectScope) as EffectScope
    const list = () => usePlayers({ ...acts, openTeam }, agent, above?.players)
    return { players: scope.run(list) as Team['players'], place: 0, scope }
  }

  const teams = shallowRef([listOf('')])
  const open = computed(() => teams.value[teams.value.length - 1] as Team)

  function openTeam(agent: string) {
    open.value.place = window.scrollY
    teams.value = [...teams.value, listOf(agent, open.value)]
  }

  /** Goes up to the list of an agent, or searches it if it wasn't open. */
  function goUp(agent: string) {
    const at = teams.value.findIndex((team) => team !== open.value && lists(team, agent))
    const above = teams.value[at]
    if (!above) return open.value.players.searchDescendantList(agent)
    for (const { scope } of teams.value.slice(at + 1)) scope.stop()
    teams.value = teams.value.slice(0, at + 1)
    above.players.update()
    scrollToPlace(above.place)
  }

  return { teams, open, goUp }
}
