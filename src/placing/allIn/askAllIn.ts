import { postForm } from '@/core/server/request'
import { $dialog } from '@/ui/dialogs'
import { withLoading } from '@/ui/loading'
import { allInMultiple } from '../stake/amount'

/** The page that bets holds the dialog of this name: `BetShowHandConponent`. */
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

/** The largest multiple that the wallet covers, if there is one and the player wants to bet all at it. */
export async function askAllIn(bet: Omit<AllInBet, 'multiple'>) {
  const wallet = await withLoading(postForm<number>('/api/Wallet/GetWalletAmount')).catch(console.error)
  if (typeof wallet !== 'number') return void $dialog.warning('伺服器错误，请重新尝试!!')
  const multiple = allInMultiple(wallet, bet.count, bet.unit)
  if (!multiple) return void $dialog.warning('钱包馀额不足')
  const answer = await $dialog.open(showHandModal, { bet: { ...bet, multiple } })
  return answer === 'confirm' ? multiple : undefined
}
