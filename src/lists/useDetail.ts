import { type Component, reactive, shallowRef } from 'vue'
import { latest, postForm } from '@/core/server/request'
import { tellStatus } from '@/ui/forms/tellFailure'
import { withLoading } from '@/ui/loading'

/** The component that shows a record, and what the player may do with the record there. */
interface Panel {
  panel: Component
  prop_cancelable?: boolean
  prop_againable?: boolean
}

export interface Detail extends Panel {
  prop_record: object
  /** Loads the record again. */
  reload?(): Promise<unknown>
}

/** Loads and shows the full record of a row. After several taps only the last one counts. */
export function useDetail() {
  const detail = shallowRef<Detail>()
  const newest = latest()

  async function open(url: string, failed: string, panel: Panel) {
    try {
      const load = () => postForm<object | null>(url)
      const found = await newest(withLoading(load()))
      if (!found) return
      const record = reactive(found)
      detail.value = {
        ...panel,
        prop_record: record,
        reload: async () => Object.assign(record, await load()),
      }
    } catch (error) {
      tellStatus(error, failed)
    }
  }

  function closeDetail() {
    // keeps a record that is still loading from opening
    newest(Promise.resolve())
    detail.value = undefined
  }

  return { detail, open, closeDetail }
}
