/*
 * Connects the components and the page's buttons to the `betType` store module: reads go through
 * `state()` and `play()`, changes go out as dispatched actions. The zone carries the questions to
 * ask before picks go to the cart or are bet, and `useBetType` wraps the same state in computed
 * values. Nothing is kept here, so both views agree on the picks.
 */
import { computed } from 'vue'
import { store } from '@/core/store'
import { shortList } from '@/core/values/shorten'
import { ask, askDantiao, checkMilliMode } from '@/placing/checks'
import { betMessages } from '@/plays/model/messages'
import { missingPositions, whatIsMissing } from '@/plays/model/missing'
import { costOf } from '@/plays/model/ticket'
import type { Multiple } from '@/ui/forms/multiple'
import type { BetZone } from '../betZone'
import type { PlayChoice } from '../playStore'

const state = () => store.state.betType
const play = () => state()?.currentBetType ?? undefined

/** Asks the player before wrong and repeated entries are removed. */
async function checkTextNumber(text: string) {
  // Without a play or a typed text both lists are empty and the check passes unasked.
  const { incorrect = [], duplicate = [] } = play()?.textNumber ?? {}
  if (!incorrect.length && !duplicate.length) return true
  const isConfirmed = await ask(
    ...(incorrect.length ? [`以下号码错误，将进行自动过滤<br>${shortList(incorrect)}`] : []),
    ...(duplicate.length ? [`以下号码重复，将进行自动过滤<br>${shortList(duplicate)}`] : []),
    text,
  )
  // The action joins the correct entries with commas and enters them again as text, so the picks
  // are counted anew. After a refusal the text stays as typed.
  if (isConfirmed) store.dispatch('BET_BETTYPE_REMOVE_DUPLICATE')
  return isConfirmed
}

export function checkDantiao(text: string) {
  const stake = state()
  // Passes without a question while the store module is absent. The cap is worked out in a
  // callback, from the play chosen when `askDantiao` calls it.
  return !stake || askDantiao((setting) => play()?.dantiaoCap(setting), stake, text)
}

const checkUnit = () => checkMilliMode(state()?.unit)

/** The picks on the official board, for the page's buttons. */
export const officialZone: BetZone = {
  // A getter, so that each read sees the current play and computed values that use it stay
  // reactive.
  get count() {
    return play()?.count ?? 0
  },
  // The action first finishes a postponed check of a long text, so tickets are not made from
  // uncounted entries.
  createTickets: () => store.dispatch('BET_BETTYPE_CREATE_TICKET'),
  get missing() {
    const chosen = play()
    return chosen && missingPositions(chosen)
  },
  clear: () => void store.dispatch('BET_BETTYPE_CLEAR_SELECT'),
  cartChecks: [
    checkUnit,
    () => checkTextNumber('是否确认加入购注区 ?'),
    () => checkDantiao(betMessages.CartAddCheckDantiao),
  ],
  betChecks: [() => checkTextNumber('是否确认投注 ?'), checkUnit, () => checkDantiao('是否确认投注 ?')],
}

/** The chosen official play and its stake, for the components that show them. */
export function useBetType() {
  const betType = computed(play)
  const count = computed(() => officialZone.count)

  const multiple = computed({
    // The fallbacks here and in `unit` apply while the store module is not registered.
    get: () => state()?.multiple ?? 1,
    set: (multiple: Multiple) => store.dispatch('BET_BETTYPE_SET_MULTIPLE', { multiple }),
  })
  const unit = computed({
    get: () => state()?.unit ?? 2,
    // The action also recalculates the prizes, which depend on the unit. A new multiple changes
    // the earnings alone.
    set: (unit) => store.dispatch('BET_BETTYPE_SET_UNIT', { unit }),
  })
  const sum = computed(() => costOf({ count: count.value, unit: unit.value, multiple: multiple.value }))

  return {
    betType,
    count,
    multiple,
    unit,
    sum,
    betTypeMenuPath: computed(() => state()?.menuPath ?? []),
    missing: computed(() => betType.value && whatIsMissing(betType.value)),
    isCounting: computed(() => !!state()?.isCounting),
    displayEarn: computed(() => !!betType.value?.calculateEarn),
    displayHotMiss: computed(() => !!betType.value?.displayHotMiss),
    singlePrize: computed(() => betType.value?.singlePrize ?? []),
    singleEarn: computed(() => betType.value?.singleEarn ?? []),
    setBetType: (obj?: PlayChoice) => store.dispatch('BET_BETTYPE_SET_BETTYPE', { obj }),
  }
}
