/*
 * Connects the stored filter, numbers and stake to the page's buttons and components. Generating
 * runs the play's generator under the loading cover and stores the result, and the selection saved
 * with it later tells whether the filters have changed. Before numbers are bet or put in the cart,
 * the checks ask about outdated numbers and then look at the unit and the dantiao cap.
 */
import { computed } from 'vue'
import { store } from '@/core/store'
import { ask, askDantiao, checkMilliMode } from '@/placing/checks'
import type { ExcludeOption } from '@/plays/filters/filterPanels'
import { betMessages } from '@/plays/model/messages'
import { costOf } from '@/plays/model/ticket'
import { copyText } from '@/ui/copyText'
import { $dialog } from '@/ui/dialogs'
import type { Multiple } from '@/ui/forms/multiple'
import { withLoading } from '@/ui/loading'
import type { BetZone } from '../betZone'

/**
 * Looked up on each call, because the module is optional in the store; the readers below fall back
 * to defaults without it.
 */
const state = () => store.state.excludeBetType
const play = () => state()?.currentBetType ?? undefined
const numbers = () => state()?.excludeGenerateResult ?? []

export const selectNumber = (number: ExcludeOption) =>
  store.commit('BET_EXCLUDE_BETTYPE_NUMBER_SELECT', { number })

const clearExcludeResult = () => store.commit('BET_EXCLUDE_BETTYPE_SET_RESULT', { result: [] })
const clearExcludeSelect = () => store.commit('BET_EXCLUDE_BETTYPE_CLEAR_SELECT')

/** Whether the numbers were generated with the current filters. */
const isUpToDate = () => numbers().length > 0 && state()?.generatedWith === JSON.stringify(play()?.selection)

/**
 * Passes without a question if the numbers fit the filters; otherwise the player's answer decides.
 */
const checkNumbers = (text: string) => isUpToDate() || ask('筛选条件已更改，号码仍是之前生成的', text)

const checkUnit = () => checkMilliMode(state()?.unit)

function checkDantiao(text: string) {
  const stake = state()
  // This is the count over all codes of the play, not the length of the list.
  const { count } = excludeZone
  return !stake || askDantiao((setting) => play()?.dantiaoCap({ ...setting, count }), stake, text)
}

/** The generated numbers, for the page's buttons. */
export const excludeZone: BetZone = {
  /** Counts every number once for each code of the play. */
  get count() {
    // With three codes, 271 numbers count as 813.
    return numbers().length * (play()?.codes.length ?? 0)
  },
  createTickets: () => store.dispatch('BET_EXCLUDE_CREATE_TICKET', { number: numbers() }),
  clear() {
    // Both steps are needed, as clearing the filters alone leaves the numbers in place.
    clearExcludeSelect()
    clearExcludeResult()
  },
  clearSelect: clearExcludeSelect,
  cartChecks: [
    () => checkNumbers('是否仍加入购注区 ?'),
    checkUnit,
    () => checkDantiao(betMessages.CartAddCheckDantiao),
  ],
  betChecks: [() => checkNumbers('是否仍投注这些号码 ?'), checkUnit, () => checkDantiao('是否确认投注 ?')],
}

/** Resolves after the next paint. */
const painted = () => new Promise<void>((resolve) => requestAnimationFrame(() => setTimeout(resolve)))

async function generate(make: () => readonly string[] | undefined) {
  async function work() {
    // The generator runs synchronously and blocks the page, so the cover has to be painted before
    // it starts.
    await painted()
    store.commit('BET_EXCLUDE_BETTYPE_SET_RESULT', { result: make() ?? [] })
    // keep the page covered until the numbers are visible, or an early tap would bet them unseen
    await painted()
  }
  await withLoading(work())
  // Checked only after the cover's work is done, when the new result is in the store.
  if (!numbers().length) $dialog.warning('生成结果为空，请重新操作')
}

async function copyExcludeResult() {
  // An empty list is copied as a single space.
  await copyText(numbers().join(',') || ' ')
  $dialog.warning(numbers().length ? '成功!' : '号码栏为空，请重新操作!')
}

/** The chosen number filter, its numbers and their stake, for the components that show them. */
export function useExcludeBetType() {
  const multiple = computed({
    get: () => state()?.multiple ?? 1,
    set: (Multiple: Multiple) => store.commit('BET_EXCLUDE_BETTYPE_MULTIPLE', { Multiple }),
  })
  const unit = computed({
    get: () => state()?.unit ?? 2,
    // Goes through the action rather than a plain mutation, because a new unit also changes the
    // prize.
    set: (unit) => store.dispatch('BET_EXCLUDE_BETTYPE_SET_UNIT', { unit }),
  })
  const excludeCount = computed(() => excludeZone.count)

  return {
    excludeBetType: computed(play),
    generateExcludeData: computed(numbers),
    isUpToDate: computed(isUpToDate),
    excludeCount,
    excludeMultiple: multiple,
    excludeUnit: unit,
    excludeSum: computed(() =>
      costOf({ count: excludeCount.value, unit: unit.value, multiple: multiple.value }),
    ),
    // Without a chosen play this gives undefined, which generate() stores as an empty result.
    generateExcludeNum: () => generate(() => play()?.generateNum()),
    generateExcludeReverse: () => generate(() => play()?.generateNumReverse()),
    copyExcludeResult,
    clearExcludeResult,
  }
}
