import { computed, reactive, ref } from 'vue'
import { type FailedRequest, latest, postJSON } from '@/core/server/request'
import { DateHelper } from '@/core/values/dates'
import { hasBlockChainGame } from '@/hashgame/blockChainGames'
import { useDateRange } from '@/lists/search/useDateRange'
import { useOffers } from '@/lists/search/useOffers'
import { errorWithoutField, notSearched } from '@/lists/search/useReportBase'
import { useFormValidation } from '@/ui/forms/useFormValidation'
import { type ProfitKind, profitKinds } from './kinds'

const { today, yesterday, last_7days, first_today } = DateHelper.dateType

/**
 * The search of a profit report: one kind of game at a time, and what was found is gone as soon as the player
 * turns to another kind.
 */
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
    /** Stays as an outside game has set it. */
    ExternalCategorySelected: undefined as readonly number[] | undefined,
    ...fields,
  })
  const validation = useFormValidation(form)
  const searchLocked = ref(false)
  const errMsg = ref(notSearched)
  const newest = latest()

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

  /** Prepares a new search; gives nothing when the player turns elsewhere before its days are known. */
  function begin() {
    searchLocked.value = true
    beforeSearch()
    return newest(Promise.resolve(range.renew() ?? true))
  }

  /** The player has turned elsewhere: a reply that is still on its way has nothing to say any more. */
  function moveOn() {
    newest(Promise.resolve())
    searchLocked.value = false
  }

  function selectType(chosen: ProfitKind) {
    const { Category, gameType, games } = profitKinds[chosen]
    kind.value = chosen
    Object.assign(form, { Category, gameType }, games && { ExternalCategorySelected: games })
    moveOn()
    beforeSearch()
    errMsg.value = notSearched
  }

  /** The reply; nothing when it failed, which the player is told, or when he has moved on. */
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
    begin,
    moveOn,
    selectType,
    send,
  }
}
