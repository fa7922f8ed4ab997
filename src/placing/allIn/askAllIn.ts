import { postForm } from '@/core/server/request'
import { $dialog } from '@/ui/dialogs'
import { onThisPage, withLoading } from '@/ui/loading'
import { allInMultiple } from '../stake/amount'

/** The dialog `BetShowHandConponent`, which stands in every page that offers it. */
export const showHandModal = 'betShowHandDialog'

/** What the player confirms. */
export interface AllInBet {
  gameName: string
  betTypeName: string
  number: string
  count: number
  unit: number
  multiple: number
}

/**
 * Asks whether to bet all that the wallet covers. Gives the multiple for it, or undefined if the player doesn't want
 * to or can't afford a bet.
 */
export async function askAllIn(bet: Omit<AllInBet, 'multiple'>) {
  const isHere = onThisPage()
  const wallet = await withLoading(postForm<number>('/api/Wallet/GetWalletAmount')).catch(console.error)
  // a yes would bet what is picked in the game that is open by now
  if (!isHere()) return undefined
  if (typeof wallet !== 'number') return void $dialog.warning('伺服器错误，请重新尝试!!')
  const multiple = allInMultiple(wallet, bet.count, bet.unit)
  if (!multiple) return void $dialog.warning('钱包馀额不足')
  const answer = await $dialog.open(showHandModal, { bet: { ...bet, multiple } })
  return answer === 'confirm' ? multiple : undefined
}
