import { type ShallowRef, shallowRef, watch } from 'vue'
import { store } from '@/core/store'
import { amountFault } from '@/placing/stake/amount'
import { lastUnit } from '@/placing/stake/units'
import { $dialog } from '@/ui/dialogs'
import type { Multiple } from '@/ui/forms/multiple'
import type { BetZone } from './betZone'
import type { BetView } from './views'

/** The amount to bet, which chooses unit and multiple. It outlives its field, which is unmounted with the board. */
export function useBetAmount(zone: Readonly<ShallowRef<BetZone | undefined>>) {
  const betExpectedAmount = shallowRef<Multiple>('')

  /**
   * Starts the stake anew that the amount has chosen on the board that is left, and multiples that can't be read, as 0
   * times the picks would be left.
   */
  function resetStake(left?: BetView) {
    const isChosen = (board: BetView) => board === left && betExpectedAmount.value !== ''
    const isOver = (board: BetView, multiple?: Multiple) =>
      isChosen(board) || multiple === 0 || Number.isNaN(multiple)
    const { betType, excludeBetType } = store.state
    if (isChosen('regular')) store.dispatch('BET_BETTYPE_SET_UNIT', { unit: lastUnit() })
    if (isChosen('exclude')) store.dispatch('BET_EXCLUDE_BETTYPE_SET_UNIT', { unit: 2 })
    if (isOver('regular', betType?.multiple)) store.dispatch('BET_BETTYPE_SET_MULTIPLE', { multiple: 1 })
    if (isOver('exclude', excludeBetType?.multiple))
      store.commit('BET_EXCLUDE_BETTYPE_MULTIPLE', { Multiple: 1 })
    betExpectedAmount.value = ''
  }

  watch(zone, () => {
    // the text that could not be read has gone with its field
    if (!betExpectedAmount.value) resetStake()
  })

  /** Tells if the amount is too small for the picks. */
  function warnIfTooLittle() {
    const fault = amountFault(betExpectedAmount.value, zone.value?.count ?? 0)
    if (fault) $dialog.warning(fault)
    return !!fault
  }

  return { betExpectedAmount, resetStake, warnIfTooLittle }
}
