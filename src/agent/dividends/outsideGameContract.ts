/*
 * Describes dividends for outside games as a `ContractKind`. The platform's ranges, sorted by
 * their upper rate, supply the outer bounds for each rate, the requirements for loss and members,
 * and the notes the agent reads. An agent's own contract adds a ceiling.
 */
import { ContractType } from '@/core/constants'
import { type ContractKind, type ContractLimits, NO_DATA } from './contracts'
import { emptyTier, faultOf, isFilled, isRising, tierColumns } from './tiers'

const { Loss, ActiveMemberCount, Rate } = tierColumns
const columns = [Loss, ActiveMemberCount, Rate]

/** The platform's ranges of rates with their requirements, the lowest first. */
const rangesOf = ({ system }: ContractLimits) =>
  [...(system.ExternalGameRules ?? [])].sort((a, b) => a.UpperRate - b.UpperRate)

/** Dividends for the games of other platforms. */
export const outsideGameContract: ContractKind = {
  type: ContractType.VIDEO_SLOT,
  typeName: 'VIDEO_SLOT',
  name: '外接游戏分红',
  offersFlag: 'externalGameContractCreationAllowed',
  columns,
  tiersMayChange: true,
  // A copy, so that filling in the tier leaves the shared `emptyTier` as it is.
  newTiers: () => [{ ...emptyTier }],
  check(tiers, limits) {
    const ranges = rangesOf(limits)
    const [lowest] = ranges
    const highest = ranges[ranges.length - 1]
    // An empty list has neither end, so without ranges the check stops with `NO_DATA`.
    if (!lowest || !highest) return { _summary: NO_DATA }
    // the ceiling only binds agents who have a contract themselves
    const ceiling = limits.own.length ? limits.ceiling : Number.POSITIVE_INFINITY

    return faultOf(tiers, [
      [(tier) => tier.Rate > ceiling && ['Rate', `分红百分比超过上级上限:${ceiling}`]],
      [
        (tier) =>
          tier.Rate > highest.UpperRate && ['Rate', `分红百分比不得超过后台设定最大值:${highest.UpperRate}`],
      ],
      [
        (tier) =>
          tier.Rate < lowest.LowerRate && ['Rate', `分红百分比不得低于后台设定最小值:${lowest.LowerRate}`],
      ],
      [
        isFilled(columns),
        isRising(columns, ['ActiveMemberCount']),
        (tier) => {
          // Both ends belong to a range and the lowest match wins: with ranges 1 to 10 and 10 to
          // 20, a rate of 10 has to meet the requirements of the first.
          const range = ranges.find(
            ({ LowerRate, UpperRate }) => LowerRate <= tier.Rate && tier.Rate <= UpperRate,
          )
          if (!range) return undefined
          const rates = ` 签订${range.LowerRate}%~${range.UpperRate}%分红，`
          if (tier.Loss < range.Loss) {
            return ['Loss', `周期累计亏损量不得低于后台设定:${rates}亏损不得低于${range.Loss}万。`]
          }
          return (
            tier.ActiveMemberCount < range.ActiveMemberCount && [
              'ActiveMemberCount',
              `周期累计有效人数不得低于后台设定:${rates}人数不得低于${range.ActiveMemberCount}人。`,
            ]
          )
        },
      ],
    ])
  },
  notes: (limits) =>
    rangesOf(limits).map(
      (range) =>
        `签订${range.LowerRate}%~${range.UpperRate}%分红，亏损不得低于${range.Loss}万，人数不得低于${range.ActiveMemberCount}人。`,
    ),
}
