import { computed, type InjectionKey, inject, provide, reactive, ref, shallowRef } from 'vue'
import type { ForwardPlanContent } from '@/chat/core/content'
import { CollectionType } from '@/core/constants'
import { getCollection, saveCollection } from '@/core/server/collections'
import { latest, postJSON, sharedRequest } from '@/core/server/request'
import { store } from '@/core/store'
import { type BetPlanDetail, type BetPlanSummary, loadPlanDetail } from '@/follow/betPlan'
import type { FollowedBet } from '@/follow/useFollow'
import { tellFailure } from '@/ui/forms/tellFailure'
import { withLoading } from '@/ui/loading'

/** Loads a list. The server may send null for an empty one. */
export const loadList = async <T>(path: string, body?: object) =>
  (await postJSON<T[] | null>(path, body)) || []

/** The player's choices, which are kept when he switches tabs. */
const firstChoices = () => ({
  /** 0 stands for all lotteries, or all plays. */
  GameId: 0,
  BetTypeCode: 0,
  searchStr: '',
  searchResult: undefined as BetPlanSummary | undefined,
})

function makePlanRoom() {
  const tabIndex = ref(-1)
  /** Incremented to make the open tab reload its lists. */
  const loads = ref(0)
  const choices = reactive(firstChoices())
  const lotteryGames = shallowRef<readonly { ID: number; Name: string }[]>()

  const betPlanDetail = shallowRef<BetPlanDetail>()
  const newestDetail = latest()
  /** The plans that were loaded since the tab was opened, by name. */
  const tempBetPlanStorage = new Map<string, BetPlanDetail>()

  /** The bet that the player is about to follow, and the plans that he is about to forward. */
  const followed = shallowRef<FollowedBet>()
  const forwarded = shallowRef<readonly ForwardPlanContent[]>()
  const collectedBetPlanNames = shallowRef<readonly string[]>()
  const betPlanCommissionRate = shallowRef<number>()
  const lionKingInfo = shallowRef<{ HasLionKing?: number; CommissionRate?: number } | null>()

  /** Shows the plan that was tapped last, in whatever order the replies arrive. */
  function showDetail(detail?: Promise<BetPlanDetail | undefined>) {
    const shown = newestDetail(detail ?? Promise.resolve(undefined))
    return shown.then((detail) => {
      if (detail) betPlanDetail.value = detail
    }, tellFailure)
  }

  function clearBetPlanDetail() {
    betPlanDetail.value = undefined
    return showDetail()
  }

  function setBetPlanDetail({ PlanName }: Pick<BetPlanSummary, 'PlanName'>) {
    const load = async () => {
      const detail = tempBetPlanStorage.get(PlanName) ?? (await withLoading(loadPlanDetail(PlanName)))
      if (detail) tempBetPlanStorage.set(PlanName, detail)
      return detail
    }
    return showDetail(load())
  }

  /** Reloads the shown plan. If it has ended, the screen to follow it is closed. */
  async function reloadBetPlanDetail() {
    const plan = betPlanDetail.value
    if (!plan) return
    tempBetPlanStorage.delete(plan.planName)
    await setBetPlanDetail({ PlanName: plan.planName })
    if (betPlanDetail.value?.planID !== plan.planID) followed.value = undefined
  }

  /** Hides all runs but the current one. The server keeps them. */
  function ClearHistory() {
    const detail = betPlanDetail.value
    if (!detail) return
    const history = detail.history.filter(({ State }) => State === 'BET')
    betPlanDetail.value = { ...detail, history }
  }

  function setTab(code: number) {
    tempBetPlanStorage.clear()
    clearBetPlanDetail()
    tabIndex.value = code
    loads.value++
  }

  const loadCollectedNames = sharedRequest(async () => {
    collectedBetPlanNames.value ??= await getCollection(
      store.state.userinfo.userName,
      CollectionType.BET_PLAN,
    )
    return collectedBetPlanNames.value
  })

  const isBetPlanCollected = computed(
    () => collectedBetPlanNames.value?.includes(betPlanDetail.value?.planName ?? '') ?? false,
  )

  /** Adds the shown plan to the player's bookmarks, or removes it. */
  async function betPlanCollection() {
    const { planName = '' } = betPlanDetail.value ?? {}
    const isCollected = isBetPlanCollected.value
    // saving replaces the whole list, so it must be loaded first
    const others = (await loadCollectedNames()).filter((name) => name !== planName)
    const names = isCollected ? others : [...others, planName]
    await saveCollection(store.state.userinfo.userName, names, CollectionType.BET_PLAN)
    collectedBetPlanNames.value = names
  }

  /** The commission on winnings from a followed plan, in percent. */
  async function loadCommissionRate() {
    betPlanCommissionRate.value ??= await postJSON<number>('/api/BetPlan/Info')
    return betPlanCommissionRate.value
  }

  async function getLionKingState() {
    lionKingInfo.value = await postJSON('/api/LionKingContest/Info')
  }

  function openBetPlan() {
    setTab(0)
    // failures don't matter, as these are loaded again when needed
    for (const load of [loadCommissionRate, loadCollectedNames, getLionKingState]) {
      load().catch(console.error)
    }
  }

  /** For wide screens, where the room is part of another page. */
  function closeBetPlan() {
    setTab(-1)
    Object.assign(choices, firstChoices())
    lotteryGames.value = undefined
    collectedBetPlanNames.value = undefined
  }

  return {
    tabIndex,
    loads,
    setTab,
    choices,
    lotteryGames,
    betPlanDetail,
    hasRunningBetPlan: computed(() => !!betPlanDetail.value?.planID),
    setBetPlanDetail,
    reloadBetPlanDetail,
    clearBetPlanDetail,
    ClearHistory,
    followed,
    forwarded,
    isBetPlanCollected,
    loadCollectedNames,
    betPlanCollection,
    loadCommissionRate,
    lionKingInfo,
    openBetPlan,
    closeBetPlan,
  }
}

const key: InjectionKey<ReturnType<typeof makePlanRoom>> = Symbol('plan room')

export function providePlanRoom() {
  const room = makePlanRoom()
  provide(key, room)
  return room
}

/** The state that all tabs of the plan room share. */
export function usePlanRoom() {
  const room = inject(key)
  if (!room) throw new Error('not part of the plan room')
  return room
}
