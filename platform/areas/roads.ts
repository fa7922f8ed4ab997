import type { Issue } from '../draws'
import { gameWithIssues, issuesPerDay } from '../lotteries'
import type { Area, World } from '../world'

/** The draws that the road maps show. */
export function roads({ draws }: World): Area {
  return {
    player: {
      'POST /api/LotteryGame/RoadTrendIssues': ({ json }) => {
        const { GameId, Quantity } = json<{ GameId: number; Quantity: number }>()
        const game = gameWithIssues(GameId)
        const last = draws.last(game)
        const setOf = (issue: Issue) => `${issue.Date} ${Math.ceil(issue.SequenceNumber / Quantity)}`
        // a game with one draw a day has no sets
        const isShown = (issue: Issue) => issuesPerDay(game) === 1 || setOf(issue) === setOf(last)
        const drawn = draws.closed(game, Quantity + 1).filter(({ WinningNumber }) => WinningNumber)
        return drawn.slice(0, Quantity).filter(isShown).reverse()
      },
    },
  }
}
