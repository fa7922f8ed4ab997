import { ref } from 'vue'
import type { FailedRequest } from '@/core/request'
import { $dialog } from './dialogs'

export function tellFailure(failure: unknown, text = '伺服器错误，请重新尝试!!') {
  console.error(failure)
  $dialog.warning(text)
}

/** For what the player sends: one request at a time, and a failure is told. */
export function useLock(failed: (failure: FailedRequest) => void = tellFailure) {
  const isLocked = ref(false)

  async function run(work: () => Promise<unknown>) {
    if (isLocked.value) return
    isLocked.value = true
    try {
      await work()
    } catch (error) {
      failed(error as FailedRequest)
    } finally {
      isLocked.value = false
    }
  }

  return { isLocked, run }
}
