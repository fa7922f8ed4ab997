import { store } from '@/core/store'
import { tellStatus } from '@/ui/forms/tellFailure'
import { useChange } from '@/ui/forms/useChange'
import { withLoading } from '@/ui/loading'

interface CancelledPanel {
  /** Loads the record again. */
  reload?(): Promise<unknown>
  /** Updates the row in the list. */
  canceled(): void
  failText: string
}

/** Cancels a bet or a chase from its detail panel. No other one can be opened until the outcome is told. */
export function useCancellation({ reload, canceled, failText }: CancelledPanel) {
  async function load() {
    store.dispatch('USER_INFO_WALLET_AMOUNT')
    await reload?.()
    canceled()
  }
  const { isLocked, run } = useChange({ advice: '请先查看状态', load }, (failure) =>
    tellStatus(failure, failText),
  )
  return { isLocked, run: (work: () => Promise<unknown>) => run(() => withLoading(work())) }
}
