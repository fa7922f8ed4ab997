/*
 * Shows the rooms in which players publish bet plans, and stores long number texts under random
 * keys. Rooms are taken from betPlans.ranks(), and their index there is the Order the client
 * receives. A room is presented by its latest plan, and lookups by game or bet type look at that
 * plan too. Publishing is left to betPlans, and a failure returns as text in a normal reply.
 */
import { randomUUID } from 'node:crypto'
import { ForwardPlanLoadValidationResult, ForwardPlanSaveValidationResult } from '@/core/constants'
import type { BetPlans } from '../betPlans'
import { FOLLOW_COMMISSION } from '../betting/ledger'
import type { OrderLine } from '../betting/orders'
import { hashOf } from '../chat/rooms'
import { reply } from '../http'
import { gameOf } from '../lotteries'
import { reasonOf } from '../refusal'
import type { Area, World } from '../world'

type Room = ReturnType<BetPlans['roomOf']>
type Plan = Room['plans'][number]

interface PublishedPlan extends OrderLine {
  LotteryGameID: number
  Count: number
  NumberOfIssues: number
}

/** The running plan, or else the last one. */
const shownPlan = ({ plans }: Room) => plans[plans.length - 1]

/** Joins the names of several plays, as in "前中后三直选复式". */
function betTypeName({ lines: [first, ...others] }: Plan) {
  // Takes the first character of each line's name and then the rest of the first name: 前三直选复式,
  // 中三直选复式 and 后三直选复式 become 前中后三直选复式. This needs names that differ in their first character
  // alone. A single line keeps its name, and no lines give an empty text.
  const places = [first, ...others].map((line) => line?.name[0]).join('')
  return places + (first?.name.slice(1) ?? '')
}

/** The plan room, and storage for numbers that are too long for a chat message. */
export function betPlans({ betPlans }: World): Area {
  // Lives in memory, so a key can be loaded while this area exists and is unknown after a restart.
  const texts = new Map<string, string>()

  // Order counts from 0 in the full ranking, so a caller that filters must pass the index from
  // before the filter.
  const summary = (room: Room, Order: number) => ({
    PlanName: room.name,
    Order,
    UserID: hashOf(room.owner.userName),
  })
  // Works because map hands the index to summary as its second argument.
  const summaries = () => betPlans.ranks().map(summary)

  function detail(room: Room) {
    const plan = shownPlan(room)
    // The shown plan may be over. Then PlanID is 0 and IsExpired is true, while game, number and
    // bet type still describe the last plan.
    const running = betPlans.running(room)
    // Number, Count and Position come from the plan's first line, but BetTypeName joins all lines.
    // A room without plans gets zeros, empty texts and an empty history.
    return {
      LotteryGameID: plan?.game.id ?? 0,
      LotteryGameName: plan?.game.name ?? '',
      LoginId: room.owner.userName,
      PlanID: running?.id ?? 0,
      PlanName: room.name,
      TextNumber: '',
      Number: plan?.lines[0]?.number ?? '',
      BetTypeCode: plan?.code ?? 0,
      BetTypeName: plan ? betTypeName(plan) : '',
      Count: plan?.lines[0]?.count ?? 0,
      Order: betPlans.ranks().indexOf(room),
      IsExpired: !running,
      Position: plan?.lines[0]?.position ?? '',
      History: room.plans.map(({ issues, last, state }) => ({
        Start: issues[0],
        End: issues[issues.length - 1],
        IssueCount: issues.length,
        Last: last,
        State: state,
      })),
    }
  }

  return {
    player: {
      'POST /api/BetPlan/Info': () => FOLLOW_COMMISSION,

      'POST /api/BetPlan/Games': () => {
        // A room without a plan yields an empty list, which flatMap drops. The Set then keeps a
        // game once, however many rooms play it.
        const games = new Set(betPlans.ranks().flatMap((room) => shownPlan(room)?.game ?? []))
        return [...games].map(({ id: ID, name: Name, code: Code }) => ({ ID, Name, Code }))
      },

      'POST /api/BetPlan/BetTypes': ({ json }) => {
        const { GameId } = json<{ GameId: number }>()
        const plans = betPlans.ranks().flatMap((room) => shownPlan(room) ?? [])
        // A GameId of 0 or none stands for all games.
        const ofGame = plans.filter(({ game }) => !GameId || game.id === GameId)
        // The Map leaves one entry for each code; if several plans share a code, the name from the
        // last of them stays.
        return [...new Map(ofGame.map((plan) => [plan.code, betTypeName(plan)]))].map(([Code, Name]) => ({
          Code,
          Name,
        }))
      },

      'POST /api/ZQBetPlan/BetPlans': ({ json }) => {
        const { GameId, BetTypeCode } = json<{ GameId: number; BetTypeCode: number }>()
        // A filter that is 0 or missing lets everything pass, even a room without a plan. Once a
        // filter is set, such a room drops out.
        const isWanted = (plan?: Plan) =>
          (!GameId || plan?.game.id === GameId) && (!BetTypeCode || plan?.code === BetTypeCode)
        const rooms = betPlans.ranks()
        // Filters and numbers in one step so that ranks survive: matches at 0 and 3 keep 0 and 3
        // and do not become 0 and 1.
        return rooms.flatMap((room, order) => (isWanted(shownPlan(room)) ? summary(room, order) : []))
      },

      'POST /api/ZQBetPlan/Ranks': () => summaries().slice(0, 10),

      'POST /api/ZQBetPlan/Search': ({ json }) => {
        const { BetPlanName } = json<{ BetPlanName: string }>()
        // No match is a normal answer of null with status 200, not an error.
        return reply(200, summaries().find(({ PlanName }) => PlanName === BetPlanName) ?? null)
      },

      'POST /api/ZQBetPlan/Collection': ({ json }) => {
        const { PlanNames } = json<{ PlanNames: string[] }>()
        return summaries().filter(({ PlanName }) => PlanNames.includes(PlanName))
      },

      'POST /api/ZQBetPlan/Detail/:name': ({ path }) => {
        const room = betPlans.ranks().find(({ name }) => name === path.name)
        return reply(200, room ? detail(room) : null)
      },

      'POST /api/ZQBetPlan/MyBetPlan': ({ player }) => detail(betPlans.roomOf(player)),

      'POST /api/ZQBetPlan/IsExist': ({ player }) => !!betPlans.running(betPlans.roomOf(player)),

      'POST /api/ZQBetPlan/Submit': ({ json, player }) => {
        const { LotteryGameID } = json<PublishedPlan>()
        // True if all earlier plans in the player's room are for this game. An empty room passes,
        // since every holds for an empty list.
        return betPlans.roomOf(player).plans.every(({ game }) => game.id === LotteryGameID)
      },

      'POST /api/BetPlan/Create': ({ json, player }) => {
        // What remains after these four fields is the line itself, passed on as text.
        const { LotteryGameID, BetTypeCode: code, Count, NumberOfIssues, ...text } = json<PublishedPlan>()
        try {
          // gameOf runs inside the try as well, so an error from the lookup reaches reasonOf just
          // like one from publishing.
          betPlans.publish(player, { game: gameOf(LotteryGameID), code, text }, Count, NumberOfIssues)
          return { Success: true, ErrorMessage: '' }
        } catch (error) {
          return { Success: false, ErrorMessage: reasonOf(error) }
        }
      },

      'POST /api/ForwardPlan/SavePlan': ({ fields }) => {
        const PlanKey = randomUUID()
        texts.set(PlanKey, String(fields.get('planContent')))
        return { ErrorMessageCode: ForwardPlanSaveValidationResult.SUCCESS, PlanKey }
      },

      'POST /api/ForwardPlan/LoadPlan': ({ fields }) => {
        // A key that is not in the map leads to the FAILED reply with an empty plan.
        const PlanContent = texts.get(String(fields.get('planKey')))
        const { SUCCESS, FAILED } = ForwardPlanLoadValidationResult
        return PlanContent
          ? { ErrorMessageCode: SUCCESS, PlanContent, ErrorMessage: '' }
          : { ErrorMessageCode: FAILED, PlanContent: '', ErrorMessage: '计划内容已过期' }
      },
    },
  }
}
