import { type FailedRequest, isOutcomeUnknown } from '@/core/server/request'
import { $dialog } from '../dialogs'
import type { Tell } from './tellerOf'
import { tellFailure } from './tellFailure'
import { useLock } from './useLock'

/** What to do when a change gets no answer. */
export interface Unknown {
  /** Tells the player where to check whether it worked, such as "请先查看银行卡". */
  advice: string
  /** Reloads the changed data; returns false or fails if that didn't work. */
  load(): unknown
  /** Runs once the player has read the message. */
  read?(): void
}

/**
 * `useLock` for requests that change something on the server. Without an answer nobody knows whether the change was
 * made, and a message that it failed would make people repeat it. Nothing more is sent until the page shows the current
 * state.
 */
export function useChange(
  unknown: Unknown | 'changes nothing',
  failed: (failure: FailedRequest) => unknown = tellFailure,
) {
  const { isLocked, run: lock } = useLock(failed)
  let isUnseen = false

  async function tellUnknown(tell: Tell = $dialog.warning, outcome = '结果未知') {
    if (unknown === 'changes nothing') return
    const { advice, load, read } = unknown
    isUnseen = true
    // not awaited: the data can be reloaded while the player reads this
    tell(`${outcome}，${advice}`, { autoHideLength: -1 }).then(read)
    try {
      isUnseen = (await load()) === false
    } catch (error) {
      console.error(error)
    }
  }

  /** Whether the change may have been made in spite of the failure. */
  const isOpen = (failure: unknown) =>
    unknown !== 'changes nothing' && !(failure as FailedRequest).isTold && isOutcomeUnknown(failure)

  const run = (work: () => Promise<unknown>, tell?: Tell) =>
    lock(async () => {
      if (isUnseen) return tellUnknown(tell, '上次操作结果未知，本次未提交')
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
