import { type Reactive, reactive, ref, shallowRef } from 'vue'
import { type FailedRequest, latest, postJSON } from '@/core/server/request'
import { DateHelper } from '@/core/values/dates'
import { tellStatus } from '@/ui/forms/tellFailure'
import { useFormValidation } from '@/ui/forms/useFormValidation'
import { useChoice } from './useChoice'
import { type DateRangeOptions, useDateRange } from './useDateRange'

const PAGE_LENGTH = 100

export interface SearchReply<Row> {
  data?: Row[] | null
  recordsTotal?: number | null
}

/** A request of a search as it went out. */
export interface SentSearch {
  url: string
  body: { Start: number; Length: number; StartTime?: string; EndTime?: string; [field: string]: unknown }
}

/** What one list searches and how it takes the answers. */
export interface ListSpec<
  Row,
  Form extends object = object,
  Reply extends SearchReply<Row> = SearchReply<Row>,
> extends DateRangeOptions {
  /** The filters, reactive when the list's own functions read them; the range joins them. */
  form?: Form
  /** Stands in place of the rows when there are none. */
  noDataMsg?: string
  /** The same when the server misses an input. */
  missInput?: string
  ajaxUrl(): string
  /** The fields of the search when they are not those of the form. */
  ajaxData?(): object
  /** False keeps the search from starting. */
  searchVaild?(): boolean
  /** The last chance to change the form. */
  beforeSearch?(): void
  /** Adds to a row what the list shows of it. */
  fillRecord?(row: Row, reply: Reply): void
  /** Names a row: new records push old ones onto the next page, which then come twice. Rows without one all stay. */
  rowKey?: keyof Row
  ajaxSuccess?(reply: Reply): void
  ajaxError?(failure: FailedRequest): void
  ajaxComplete?(sent: SentSearch): void
}

function hasMissInput({ status, responseJSON }: FailedRequest) {
  const { errors } = (responseJSON ?? {}) as { errors?: object | null }
  return status === 400 && !!errors && 'MissInput' in errors
}

/** Stands in place of the rows until the player has searched. */
export const notSearched = '查询后显示结果'

/** What the server finds wrong with a search, unless it is the user name, whose field says it. */
export const errorWithoutField = (formError: Record<string, string>) =>
  Object.entries(formError).find(([field]) => !/^LoginId$/i.test(field))?.[1] ?? ''

/** A search whose rows come page by page while the player scrolls. */
export function useReportBase<
  Row extends object,
  Form extends object = object,
  Reply extends SearchReply<Row> = SearchReply<Row>,
>(spec: ListSpec<Row, Form, Reply>) {
  const { withHour = false, noDataMsg = '查无资料', missInput = noDataMsg, rowKey } = spec
  const range = useDateRange(spec)
  const form = reactive(spec.form ?? {}) as Reactive<Form & { StartTime: string; EndTime: string }>
  Object.assign(form, { StartTime: range.start, EndTime: range.end })
  const { formError, ResetValidateInfo, ResolveErrorFromServer } = useFormValidation(form)

  const records = shallowRef<Row[]>([])
  /** Unknown until the search has found something or nothing. */
  const recordsTotal = ref<number>()
  const errMsg = ref(notSearched)
  const searchLocked = ref(false)
  const noMoreRecord = ref(false)
  /** The search whose rows are shown, whatever the form says by now. */
  const sent = shallowRef<SentSearch>()
  /** Where the next page starts. */
  let nextStart = 0
  const newest = latest()

  function append(rows: Row[], reply: Reply) {
    for (const row of rows) spec.fillRecord?.(row, reply)
    const keyOf = (row: Row) => (rowKey ? row[rowKey] : undefined)
    const known = new Set(records.value.map(keyOf))
    const isNew = (row: Row) => keyOf(row) === undefined || !known.has(keyOf(row))
    records.value = [...records.value, ...rows.filter(isNew)]
  }

  function take(reply: Reply, { Start }: SentSearch['body']) {
    const rows = reply.data ?? []
    nextStart += PAGE_LENGTH
    if (rows.length || !Start) recordsTotal.value = reply.recordsTotal ?? 0
    if (rows.length) append(rows, reply)
    else if (Start) noMoreRecord.value = true
    else errMsg.value = noDataMsg
    spec.ajaxSuccess?.(reply)
  }

  function tell(failure: FailedRequest, { Start }: SentSearch['body']) {
    const isFormError = ResolveErrorFromServer(failure)
    if (hasMissInput(failure)) errMsg.value = missInput
    else if (!Start) errMsg.value = isFormError ? errorWithoutField(formError) : '发生错误'
    if (!isFormError) tellStatus(failure)
  }

  async function post({ url, body }: SentSearch) {
    return (await postJSON<Reply | null>(url, body, { ownFailure: true })) ?? ({} as Reply)
  }

  /** Whether the rows are those of the server, unless another search has taken over. */
  async function load(search: SentSearch) {
    searchLocked.value = true
    let failure: FailedRequest | undefined
    try {
      const reply = await newest(post(search))
      if (!reply) return true
      take(reply, search.body)
    } catch (error) {
      failure = error as FailedRequest
      spec.ajaxError?.(failure)
    }
    searchLocked.value = false
    spec.ajaxComplete?.(search)
    if (failure) tell(failure, search.body)
    return !failure
  }

  function chosenSearch(): SentSearch {
    const data = spec.ajaxData?.() ?? { WithHour: withHour, ...form }
    return { url: spec.ajaxUrl(), body: { Start: 0, Length: PAGE_LENGTH, ...data } }
  }
  const { isAnother, isOutdated, keepChoice } = useChoice(chosenSearch, searchLocked)

  /** What is sent of the choice: each day with the hour at which it begins. */
  function searchToSend() {
    const search = chosenSearch()
    for (const edge of ['StartTime', 'EndTime'] as const) {
      if (!withHour && edge in search.body) search.body[edge] += ` ${DateHelper.getFinancialTimeStr()}`
    }
    return search
  }

  /** Starts anew from the first row, also in place of a search that is under way: the player wants another one. */
  async function restart() {
    if (spec.searchVaild?.() === false) return false
    records.value = []
    recordsTotal.value = undefined
    nextStart = 0
    errMsg.value = ''
    noMoreRecord.value = false
    ResetValidateInfo()
    searchLocked.value = true
    // a list with fields of its own has no days
    const daysToCome = spec.ajaxData ? undefined : range.renew()
    if (daysToCome && !(await newest(daysToCome))) return true
    spec.beforeSearch?.()
    keepChoice()
    sent.value = searchToSend()
    return load(sent.value)
  }

  /** The same for a button, which is tapped twice before the answer is there. */
  async function search() {
    if (!searchLocked.value || isAnother()) await restart()
  }

  /** Fetches the next page while the rows ahead still fill two screens, so that the thumb never meets the end. */
  async function scrollSearch({ target }: Pick<Event, 'target'>) {
    const box = target instanceof Element ? target : document.scrollingElement
    if (!box || !sent.value || !records.value.length || searchLocked.value || noMoreRecord.value) return
    const ahead = box.scrollHeight - box.scrollTop - box.clientHeight
    if (ahead > Math.max(2 * box.clientHeight, 50)) return
    const { url, body } = sent.value
    await load({ url, body: { ...body, Start: nextStart } })
  }

  /** The pages that are shown, one after the other: a server may refuse to give more rows at once. */
  async function loadShown({ url, body }: SentSearch) {
    const pages: Reply[] = []
    for (let Start = 0; Start < nextStart; Start += PAGE_LENGTH) {
      const Length = Math.min(PAGE_LENGTH, nextStart - Start)
      const page = await post({ url, body: { ...body, Start, Length } })
      pages.push(page)
      if ((page.data?.length ?? 0) < Length) break
    }
    return pages
  }

  /**
   * Loads the rows that are shown once more, since something has happened to them; until then they stay. False when they
   * may still be the old ones.
   */
  async function refresh() {
    if (!sent.value || !nextStart || searchLocked.value) return false
    try {
      const pages = await newest(loadShown(sent.value))
      if (!pages) return true
      records.value = []
      for (const page of pages) append(page.data ?? [], page)
      recordsTotal.value = pages[0]?.recordsTotal ?? 0
      errMsg.value = records.value.length ? '' : noDataMsg
      return true
    } catch (error) {
      console.error(error)
      return false
    }
  }

  /** The same after a change that nobody should take for undone: old rows don't stay when no new ones come. */
  const update = async () => (await refresh()) || restart()

  /** Shows what has changed about a record. */
  function patch(key: Row[keyof Row], changes: Partial<Row>) {
    records.value = records.value.map((row) => (rowKey && row[rowKey] === key ? { ...row, ...changes } : row))
  }

  /** Takes out a record that is gone: the records that follow it have moved up by one. */
  function remove(key: Row[keyof Row]) {
    const left = records.value.filter((row) => !rowKey || row[rowKey] !== key)
    if (left.length === records.value.length) return
    records.value = left
    if (recordsTotal.value) recordsTotal.value--
    nextStart--
    if (!left.length) errMsg.value = noDataMsg
  }

  return {
    form,
    range,
    rowKey,
    formError,
    records,
    recordsTotal,
    errMsg,
    isOutdated,
    searchLocked,
    noMoreRecord,
    sent,
    search,
    restart,
    scrollSearch,
    refresh,
    update,
    patch,
    remove,
  }
}
