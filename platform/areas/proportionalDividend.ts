import { CashFlowType, ProportionalDividendDepositResult, ProportionalDividendState } from '@/core/constants'
import { fromMilli, toMilli } from '@/core/values/money'
import { halfMonth } from '../clock'
import type { Player } from '../players'
import type { Area, World } from '../world'

const MIN_AMOUNT = 100_000

const rules = `1. 代理按占成比例承担团队的周期盈亏。
2. 每个周期开放期间可存入保证金，单次不低于${fromMilli(MIN_AMOUNT)}元。
3. 周期结算后，保证金与占成奖励一并退回彩票钱包。`

/** The agents' share in the results of their teams, and the guarantees for it. */
export function proportionalDividend({ clock, wallets }: World): Area {
  /** By agent and period. */
  const guarantees = new Map<string, number>()
  const current = () => halfMonth(clock.now())
  const keyOf = (agent: Player) => `${agent.userName} ${current().start}`

  const period = ({ start, end }: ReturnType<typeof halfMonth>) => ({
    ProportionalDividendSummaryStartTime: new Date(start),
    ProportionalDividendSummaryEndTime: new Date(end - 1),
  })

  function deposit(agent: Player, fields: FormData): keyof typeof ProportionalDividendDepositResult {
    const amount = toMilli(String(fields.get('amount')))
    if (!agent.isAgent) return 'NOT_AGENT'
    if (!agent.bankCards.length) return 'DRAW_PASSWORD_NULL'
    if (fields.get('drawPassword') !== agent.fundPassword) return 'DRAW_PASSWORD_ERROR'
    if (!(amount >= MIN_AMOUNT)) return 'LOWER'
    if (amount > agent.wallet) return 'NOT_ENOUGH'
    wallets.book(agent, CashFlowType.PROPORTIONAL_MARIN, -amount)
    guarantees.set(keyOf(agent), (guarantees.get(keyOf(agent)) ?? 0) + amount)
    return 'SUCCESS'
  }

  return {
    player: {
      'POST /api/ProportionalDividend/RecordInit': ({ player }) => {
        const open = { State: ProportionalDividendState.IN_DEPOSIT, StateStr: '未结算' }
        const { start, end } = current()
        const guarantee = guarantees.get(keyOf(player))
        return {
          Enalbed: player.isAgent,
          Summary: [{ StartTime: new Date(start), EndTime: new Date(end - 1), ...open }],
          InDepositRecords: guarantee
            ? [{ ...period(current()), ...open, LockProportional: fromMilli(guarantee) }]
            : [],
          // new accounts have no settled period
          PaidRecors: player.opened
            ? []
            : [
                {
                  ...period(halfMonth(start - 1)),
                  State: ProportionalDividendState.PAID,
                  StateStr: '已结算',
                  TeamEarn: -12_480.5,
                  LockProportional: 500,
                  ProportionalResult: 1248.05,
                  ReturnMargin: 500,
                  BonusAmount: 1248.05,
                },
              ],
          Text: rules,
        }
      },
      'POST /api/ProportionalDividend/Create': ({ player, fields }) => {
        const result = deposit(player, fields)
        return { Error: ProportionalDividendDepositResult[result].val, Result: result }
      },
    },
  }
}
