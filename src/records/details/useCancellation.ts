import { store } from '@/core/store'
import { tellStatus } from '@/ui/forms/tellFailure'
import { useChange } from '@/ui/forms/useChange'

interface CancelledPanel {
  /** Shows the record as the server has it by now. */
  reload?(): Promise<unknown>
  /** Shows the same in the list. */
  canceled(): void
  failText: string
}

/** Takes back what was bet, for the panel of its record. */
export function useCancellation({ reload, canceled, failText }: CancelledPanel) {
  async function load() {
    store.dispatch('USER_INFO_WALLET_AMOUNT')
    await reload?.()
    canceled()
  }
  return useChange({ advice: '请先查看状态', load }, (failure) => tellStatus(failure, failText))
}
