import { type FailedRequest, isOutcomeUnknown } from '@/core/server/request'
import { $dialog } from '../dialogs'
import type { Tell } from './tellerOf'
import { tellFailure } from './tellFailure'
import { useLock } from './useLock'

/** What follows when no answer came to something that changes what the server has. */
export interface Unknown {
  /** Where the player sees whether it worked, or what he does first, such as "请先查看银行卡". */
  advice: string
  /** Loads what the page shows of it; false or a failure says that it has not come. */
  load(): unknown
}

/**
 * `useLock` for what changes something at the server. Without an answer nobody knows whether it did, and "failed" would
 * make people do it twice, or act as if it had not been done. Nothing more is sent before the page shows what is true.
 */
export function useChange(
  unknown: Unknown | 'changes nothing',
  failed: (failure: FailedRequest) => unknown = tellFailure,
) {
  const { isLocked, run: lock } = useLock(failed)
  let isUnseen = false

  async function tellUnknown(tell: Tell = $dialog.warning) {
    if (unknown === 'changes nothing') return
    const { advice, load } = unknown
    isUnseen = true
    // what the page then asks may be answered before this is read
    tell(`结果未知，${advice}`, { autoHideLength: -1 })
    try {
      isUnseen = (await load()) === false
    } catch (error) {
      console.error(error)
    }
  }

  /** Whether a failure leaves it open what has become of the change. */
  const isOpen = (failure: unknown) =>
    unknown !== 'changes nothing' && !(failure as FailedRequest).isTold && isOutcomeUnknown(failure)

  const run = (work: () => Promise<unknown>, tell?: Tell) =>
    lock(async () => {
      if (isUnseen) return tellUnknown(tell)
      try {
        await work()
      } catch (error) {
        if (!isOpen(error)) throw error
        console.error(error)
        await tellUnknown(tell)
      }
    })

  return { isLocked, run, isOpen, tellUnknown }
}
