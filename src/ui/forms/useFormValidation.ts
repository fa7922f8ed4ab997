import { reactive, unref, type WatchHandle, watch } from 'vue'
import type { FailedRequest } from '@/core/server/request'

/** Messages by field. */
export type Messages = Record<string, string>

function stepsOf(dataPath: string) {
  const inList = /(.+)\[(\d+)\]\.(.+)/.exec(dataPath)
  return inList ? inList.slice(1) : dataPath.split('.')
}

/** The first error of each field of a refused form; "" stands for the whole form. */
function errorsOf({ status, responseJSON }: FailedRequest) {
  if (status !== 400 || typeof responseJSON !== 'object' || !responseJSON) return []
  const errors = 'errors' in responseJSON ? responseJSON.errors : responseJSON
  // fields without errors may be listed too, and a plain refusal has no lists but a title and a status
  return Object.entries(errors ?? {}).flatMap(([field, texts]) =>
    Array.isArray(texts) && texts[0] ? [[field, `${texts[0]}`] as const] : [],
  )
}

/**
 * Error messages for the fields of a form, each removed when its field changes. `page` has the edited values as refs
 * or reactive records.
 */
export function useFormValidation(page: Record<string, unknown>) {
  /** By field; `_summary` is for the whole form. */
  const formError = reactive<Messages>({})
  let nameMapper: Messages = {}
  const watchDictionary = new Map<string, WatchHandle>()

  function valueAt(dataPath: string) {
    return stepsOf(dataPath).reduce<unknown>((value, step) => {
      const holder = (unref(value) ?? page) as Record<string, unknown>
      return unref(holder[step])
    }, page)
  }

  function ResetValidateInfo() {
    for (const key of Object.keys(formError)) delete formError[key]
    for (const stop of watchDictionary.values()) stop()
    watchDictionary.clear()
  }

  /** Registers where the value of a field is found if not under the field's name. */
  function SetValidateNameMapper(mapper: Messages) {
    nameMapper = mapper
  }

  function AddValidateErrMsg(errors: Messages) {
    for (const [key, message] of Object.entries(errors)) {
      formError[key] = message
      const dataPath = nameMapper[key] ?? key
      if (watchDictionary.has(dataPath)) continue
      const stop = watch(
        () => valueAt(dataPath),
        () => {
          stop()
          watchDictionary.delete(dataPath)
          delete formError[key]
        },
      )
      watchDictionary.set(dataPath, stop)
    }
  }

  /** Assigns the server's messages to their fields; returns false if the failure has none. */
  function ResolveErrorFromServer(failure: FailedRequest) {
    ResetValidateInfo()
    const errors = errorsOf(failure)
    if (!errors.length) {
      console.error(failure)
      return false
    }
    AddValidateErrMsg(Object.fromEntries(errors.map(([field, text]) => [field || '_summary', text])))
    return true
  }

  return { formError, ResetValidateInfo, SetValidateNameMapper, AddValidateErrMsg, ResolveErrorFromServer }
}
