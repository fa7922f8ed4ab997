/*
 * Lets an agent search the accounts below, edit return points and open new accounts. A search by
 * name covers the whole team, and without a name it shows one level. Editing reaches direct
 * members, and both editing and creating hand the wanted points to returnPoints.accept before
 * anything is stored. Refused points or login names come back as a named result in a normal reply,
 * while an account that is not a direct member gives 403.
 */
import { type ContractType, type DailyPayConfigType, PlayerResult } from '@/core/constants'
import { fromMilli } from '@/core/values/money'
import { reply } from '../http'
import { DEFAULT_PASSWORD, isLoginId, LOGIN_ID_LIMITS } from '../passwords'
import { lastLoginDate, openingDate, type Player } from '../players'
import { OddsMaximumForReturnPointPay, type Points } from '../returnPoints'
import type { Area, World } from '../world'

interface PlayerSearch {
  Start: number
  Length: number
  SearchStr: string
  AgentLoginID?: string
  IsAgent?: boolean
  OrderColumn?: 'LoginID' | 'Amount' | 'TeamAmount' | 'DescendantCount' | 'CreateTime'
  Direction: 'asc' | 'desc'
  /** Adds the date when that pay was set to the rows. */
  DailyPayConfigType?: DailyPayConfigType
  /** Adds the date of that contract and the state of the latest offer to the rows. */
  ContractType?: ContractType
}

interface PlayerEdit {
  LoginID: string
  IsAgent: boolean
  UserReturnPoint: Points
  UserReturnPointPay: Points
}

/**
 * Sends the code together with its key, so answer('SUCCESS') carries resultStr 'SUCCESS' and the
 * value PlayerResult has for it.
 */
const answer = (resultStr: keyof typeof PlayerResult) => ({ result: PlayerResult[resultStr], resultStr })

/** Lists the players below an agent, changes their return points, and opens new accounts. */
export function agentPlayers(world: World): Area {
  const { players, team, returnPoints, dailyPay, contracts, hub } = world
  // Sums in the stored unit; the caller converts the total once, so no rounding from single
  // conversions adds up.
  const walletOf = (some: readonly Player[]) => some.reduce((sum, { wallet }) => sum + wallet, 0)

  function row(
    viewer: Player,
    member: Player,
    { DailyPayConfigType: pay, ContractType: kind }: PlayerSearch,
  ) {
    // Compared with undefined and not tested for truth, so that a contract type with the value 0
    // would still be looked up.
    const contract = kind === undefined ? undefined : contracts.of(member, kind)
    const below = team.below(member)
    // The member's own wallet is part of the team amount but not of DescendantCount: a member with
    // 100 and two accounts below with 50 each show 200 and 2.
    const teamAmount = fromMilli(walletOf([member, ...below]))
    return {
      LoginID: member.userName,
      AgentLoginID: member.agent,
      IsAgent: member.isAgent,
      CanEdit: member.agent === viewer.userName,
      ShiShiCai: returnPoints.of(member).points.ShiShiCai,
      Amount: fromMilli(member.wallet),
      AmountStr: fromMilli(member.wallet).toFixed(2),
      TeamAmount: teamAmount,
      TeamAmountStr: teamAmount.toFixed(2),
      DescendantCount: below.length,
      DescendantOnlineCount: below.filter(({ userName }) => hub.isOnline(userName)).length,
      CreateTime: openingDate(member),
      LastLoginDate: lastLoginDate(member),
      DailyPaySetTime: pay === undefined ? undefined : dailyPay.of(member, pay)?.time,
      ContractSetTime: contract?.signed,
      ContractNewState: contract?.offerState,
    }
  }

  /** The accounts from the viewer down to a player; empty for the viewer himself. */
  function wayTo(viewer: Player, player?: Player): string[] {
    // Climbs from the player through the agents and builds the path on the way back. With C under
    // B and B under the viewer A, the call for C asks for B first, gets A and B, and appends C.
    if (!player || player === viewer) return []
    const above = players.find(player.agent ?? '')
    return [...(above === viewer ? [viewer.userName] : wayTo(viewer, above)), player.userName]
  }

  // Looks among direct members, so an account deeper in the team gets the same 403 as an unknown
  // name.
  function memberOf(agent: Player, userName = '') {
    const member = team.directMembers(agent).find((member) => member.userName === userName)
    if (!member) throw reply(403)
    return member
  }

  return {
    player: {
      'POST /api/Player/Search': ({ player, json }) => {
        const search = json<PlayerSearch>()
        const name = search.SearchStr.toLowerCase()
        // Without a known AgentLoginID the list starts at the player who asks.
        const agent = players.find(search.AgentLoginID ?? '') ?? player
        // A name matches any part of a user name at any depth; in that case the chosen agent plays
        // no part in the result.
        const found = name
          ? team.below(player).filter(({ userName }) => userName.includes(name))
          : team.directMembers(agent)
        const column = search.OrderColumn ?? 'LoginID'
        const sign = search.Direction === 'desc' ? -1 : 1
        // Rows are built before sorting because columns such as TeamAmount exist in the rows
        // alone. For 'desc' the sign is -1, so of 5 and 3 the 5 comes first. An IsAgent that is
        // false or missing filters nothing.
        const rows = found
          .filter(({ isAgent }) => !search.IsAgent || isAgent)
          .map((member) => row(player, member, search))
          .sort((a, b) => (a[column] === b[column] ? 0 : a[column] > b[column] ? sign : -sign))
        // The total is counted before the page is cut, so the client can work out the number of
        // pages. Start 20 with Length 10 gives the rows with index 20 to 29. In a search by name
        // the path leads to the agent of the first match.
        return {
          data: rows.slice(search.Start, search.Start + search.Length),
          recordsTotal: rows.length,
          allAscendants: wayTo(player, name ? players.find(found[0]?.agent ?? '') : agent),
          shishicaiFloorOdds: returnPoints.limits(player)[0]?.FloorOdds,
        }
      },

      'POST /api/Player/EditInit/:id': ({ player, path }) => {
        const member = memberOf(player, path.id)
        const { points, pay } = returnPoints.of(member)
        return {
          state: 1,
          playerLimit: returnPoints.newPlayerLimit(player),
          model: {
            UserReturnPoint: points,
            UserReturnPointPay: pay,
            IsAgent: member.isAgent,
            AgentNote: '',
            IsChatDenied: false,
          },
          OddsMaximumForReturnPointPay,
        }
      },

      'POST /api/Player/Edit': ({ player, json }) => {
        const { LoginID, IsAgent, UserReturnPoint, UserReturnPointPay } = json<PlayerEdit>()
        const member = memberOf(player, LoginID)
        // The accepted points are used from here on, not the ones in the request.
        const points = returnPoints.accept(player, UserReturnPoint)
        if (!points) return answer('RETURN_POINT_ERROR')
        const present = returnPoints.of(member).points
        // Points may stay or rise. One game type going from 9 to 8 refuses the whole edit, and a
        // type without present points counts as 0.
        if (Object.entries(points).some(([name, point]) => point < (present[name] ?? 0))) {
          return answer('REFUSE_TO_LOWER_RETURN_POINT')
        }
        returnPoints.give(member, points, UserReturnPointPay)
        // An account can become an agent here but not stop being one: false leaves an existing
        // agent unchanged.
        member.isAgent ||= IsAgent
        return answer('SUCCESS')
      },

      'POST /api/Player/CreateInit': ({ player }) => ({
        state: 1,
        playerLimit: {
          ...returnPoints.newPlayerLimit(player),
          ...LOGIN_ID_LIMITS,
          DefaultPassword: DEFAULT_PASSWORD,
        },
      }),

      'POST /api/Player/CheckForUniquePlayer/:id': ({ path }) => !!players.find(path.id ?? ''),

      'POST /api/Player/Create': ({ player, json }) => {
        const form = json<{ LoginID: string; IsAgent: boolean; NewPassword: string }>()
        const { LoginID: userName, IsAgent: isAgent, NewPassword: password } = form
        // The account is created after all three checks have passed, so a refused request leaves
        // no half-made player behind.
        if (!isLoginId(userName)) return answer('LOGINID_INVALID_CHAR')
        if (players.find(userName)) return answer('LOGINID_EXISTS')
        // The points lie in the form beside the login fields, so the whole form is handed over.
        const points = returnPoints.accept(player, form)
        if (!points) return answer('RETURN_POINT_ERROR')
        // Naming the creator as agent makes the new account a direct member, which memberOf then
        // finds for later edits.
        returnPoints.give(players.create({ userName, password, isAgent, agent: player.userName }), points)
        return answer('SUCCESS')
      },
    },
  }
}
