import { type BetZone, betZoneAtOnce } from '@/betting/betZone'
import { store } from '@/core/store'
import { $dialog, plainText } from '@/ui/dialogs'

/** For wide screens: bets the same picks again after the player has agreed to their cost. */
export async function betMiaoMiaoConfirmDialog(zone: BetZone, sum: number) {
  const { gameName = '', isMaintain } = store.state.bet ?? {}
  if (isMaintain) return void $dialog.warning('暂停下注')
  if (!zone.count) return void $dialog.warning('未添加号码')
  const rows = [`彩种 ${plainText(gameName)}`, `注数 ${zone.count}注`, `投注金额 ￥${sum}元`]
  const { state } = await $dialog.confirm(rows.join('<br>'), { confirmStr: '确认', cancelStr: '取消' })
  if (state) await betZoneAtOnce(zone)
}
