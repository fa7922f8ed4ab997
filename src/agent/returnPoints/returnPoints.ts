import { cutDown, fixFloatingNumber } from '@/core/values/money'

/**
 * Return points are percentages with one decimal place. Everything here counts whole tenths, in which 7.5 less 6.7 is
 * 8 and nothing else.
 */
const toTenths = (percent: number | string) => Math.round(10 * cutDown(Number(percent), 1))

/** What an agent may give in one category of games. */
export interface CategoryLimit {
  ReturnPointName: string
  LotteryCategoryName: string
  MinLimit: number
  /** 0 for a category that is not offered; it is sent all the same. */
  MaxLimit: number
  /** What a player wins without a return point. */
  FloorOdds: number
  /** Outside games have no prizes and no pay. */
  IsExternalGame: boolean
  /** The agent's own return point. */
  AgentLimit?: number
}

/** The same with what he has chosen. */
export interface CategoryPoints extends CategoryLimit {
  ReturnPoint: number
  /** What a player has now, of whom the point is changed. */
  OriginReturnPoint?: number
  /** A second percentage, for agents only: what he has and what was chosen. */
  OriginReturnPointPay?: number
  NewReturnPointPay?: number
  /** The highest prize that both percentages may give together. */
  OddsMaximumForReturnPointPay?: number | null
}

/** Every tenth from `top` down to `bottom`, as percentages. */
function fall(top: number, bottom: number) {
  return Array.from({ length: Math.max(0, top - bottom + 1) }, (_, i) => (top - i) / 10)
}

/** What a player wins at a return point. */
export function prizeAt(floorOdds: number | string, point: number | string) {
  return fixFloatingNumber(Number(floorOdds) + 20 * Number(point))
}

/** How high both percentages may go together, in tenths; nothing where the platform sets no end. */
function payCeiling({ OddsMaximumForReturnPointPay, FloorOdds }: CategoryPoints) {
  if (OddsMaximumForReturnPointPay == null) return undefined
  return toTenths((OddsMaximumForReturnPointPay - FloorOdds) / 20)
}

/** The return points on offer, the highest first; the present one stays when nothing else is allowed. */
export function pointChoices(category: CategoryPoints) {
  const { MinLimit, MaxLimit, ReturnPoint, OriginReturnPointPay = 0 } = category
  const ceiling = payCeiling(category)
  const isPaid = ceiling !== undefined && OriginReturnPointPay !== 0
  const top = isPaid
    ? Math.min(toTenths(MaxLimit), ceiling) - toTenths(OriginReturnPointPay)
    : toTenths(MaxLimit)
  const choices = fall(top, toTenths(MinLimit))
  return choices.length ? choices : [ReturnPoint]
}

/** The same for the pay: what the return point leaves room for, but never less than now. */
export function payChoices(category: CategoryPoints) {
  const { MaxLimit, ReturnPoint, OriginReturnPointPay = 0 } = category
  const ceiling = payCeiling(category)
  if (ceiling === undefined) return [OriginReturnPointPay]
  const room = Math.min(toTenths(MaxLimit), ceiling) - toTenths(ReturnPoint)
  return [...fall(room, toTenths(OriginReturnPointPay) + 1), OriginReturnPointPay]
}

export function isPayOffered(category: CategoryPoints) {
  const { IsExternalGame, OriginReturnPointPay = 0 } = category
  return !IsExternalGame && (OriginReturnPointPay > 0 || payChoices(category).length > 1)
}

/** Takes a chosen return point; a pay for which it leaves no room falls back to the present one. */
export function choosePoint(category: CategoryPoints, point: number) {
  category.ReturnPoint = point
  const { NewReturnPointPay, OriginReturnPointPay } = category
  if (NewReturnPointPay !== undefined && !payChoices(category).includes(NewReturnPointPay)) {
    category.NewReturnPointPay = OriginReturnPointPay
  }
}

/**
 * What a new player gets unless the agent says otherwise: as much as is allowed, but where every lottery has a least
 * point above 0, that one.
 */
export function startingPoints(limits: readonly CategoryLimit[]): CategoryPoints[] {
  const offered = limits.filter(({ IsExternalGame, MaxLimit }) => !IsExternalGame && MaxLimit > 0)
  const startsLow = offered.length > 0 && offered.every(({ MinLimit }) => MinLimit > 0)
  return limits.map((limit) => {
    const { IsExternalGame, MinLimit, MaxLimit } = limit
    return { ...limit, ReturnPoint: startsLow && !IsExternalGame ? Math.min(MinLimit, MaxLimit) : MaxLimit }
  })
}

/** What is sent of each category, under its name. */
export function pointsByName(
  categories: readonly CategoryPoints[],
  pointOf = ({ ReturnPoint }: CategoryPoints) => ReturnPoint,
) {
  return Object.fromEntries(categories.map((category) => [category.ReturnPointName, pointOf(category)]))
}
