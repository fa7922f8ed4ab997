/*
 * Describes lottery dividends as a `ContractKind`: the tiers a new offer starts with, the figures
 * that are fixed and the faults that stop it. Prefilling and checking both take their rows from
 * `limitRows`, so the places of the tiers correspond.
 */
import { ContractType } from '@/core/constants'
import { type ContractKind, type ContractLimits, NO_DATA } from './contracts'
import { emptyTier, faultOf, isFilled, isRising, type Tier, tierColumns } from './tiers'

const { Bet, Loss, ActiveMemberCount, Rate } = tierColumns
const columns = [Bet, Loss, ActiveMemberCount, Rate]

/** The tiers that limit an offer: those of the agent's own contract, or else the platform's. */
const limitRows = ({ own, system }: ContractLimits): readonly Tier[] =>
  own.length ? own : (system.LotteryRules ?? [])

/**
 * The rate is never fixed; for another column a flag such as `BetFixed` decides.
 */
const isFixed: NonNullable<ContractKind['isFixed']> = (field, limits) =>
  field !== 'Rate' && limits.system[`${field}Fixed`]

/** Dividends for the lotteries, due every half month. */
export const lotteryContract: ContractKind = {
  type: ContractType.LOTTERY,
  typeName: 'LOTTERY',
  name: '半月分红',
  offersFlag: 'contractCreationAllowed',
  columns,
  newTiers: (limits) =>
    limitRows(limits).map((row) => {
      // Only fixed figures are copied from the row; the others start empty.
      const fixed = columns.filter(({ field }) => isFixed(field, limits))
      return { ...emptyTier, ...Object.fromEntries(fixed.map(({ field }) => [field, row[field]])) }
    }),
  isFixed,
  check(tiers, limits) {
    const rows = limitRows(limits)
    const top = rows[rows.length - 1]
    if (!top || !tiers.length) return { _summary: NO_DATA }
    const least = limits.system.LowerLimit ?? 0
    const source = limits.own.length ? '上级契约' : '后台设定'

    return faultOf(tiers, [
      [
        isFilled(columns),
        (tier, place) => {
          // Compared place by place: with limits of 8 and 12, a second tier of 13 is refused. A
          // tier beyond the last row is measured against itself and passes here.
          const most = rows[place]?.Rate ?? tier.Rate
          const text = `每一条分红百分比不可大于${source}的分红百分比: 第${place + 1}条的分红百分比:${most}`
          return tier.Rate > most && ['Rate', text]
        },
        isRising(columns, ['Loss', 'ActiveMemberCount']),
      ],
      [
        (tier, place) => {
          // The overall bounds concern the last tier only.
          if (place < tiers.length - 1) return undefined
          if (tier.Rate < least)
            return ['Rate', `最后一条分红百分比不可小于后台设定的分红百分比下限:${least}`]
          return (
            tier.Rate > top.Rate && ['Rate', `最后一条分红百分比不可大于后台设定的最大分红百分比:${top.Rate}`]
          )
        },
      ],
    ])
  },
  notes: () => ['1. 周期特指每月：1-15号；16 - 每月最后一天', '2. 方案契约分红时，请遵循由低至高的规律填写'],
}
