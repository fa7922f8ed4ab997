import { postForm } from '@/core/request'
import { store } from '@/core/store'
import { allInMultiple } from '@/placing/stake/amount'
import type { Multiple } from '@/placing/stake/multiple'
import { $dialog } from '@/shell/dialogs'
import { withLoading } from '@/shell/loading'
import { type BetZone, betZoneAtOnce } from '../betZone'

/** The page holds the dialog of this name: `BetShowHandConponent`. */
export const showHandModal = 'betShowHandDialog'

/** What the player confirms. */
export interface ShowHand {
  betTypeName: string
  number: string
  count: number
  unit: number
  multiple: number
}

interface ShowHandBet {
  zone: BetZone
  unit: number
  /** The multiple field of the way of betting. */
  multiple: { value: Multiple }
  describe(): Pick<ShowHand, 'betTypeName' | 'number'>
}

/** Bets the picks at the largest multiple that the wallet covers. */
export async function openShowHandDialog({ zone, unit, multiple, describe }: ShowHandBet) {
  if (zone.count <= 0) return void $dialog.warning('请选择号码')
  if (store.getters.BET_CART_TOTAL_COUNT) {
    return void $dialog.warning('购注区已有注单，请先清除后再使用一键梭哈')
  }
  const wallet = await withLoading(postForm<number>('/api/Wallet/GetWalletAmount')).catch(console.error)
  if (typeof wallet !== 'number') return void $dialog.warning('伺服器错误，请重新尝试!!')
  const showhandMaxMultiple = allInMultiple(wallet, zone.count, unit)
  if (!showhandMaxMultiple) return void $dialog.warning('钱包馀额不足')

  const bet: ShowHand = { ...describe(), count: zone.count, unit, multiple: showhandMaxMultiple }
  if ((await $dialog.open(showHandModal, { bet })) !== 'confirm') return
  const before = multiple.value
  multiple.value = showhandMaxMultiple
  await betZoneAtOnce(zone)
  // another game may be open by now
  if (multiple.value === showhandMaxMultiple) multiple.value = before
}
