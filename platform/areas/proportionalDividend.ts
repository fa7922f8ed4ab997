/*
 * Takes guarantees from agents for half-month periods and pays them back with a share of their
 * team's losses. A deposit leaves the wallet at once and is added to the agent's unsettled
 * guarantee, or opens one for the current period. When the clock passes the end of a period,
 * settle works out the bonus and books both sums. The list of guarantees is the only state kept
 * here, and a guarantee counts as open until its settled field is filled.
 */
import { CashFlowType, ProportionalDividendDepositResult, ProportionalDividendState } from '@/core/constants'
import { fromMilli, toMilli } from '@/core/values/money'
import { halfMonth } from '../clock'
import type { Player } from '../players'
import type { Area, World } from '../world'

const MIN_AMOUNT = 100_000
/** What an agent gets of the losses of his team, in percent. */
const SHARE = 10

const rules = `1. 团队在周期内的注单亏损时，代理可得亏损的${SHARE}%作为占成奖励。
2. 每个周期开放期间可存入保证金，单次不低于${fromMilli(MIN_AMOUNT)}元。
3. 周期结算后，保证金与占成奖励一并退回彩票钱包。`

/** What an agent has deposited for a period; amounts in thousandths of a yuan. */
interface Guarantee {
  /**
   * The period runs from start up to but not including end, in milliseconds.
   */
  agent: Player
  start: number
  end: number
  amount: number
  settled?: { teamEarn: number; bonus: number }
}

const open = { State: ProportionalDividendState.IN_DEPOSIT, StateStr: '未结算' }

/**
 * Shows the last millisecond inside the period, since end itself already belongs to the next one.
 */
const row = ({ start, end, amount }: Guarantee) => ({
  ProportionalDividendSummaryStartTime: new Date(start),
  ProportionalDividendSummaryEndTime: new Date(end - 1),
  LockProportional: fromMilli(amount),
})

/** The agents' share in the losses of their teams, and the guarantees for it. */
export function proportionalDividend({ clock, history, ledger, team, wallets }: World): Area {
  const guarantees: Guarantee[] = []

  clock.onPassed((_, now) => {
    // The test of settled keeps a guarantee from being paid out again each time the clock passes.
    for (const guarantee of guarantees) if (!guarantee.settled && guarantee.end <= now) settle(guarantee)
  })

  function settle(guarantee: Guarantee) {
    const { agent, amount, start, end } = guarantee
    // Prizes minus stakes of the agent and everyone below him, so a loss is negative. Stakes of
    // 1,000,000 and prizes of 400,000 give -600,000, and 10 percent of that loss is a bonus of
    // 60,000, or 60 yuan. A team that won gets a bonus of 0.
    const teamEarn = [agent, ...team.below(agent)]
      .flatMap((player) => [...history.of(player).bets, ...ledger.validBets(player)])
      .filter(({ time }) => time >= start && time < end)
      .reduce((sum, { cost, prize }) => sum + prize - cost, 0)
    const bonus = Math.max(0, Math.floor((-teamEarn * SHARE) / 100))
    guarantee.settled = { teamEarn, bonus }
    wallets.book(agent, CashFlowType.RETURN_PROPORTIONAL_MARIN, amount)
    wallets.book(agent, CashFlowType.PROPORTIONAL_BONUS, bonus)
  }

  function deposit(agent: Player, fields: FormData): keyof typeof ProportionalDividendDepositResult {
    const amount = toMilli(String(fields.get('amount')))
    if (!agent.isAgent) return 'NOT_AGENT'
    if (!agent.bankCards.length) return 'DRAW_PASSWORD_NULL'
    if (fields.get('drawPassword') !== agent.fundPassword) return 'DRAW_PASSWORD_ERROR'
    // The negated comparison also turns away NaN, which would pass a plain test for being lower.
    if (!(amount >= MIN_AMOUNT)) return 'LOWER'
    if (amount > agent.wallet) return 'NOT_ENOUGH'
    // Booked only after all the checks, as nothing below can refuse the deposit any more.
    wallets.book(agent, CashFlowType.PROPORTIONAL_MARIN, -amount)
    const present = guarantees.find((guarantee) => guarantee.agent === agent && !guarantee.settled)
    // A further deposit raises the existing amount, so the agent has one open guarantee and gets
    // one bonus, however often he pays in.
    if (present) present.amount += amount
    else guarantees.push({ ...halfMonth(clock.now()), agent, amount })
    return 'SUCCESS'
  }

  return {
    player: {
      'POST /api/ProportionalDividend/RecordInit': ({ player }) => {
        const { start, end } = halfMonth(clock.now())
        // The filter makes a new list, so reversing it to put the newest first leaves the shared
        // one in order.
        const own = guarantees.filter(({ agent }) => agent === player).reverse()
        return {
          Enalbed: player.isAgent,
          Summary: [{ StartTime: new Date(start), EndTime: new Date(end - 1), ...open }],
          InDepositRecords: own.filter(({ settled }) => !settled).map((one) => ({ ...row(one), ...open })),
          PaidRecors: own.flatMap(({ settled, ...one }) =>
            settled
              ? {
                  ...row(one),
                  State: ProportionalDividendState.PAID,
                  StateStr: '已结算',
                  TeamEarn: fromMilli(settled.teamEarn),
                  ProportionalResult: fromMilli(settled.bonus),
                  ReturnMargin: fromMilli(one.amount),
                  BonusAmount: fromMilli(settled.bonus),
                }
              : [],
          ),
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
