import { parseRecord } from '@/core/server/parseRecord'
import { cutDown } from '@/core/values/money'
import type { Messages } from '@/ui/forms/useFormValidation'

/** What a team must reach in a period, and the percentage that its agent gets for it. */
export type Tier = Record<'Bet' | 'Loss' | 'ActiveMemberCount' | 'Rate', number>
export type TierField = keyof Tier

export interface TierColumn {
  field: TierField
  /** In parts, between which the line may break. */
  title: readonly string[]
  /** The title in the agent's own contract, if it differs. */
  ownTitle?: readonly string[]
  unit: string
  max: number
}

const MAX_AMOUNT = 10_000

export const tierColumns: Record<TierField, TierColumn> = {
  Bet: { field: 'Bet', title: ['周期累计', '投注额'], unit: '万', max: MAX_AMOUNT },
  Loss: { field: 'Loss', title: ['周期累计', '亏损量'], unit: '万', max: MAX_AMOUNT },
  ActiveMemberCount: {
    field: 'ActiveMemberCount',
    title: ['周期累计', '有效人数'],
    ownTitle: ['周期累计', '有效投注', '人数'],
    unit: '人',
    max: MAX_AMOUNT,
  },
  Rate: { field: 'Rate', title: ['可获得', '分红'], ownTitle: ['可获得', '分红(%)'], unit: '%', max: 100 },
}

export const emptyTier: Tier = { Bet: 0, Loss: 0, ActiveMemberCount: 0, Rate: 0 }

const toTier = ({ Bet = 0, Loss = 0, ActiveMemberCount = 0, Rate = 0 }: Partial<Tier>): Tier => ({
  Bet: Number(Bet),
  Loss: Number(Loss),
  ActiveMemberCount: Number(ActiveMemberCount),
  Rate: Number(Rate),
})

/** Reads the tiers of a contract. */
export function tiersIn(content?: string | null) {
  const { Rules } = parseRecord<{ Rules: Partial<Tier>[] | null }>(content)
  return (Rules ?? []).map(toTier)
}

/** Writes the tiers as the server keeps them, with the columns of the kind of contract. */
export const contentOf = (tiers: readonly Tier[], columns: readonly TierColumn[]) =>
  JSON.stringify({
    Rules: tiers.map((tier) => Object.fromEntries(columns.map(({ field }) => [field, tier[field]]))),
  })

/** Rates have two decimals at most. */
export const withCutRates = (tiers: readonly Tier[]) =>
  tiers.map((tier) => ({ ...tier, Rate: cutDown(tier.Rate, 2) }))

/** Returns the first bad figure of a tier with the reason. */
type Check = (
  tier: Tier,
  place: number,
  tiers: readonly Tier[],
) => readonly [TierField, string] | false | undefined

/** The first fault of some tiers. Each round checks all tiers before the next round begins. */
export function faultOf(tiers: readonly Tier[], rounds: readonly (readonly Check[])[]): Messages {
  for (const checks of rounds) {
    for (const [place, tier] of tiers.entries()) {
      for (const check of checks) {
        const fault = check(tier, place, tiers)
        if (fault) return { [`Rules[${place}].${fault[0]}`]: fault[1] }
      }
    }
  }
  return {}
}

const nameOf = ({ field, title }: TierColumn) => (field === 'Rate' ? '分红百分比' : title.join(''))

function faultOfFigure(figure: number, column: TierColumn) {
  if (Number.isNaN(figure)) return `${nameOf(column)}需为整数!`
  return figure > column.max ? `${nameOf(column)}不得超过${column.max}${column.unit}!` : undefined
}

/** Messages for all figures that can't be read or are too high. */
export function wrongFigures(tiers: readonly Tier[], columns: readonly TierColumn[]): Messages {
  const faults = tiers.flatMap((tier, place) =>
    columns.flatMap((column) => {
      const fault = faultOfFigure(tier[column.field], column)
      return fault ? [[`Rules[${place}].${column.field}`, fault]] : []
    }),
  )
  return Object.fromEntries(faults)
}

export const isFilled =
  (columns: readonly TierColumn[]): Check =>
  (tier) => {
    const empty = columns.find(({ field }) => !tier[field])
    return empty && [empty.field, `${nameOf(empty)}不得为零!`]
  }

/** Each figure must be higher than in the tier before; those in `mayStay` can also be equal. */
export const isRising =
  (columns: readonly TierColumn[], mayStay: readonly TierField[]): Check =>
  (tier, place, tiers) => {
    const before = tiers[place - 1]
    if (!before) return undefined
    for (const column of columns) {
      const { field } = column
      const stays = mayStay.includes(field)
      if (tier[field] > before[field] || (stays && tier[field] === before[field])) continue
      return [field, `${nameOf(column)}后一条需${stays ? '等于, 或' : ''}比前一条大!`]
    }
    return undefined
  }
