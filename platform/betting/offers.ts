import './phone'
import { LottoCategory } from '@/core/constants'
import { playFamily } from '@/plays/loadPlaySet'
import type { BetTypeInfo, BetTypeInfos } from '@/plays/model/types'
import { formatterType } from '../drawnNumbers'
import type { Lottery } from '../lotteries'
import type { Player } from '../players'
import { FLOOR_ODDS, type ReturnPoints } from '../returnPoints'
import { betTypeInfos } from './plays'

/** The caps on prizes in yuan: for an issue, and for a 单挑, a bet on very few outcomes. */
export const limits = {
  DanTiaoProbability: 1,
  HighFreqMaxPrizePerIssue: 400_000,
  MaxPrizePerDanTiao: 200_000,
  LowFreqMaxPrizePerIssue: 200_000,
  LowFreqMaxPrizePerDanTiao: 20_000,
  LongHuHeMaxPrizePerDanTiao: 50_000,
}

/** The categories whose games draw a few times a day at most. */
const lowFrequency: LottoCategory[] = [LottoCategory.FuCai3D, LottoCategory.P3P5, LottoCategory.QiXingCai]

export const prizeCaps = ({ category }: Pick<Lottery, 'category'>) =>
  lowFrequency.includes(category)
    ? {
        MaxPrizePerIssue: limits.LowFreqMaxPrizePerIssue,
        MaxPrizePerDanTiao: limits.LowFreqMaxPrizePerDanTiao,
      }
    : { MaxPrizePerIssue: limits.HighFreqMaxPrizePerIssue, MaxPrizePerDanTiao: limits.MaxPrizePerDanTiao }

const SCHEDULABLE_ISSUES = 120

/** The terms of a game, named as in the replies to the client. */
const standardOffer = (game: Lottery) => ({
  FloorOdds: FLOOR_ODDS,
  ...prizeCaps(game),
  MaxPrizePerLongHuDanTiao: limits.LongHuHeMaxPrizePerDanTiao,
  DanTiaoProbability: limits.DanTiaoProbability,
  IsMaintain: game.state === 'maintained',
  IsOfficialOffline: game.state === 'offline',
  NumberOfSchedulableIssue: game.period ? SCHEDULABLE_ISSUES : 0,
  EnableReturnPoint: false,
  EnableCancelBet: true,
  EnableBetFee: false,
  BetFeePercentage: 0,
})

export type Offer = ReturnType<typeof standardOffer>

/** What the games offer at the moment; tests change it. */
export class Offers {
  private readonly changes = new Map<number, Partial<Offer>>()
  private readonly closedPlays = new Set<string>()
  private readonly discounts = new Map<string, number>()

  constructor(private readonly returnPoints: ReturnPoints) {}

  of(game: Lottery): Offer {
    return { ...standardOffer(game), ...this.changes.get(game.id) }
  }

  change(gameId: number, changes: Partial<Offer>) {
    this.changes.set(gameId, { ...this.changes.get(gameId), ...changes })
  }

  switchPlay(gameId: number, code: number, isOpen: boolean) {
    const play = `${gameId} ${code}`
    if (isOpen) this.closedPlays.delete(play)
    else this.closedPlays.add(play)
  }

  discountPlay(gameId: number, code: number, points: number) {
    this.discounts.set(`${gameId} ${code}`, points)
  }

  /** The figures from which a player's prizes are worked out. */
  odds(game: Lottery, player?: Player) {
    const UserReturnPoint = player ? this.returnPoints.in(player, game) : 0
    return { FloorOdds: this.of(game).FloorOdds, UserReturnPoint }
  }

  /** Everything that a page loads about a game before bets can be placed on it. */
  gameInfo(game: Lottery) {
    return {
      GameName: game.name,
      Code: game.code,
      CategoryId: game.category,
      OfficialURL: '',
      ...this.of(game),
      WinningNumberFormatterType: formatterType(game),
      EnableRegularBetType: !!playFamily('official', game.category),
      EnableInputBetType: !!playFamily('input', game.category),
      BetTypeInfos: this.betTypeInfos(game),
    }
  }

  betTypeInfos(game: Lottery): BetTypeInfos {
    const infos = Object.entries(betTypeInfos(game.category))
    return Object.fromEntries(infos.map(([code, info]) => [code, this.offered(game, code, info)]))
  }

  betTypeInfo(game: Lottery, code: number) {
    const info = betTypeInfos(game.category)[code]
    return info && this.offered(game, `${code}`, info)
  }

  private offered(game: Lottery, code: string, info: BetTypeInfo): BetTypeInfo {
    const play = `${game.id} ${code}`
    const PrizeDiscount = this.discounts.get(play) ?? 0
    const awards = Object.entries(info.Awards ?? {}).map(([key, award]) => [key, { ...award, PrizeDiscount }])
    return { ...info, State: !this.closedPlays.has(play), Awards: Object.fromEntries(awards) }
  }
}
