import { computed, ref, shallowRef, watch } from 'vue'
import type { DrawAttributeCode } from '@/lottery/draws/attributes'
import type { HistoryFamilyInfo } from '@/lottery/draws/families'
import { $dialog } from '@/ui/dialogs'
import { type AnalysisType, hasAnalysisType, roadTypes } from '../analysisTypes'
import { type SubTrend, TrendCatalogue } from '../trends/trendCatalogue'
import { useMissRange } from './useMissRange'

/** How many issues the tables can cover. */
export const recentIssues = [30, 60, 120]

function toggle<T>(chosen: T[], item: T) {
  return chosen.includes(item) ? chosen.filter((other) => other !== item) : [...chosen, item]
}

/**
 * What the player has chosen on the draw-history panel, for as long as the panel lives. A change of game leads
 * back to the tab that it opens with and drops what only means something in the old game.
 */
export function useDrawChoices(
  gameId: () => number,
  info: () => HistoryFamilyInfo | undefined,
  /** The tab that a game opens with. */
  start: () => AnalysisType,
) {
  const chosenType = ref(start())
  /** Newest issue first. */
  const issueDescending = ref(true)

  const historyIssueCount = ref(30)
  const historyHighlight = ref<DrawAttributeCode[]>([])
  /** The second view of the history: attributes in place of numbers. */
  const winPageSwitch = ref(false)

  /** How many issues the trends and the hot and miss analysis cover. */
  const issueCount = ref(120)
  const showLine = ref(true)
  /** Hides the misses in the trend tables. */
  const showMiss = ref(false)
  const chosenTrend = shallowRef<{ groupTitle: string; trend: SubTrend }>()

  /** The positions of the hot and miss analysis. Picks take effect with the query button. */
  const pickedPositions = ref<number[]>()
  const countedPositions = ref<number[]>()
  const lastPosition = computed(() => (info()?.winNumLength ?? 1) - 1)
  const analysisPos = computed(() => pickedPositions.value ?? [lastPosition.value])
  const analysedPos = computed(() => countedPositions.value ?? [lastPosition.value])

  function setAnalysisPos(position: number) {
    pickedPositions.value = toggle(analysisPos.value, position)
  }

  function setNumberHotMiss() {
    countedPositions.value = analysisPos.value
  }

  /** The position whose formula numbers are shown. */
  const chosenFormulaPos = ref<number>()
  const formulaPos = computed({
    get: () => chosenFormulaPos.value ?? lastPosition.value,
    set(position) {
      chosenFormulaPos.value = position
    },
  })

  /** A family without the chosen tab shows its trends, or, without trends, its history. */
  const currentType = computed<AnalysisType>(() => {
    const family = info()?.name ?? ''
    const inPlace: AnalysisType[] = chosenType.value in roadTypes ? ['sumRoad', 'trend'] : ['trend']
    return [chosenType.value, ...inPlace].find((type) => hasAnalysisType(family, type)) ?? 'history'
  })

  const shownTrend = computed(() => {
    const [group] = TrendCatalogue[info()?.name ?? ''] ?? []
    return chosenTrend.value ?? { groupTitle: group?.title, trend: group?.subTrends[0] }
  })
  /** The chosen trend or the family's first one; only for families that have the tab. */
  const trend = computed(() => shownTrend.value.trend as SubTrend)
  const TrendTypeName = computed(() => `${shownTrend.value.groupTitle}_${trend.value.str}`)

  /** The count of the tab in view: the history has one of its own. */
  const shownCount = computed({
    get: () => (currentType.value === 'history' ? historyIssueCount.value : issueCount.value),
    set(count) {
      if (currentType.value === 'history') {
        historyIssueCount.value = count
        return
      }
      issueCount.value = count
      setNumberHotMiss()
    },
  })

  function setCurrentType(type: AnalysisType) {
    chosenType.value = type
    // the tab always opens with the first trend
    if (type === 'trend') chosenTrend.value = undefined
  }

  function setTrendType(trend: SubTrend, groupTitle: string) {
    chosenTrend.value = { groupTitle, trend }
  }

  /** Switches the highlight of a filter's cells; without a code it ends all highlights. */
  function setHistoryFilter(code?: DrawAttributeCode) {
    historyHighlight.value = code === undefined ? [] : toggle(historyHighlight.value, code)
  }

  const isDialogOpen = ref(false)

  async function openDialog(name: string) {
    isDialogOpen.value = true
    await $dialog.open(name)
    isDialogOpen.value = false
  }

  /** For a page that is opened again, even with the same game. */
  function setDefaultOption() {
    showMiss.value = false
    showLine.value = true
    setHistoryFilter()
  }

  watch(gameId, () => {
    chosenType.value = start()
    chosenTrend.value = undefined
    pickedPositions.value = undefined
    countedPositions.value = undefined
    chosenFormulaPos.value = undefined
  })

  return {
    ...useMissRange(),
    currentType,
    issueDescending,
    historyIssueCount,
    historyHighlight,
    winPageSwitch,
    issueCount,
    shownCount,
    showLine,
    showMiss,
    trend,
    TrendTypeName,
    analysisPos,
    analysedPos,
    setAnalysisPos,
    setNumberHotMiss,
    formulaPos,
    setCurrentType,
    setTrendType,
    setHistoryFilter,
    setDefaultOption,
    isDialogOpen,
    openDialog,
  }
}

/** The newest issues, in the order that the player has chosen. */
export function shownIssues<T>(oldestFirst: readonly T[], count: number, descending: boolean) {
  const newest = oldestFirst.slice(-count)
  return descending ? newest.reverse() : newest
}
