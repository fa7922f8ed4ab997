import { store } from '@/core/store'
import { askAllIn } from '@/placing/allIn/askAllIn'
import { issueFault } from '@/placing/checks'
import { namePlaces } from '@/plays/namePlaces'
import { $dialog } from '@/ui/dialogs'
import type { Multiple } from '@/ui/forms/multiple'
import { type BetZone, betZoneAtOnce } from '../betZone'

interface ShowHandBet {
  zone: BetZone
  unit: number
  /** The multiple field of the current way of betting. */
  multiple: { value: Multiple }
  /** The name of the play and the text of each bet. */
  describe(): { betTypeName: string; numbers: readonly string[] }
}

/** Asks the player and bets the picks at the largest multiple that his balance covers. */
export async function openShowHandDialog({ zone, unit, multiple, describe }: ShowHandBet) {
  if (zone.count <= 0) return void $dialog.warning(zone.missing || '请选择号码')
  if (store.getters.BET_CART_TOTAL_COUNT) {
    return void $dialog.warning('购注区已有注单，请先清除后再使用一键梭哈')
  }
  const { gameName = '', categoryId, currentIssue } = store.state.bet ?? {}
  const { betTypeName, numbers } = describe()
  const showhandMaxMultiple = await askAllIn({
    gameName,
    betTypeName,
    number: numbers.map((number) => namePlaces(number, categoryId, betTypeName)).join(', '),
    count: zone.count,
    unit,
  })
  if (!showhandMaxMultiple) return
  const fault = issueFault(store.state.bet?.currentIssue?.serialNumber, currentIssue?.serialNumber)
  if (fault) return void $dialog.warning(fault)
  const before = multiple.value
  multiple.value = showhandMaxMultiple
  await betZoneAtOnce(zone)
  // another game may be open by now
  if (multiple.value === showhandMaxMultiple) multiple.value = before
}
