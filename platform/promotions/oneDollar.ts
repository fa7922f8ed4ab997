/*
 * Sells numbered entries for prizes; whoever holds the last number of a period wins it. Each item
 * gets a promotion whose closure keeps the period now on sale, while one list of tickets and one
 * set of requests serve all items. A purchase goes through check, payment and sell in that order,
 * and the one that fills the period schedules the draw. The draw stamps the period and puts a
 * fresh one in its place. Tickets refer to their period object, so the stamp reaches all of them
 * at once, and records and claims work out the win from it.
 */
import { ActivityType, CashFlowType, OneDollarActivityGetGifType, OneDollarPayType } from '@/core/constants'
import { series } from '@/core/values/lists'
import { toMilli } from '@/core/values/money'
import type { Entry } from '../entries'
import { reply } from '../http'
import type { Player } from '../players'
import type { Area, World } from '../world'
import { claimPrize, type Promotion, type RewardResult } from './promotion'

/** The prizes, with the entries that others have bought and the last winner. */
const items = [
  { title: '星河手机 Pro 256G', picture: 'phone', prize: 6999, entries: 7000, sold: 5208, winner: 'moon_09' },
  { title: '降噪头戴式耳机', picture: 'headset', prize: 1299, entries: 1300, sold: 912 },
  { title: '50元话费卡', picture: 'card', prize: 50, entries: 60, sold: 50, winner: 'xiaolu' },
]
type Item = (typeof items)[number]

const drawings: Record<string, string> = {
  phone: '<rect x="22" y="9" width="28" height="54" rx="6"/><path fill="#b4bad2" d="M25 13h22v46H25z"/>',
  headset:
    '<path d="M18 42v-6a18 18 0 0 1 36 0v6" fill="none" stroke="#171b31" stroke-width="5"/><path d="M12 38h13v20H12zM47 38h13v20H47z"/>',
  card: '<rect x="10" y="20" width="52" height="33" rx="5"/><path fill="#b4bad2" d="M10 29h52v6H10z"/>',
}

/** How long the platform takes to draw the entry that wins. */
const DRAW_TIME = 1000

interface Period {
  id: number
  sold: number
  drawn?: number
}

interface Ticket extends Entry {
  item: Item
  period: Period
  numbers: number[]
  /**
   * Set by claimPrize, which takes its presence as the sign that the prize has been claimed.
   */
  address?: object
}

interface Order {
  Total: number
  ConditionID: number
  PayType: OneDollarPayType
}

const serialOf = ({ id }: Period) => `2026${`${id}`.padStart(5, '0')}`
const entryNumber = (place = 0) => 10_000_000 + place
const timeText = (time: number) => new Date(time).toISOString()

/** The last entry that is sold wins. */
const hasWon = ({ item, period, numbers }: Ticket) => !!period.drawn && numbers.includes(item.entries)

/**
 * A purchase gets consecutive numbers, so the first and the last are enough: 51, 52 and 53 become
 * 10000051,10000053. The Set keeps the number of a single entry from being listed twice.
 */
const extraOf = ({ numbers, address }: Ticket) =>
  JSON.stringify({
    Number: [...new Set([numbers[0], numbers[numbers.length - 1]])].map(entryNumber).join(),
    Amount: numbers.length,
    GetRewardRecord: address ?? null,
  })

/**
 * Until the draw, even the holder of the last number has a prize of 0 here, since hasWon needs a
 * drawn period. ConfirmTime is undefined until then, and JSON.stringify leaves it out.
 */
function recordOf(ticket: Ticket) {
  const { id, item, period } = ticket
  const { GET, NOT_GET } = OneDollarActivityGetGifType
  return {
    ID: id,
    Title: item.title,
    Prize: hasWon(ticket) ? item.prize : 0,
    ConditionExtra: JSON.stringify({
      SerialNumber: serialOf(period),
      State: period.drawn ? 1 : 0,
      GetGifState: hasWon(ticket) ? GET : NOT_GET,
      ConfirmTime: period.drawn && timeText(period.drawn),
    }),
    Extra: extraOf(ticket),
  }
}

/** Prizes whose entries cost 1 yuan each. Every prize is a promotion of its own. */
export function oneDollar({ clock, entries, wallets }: World): Promotion[] {
  const tickets: Ticket[] = []

  const area: Area = {
    open: {
      'GET /files/prizes/:name.svg': ({ path }) =>
        reply(
          200,
          `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 72 72" fill="#171b31">${drawings[path.name ?? '']}</svg>`,
          'image/svg+xml',
        ),
    },
    player: {
      'POST /api/JWOnedollarActivityRecord/SearchRecords': ({ player }) => ({
        Result: tickets.filter((ticket) => ticket.player === player).map(recordOf),
      }),
      'POST /api/JWOnedollarActivityRecord/GetRewardSaveUserData': ({ player, query, json }) => {
        const ticket = tickets.find(({ id }) => id === Number(query.get('id')))
        // An unknown id, another player's ticket and a ticket that has not won all become
        // undefined, which claimPrize answers with a 400.
        return claimPrize(ticket?.player === player && hasWon(ticket) ? ticket : undefined, json())
      },
    },
  }

  function open(item: Item): Promotion {
    let period: Period = { id: entries.nextId(), sold: item.sold }

    // The numbers must be taken before sold goes up: with 50 sold and a count of 3 they are 51 to
    // 53, and sold becomes 53. The period is a parameter because an already drawn one is filled
    // here as well.
    function sell(player: Player, of: Period, count: number) {
      const ticket = { ...entries.make('Y', player), item, period: of, numbers: series(count, of.sold + 1) }
      of.sold += count
      tickets.push(ticket)
      return ticket
    }
    if (item.winner) {
      // One entry short of full, so the sale below gets the last number and has won at once.
      const before = { id: entries.nextId(), sold: item.entries - 1, drawn: clock.now() }
      sell({ userName: item.winner } as Player, before, 1)
    }

    function lastWinner() {
      const ticket = tickets.filter((ticket) => ticket.item === item && hasWon(ticket)).pop()
      return (
        ticket && {
          Player: ticket.player.userName,
          ConfirmTime: timeText(ticket.period.drawn ?? 0),
          CreateTime: timeText(ticket.time),
          SerialNumber: entryNumber(item.entries),
        }
      )
    }

    const condition = () => ({
      ID: period.id,
      Value: item.entries,
      Value2: period.sold,
      Prize: item.prize,
      Extra: { SerialNumber: serialOf(period) },
    })

    // Changes nothing, so take can refuse without undoing anything. An order must name the current
    // period, so one that still has the ID from before a draw is turned down. Between the last
    // sale and the draw no entries are left, and any valid Total gives EXCEED_QUOTA.
    function check(player: Player, { Total, ConditionID, PayType }: Order): RewardResult['State'] {
      if (!Number.isSafeInteger(Total) || Total < 1) return 'WRONG_PARAMETER'
      if (ConditionID !== period.id || Total > item.entries - period.sold) return 'EXCEED_QUOTA'
      if (PayType === OneDollarPayType.QUOTA)
        return player.luckyShares < Total ? 'NOT_ENOUGH_QUOTA' : 'SUCCESS'
      return player.wallet < toMilli(Total) ? 'NOT_ENOUGH_AMOUNT' : 'SUCCESS'
    }

    return {
      type: ActivityType.OneDollarActivity,
      title: item.title,
      picture: `/files/prizes/${item.picture}.svg`,
      description: '每1元或每1份幸运份额可购买1人次，售完即开奖。',
      detailDescription: '1. 中奖后请在我的夺宝记录中兑换。\n2. 幸运份额可在幸运转盘中获得。',
      // A getter, because period is replaced after each draw. A plain value, or a spread copy of
      // this object, would freeze the ID and the number sold.
      get conditions() {
        return [condition()]
      },
      progress: () => ({}),
      result: () => ({ State: 'SUCCESS', ConditionID: period.id, Extensions: lastWinner() }),
      standing: (player) => ({ Quota: player.luckyShares }),
      take(player, extra) {
        const { Total, PayType } = extra as Order
        const State = check(player, extra as Order)
        if (State !== 'SUCCESS') return { Result: { State, ConditionID: 0 } }

        if (PayType === OneDollarPayType.QUOTA) player.luckyShares -= Total
        else {
          const type = CashFlowType.REDEEM_VOUCHER_ACTIVITY_CASHPURCHASE
          wallets.book(player, type, -toMilli(Total), { note: '一元夺宝' })
        }
        const ticket = sell(player, period, Total)
        if (period.sold === item.entries) {
          clock.later(DRAW_TIME, () => {
            // This is still the sold-out period, as check accepts no order until it is replaced.
            // The stamp must come first, or it would land on the new period and its tickets.
            period.drawn = clock.now()
            period = { id: entries.nextId(), sold: 0 }
          })
        }
        const { Extra, ...current } = condition()
        return {
          Result: { State, ConditionID: current.ID },
          Activity: { Title: item.title, ActivityConditions: [{ ...current, Extra: JSON.stringify(Extra) }] },
          Progress: [{ ID: ticket.id, Extra: extraOf(ticket) }],
        }
      },
      area,
    }
  }

  return items.map(open)
}
