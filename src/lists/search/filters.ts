import { computed, type Ref, toRef } from 'vue'
import { DateHelper } from '@/core/values/dates'
import type { DateRange } from './useDateRange'

const { dateType } = DateHelper

export interface Choice {
  kind: 'chips' | 'select'
  label?: string
  model: Ref<unknown>
  options: readonly { text: string; value: unknown }[]
}

/** One field of a search form. */
export type Filter =
  | Choice
  /** A name to search for, with the server's error about it. */
  | { kind: 'text'; placeholder: string; model: Ref<string | undefined>; error?: string }
  | { kind: 'range'; range: DateRange }

/** The quick ranges of a search. On some pages the month ends today, on others with its last day. */
export function quickRanges(range: DateRange, month: number = dateType.month): Choice {
  return {
    kind: 'chips',
    model: computed({ get: () => range.active.value, set: range.pick }),
    options: [
      { text: '今日', value: dateType.today },
      { text: '昨日', value: dateType.yesterday },
      { text: '一周', value: dateType.last_7days },
      { text: '本月', value: month },
    ],
  }
}

/** Fields for the first and last day, above the quick ranges. */
export const dayFilters = (range: DateRange): Filter[] => [
  { kind: 'range', range },
  quickRanges(range, dateType.first_today),
]

/** Restricts a search to one member of the team. */
export function userNameFilter({
  form,
  formError,
}: {
  form: { LoginId?: string }
  formError: Record<string, string>
}): Filter {
  return { kind: 'text', placeholder: '用户名', model: toRef(form, 'LoginId'), error: formError.LoginId }
}
