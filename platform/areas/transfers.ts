/*
 * Moves money from an agent's wallet to players of the team and remembers the agent's form
 * templates. A transfer is judged as a whole before any money moves: first the amounts, then in
 * `fault` the proofs of identity, the recipients and the balance. Only after that is each request
 * paid, one by one, with a matching pair of cash flow types for the two sides.
 */
import { CashFlowType, TransferPointResult } from '@/core/constants'
import { toMilli } from '@/core/values/money'
import { invalid } from '../http'
import type { Player } from '../players'
import type { Area, World } from '../world'

interface Transfer {
  DrawPassword: string
  GoogleAuthPassword: string
  BankCardLastDigits: string
  /**
   * `Type` is the cash flow type on the recipient's side; the agent's is looked up in `paidAs`.
   */
  Requests: { LoginID: string; Amount: string | number; Type: CashFlowType }[]
}

interface Template {
  Position: number
  Content: object[]
}

/** Maps the player's cash flow types to those of the agent who pays. */
const paidAs: Partial<Record<CashFlowType, CashFlowType>> = {
  [CashFlowType.TRANSFER_DEPOSIT]: CashFlowType.TRANSFER_WITHDRAW,
  [CashFlowType.TRANSFER_ACTIVITY]: CashFlowType.TRANSFER_WITHDRAW_ACTIVITY,
  [CashFlowType.TRANSFER_DIVIDEND]: CashFlowType.TRANSFER_WITHDRAW_DIVIDEND,
}

/** Transfers from agents to their players. */
export function transfers({ players, team, wallets }: World): Area {
  // Kept in memory by player object, so templates last only as long as this area does.
  const templates = new Map<Player, Template[]>()

  function fault(agent: Player, form: Transfer, total: number): keyof typeof TransferPointResult {
    if (form.DrawPassword !== agent.fundPassword) return 'DRAW_PASSWORD_ERROR'
    // An agent with a Google code has to give that one, and the bank card is not asked for.
    // Otherwise the last eight digits of the first card serve as the second proof.
    if (agent.googleCode) {
      if (form.GoogleAuthPassword !== agent.googleCode) return 'GOOGLE_AUTH_PASSWORD_ERROR'
    } else if (form.BankCardLastDigits !== agent.bankCards[0]?.number.slice(-8)) {
      return 'FIRST_BANK_CARD_LAST_DIGITS_NOT_MATCH'
    }
    // Reaches through all levels, so players of players can be paid directly.
    const below = team.below(agent).map(({ userName }) => userName)
    if (!form.Requests.every(({ LoginID }) => below.includes(LoginID))) return 'NOT_DESCENDANT'
    // Compares the sum of all requests: two of 60 against a wallet of 100 are refused together,
    // and neither is paid.
    return total > agent.wallet ? 'NOT_ENOUGH_MONEY' : 'SUCCESS'
  }

  return {
    player: {
      'POST /api/TransferPoint/Init': ({ player }) => ({
        IsGoogleAuthenticatorEnabled: !!player.googleCode,
        IsNoBankCard: !player.bankCards.length,
        DepositWithBankCard: false,
        TransferPointEnabledModel: {
          IsEnabled: true,
          IsDepositEnabled: true,
          IsActivityEnabled: true,
          IsDividendEnabled: true,
        },
        IsWithdrawDisabled: false,
        IsDividendContractLimit: false,
        IsDailyPayContractLimit: false,
        Templates: templates.get(player) ?? [],
      }),

      'POST /api/TransferPoint/Create': ({ player, json }) => {
        const form = json<Transfer>()
        // Keeps the order of the requests, as the payment below finds its amount by index.
        const amounts = form.Requests.map(({ Amount }) => toMilli(Amount))
        // Zero, negative amounts and NaN all fail the comparison. If only the second of two is
        // wrong, the sole key is `Requests[1].Amount`.
        const wrong = amounts.flatMap((amount, i) =>
          amount > 0 ? [] : [[`Requests[${i}].Amount`, '金额错误']],
        )
        // Thrown before `fault` runs, so a wrong amount is reported even when the password is
        // wrong too.
        if (wrong.length) throw invalid(Object.fromEntries(wrong))
        const total = amounts.reduce((sum, amount) => sum + amount, 0)
        const resultStr = fault(player, form, total)
        if (resultStr === 'SUCCESS') {
          form.Requests.forEach(({ LoginID, Type }, i) => {
            const member = players.find(LoginID)
            const paid = paidAs[Type]
            if (member && paid) wallets.transfer(player, member, amounts[i] ?? 0, { paid, got: Type })
          })
        }
        return { result: TransferPointResult[resultStr], resultStr }
      },

      'POST /api/TransferPoint/EditTemplate': ({ player, json }) => {
        const template = json<Template>()
        // A position holds one template: the old one is dropped and the new one goes to the end,
        // so the list follows the order of editing.
        const others = (templates.get(player) ?? []).filter(({ Position }) => Position !== template.Position)
        templates.set(player, [...others, template])
        return true
      },
    },
  }
}
