import { codesOfPlan } from '@/plays/model/planCode'
import type { Offers } from './betting/offers'
import { type Line, type OrderLine, readLine } from './betting/orders'
import { prizeOf } from './betting/prizes'
import { hashOf } from './chat/rooms'
import type { Draws } from './draws'
import type { Entries } from './entries'
import { gameOf, type Lottery } from './lotteries'
import type { Player, Players } from './players'
import { Refusal } from './refusal'

/** What is bet in a plan. */
interface PlannedBet {
  game: Lottery
  /** Of one play, or of several that are bet together. */
  code: number
  text: Pick<OrderLine, 'Number' | 'IsCompressed' | 'CompressedNumberCrc' | 'Position'>
}

/** A bet on several issues, up to the first that wins. */
interface Plan extends PlannedBet {
  id: number
  lines: Line[]
  /** The serials of its issues. */
  issues: string[]
  /** The issue that it has come to. */
  last: string
  state: 'BET' | 'WIN' | 'NOPRIZE'
}

/** The plans that an agent has published, oldest first. All of them are for one lottery. */
interface PlanRoom {
  name: string
  owner: Player
  plans: Plan[]
  /** The stand-in publishes this bet for the agent again and again. */
  always?: PlannedBet
}

const stake = { Unit: 2, Multiple: 1 }
const ISSUES = 5
/** How far back the plans of the ready rooms go, and how many a room shows. */
const PAST = 30
const MOST_PLANS = 10

const readyRooms: [owner: string, gameId: number, code: number, number: string][] = [
  ['taishan01', 168, 5, '01234,12345,56789'],
  ['moonlin88', 159, 3007, '01 03 05,,,,,,,,,'],
  ['haishan', 168, 20386, '012,345,678'],
]

/** The name under which players know an agent's room. */
const nameOf = ({ userName }: Player) => `ZQ${1_000_000 + (parseInt(hashOf(userName), 16) % 9_000_000)}`

/** The plans that agents publish and others follow. */
export class BetPlans {
  private readonly rooms = new Map<string, PlanRoom>()

  constructor(
    players: Players,
    private readonly entries: Entries,
    private readonly draws: Draws,
    private readonly offers: Offers,
  ) {
    for (const [userName, gameId, code, number] of readyRooms) {
      const owner = players.find(userName)
      if (owner) this.roomOf(owner).always = { game: gameOf(gameId), code, text: { Number: number } }
    }
  }

  /** All rooms with a plan, the most successful first. */
  ranks() {
    const wins = ({ plans }: PlanRoom) => plans.filter(({ state }) => state === 'WIN').length
    const rooms = [...this.rooms.values()].map((room) => this.bringUpToDate(room))
    return rooms.filter(({ plans }) => plans.length).sort((a, b) => wins(b) - wins(a))
  }

  roomOf(owner: Player) {
    const name = nameOf(owner)
    const room = this.rooms.get(name) ?? { name, owner, plans: [] }
    this.rooms.set(name, room)
    return this.bringUpToDate(room)
  }

  running({ plans }: PlanRoom) {
    return plans.find(({ state }) => state === 'BET')
  }

  /** Finds a plan and the agent who published it. */
  find(id: number) {
    const room = this.ranks().find((one) => this.running(one)?.id === id)
    const plan = room && this.running(room)
    if (!plan) throw new Refusal('计划已结束')
    return { plan, owner: room.owner }
  }

  publish(owner: Player, bet: PlannedBet, count: number, numberOfIssues: number) {
    const room = this.roomOf(owner)
    if (!owner.isAgent) throw new Refusal('仅代理可发布计划')
    if (this.running(room)?.game === bet.game) throw new Refusal('上一份计划尚未结束')
    const { game } = bet
    const issues = [this.draws.current(game) ?? [], this.draws.coming(game, numberOfIssues)].flat()
    const plan = this.make(bet, issues.map(({ SerialNumber }) => SerialNumber).slice(0, numberOfIssues))
    if (plan.lines.some((line) => line.count !== count)) throw new Refusal('注数错误')
    room.always = undefined
    room.plans = [...room.plans.filter((one) => one.game === game), plan]
  }

  private make(bet: PlannedBet, issues: string[]): Plan {
    const { game, code, text } = bet
    const infos = this.offers.betTypeInfos(game)
    const codes = codesOfPlan(code)
    // the position is that of the first play
    const Position = codes.length > 1 ? '' : text.Position
    const lines = codes.map((BetTypeCode) =>
      readLine(game, infos, { ...stake, ...text, BetTypeCode, Position }),
    )
    if (!lines.length) throw new Refusal('玩法错误')
    return { ...bet, id: this.entries.nextId(), lines, issues, last: issues[0] ?? '', state: 'BET' }
  }

  private bringUpToDate(room: PlanRoom) {
    for (const plan of room.plans) this.follow(plan)
    const { always: bet } = room
    if (!bet) return room
    const { closed, coming } = this.issuesAround(bet.game)
    while (!this.running(room)) {
      const last = room.plans[room.plans.length - 1]?.last ?? ''
      const issues = [...closed, ...coming].filter((serial) => serial > last).slice(0, ISSUES)
      const plan = this.make(bet, issues)
      this.follow(plan)
      room.plans = [...room.plans, plan].slice(-MOST_PLANS)
    }
    return room
  }

  private issuesAround(game: Lottery) {
    const serial = ({ SerialNumber }: { SerialNumber: string }) => SerialNumber
    const current = this.draws.current(game)
    const coming = this.draws.coming(game, ISSUES)
    return {
      closed: this.draws.closed(game, PAST).reverse().map(serial),
      coming: (current ? [current, ...coming] : coming).map(serial),
    }
  }

  /** Brings a plan up to date with the draws since its last update. */
  private follow(plan: Plan) {
    if (plan.state !== 'BET') return
    for (const issue of plan.issues.slice(plan.issues.indexOf(plan.last))) {
      plan.last = issue
      const number = this.draws.find(plan.game, issue)?.WinningNumber
      if (!number) return
      if (plan.lines.some((line) => prizeOf(line, plan.game, number, this.offers))) {
        plan.state = 'WIN'
        return
      }
    }
    plan.state = 'NOPRIZE'
  }
}
