import { CHINA } from '../clock'
import { drawIssue } from '../drawnNumbers'
import type { Issue } from '../draws'
import { gameWithIssues, type Lottery, lotteries } from '../lotteries'
import { DRAWS_BEFORE, issueStatistics } from '../statistics'
import type { Area, World } from '../world'
import { gameGroup } from './games'

const FORMULAS = 5
/** The number of draws that the hot figures cover. */
const HOT_ISSUES = 120

/** The time of the draw as the server writes it, in China's time. */
const drawTime = ({ CloseTimeStamp }: Issue) => new Date(CloseTimeStamp + CHINA).toISOString().slice(0, 19)

/** The past draws of a lottery and the figures that players read from them. */
export function drawHistory({ draws, hub }: World): Area {
  /**
   * The newest issues, the last first, then the older ones from which their misses are counted. The count begins at
   * the same issue for a hundred draws, so that an issue keeps its figures.
   */
  function counted(game: Lottery, count: number) {
    return draws.closed(game, count + DRAWS_BEFORE + (draws.last(game).SequenceNumber % 100))
  }

  /** The running figures after the last draw, or an empty object for a game without any. */
  function statistic(game: Lottery) {
    const drawn = counted(game, HOT_ISSUES)
      .flatMap(({ WinningNumber }) => WinningNumber ?? [])
      .reverse()
    const all = issueStatistics(game.category, drawn)
    const { hot } = issueStatistics(game.category, drawn.slice(-HOT_ISSUES)) ?? {}
    return all ? { Hot: hot, Misses: all.misses[all.misses.length - 1], Combos: all.combos } : {}
  }

  draws.onDrawn((game) => {
    const group = gameGroup(game.id)
    const figures = hub.hasMembers(group) ? statistic(game) : {}
    if ('Misses' in figures) {
      hub.push('UpdateStatistic', { GameId: game.id, CategoryId: game.category, ...figures }, { group })
    }
  })

  /** Newest first; the newest may still wait for its draw. */
  function trend(game: Lottery, count: number) {
    const issues = counted(game, count)
    const drawn = issues.flatMap(({ WinningNumber }) => WinningNumber ?? []).reverse()
    const misses = issueStatistics(game.category, drawn)?.misses.reverse()
    const waiting = issues.length - drawn.length
    return issues.slice(0, count).map((issue, i) => ({
      SerialNumber: issue.SerialNumber,
      DrawTime: drawTime(issue),
      WinningNumber: issue.WinningNumber ?? null,
      MissJson: misses?.[i - waiting] ? JSON.stringify(misses[i - waiting]) : null,
    }))
  }

  /** Newest first, beginning with the issue on sale, which the formulas predict. */
  function formulas(game: Lottery, count: number) {
    const next = draws.current(game) ?? draws.coming(game, 1)[0]
    return [...(next ? [next] : []), ...draws.closed(game, count - 1)].map((issue) => {
      const guesses = Array.from({ length: FORMULAS }, (_, formula) =>
        drawIssue(game, `${issue.SerialNumber} ${formula}`).WinningNumber.split(',').map(Number),
      )
      return {
        SerialNumber: issue.SerialNumber,
        DrawTime: drawTime(issue),
        IsNotOpen: !issue.WinningNumber,
        WinningNumber: issue.WinningNumber?.split(',') ?? null,
        FormulaNumber: guesses[0]?.flatMap((_, position) => guesses.map((guess) => guess[position])),
      }
    })
  }

  return {
    player: {
      'POST /api/DrawHistory/OnlineGames': () =>
        [...lotteries.values()]
          .filter(({ state }) => state !== 'offline')
          .map(({ id, name, category }) => ({ Id: id, Name: name, LotteryCategoryID: category })),
      'POST /api/DrawHistory/Trend': ({ json }) => {
        const { GameId, Issue } = json<{ GameId: number; Issue: number }>()
        const game = gameWithIssues(GameId)
        return { categoryId: game.category, drawRecords: trend(game, Issue) }
      },
      'POST /api/IssueStatistic/IssueInfo/:id': ({ path }) => {
        const game = lotteries.get(Number(path.id))
        return game?.period ? statistic(game) : {}
      },
      'POST /api/IssueStatistic/FormulaNumber': ({ json }) => {
        const { gameId, count } = json<{ gameId: number; count: number }>()
        return formulas(gameWithIssues(gameId), count)
      },
    },
  }
}
