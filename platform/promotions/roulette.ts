/*
 * Gives each player prizes from a fixed sequence, with a limited number of draws per business day.
 * The quota is not stored but worked out on each call from the free chances, the day's deposits
 * and the draws made today. Once result allows it, take picks the prize, records the draw and
 * credits money or lucky shares. A prize in goods waits in the records until the player sends an
 * address.
 */
import { ActivityType, CashFlowType, RoulettePrizeType } from '@/core/constants'
import { toMilli } from '@/core/values/money'
import { businessDay } from '../clock'
import type { Entry } from '../entries'
import type { Player } from '../players'
import type { World } from '../world'
import { claimPrize, depositsToday, type Promotion } from './promotion'

interface Prize {
  type: keyof typeof RoulettePrizeType
  note: string
  amount?: number
}

/** What each player wins, draw by draw. */
const prizes: [Prize, ...Prize[]] = [
  { type: 'RED', note: '红包8.8元', amount: 8.8 },
  { type: 'TREASURE', note: '蓝牙耳机' },
  { type: 'ONEDOLLAR', note: '幸运份额3份', amount: 3 },
  { type: 'NONE', note: '谢谢参与' },
  { type: 'SIGN', note: '下周签到等级S' },
]

const FREE_CHANCES = 2
/** The deposits of a day that bring further draws, in yuan. */
const tiers = [
  { Value: 100, chances: 1 },
  { Value: 500, chances: 3 },
]

export function roulette(world: World): Promotion {
  const { clock, entries, wallets } = world
  const title = '幸运转盘'
  const draws: (Entry & { prize: Prize; address?: object })[] = []
  const drawsOf = (player: Player) => draws.filter((draw) => draw.player === player)

  function quota(player: Player) {
    const deposit = depositsToday(world, player).reduce((sum, { amount }) => sum + amount, 0)
    // The tiers must stay in rising order, as the last one reached counts alone and is not added
    // to the lower ones. Deposits of 600 yuan reach both and give 2 + 3 = 5 draws, less those used
    // today.
    const reached = tiers.filter(({ Value }) => toMilli(Value) <= deposit)
    const used = drawsOf(player).filter(({ time }) => time >= businessDay(clock.now()))
    return FREE_CHANCES + (reached[reached.length - 1]?.chances ?? 0) - used.length
  }

  const result: Promotion['result'] = (player) =>
    quota(player) > 0
      ? { State: 'SUCCESS', ConditionID: 1 }
      : { State: 'NOT_ENOUGH_ROULETTE_QUOTA', ConditionID: 0 }

  return {
    type: ActivityType.RouletteActivity,
    title,
    description: `每日登录即有${FREE_CHANCES}次抽奖机会，当日充值还可多得：
<table><tr><th>当日充值</th><th>抽奖机会</th></tr>${tiers
      .map(({ Value, chances }) => `<tr><td>${Value}元</td><td>${chances}次</td></tr>`)
      .join('')}</table>`,
    detailDescription: '红包直接存入彩票钱包。\n实物奖励请在记录中兑换。',
    conditions: tiers,
    progress: (player) => ({ Quota: quota(player) }),
    result,
    take(player) {
      const Result = result(player)
      if (Result.State !== 'SUCCESS') return { Result }
      // Counts the player's draws of all days, so the sequence goes on where it stopped: after 6
      // draws, 6 % 5 = 1 gives the second prize. It must be read before the push below.
      const prize = prizes[drawsOf(player).length % prizes.length] ?? prizes[0]
      const { type, amount = 0 } = prize
      draws.push({ ...entries.make('R', player), prize })
      if (type === 'RED') wallets.book(player, CashFlowType.ACTIVITYBONUS, toMilli(amount), { note: title })
      if (type === 'ONEDOLLAR') player.luckyShares += amount
      return { Result, Type: RoulettePrizeType[type], TypeStr: type, Amount: amount }
    },
    area: {
      player: {
        'POST /api/RouletteActivityRecord/SearchRecords': ({ player }) => ({
          Result: drawsOf(player).map(({ id, time, prize, address }) => ({
            ID: id,
            CreateTime: new Date(time).toISOString(),
            Extra: JSON.stringify({
              Type: RoulettePrizeType[prize.type],
              Note: prize.note,
              UserInfo: address ?? null,
            }),
          })),
        }),
        'POST /api/RouletteActivityRecord/GetRewardSaveUserData': ({ player, query, json }) => {
          const draw = drawsOf(player).find(({ id }) => id === Number(query.get('id')))
          // The search covers the player's own draws alone. Prizes other than TREASURE end as
          // undefined, and claimPrize refuses them with a 400.
          return claimPrize(draw?.prize.type === 'TREASURE' ? draw : undefined, json())
        },
      },
    },
  }
}
