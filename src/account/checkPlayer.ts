import { AccountCenterCheckResult } from '@/core/constants'
import { postJSON } from '@/core/server/request'
import { resultText } from '@/core/server/resultText'
import type { Messages } from '@/ui/forms/useFormValidation'

interface CheckReply {
  ResultNumber: AccountCenterCheckResult
  /** The key of its text. */
  Result: string
}

/** Lets the server verify the player's input; `CheckItems` is a sum of `AccountCenterCheckItem`s. */
export function checkPlayer(CheckItems: number, typed: object) {
  return postJSON<CheckReply>('/api/AccountCenter/AccountCenterValidation/', { CheckItems, ...typed })
}

/** Assigns the error to its field: the fund password or `otherField`. */
export function checkFault({ ResultNumber, Result }: CheckReply, otherField: string): Messages | undefined {
  const { SUCCESS, WRONG_DRAWPASSWORD, FAIL } = AccountCenterCheckResult
  if (ResultNumber === SUCCESS.key) return undefined
  const field = ResultNumber === WRONG_DRAWPASSWORD.key ? 'DrawPassword' : otherField
  return { [field]: resultText(AccountCenterCheckResult, Result, FAIL.val) }
}
