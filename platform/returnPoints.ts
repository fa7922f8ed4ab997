import './betting/phone'
import { playFamily } from '@/plays/loadPlaySet'
import type { Lottery } from './lotteries'
import type { Player } from './players'

/** The odds of all lotteries without a return point. */
export const FLOOR_ODDS = 1800

/** The kinds of games that have a return point of their own, with the highest one. */
const categories = [
  { name: 'ShiShiCai', text: '时时彩', most: 8.5, families: ['ShiShiCai'] },
  { name: 'Pick5From11', text: '11选5', most: 8.5, families: ['ElevenXFive'] },
  { name: 'PK10', text: 'PK10', most: 8.5, families: ['KuaiKai'] },
  { name: 'Kuai3', text: '快三', most: 7.9, families: ['Kuai3'] },
  { name: 'KuaiLeCai', text: '快乐彩', most: 7.9, families: ['KuaiLe10', 'Happy8', 'Lucky28'] },
  { name: 'LowFrequency', text: '低频彩', most: 7.5, families: ['FuCai3D', 'P3P5', 'QiXingCai'] },
  { name: 'ExternalGame', text: '外接游戏', most: 1.5, families: [] as string[] },
]

const isOutside = (name: string) => name === 'ExternalGame'

/** The odds that return point and pay may reach together. */
export const OddsMaximumForReturnPointPay = 1970

/** Percentages by the name of a category. */
export type Points = Record<string, number>

/** The return point of some ready accounts in every lottery. The others have 7. */
const starts: Partial<Record<string, number>> = {
  agentone: 8,
  taishan01: 7.5,
  qingfeng66: 6.5,
  anning88: 6,
}

function startPoints({ userName }: Player): Points {
  const start = starts[userName] ?? 7
  return Object.fromEntries(
    categories.map(({ name, most }) => [name, isOutside(name) ? 1 : Math.min(start, most)]),
  )
}

/** The players' return points, which raise their prizes, in percent of their bets. Agents may get a pay as well. */
export class ReturnPoints {
  private readonly given = new Map<Player, { points: Points; pay: Points }>()

  of(player: Player) {
    return this.given.get(player) ?? { points: startPoints(player), pay: {} }
  }

  /** The return point of a player in a lottery. */
  in(player: Player, { category }: Pick<Lottery, 'category'>) {
    const family = playFamily('official', category) ?? ''
    const name = categories.find(({ families }) => families.includes(family))?.name ?? ''
    return this.of(player).points[name] ?? 0
  }

  give(player: Player, points: Points, pay: Points = {}) {
    this.given.set(player, { points, pay })
  }

  /** The most that an agent may give, which is the agent's own return point. */
  limits(agent: Player) {
    const { points } = this.of(agent)
    return categories.map(({ name, text }) => ({
      ReturnPointName: name,
      LotteryCategoryName: text,
      MinLimit: 0,
      MaxLimit: points[name] ?? 0,
      AgentLimit: points[name] ?? 0,
      FloorOdds: isOutside(name) ? 0 : FLOOR_ODDS,
      IsExternalGame: isOutside(name),
    }))
  }

  /** The same in the form for a new player. */
  newPlayerLimit(agent: Player) {
    return {
      ReturnPointLimit: this.limits(agent),
      IsAgentChatDenied: false,
      IsDescendantLayerLimit: false,
    }
  }

  /** Reads the return points from a form, which may have other fields. Undefined if one is above the agent's own. */
  accept(agent: Player, form: object) {
    const values = Object.entries(form as Points)
    const wanted = this.limits(agent).map(({ ReturnPointName, MaxLimit }) => {
      const value = values.find(([name]) => name === ReturnPointName)?.[1] ?? 0
      return { name: ReturnPointName, value, isFair: value >= 0 && value <= MaxLimit }
    })
    if (!wanted.every(({ isFair }) => isFair)) return undefined
    return Object.fromEntries(wanted.map(({ name, value }) => [name, value]))
  }
}
