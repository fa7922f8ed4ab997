import { shallowRef } from 'vue'

/** How many pieces of work hold the whole page. */
export const pageHolds = shallowRef(0)

/** Keeps the player from tapping anything until the work is done; a sign shows when it takes long. */
export async function withLoading<T>(work: Promise<T>) {
  pageHolds.value++
  try {
    return await work
  } finally {
    pageHolds.value--
  }
}
