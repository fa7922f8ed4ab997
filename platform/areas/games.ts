/*
 * Serves the lottery list, the menus and the state of the draws, and pushes winning numbers as
 * they are drawn. Hub callers enter and leave one group per game through move, and the draw
 * listener pushes to the group of the same name. Everything else is read from the shared
 * lotteries, offers and draws at the time of the request.
 */
import { GameType } from '@/core/constants'
import { reply } from '../http'
import type { Caller } from '../hub'
import {
  defaultGameIds,
  gameOf,
  issuesPerDay,
  type Lottery,
  lotteries,
  lotteryGroups,
  multiBetGames,
} from '../lotteries'
import type { Area, World } from '../world'

const COMING_ISSUES = 10
/** The issue states of many games come in several replies. */
const GAMES_PER_REPLY = 20

/**
 * Joining and pushing must use the same name, and drawHistory sends its running figures to these
 * groups too, so the name is built only here.
 */
export const gameGroup = (id: number) => `game ${id}`

/**
 * The flags choose which parts of the state are sent; OldIssues is the number of closed issues
 * wanted.
 */
interface InfoRequest {
  GameIdList: number[]
  State?: boolean
  LastDrawIssue?: boolean
  Countdown?: boolean
  OldIssues?: number
}

/** The lotteries, their menu and their draws. */
export function games({ clock, draws, hub, offers }: World): Area {
  draws.onDrawn((game, issue) =>
    hub.push('ReceiveWinningNumber', { LotteryID: game.id, ...issue }, { group: gameGroup(game.id) }),
  )

  function info(game: Lottery, { State, LastDrawIssue, Countdown, OldIssues = 0 }: InfoRequest) {
    // A game with period 0 has no issues, so its reply leaves out the draws whatever the flags
    // ask. Spreading false, undefined or 0 adds nothing, which means that a part not asked for has
    // no key at all.
    const hasIssues = game.period > 0
    return {
      CategoryId: game.category,
      ...(State && {
        IsMaintain: offers.of(game).IsMaintain,
        IsOfficialOffline: offers.of(game).IsOfficialOffline,
        IsMiaoMiao: !hasIssues,
        DailyIssueCount: issuesPerDay(game),
      }),
      ...(hasIssues && LastDrawIssue && { LastIssue: draws.last(game) }),
      ...(hasIssues &&
        Countdown && { CurrentIssue: draws.current(game), RecentIssues: draws.coming(game, COMING_ISSUES) }),
      ...(hasIssues && OldIssues && { OldIssues: draws.closed(game, OldIssues) }),
      DateTimeNow: clock.now(),
    }
  }

  return {
    open: {
      'POST /api/LotteryGame/Data': () =>
        Object.fromEntries(
          [...lotteries.values()].map((game) => [
            game.id,
            {
              Code: game.code,
              Name: game.name,
              LotteryCategoryID: game.category,
              LogoPath: `/files/lottery/${game.id}.svg`,
              Offline: offers.of(game).IsOfficialOffline,
              NumberOfIssuePerDay: issuesPerDay(game),
            },
          ]),
        ),
      'GET /files/lottery/:id.svg': ({ path }) => logo(lotteries.get(Number(path.id))),
    },

    player: {
      'POST /api/Menu/Game': () => [
        {
          Key: 'topMenu',
          Name: '彩票',
          Index: 0,
          Items: lotteryGroups.map(({ name, games }, Index) => ({
            Name: name,
            Index,
            Items: games.map(menuItem),
          })),
        },
        {
          Key: 'mobileDefault',
          Name: '热门彩种',
          Index: 0,
          Items: defaultGameIds.flatMap((id) => lotteries.get(id) ?? []).map(menuItem),
        },
        // the games that can be bet on side by side
        ...Object.entries(multiBetGames).map(([Key, ids]) => ({
          Key,
          Name: '多彩种投注',
          Index: 0,
          Items: ids.map(gameOf).map(menuItem),
        })),
      ],

      'POST /api/LotteryGame/GetCurrentIssue/:id': ({ path }) => ({
        CurrentIssue: draws.current(gameOf(path.id)) ?? null,
      }),

      'POST /api/LotteryGame/Info': ({ json }) => {
        const request = json<InfoRequest>()
        // Unknown ids are dropped before the cut, so they take no place among the 20. Of 45 known
        // ids the first 20 are answered, and the caller has to ask again for the rest.
        return Object.fromEntries(
          request.GameIdList.flatMap((id) => lotteries.get(id) ?? [])
            .slice(0, GAMES_PER_REPLY)
            .map((game) => [game.id, info(game, request)]),
        )
      },
    },

    hub: {
      // A 0 stands for no game, so a caller can join without leaving and leave without joining.
      Join: (caller, join: number, leave: number) => move(caller, join ? [join] : [], leave ? [leave] : []),
      MultiJoin: move,
      UpdateConnectionActiveTime: () => undefined,
    },
  }
}

const menuItem = ({ id, name }: Lottery) => ({ Id: id, Name: name, GameType: GameType.LOTTERY })

/**
 * Leaves first and joins second, so an id in both lists ends up joined. Either list may be null.
 */
function move({ groups }: Caller, join: number[] | null, leave: number[] | null) {
  for (const id of leave ?? []) groups.delete(gameGroup(id))
  for (const id of join ?? []) groups.add(gameGroup(id))
}

function logo(game?: Lottery) {
  if (!game) throw reply(404)
  // Steps of 47 degrees keep neighbouring categories apart in colour: category 10 gives 470 % 360,
  // a hue of 110.
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><circle cx="32" cy="32" r="31" fill="hsl(${(game.category * 47) % 360} 55% 45%)"/>
<text x="32" y="40" font-family="sans-serif" font-size="22" font-weight="700" fill="#fff" text-anchor="middle">${game.name.slice(0, 2)}</text></svg>`
  return reply(200, drawing, 'image/svg+xml')
}
