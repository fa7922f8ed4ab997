import { computed, type Ref, toRef } from 'vue'
import { DateHelper } from '@/core/values/dates'
import type { DateRange } from './useDateRange'

const { dateType } = DateHelper

export interface Choice {
  kind: 'chips' | 'select'
  label?: string
  /** What the player changes. */
  model: Ref<unknown>
  options: readonly { text: string; value: unknown }[]
}

/** One field of a search, in the order in which the player meets it. */
export type Filter =
  | Choice
  /** A name to search for; `error` is the server's word on it. */
  | { kind: 'text'; placeholder: string; model: Ref<string | undefined>; error?: string }
  | { kind: 'range'; range: DateRange }

/** The quick ranges of a search; pages differ in whether the month is meant to its end or to today. */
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

/** The same under fields for the days themselves. */
export const dayFilters = (range: DateRange): Filter[] => [
  { kind: 'range', range },
  quickRanges(range, dateType.first_today),
]

/** The member of the team whose records are searched. */
export function userNameFilter({
  form,
  formError,
}: {
  form: { LoginId?: string }
  formError: Record<string, string>
}): Filter {
  return { kind: 'text', placeholder: '用户名', model: toRef(form, 'LoginId'), error: formError.LoginId }
}
