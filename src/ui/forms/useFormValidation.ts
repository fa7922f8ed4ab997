import { reactive, unref, type WatchHandle, watch } from 'vue'
import type { FailedRequest } from '@/core/server/request'

/** Texts by the field that they speak of. */
export type Messages = Record<string, string>

function stepsOf(dataPath: string) {
  const inList = /(.+)\[(\d+)\]\.(.+)/.exec(dataPath)
  return inList ? inList.slice(1) : dataPath.split('.')
}

/** The error map of a refused form: by field a list of messages, "" for the whole form. */
function errorsOf({ status, responseJSON }: FailedRequest) {
  if (status !== 400 || typeof responseJSON !== 'object' || !responseJSON) return []
  const errors = 'errors' in responseJSON ? responseJSON.errors : responseJSON
  return typeof errors === 'object' && errors
    ? Object.entries<string[]>(errors as Record<string, string[]>)
    : []
}

/**
 * Messages beside the fields of a form, each gone as soon as its field changes. `page` holds the values that
 * the fields edit, as refs or reactive records.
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

  /** Tells where the value of a field stands when that is not under the field's own name. */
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

  /** Puts the server's messages beside their fields; false when the failure was none of the fields. */
  function ResolveErrorFromServer(failure: FailedRequest) {
    ResetValidateInfo()
    const errors = errorsOf(failure)
    if (!errors.length) {
      console.error(failure)
      return false
    }
    AddValidateErrMsg(Object.fromEntries(errors.map(([key, [first = '']]) => [key || '_summary', first])))
    return true
  }

  return { formError, ResetValidateInfo, SetValidateNameMapper, AddValidateErrMsg, ResolveErrorFromServer }
}
