import { newAccount } from './accounts'
import { invalid } from './http'
import type { Player, Players } from './players'

/** Who stands under whom. Most members only have records and can't log in. */
const agents: Record<string, string> = {
  playerone: 'agentone',
  taishan01: 'agentone',
  moonlin88: 'agentone',
  river2024: 'agentone',
  haishan: 'taishan01',
  qingfeng66: 'taishan01',
  anning88: 'haishan',
}

/** The accounts below the agents. */
export class Team {
  private readonly members = new Map<string, Player>()

  constructor(players: Players) {
    for (const userName of Object.keys(agents)) {
      const isAgent = Object.values(agents).includes(userName)
      const made: Player = { ...newAccount, userName, nickName: '', isAgent }
      this.members.set(userName, players.find(userName) ?? made)
    }
  }

  agentOf = ({ userName }: Player) => agents[userName] ?? ''

  /** Those directly below a player. */
  directMembers(player: Player) {
    return [...this.members.values()].filter((member) => this.agentOf(member) === player.userName)
  }

  /** Everybody below a player. */
  below(player: Player): Player[] {
    return this.directMembers(player).flatMap((member) => [member, ...this.below(member)])
  }

  /** A player's team with himself, or the one of it who was typed. */
  search(player: Player, userName?: string | null) {
    const team = [player, ...this.below(player)]
    if (!userName) return team
    const found = team.filter((member) => member.userName === userName)
    if (!found.length) throw invalid({ LoginId: '查无此用户' })
    return found
  }
}
