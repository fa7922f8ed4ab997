import { BetVerificationResult } from '@/core/constants'
import { AppStorage } from '@/core/device/storage'
import { postJSON } from '@/core/server/request'
import { $dialog } from '@/ui/dialogs'
import { withLoading } from '@/ui/loading'

const { local, keys } = AppStorage

interface Verification {
  Code: BetVerificationResult
  /** Sent with every bet of this login. */
  BetGuid?: string | null
}

/** The dialog `VerifyBetPwdComponent`, which stands in every page that bets. */
export const betVerifyDialogName = 'BetPasswordBet'

export function storedBetGuid() {
  return local.get<string>(keys.BET_VERIFICATION) ?? undefined
}

function keep({ Code, BetGuid }: Verification) {
  if (Code === BetVerificationResult.SUCCESS && BetGuid) local.set(keys.BET_VERIFICATION, BetGuid)
  if (Code === BetVerificationResult.SUCCESS || Code === BetVerificationResult.UNBOUND) {
    local.set(keys.BET_EVER_VERIFIED, true)
  }
}

async function requestBetVerification() {
  if (local.get(keys.BET_EVER_VERIFIED) || storedBetGuid()) return BetVerificationResult.SUCCESS
  const reply = await withLoading(postJSON<Verification>('/api/Bet/GetBetVerification'))
  keep(reply)
  return reply.Code
}

/** Whether the player may bet. Asks for the bet password where the server wants it, once per login. */
export async function isBetVerified() {
  const code = await requestBetVerification()
  if (code === BetVerificationResult.IP_ADDRESS_DIFFERENT) {
    return (await $dialog.open(betVerifyDialogName)) === 'confirm'
  }
  return code === BetVerificationResult.SUCCESS || code === BetVerificationResult.UNBOUND
}

/** For when the server no longer knows the pass that it gave: the next bet asks for the password again. */
export function dropBetVerification() {
  local.remove(keys.BET_VERIFICATION)
  local.remove(keys.BET_EVER_VERIFIED)
}

export async function verifyBetPassword(Password: string) {
  const reply = await postJSON<Verification>('/api/Bet/VerifyBetPassword', { Password })
  keep(reply)
  return reply.Code === BetVerificationResult.SUCCESS
}
