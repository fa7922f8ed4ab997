import { computed, type Ref } from 'vue'
import { DateHelper } from '@/core/dates'
import type { DateRange } from '../useDateRange'

const { dateType } = DateHelper

export type Option = readonly [text: string, value: unknown]

export interface Choice {
  kind: 'chips' | 'select'
  label?: string
  /** What the player changes. */
  model: Ref<unknown>
  options: readonly Option[]
}

/** One field of a search, in the order in which the player meets it. */
export type Filter =
  | Choice
  /** A name to search for; `error` is the server's word on it. */
  | { kind: 'text'; placeholder: string; model: Ref<string | undefined>; error?: string }
  | { kind: 'range'; range: DateRange }

/** The quick ranges under a search; pages differ in whether the month is meant to its end or to today. */
export function quickRanges(range: DateRange, month: number = dateType.month): Choice {
  return {
    kind: 'chips',
    model: computed({ get: () => range.active.value, set: range.pick }),
    options: [
      ['今日', dateType.today],
      ['昨日', dateType.yesterday],
      ['一周', dateType.last_7days],
      ['本月', month],
    ],
  }
}
