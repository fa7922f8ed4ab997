/*
 * Serves the pages for betting on several games together, above all the one for outcomes that keep
 * repeating. For that page, recent draws go through the statistics of the game's category, and the
 * table of runs turns each count into a bet the client can show and place. The same description of
 * a game is used for the full answer and for the push after a draw, so both have one shape. Pushes
 * go to the hub's group that clients join and leave here.
 */
import { LottoCategory } from '@/core/constants'
import { series } from '@/core/values/lists'
import { displayFamily } from '@/lottery/draws/families'
import { gameOf, type Lottery, lotteries } from '../lotteries'
import { issueStatistics } from '../statistics'
import type { Area, World } from '../world'

const { ShiShiCai, ElevenXFive, Kuai3, KuaiKai, Happy8, KuaiLe10, Lucky28 } = LottoCategory

const COMBO_BET = 'combo bet'
const SHORTEST_RUN = 3
/**
 * Also the number of draws asked for, so older ones never lengthen a run.
 */
const LONGEST_RUN = 50

const feeSettings = { EnableCancelBet: true, EnableBetFee: false, BetFeePercentage: 0 }

/**
 * Runs that can be bet on: the list of their figures, the number of outcomes of each subject, the name of these
 * outcomes among the awards, the first subject's place among the client's plays for each pair of outcomes, and the
 * codes of the subjects, or one for all.
 */
type Runs = [list: string, outcomes: number, award: string, places: number[], codes: number[]]

/**
 * Keyed by the name of a game's display family. A family without an entry has no runs and its
 * games stay off the page.
 */
const runsOf: Partial<Record<string, [category: LottoCategory, ...runs: Runs[]]>> = {
  ShiShiCai: [
    ShiShiCai,
    ['SumOddEven', 4, 'SumOddEven', [1, 1], [146]],
    ['OddEven', 4, 'OddEven', [2, 7], [267]],
    ['Longhu', 3, 'LongHuHe', [12], series(10, 149)],
  ],
  ElevenXFive: [ElevenXFive, ['OddEven', 4, 'OddEven', [1, 6], [1361]]],
  Kuai3: [Kuai3, ['SumOddEven', 4, 'OddEven', [1, 1], [4018]]],
  KuaiKai: [
    KuaiKai,
    ['OddEven', 4, 'OddEven', [1, 11], [3037]],
    ['PK10OddEvenSumForPos1Pos2', 4, 'OddEven', [21, 21], [3019]],
    ['PK10Longhu', 2, 'LongHu', [22], series(5, 3013)],
  ],
  Happy8: [Happy8, ['SumOddEven', 4, 'SumOddEven', [1, 1], [6130]]],
  KuaiLe10: [
    KuaiLe10,
    ['OddEven', 4, 'OddEven', [1, 9], [9040]],
    ['SumOddEven', 4, 'SumOddEven', [25, 25], [9200]],
    ['SumLast', 2, 'SumTailOddEven', [26], [9108]],
  ],
  Lucky28: [Lucky28, ['SumOddEven', 4, 'OddEven', [1, 1], [5015]]],
}

/** The pages that bet on several games at once. */
export function severalGames({ clock, draws, hub, offers }: World): Area {
  /** The outcomes that have come several draws in a row. */
  function comboItems(game: Lottery) {
    const [category, ...runs] = runsOf[displayFamily(game.category)?.name ?? ''] ?? []
    // Draws still without a number are dropped, so they do not break a run.
    const drawn = draws.closed(game, LONGEST_RUN).flatMap(({ WinningNumber }) => WinningNumber ?? [])
    // Counting runs depends on the order, and the statistics take the draws in the reverse of the
    // order that `closed` returns.
    const combos = issueStatistics(game.category, drawn.reverse())?.combos ?? {}
    return runs.flatMap(([list, outcomes, award, places, codes]) =>
      (combos[list] ?? []).flatMap((Count, i) => {
        // The counts of all subjects lie in one flat list. With 4 outcomes, index 6 is subject 1,
        // outcome 2. For ShiShiCai's 'OddEven' the places are 2 and 7, outcome 2 belongs to the
        // second pair, and the bet type's key ends in 7 + 1 = 8, the award's in 3.
        const [subject, outcome] = [Math.floor(i / outcomes), i % outcomes]
        const place = places[Math.floor(outcome / 2)]
        // Besides short runs, this drops outcomes that have no place: 'Longhu' has three outcomes
        // but one place, so outcome 2 finds none and is not offered.
        if (Count < SHORTEST_RUN || !place) return []
        // A list with a single code uses it for every subject.
        const BetTypeCode = codes[subject] ?? codes[0] ?? 0
        return {
          LottoCategoryId: category,
          LotteryGameId: game.id,
          BetTypeCode,
          BetTypeLocaleKey: `LeaderBoardBetType__${category}__${place + subject}`,
          AwardLocaleKey: `lotteryNumber_${award}__${outcome + 1}`,
          BetTypeName: offers.betTypeInfo(game, BetTypeCode)?.Name ?? '',
          Count,
        }
      }),
    )
  }

  // Between two issues there may be no current one, so the next to come is shown. Object keys are
  // strings, hence the conversion of the disabled codes to numbers.
  const comboGame = (game: Lottery) => ({
    Issue: draws.current(game) ?? draws.coming(game, 1)[0],
    Items: comboItems(game),
    DisableBetTypeCodes: Object.entries(offers.betTypeInfos(game)).flatMap(([code, { State }]) =>
      State ? [] : Number(code),
    ),
  })

  function isPlayed(game: Lottery) {
    const { IsMaintain, IsOfficialOffline } = offers.of(game)
    return !IsMaintain && !IsOfficialOffline
  }

  // Games without a period are left out here; the multiple bet page marks them with `IsMiaoMiao`
  // instead.
  const hasRuns = (game: Lottery) =>
    game.period > 0 && isPlayed(game) && !!runsOf[displayFamily(game.category)?.name ?? '']

  // Registered once, when the area is set up. The membership test comes before the statistics, so
  // nothing is calculated while nobody watches.
  draws.onDrawn((game) => {
    if (!hasRuns(game) || !hub.hasMembers(COMBO_BET)) return
    const push = { LotteryID: game.id, ComboBetGameItem: comboGame(game), DateTimeNow: clock.now() }
    hub.push('updateComboBetGameItem', push, { group: COMBO_BET })
  })

  return {
    player: {
      'POST /api/MultiBet/Init': ({ json, player }) => {
        const { GameIds, BetTypeCodes } = json<{ GameIds: number[]; BetTypeCodes: number[] }>()
        const betData = (game: Lottery) => {
          const { BetTypeInfos, ...info } = offers.gameInfo(game)
          // The codes are keys and thus strings, while the request lists numbers; without the
          // conversion nothing would match.
          const asked = Object.entries(BetTypeInfos).filter(([code]) => BetTypeCodes.includes(Number(code)))
          return {
            ...info,
            ...offers.odds(game, player),
            IsMiaoMiao: !game.period,
            BetTypeInfos: Object.fromEntries(asked),
          }
        }
        return {
          BetDatas: Object.fromEntries(GameIds.map((id) => [id, betData(gameOf(id))])),
          ...feeSettings,
        }
      },

      'POST /api/ComboBet/Get': () => ({
        ComboBetGameItems: Object.fromEntries(
          [...lotteries.values()].filter(hasRuns).map((game) => [game.id, comboGame(game)]),
        ),
        DateTimeNow: clock.now(),
        ...feeSettings,
      }),
    },

    hub: {
      // There is one group for all games, so each push names its game. Joining twice has no
      // further effect.
      JoinComboBet: ({ groups }, join: boolean) => {
        if (join) groups.add(COMBO_BET)
        else groups.delete(COMBO_BET)
      },
    },
  }
}
