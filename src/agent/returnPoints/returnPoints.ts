import { cutDown, fixFloatingNumber } from '@/core/values/money'

/**
 * Return points are percentages with one decimal place. They are counted in whole tenths here, since binary fractions
 * would make 7.5 - 6.7 a little less than 0.8.
 */
const toTenths = (percent: number | string) => Math.round(10 * cutDown(Number(percent), 1))

/** The limits for one category of games. */
export interface CategoryLimit {
  ReturnPointName: string
  LotteryCategoryName: string
  MinLimit: number
  /** 0 for a category that isn't offered. It is sent all the same. */
  MaxLimit: number
  /** The prize at a return point of 0. */
  FloorOdds: number
  /** Outside games have no prizes and no pay. */
  IsExternalGame: boolean
  /** The agent's own return point. */
  AgentLimit?: number
}

/** The limits with what the agent has chosen. */
export interface CategoryPoints extends CategoryLimit {
  ReturnPoint: number
  /** The player's present point, if it is being changed. */
  OriginReturnPoint?: number
  /** A second percentage that only agents get: the present and the chosen one. */
  OriginReturnPointPay?: number
  NewReturnPointPay?: number
  /** The highest prize that both percentages together may lead to. */
  OddsMaximumForReturnPointPay?: number | null
}

/** Every tenth from `top` down to `bottom`, as percentages. */
function fall(top: number, bottom: number) {
  return Array.from({ length: Math.max(0, top - bottom + 1) }, (_, i) => (top - i) / 10)
}

/** The prize at a return point. */
export function prizeAt(floorOdds: number | string, point: number | string) {
  return fixFloatingNumber(Number(floorOdds) + 20 * Number(point))
}

/** The limit for the sum of both percentages, in tenths; undefined if the platform sets none. */
function payCeiling({ OddsMaximumForReturnPointPay, FloorOdds }: CategoryPoints) {
  if (OddsMaximumForReturnPointPay == null) return undefined
  return toTenths((OddsMaximumForReturnPointPay - FloorOdds) / 20)
}

/** The return points to choose from, the highest first. If none is allowed, the present one stays. */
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

/** The pay to choose from: as much as the return point leaves room for, but never less than now. */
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

/** Sets the return point. If it leaves no room for the chosen pay, that falls back to the present one. */
export function choosePoint(category: CategoryPoints, point: number) {
  category.ReturnPoint = point
  const { NewReturnPointPay, OriginReturnPointPay } = category
  if (NewReturnPointPay !== undefined && !payChoices(category).includes(NewReturnPointPay)) {
    category.NewReturnPointPay = OriginReturnPointPay
  }
}

/**
 * The initial return points of a new player: the highest ones, or for lotteries the lowest ones if all of those are
 * above 0.
 */
export function startingPoints(limits: readonly CategoryLimit[]): CategoryPoints[] {
  const offered = limits.filter(({ IsExternalGame, MaxLimit }) => !IsExternalGame && MaxLimit > 0)
  const startsLow = offered.length > 0 && offered.every(({ MinLimit }) => MinLimit > 0)
  return limits.map((limit) => {
    const { IsExternalGame, MinLimit, MaxLimit } = limit
    return { ...limit, ReturnPoint: startsLow && !IsExternalGame ? Math.min(MinLimit, MaxLimit) : MaxLimit }
  })
}

/** The values to send, by the name of the category. */
export function pointsByName(
  categories: readonly CategoryPoints[],
  pointOf = ({ ReturnPoint }: CategoryPoints) => ReturnPoint,
) {
  return Object.fromEntries(categories.map((category) => [category.ReturnPointName, pointOf(category)]))
}
