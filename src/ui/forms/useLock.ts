import { ref } from 'vue'
import type { FailedRequest } from '@/core/server/request'
import { tellFailure } from './tellFailure'

/** Runs one piece of work at a time, ignores calls in the meantime and reports failures. */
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
