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

/** A search request as it was sent. */
export interface SentSearch {
  url: string
  body: { Start: number; Length: number; StartTime?: string; EndTime?: string; [field: string]: unknown }
}

/** The search of one list, and how it handles the replies. */
export interface ListSpec<
  Row,
  Form extends object = object,
  Reply extends SearchReply<Row> = SearchReply<Row>,
> extends DateRangeOptions {
  /** The filters, to which the range is added. Must be reactive if the list's own functions read it. */
  form?: Form
  /** Shown when the search finds no rows. */
  noDataMsg?: string
  /** Shown when the server reports a missing input. */
  missInput?: string
  ajaxUrl(): string
  /** The fields to send instead of the form and its range. */
  ajaxData?(): object
  /** Returns false to prevent a search. */
  searchVaild?(): boolean
  /** May still change the form. */
  beforeSearch?(): void
  /** Adds fields to a row that the list shows. */
  fillRecord?(row: Row, reply: Reply): void
  /** Identifies a row, because new records can move old ones onto the next page, which then arrive twice. */
  rowKey?: keyof Row
  ajaxSuccess?(reply: Reply): void
  ajaxError?(failure: FailedRequest): void
  ajaxComplete?(sent: SentSearch): void
}

function hasMissInput({ status, responseJSON }: FailedRequest) {
  const { errors } = (responseJSON ?? {}) as { errors?: object | null }
  return status === 400 && !!errors && 'MissInput' in errors
}

/** Shown until the player has searched. */
export const notSearched = '查询后显示结果'
const FAILED = '发生错误'

/** The server's error about a search, unless it is about the user name, whose field shows it. */
export const errorWithoutField = (formError: Record<string, string>) =>
  Object.entries(formError).find(([field]) => !/^LoginId$/i.test(field))?.[1] ?? ''

/** A search that loads further pages of rows while the player scrolls. */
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
  /** Undefined until the search has finished. */
  const recordsTotal = ref<number>()
  const errMsg = ref(notSearched)
  const searchLocked = ref(false)
  /** The search whose rows are shown. The form may have changed since. */
  const sent = shallowRef<SentSearch>()
  /** The offset of the next page. Servers may send fewer rows than they were asked for. */
  let nextStart = 0
  let hasMore = false
  const newest = latest()
  /** The latest load of this search. The next one waits for it, or one would undo what the other brings. */
  let last = Promise.resolve(true)
  /** A refresh that has yet to begin. It serves everybody who asks for one until then. */
  let waiting: Promise<boolean> | undefined

  /** `added` counts the records that are newer than the first page: they have moved as many rows onto this one. */
  function append(rows: Row[], reply: Reply, added: number) {
    for (const row of rows) spec.fillRecord?.(row, reply)
    const keyOf = (row: Row) => (rowKey ? row[rowKey] : undefined)
    const known = new Set(records.value.map(keyOf))
    const moved = added > 0 ? records.value.slice(-added) : []
    const isNew = (row: Row, at: number) =>
      keyOf(row) === undefined ? JSON.stringify(row) !== JSON.stringify(moved[at]) : !known.has(keyOf(row))
    records.value = [...records.value, ...rows.filter(isNew)]
  }

  function take(reply: Reply) {
    const rows = reply.data ?? []
    const added = (reply.recordsTotal ?? 0) - (recordsTotal.value ?? 0)
    if (rows.length || !nextStart) recordsTotal.value = reply.recordsTotal ?? 0
    nextStart += rows.length
    // without a total only an empty page tells the end
    hasMore = rows.length > 0 && nextStart !== recordsTotal.value
    append(rows, reply, added)
    errMsg.value = records.value.length ? '' : noDataMsg
    spec.ajaxSuccess?.(reply)
  }

  function tell(failure: FailedRequest) {
    const isFormError = ResolveErrorFromServer(failure)
    // scrolling tries the next page again, and a dialog each time would keep the player from going on
    if (!isFormError && errMsg.value !== FAILED) tellStatus(failure)
    if (hasMissInput(failure)) errMsg.value = missInput
    else errMsg.value = isFormError ? errorWithoutField(formError) : FAILED
  }

  const pageOf = ({ url, body }: SentSearch, Start: number) => ({ url, body: { ...body, Start } })

  async function post({ url, body }: SentSearch) {
    return (await postJSON<Reply | null>(url, body, { ownFailure: true })) ?? ({} as Reply)
  }

  /** Loads the next page. Returns false if the request failed, unless another search has replaced it. */
  async function loadNextPage(search: SentSearch) {
    const page = pageOf(search, nextStart)
    let failure: FailedRequest | undefined
    try {
      const reply = await newest(post(page))
      if (!reply) return true
      take(reply)
    } catch (error) {
      failure = error as FailedRequest
      spec.ajaxError?.(failure)
    }
    searchLocked.value = false
    spec.ajaxComplete?.(page)
    if (failure) tell(failure)
    return !failure
  }

  function chosenSearch(): SentSearch {
    const data = spec.ajaxData?.() ?? { WithHour: withHour, ...form }
    return { url: spec.ajaxUrl(), body: { Start: 0, Length: PAGE_LENGTH, ...data } }
  }
  const { isAnother, isOutdated, keepChoice } = useChoice(chosenSearch, searchLocked)

  /** The chosen search with the hour at which days begin, which the server expects after each day. */
  function searchToSend() {
    const search = chosenSearch()
    for (const edge of ['StartTime', 'EndTime'] as const) {
      if (!withHour && edge in search.body) search.body[edge] += ` ${DateHelper.getFinancialTimeStr()}`
    }
    return search
  }

  /** Searches from the first row. Replaces a search that is still running. */
  async function restart() {
    if (spec.searchVaild?.() === false) return false
    records.value = []
    recordsTotal.value = undefined
    sent.value = undefined
    nextStart = 0
    hasMore = false
    errMsg.value = ''
    ResetValidateInfo()
    searchLocked.value = true
    // lists with fields of their own have no range
    if (!spec.ajaxData && !(await newest(range.renew()))) return true
    spec.beforeSearch?.()
    keepChoice()
    sent.value = searchToSend()
    waiting = undefined
    last = loadNextPage(sent.value)
    return last
  }

  /** Like `restart`, but ignores repeated taps while the same search is running. */
  async function search() {
    if (!searchLocked.value || isAnother()) await restart()
  }

  /** Loads after those that came first, unless a new search has replaced them all. */
  function inTurn(work: (search: SentSearch) => Promise<boolean>) {
    const search = sent.value
    last = last.then(() => (search && search === sent.value ? work(search) : true))
    return last
  }

  /**
   * Loads the next page when less than two screens of rows are left, so that scrolling never has to stop. After a failure
   * only the end of the list tries again.
   */
  async function scrollSearch({ target }: Pick<Event, 'target'>) {
    const box = target instanceof Element ? target : document.scrollingElement
    if (!box || !hasMore || searchLocked.value) return
    const ahead = box.scrollHeight - box.scrollTop - box.clientHeight
    if (ahead > (errMsg.value ? 50 : Math.max(2 * box.clientHeight, 50))) return
    searchLocked.value = true
    await inTurn(loadNextPage)
  }

  /** Loads at least as many rows as are shown. */
  async function loadShown(search: SentSearch) {
    const pages: Reply[] = []
    let count = 0
    let page: Reply
    do {
      page = await post(pageOf(search, count))
      pages.push(page)
      count += page.data?.length ?? 0
    } while (page.data?.length && count < nextStart)
    return pages
  }

  async function reloadShown(search: SentSearch) {
    waiting = undefined
    try {
      const pages = await newest(loadShown(search))
      if (!pages) return true
      records.value = []
      nextStart = 0
      pages.forEach(take)
      return true
    } catch (error) {
      console.error(error)
      return false
    }
  }

  /** Reloads the shown rows, which stay until the reply arrives. Returns false if they may still be outdated. */
  function refresh() {
    waiting ??= inTurn(reloadShown)
    return waiting
  }

  /**
   * Reloads the rows after a change. If that fails, the old rows are removed, as they would hide the change. A search that
   * has no rows yet is replaced, as its reply may be older.
   */
  const update = async () => (records.value.length > 0 && (await refresh())) || restart()

  function patch(key: Row[keyof Row], changes: Partial<Row>) {
    const apply = () => {
      records.value = records.value.map((row) =>
        rowKey && row[rowKey] === key ? { ...row, ...changes } : row,
      )
    }
    apply()
    // a reply that is on its way may be older than the change
    last.then(apply)
  }

  /** Removes a deleted record. On the server all later ones have moved up by one. */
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
