/*
 * Lets players pay a stake for the next packet of a fixed cycle. The list of grabs is the central
 * state: its length gives the round, the next packet and the next made-up player, so it must stay
 * in order and never shrink. Other players' grabs fill it at the start and again as the clock
 * passes full minutes. In take, the serial number and the player's standing are checked before the
 * stake is booked, the packet grabbed and its prize booked.
 */
import { ActivityType, CashFlowType } from '@/core/constants'
import { fromMilli, toMilli } from '@/core/values/money'
import { businessDay, DAY } from '../clock'
import type { Entry } from '../entries'
import type { Player } from '../players'
import type { Area, World } from '../world'
import type { Promotion } from './promotion'

/** The packets of a round, in yuan. Together they are worth what the players pay for them. */
const packets = [112.4, 58.2, 188.8, 73.6, 86.5, 95, 12.5, 140.9, 130.1, 102]
const highest = Math.max(...packets)
/**
 * In thousandths, unlike the packets. Ten stakes of 100 yuan make 1000, which is also the sum of
 * the ten packets, so stake and packets must change together.
 */
const STAKE = 100_000

/** Other players. About one a minute takes a packet. */
const others = [
  'moon_09',
  'yueliang7',
  'hebei_88',
  'xiaolu',
  'player088',
  'yun1990',
  'qing_77',
  'susu_3',
  'alin',
  'kaka',
]
const MINUTE = 60_000
const title = '红包接龙'

interface Grab extends Entry {
  round: number
  prize: number
}

/** Rounds of red packets. Each packet goes to the first player who takes it. */
export function redPacketSolitaire({ clock, entries, wallets }: World): Promotion {
  const grabs: Grab[] = []
  // Rounds count from 1. Nine grabs still give round 1, and the tenth moves on to round 2.
  const roundNow = () => Math.floor(grabs.length / packets.length) + 1
  const of = (round: number) => grabs.filter((grab) => grab.round === round)

  function grab(player: Player) {
    const prize = packets[grabs.length % packets.length] ?? 0
    // The round is worked out before the push takes effect, so the tenth grab, made with nine in
    // the list, still belongs to round 1.
    grabs.push({ ...entries.make('H', player), round: roundNow(), prize })
    return prize
  }

  const grabOfOthers = () => grab({ userName: others[grabs.length % others.length] } as Player)
  // one round is over, and the next one has begun
  for (let i = 0; i < packets.length + 6; i++) grabOfOthers()
  clock.onPassed((from, to) => {
    // Hands out one packet at most per call, however many minutes lie between the two times.
    if (Math.floor(from / MINUTE) !== Math.floor(to / MINUTE)) grabOfOthers()
  })

  const serialOf = (round: number) => `2026${`${round}`.padStart(5, '0')}`
  const record = ({ player, time, round, prize }: Grab) => ({
    LoginID: player.userName,
    RewardTime: new Date(time).toISOString(),
    SerialNumber: serialOf(round),
    Prize: prize,
    IsHighest: prize === highest,
  })

  // The first check that fails decides the state. A wallet with exactly the stake passes.
  function standing(player: Player) {
    if (of(roundNow()).some((grab) => grab.player === player)) return 'RECEIVED_BY_OTHER_PLAYERS'
    if (!player.bankCards.length) return 'INVALID_BANK_ACCOUNT'
    return player.wallet < STAKE ? 'NOT_ENOUGH_AMOUNT' : 'SUCCESS'
  }

  const promotion: Promotion = {
    type: ActivityType.RedPacketSolitaire,
    title,
    description: `每局${packets.length}个红包，每个投入${fromMilli(STAKE)}元，金额随机。\n手气最佳者可得<b>${highest}元</b>。`,
    detailDescription: '1. 每局每人限抢一个红包。\n2. 红包直接存入彩票钱包。',
    conditions: [],
    progress(player) {
      // The grabs made at the start have already filled round 1, so the previous round is never 0.
      const round = roundNow()
      const taken = of(round)
      return {
        Detail: {
          SerialNumber: serialOf(round),
          PreSerialNumber: serialOf(round - 1),
          Count: taken.length,
          RemainingCount: packets.length - taken.length,
          RedPackets: taken.map(record),
          PlayerRedPackets: grabs.filter((grab) => grab.player === player).map(record),
        },
      }
    },
    result: (player) => ({ State: standing(player), ConditionID: 0 }),
    take(player, order) {
      const { SerialNumber } = order as { SerialNumber: string }
      // An order for a round that has filled up in the meantime is refused here and does not slip
      // into the next round at the player's expense.
      const State = SerialNumber === serialOf(roundNow()) ? standing(player) : 'ALL_RECEIVED'
      if (State !== 'SUCCESS') return { Result: { State, ConditionID: 0 } }
      // Stake and prize are booked separately: a packet of 58.2 yuan shows as -100 and +58.2, a
      // loss of 41.8.
      wallets.book(player, CashFlowType.REDEEM_VOUCHER_ACTIVITY_CASHPURCHASE, -STAKE, { note: title })
      const Amount = grab(player)
      wallets.book(player, CashFlowType.ACTIVITYBONUS, toMilli(Amount), { note: title })
      return { Result: { State, ConditionID: 0, Amount } }
    },
  }

  const area: Area = {
    player: {
      'POST /api/RedPacketSolitaire/Entryable': () => true,
      'POST /api/RedPacketSolitaire/ActivityDetial': ({ player }) => ({
        Activity: {
          StartTime: new Date(businessDay(clock.now()) - 7 * DAY).toISOString(),
          EndTime: new Date(businessDay(clock.now()) + 7 * DAY).toISOString(),
          Description: promotion.description,
          DetailDescription: promotion.detailDescription,
        },
        Progress: promotion.progress(player),
        Result: promotion.result(player),
      }),
      'POST /api/RedPacketSolitaire/GetReward': ({ player, json }) => promotion.take(player, json()),
      'POST /api/RedPacketSolitaire/SearchRecords': ({ query }) => ({
        Result: grabs.map(record).filter(({ SerialNumber }) => SerialNumber === query.get('serialNumber')),
      }),
    },
  }

  return { ...promotion, area }
}
