import type { Issue } from '../draws'
import { DAY } from '../lotteries'
import type { Area, World } from '../world'
import { gameOf } from './drawHistory'

/** The draws that the road maps show. */
export function roads({ draws }: World): Area {
  return {
    player: {
      'POST /api/LotteryGame/RoadTrendIssues': ({ json }) => {
        const { GameId, Quantity } = json<{ GameId: number; Quantity: number }>()
        const game = gameOf(GameId)
        const last = draws.last(game)
        const setOf = (issue: Issue) => `${issue.Date} ${Math.ceil(issue.SequenceNumber / Quantity)}`
        // a game with one draw a day has no sets
        const isShown = (issue: Issue) => game.period === DAY || setOf(issue) === setOf(last)
        const drawn = draws.closed(game, Quantity + 1).filter(({ WinningNumber }) => WinningNumber)
        return drawn.slice(0, Quantity).filter(isShown).reverse()
      },
    },
  }
}
