import { invalid } from './http'
import type { Player, Players } from './players'

/** The hierarchy of agents and players. An account that is opened by an agent's link joins it at once. */
export class Team {
  constructor(private readonly players: Players) {}

  /** Those directly below a player. */
  directMembers(player: Player) {
    return this.players.all().filter(({ agent }) => agent === player.userName)
  }

  /** Everybody below a player. */
  below(player: Player): Player[] {
    return this.directMembers(player).flatMap((member) => [member, ...this.below(member)])
  }

  /** A player and everybody below, or only the one of them who was searched for. */
  search(player: Player, userName?: string | null) {
    const team = [player, ...this.below(player)]
    if (!userName) return team
    const found = team.filter((member) => member.userName === userName)
    if (!found.length) throw invalid({ LoginId: '查无此用户' })
    return found
  }
}
