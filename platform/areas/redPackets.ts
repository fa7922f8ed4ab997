/*
 * Answers the chat's requests to send a red packet, to look into one and to list a year of them.
 * The packets live in the world's store, and nothing is kept here between calls. A request's
 * details arrive as JSON text inside the JSON body, so they are parsed a second time. Amounts stay
 * in thousandths until the answer is built, and one search route picks among three views by the
 * record type.
 */
import { ActivityResult, AgentActivityRecordType } from '@/core/constants'
import { fromMilli, toMilli } from '@/core/values/money'
import type { RedPacket } from '../chat/redPackets'
import type { Player } from '../players'
import { Refusal } from '../refusal'
import type { Area, World } from '../world'

interface NewPacket {
  Title: string
  /** A record as JSON. */
  Extra: string
  AgentActivity: { DrawPassword: string }
}

/**
 * `ActivityID` matters for looking up a single packet, `Extra` for the yearly lists, where it
 * holds `SearchYear` as JSON.
 */
interface Query {
  RecordType: AgentActivityRecordType
  ActivityID?: string
  Extra?: string
}

/**
 * Adds first and converts once, so fractions cannot pile up errors: 100 + 200 is exactly 300,
 * while 0.1 + 0.2 is not exactly 0.3.
 */
const sum = (amounts: number[]) => fromMilli(amounts.reduce((total, amount) => total + amount, 0))
const iso = (time: number) => new Date(time).toISOString()

/** The red packets of the chat. Shares are taken through `GetReward`, like other rewards. */
export function redPackets({ redPackets, ledger }: World): Area {
  function create(player: Player, { Title, Extra, AgentActivity }: NewPacket) {
    const { TotalPrize, RedPackCount, IsAverage } = JSON.parse(Extra)
    const refuse = (more: object) => ({ State: ActivityResult.FAILED, ...more })
    // The first test is needed because an unset password would equal one left out of the request.
    if (!player.fundPassword || AgentActivity.DrawPassword !== player.fundPassword) {
      return refuse({ ModelStateErrors: { DrawPassword: ['资金密码错误'] } })
    }
    const total = toMilli(TotalPrize)
    // Negated so that a missing count or NaN, for which each comparison is false, is refused too.
    // The second half leaves at least one thousandth for each share: 5 shares need a total of 5 or
    // more.
    if (!(RedPackCount >= 2 && total >= RedPackCount)) return refuse({ Code: 'INVALID_PARAM' })
    try {
      const { serial } = redPackets.create(player, Title, total, RedPackCount, IsAverage)
      return { State: ActivityResult.SUCCESS, ActivityID: serial }
    } catch (error) {
      // Only a `Refusal` becomes an answer about money; other errors must surface.
      if (!(error instanceof Refusal)) throw error
      return refuse({ Code: 'NOT_ENOUGH_MONEY' })
    }
  }

  function detail(player: Player, packet: RedPacket | undefined) {
    if (!packet) return { State: false }
    const { isAverage, total, left, taken, title } = packet
    // `Quota` is the number of shares at the start, taken or not: 3 left and 2 taken give 5.
    // `SelfPrize` is zero for a player without a share.
    return {
      State: true,
      IsAverage: isAverage,
      TotalPrize: fromMilli(total),
      CreateLoginID: packet.player.userName,
      Quota: left.length + taken.length,
      SelfPrize: sum(taken.flatMap((share) => (share.player === player ? share.amount : []))),
      ReceiveCount: taken.length,
      ReceiveTotalPrize: sum(taken.map(({ amount }) => amount)),
      ReceiveList: taken.map((share) => ({
        LoginID: share.player.userName,
        Prize: fromMilli(share.amount),
        CreateTime: iso(share.time),
      })),
      Title: title,
    }
  }

  function received(player: Player, year: number) {
    const shares = redPackets.receivedBy(player).filter(({ time }) => new Date(time).getFullYear() === year)
    // Only packets with uneven shares have a best one. Ties all count: of 30, 50 and 50, both 50s
    // are best. The comparison covers the shares taken so far, so a later one can still change it.
    const isBest = ({ packet, amount }: (typeof shares)[number]) =>
      !packet.isAverage && packet.taken.every((share) => share.amount <= amount)
    return {
      State: true,
      TotalPrize: sum(shares.map(({ amount }) => amount)),
      RecivedCount: shares.length,
      BestCount: shares.filter(isBest).length,
      ReceiveList: shares.map(({ packet, amount, time }) => ({
        LoginID: packet.player.userName,
        Prize: fromMilli(amount),
        CreateTime: iso(time),
      })),
    }
  }

  function sent(player: Player, year: number) {
    const packets = redPackets.sentBy(player).filter(({ time }) => new Date(time).getFullYear() === year)
    return {
      State: true,
      TotalPrize: sum(packets.map(({ total }) => total)),
      SendCount: packets.length,
      SendList: packets.map(({ isAverage, time, total, taken, left }) => ({
        IsAverage: isAverage,
        CreateTime: iso(time),
        TotalPrize: fromMilli(total),
        RecivedCount: taken.length,
        Quota: taken.length + left.length,
      })),
    }
  }

  return {
    player: {
      'POST /api/AgentActivity/Init': ({ player }) => ({
        bankCardCount: player.bankCards.length,
        isDrawLimit: ledger.betAmount(player) < toMilli(player.drawLimit ?? 0),
      }),
      'POST /api/AgentActivity/Edit': ({ player, json }) => create(player, json()),
      'POST /api/AgentActivityRecord/Search': ({ player, json }) => {
        const { RecordType, ActivityID, Extra } = json<Query>()
        if (RecordType === AgentActivityRecordType.REDPACK_SINGLE_RECIVED) {
          return detail(player, redPackets.find(ActivityID))
        }
        // Without `Extra` the year is undefined, which equals no year, so the lists come back
        // empty instead of the parser throwing.
        const { SearchYear } = JSON.parse(Extra ?? '{}')
        const isSent = RecordType === AgentActivityRecordType.REDPACK_PLAYER_SEND
        return isSent ? sent(player, SearchYear) : received(player, SearchYear)
      },
    },
  }
}
