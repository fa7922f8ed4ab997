import { computed, reactive, ref } from 'vue'
import { type FailedRequest, latest, postJSON } from '@/core/server/request'
import { DateHelper } from '@/core/values/dates'
import { hasBlockChainGame } from '@/hashgame/blockChainGames'
import { useChoice } from '@/lists/search/useChoice'
import { useDateRange } from '@/lists/search/useDateRange'
import { useOffers } from '@/lists/search/useOffers'
import { errorWithoutField, notSearched } from '@/lists/search/useReportBase'
import { useFormValidation } from '@/ui/forms/useFormValidation'
import { type ProfitKind, profitKinds } from './kinds'

const { today, yesterday, last_7days, first_today } = DateHelper.dateType

/** The search of a profit report, for one kind of game at a time. Choosing another kind clears the results. */
export function useProfitSearch<Fields extends object, Offers extends object = object>(
  clear: () => void,
  fields: Fields,
) {
  const range = useDateRange({ types: [today, yesterday, last_7days, first_today] })
  const kind = ref<ProfitKind>('LOTTERY')
  const form = reactive({
    Category: '' as string,
    gameType: '' as string | number,
    StartTime: range.start,
    EndTime: range.end,
    /** Lotteries keep the value of the last outside game. */
    ExternalCategorySelected: undefined as readonly number[] | undefined,
    ...fields,
  })
  const validation = useFormValidation(form)
  const searchLocked = ref(false)
  const errMsg = ref(notSearched)
  const newest = latest()
  const { isAnother, isOutdated, keepChoice } = useChoice(() => form, searchLocked)
  /** Stands in the place of the results. */
  const notice = computed(() => (isOutdated.value ? notSearched : errMsg.value))

  const anyOnlineBlockChainGame = ref(false)
  hasBlockChainGame().then(
    (isOnline) => {
      anyOnlineBlockChainGame.value = isOnline
    },
    (error) => console.error(error),
  )

  const kinds = computed(() =>
    (Object.keys(profitKinds) as ProfitKind[]).filter(
      (name) => name !== 'BLOCKCHAIN' || anyOnlineBlockChainGame.value,
    ),
  )

  const { offers, load: loadOffers } = useOffers<Offers>('/api/ProfitReport/Init')
  const opened = range.getAllowSearchTime('/api/Report/AllowSearchTime/ProfitReport').then(loadOffers)

  function beforeSearch() {
    errMsg.value = ''
    validation.ResetValidateInfo()
    clear()
  }

  /**
   * Prepares a search, which replaces one that is still running. Returns false if that is the same search, or if the
   * player has moved on meanwhile.
   */
  async function begin() {
    if (searchLocked.value && !isAnother()) return false
    searchLocked.value = true
    beforeSearch()
    if (!(await newest(range.renew()))) return false
    keepChoice()
    return true
  }

  /** Forgets what was told of the search before, and ignores the reply if it is still running. */
  function moveOn() {
    newest(Promise.resolve())
    searchLocked.value = false
    errMsg.value = ''
  }

  function selectType(chosen: ProfitKind) {
    const { Category, gameType, games } = profitKinds[chosen]
    kind.value = chosen
    Object.assign(form, { Category, gameType }, games && { ExternalCategorySelected: games })
    moveOn()
    beforeSearch()
    errMsg.value = notSearched
  }

  /** Returns the reply, or undefined if the request failed, which is shown, or if `moveOn` was called meanwhile. */
  async function send<Reply extends object>(url: string, body: object) {
    searchLocked.value = true
    try {
      const request = postJSON<Reply | null>(url, body)
      const reply = await newest(request.then((answer) => answer ?? ({} as Reply)))
      if (reply) searchLocked.value = false
      return reply
    } catch (failure) {
      searchLocked.value = false
      const isFormError = validation.ResolveErrorFromServer(failure as FailedRequest)
      errMsg.value = isFormError ? errorWithoutField(validation.formError) : '发生错误'
      return undefined
    }
  }

  return {
    ...validation,
    range,
    kind,
    kinds,
    form,
    offers,
    opened,
    searchLocked,
    errMsg,
    isOutdated,
    notice,
    begin,
    moveOn,
    selectType,
    send,
  }
}
