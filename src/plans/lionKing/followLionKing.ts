/*
 * Turns a contest bet into what a follow screen needs: facts to show, the commission text, and an
 * `order` function that makes the request body. The detail is loaded once for showing and again
 * when the player orders, and a body is made only if the number is still the one shown. A bet that
 * is gone at either time ends in a warning and undefined.
 */
import { path } from '@/core/server/address'
import { postForm } from '@/core/server/request'
import { askCurrentIssue, type FollowedBet } from '@/follow/useFollow'
import { BetInput } from '@/plays/model/betInput'
import { $dialog } from '@/ui/dialogs'
import { withLoading } from '@/ui/loading'

interface LionKingBetDetail {
  LotteryGameId: number
  LotteryName: string
  IssueSerialNumber: string
  Number?: string | null
  PositionValue?: string | null
  BetTypeCode: number | string
  BetTypeName: string
  Count: number
}

const loadDetail = (betID: number) =>
  withLoading(postForm<LionKingBetDetail | null>(path`/api/LionKingContest/Detail/${betID}`))

/**
 * `void` gives callers undefined to return at once, without waiting for the dialog to close.
 */
const tellGone = () => void $dialog.warning('注单不存在')

/** Prepares a bet to be followed. If it no longer exists, the player is told. */
export async function readLionKingBet(
  betID: number,
  commissionRate: number,
): Promise<FollowedBet | undefined> {
  const detail = await loadDetail(betID)
  if (!detail) return tellGone()
  const { LotteryGameId: lotteryGameID, LotteryName: gameName, BetTypeName: betTypeName } = detail
  const { IssueSerialNumber: serialNumber, Number: number, Count: count } = detail

  return {
    title: '星皇跟投',
    facts: { '彩种:': gameName, '玩法:': betTypeName, '注数:': count },
    commission: `跟投后，如果中奖需支付 ${commissionRate}% 的中奖佣金给星皇`,
    lotteryGameID,
    gameName,
    betTypeName,
    number: number ?? '',
    count,
    path: '/api/Bet/LionKing',
    async order(stake) {
      if (!(await askCurrentIssue(lotteryGameID))) return undefined
      // Loaded after the question, so that the time the player takes to answer can't make it
      // stale.
      const now = await loadDetail(betID)
      // An empty number is refused even if it equals the one shown, while an empty position
      // passes, as only null and undefined are stopped.
      if (!now?.Number || now.Number !== number || now.PositionValue == null) return tellGone()
      const ticket = {
        betTypeCode: now.BetTypeCode,
        number,
        position: now.PositionValue,
        count,
        returnRate: 0,
      }
      return new BetInput({
        lotteryGameID,
        serialNumber,
        lionKingBetID: betID,
        lotteryTickets: [{ ...ticket, ...stake }],
      })
    },
  }
}
