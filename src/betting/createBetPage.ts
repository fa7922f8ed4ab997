import { type Component, computed, provide, shallowRef, watch } from 'vue'
import { AppStorage } from '@/core/device/storage'
import { latest } from '@/core/server/request'
import { store, useStoreModule } from '@/core/store'
import { amountFault } from '@/placing/stake/amount'
import { isPC28 } from '@/plays/loadPlaySet'
import { $dialog } from '@/ui/dialogs'
import type { Multiple } from '@/ui/forms/multiple'
import { scrollToPlace } from '@/ui/frame/usePlace'
import { withLoading } from '@/ui/loading'
import { loadPart } from '@/ui/loadPart'
import { addToCart, type BetZone } from './betZone'
import { cartModule } from './cart/cartModule'
import { scheduleModule } from './chase/scheduleModule'
import { inputBetTypeModule } from './credit/inputBetTypeModule'
import { excludeBetTypeModule } from './filter/excludeBetTypeModule'
import { useBetGame } from './game/useBetGame'
import { betTypeModule } from './official/betTypeModule'
import { luzhuBetTypeModule } from './roadBead/luzhuBetTypeModule'
import { useIssueStatistic } from './statistics/useIssueStatistic'
import { betPageKey } from './useBetPage'
import { type BetView, type Layer, layers, type Panels, viewOf, views } from './views'

const { local, keys } = AppStorage

const betViews = Object.keys(views) as BetView[]

/** Where the chase was opened: with the page's buttons, on the cart screen, or beside the roads. */
type ScheduleOrigin = 'bet' | 'cart' | 'luzhu'

/** Creates the store modules of the bet page and the state that its components share besides. */
function createPage() {
  useStoreModule('betType', betTypeModule())
  useStoreModule('excludeBetType', excludeBetTypeModule())
  useStoreModule('inputBetType', inputBetTypeModule())
  useStoreModule('luzhuBetType', luzhuBetTypeModule())
  useStoreModule('cart', cartModule())
  useStoreModule('schedule', scheduleModule())
  const { plays, setGameInfo } = useBetGame()
  const hotMiss = useIssueStatistic()
  /** The picks on the current board. Undefined in views without bets. */
  const zone = shallowRef<BetZone>()
  /** The amount to bet. Kept here, because its field is unmounted when another view opens. */
  const betExpectedAmount = shallowRef<Multiple>('')
  /** Which of its two boards a play on sums shows. Kept here for the same reason. */
  const PC28BetType = shallowRef<'number' | 'oddEven'>('number')
  /** The number of issues that a plan from the cart covers. */
  const numberOfPlan = shallowRef(10)
  const currentBettype = shallowRef<BetView>('regular')
  /** The way of betting that the picks and the cart belong to. Side views don't change it. */
  const lastKind = shallowRef<BetView>('regular')
  const panels = shallowRef<Panels>()
  const newestView = latest()
  /** The screen that covers the page, such as the cart. */
  const layer = shallowRef<Component>()
  let triggerScheduleFrom: ScheduleOrigin = 'bet'

  function isOffered(name: BetView) {
    const { kind, needsDraws } = viewOf(name)
    const { isMaintain, isMiaoMiao } = store.state.bet ?? {}
    return kind ? !!plays.value[kind] : !(needsDraws && (isMaintain || isMiaoMiao))
  }

  const offeredViews = computed(() => betViews.filter(isOffered))
  /** The ways of betting among the offered views. Empty for some games. */
  const kinds = computed(() => offeredViews.value.filter((name) => viewOf(name).kind))
  /** The way of betting that the tab 投注 returns to. */
  const currentKind = computed(() => kinds.value.find((name) => name === lastKind.value) ?? kinds.value[0])

  async function openLayer(name: Layer) {
    const screen = await loadPart(withLoading(layers[name]()))
    if (screen) layer.value = screen.default
  }

  function closeLayer() {
    layer.value = undefined
  }

  /** Starts the stake anew if it can't be read: its text goes with the field, and 0 times the picks would be left. */
  function dropUnreadableStake() {
    // one that is too small for the picks stays in its field, which tells so
    if (betExpectedAmount.value) return
    betExpectedAmount.value = ''
    const { betType, excludeBetType } = store.state
    if (Number.isNaN(betType?.multiple)) store.dispatch('BET_BETTYPE_SET_MULTIPLE', { multiple: 1 })
    if (Number.isNaN(excludeBetType?.multiple)) store.commit('BET_EXCLUDE_BETTYPE_MULTIPLE', { Multiple: 1 })
  }
  watch([currentBettype, layer], dropUnreadableStake)

  function clearAll() {
    store.dispatch('BET_BETTYPE_CLEAR_SELECT')
    store.commit('BET_INPUT_BETTYPE_CLEAR_SELECT')
    store.commit('BET_EXCLUDE_BETTYPE_CLEAR_SELECT')
    store.commit('BET_EXCLUDE_BETTYPE_SET_RESULT', { result: [] })
    store.commit('BET_LUZHU_BETTYPE_CLEAR_SELECT')
    store.commit('BET_CART_CLEAR')
    betExpectedAmount.value = ''
    dropUnreadableStake()
    closeLayer()
  }

  async function setView(name: BetView) {
    const loaded = await loadPart(newestView(viewOf(name).load()))
    if (!loaded) return
    const { kind } = viewOf(name)
    if (kind && name !== lastKind.value) {
      clearAll()
      lastKind.value = name
    }
    panels.value = loaded
    currentBettype.value = name
    closeLayer()
    if (kind) local.set(keys.BET_LASTSELECTED, kind === 'exclude' ? 'regular' : name)
  }

  /** Opens the way of betting that the player used last, if the game has it. */
  async function showLastKind() {
    const last =
      (!isPC28(store.state.bet?.categoryId) && local.get<BetView>(keys.BET_LASTSELECTED)) || 'regular'
    const names = [last, 'regular' as const, 'input' as const].filter((one) =>
      offeredViews.value.includes(one),
    )
    // the official board also shows that a game has no plays
    await setView(names[0] ?? 'regular')
    // the files of that view could not be loaded
    if (!panels.value) await setView('regular')
  }

  /** Tells if the typed amount is too small for the picks. */
  function warnIfTooLittle() {
    const fault = amountFault(betExpectedAmount.value, zone.value?.count ?? 0)
    if (fault) $dialog.warning(fault)
    return !!fault
  }

  /** Adds the picks to the cart and opens the chase of it. */
  async function openSchedule(from: ScheduleOrigin) {
    if (from !== 'cart' && zone.value?.count) {
      if (warnIfTooLittle() || !(await addToCart(zone.value))) return
    }
    if (!store.getters.BET_CART_TOTAL_COUNT) return void $dialog.warning('请先添加号码再追号')
    triggerScheduleFrom = from
    await openLayer('schedule')
  }

  function closeSchedule() {
    if (triggerScheduleFrom === 'luzhu') store.commit('BET_CART_CLEAR')
    if (triggerScheduleFrom === 'cart') openLayer('cart')
    else closeLayer()
  }

  /** Opens another game. The old one keeps its picks until the new one has loaded. */
  async function openGame(id: number) {
    const isOpen = await setGameInfo(id)
    if (isOpen) await showLastKind()
    return isOpen
  }

  /** The play that the picks belong to. */
  function chosenPlay() {
    const { betType, inputBetType, excludeBetType, luzhuBetType } = store.state
    const boards = { official: betType, input: inputBetType, exclude: excludeBetType, luzhu: luzhuBetType }
    return boards[viewOf(lastKind.value).kind ?? 'official']?.currentBetType
  }

  /** The play whose board is on screen. */
  const shownPlay = () => (layer.value || !viewOf(currentBettype.value).kind ? undefined : chosenPlay())
  let left: { play?: ReturnType<typeof chosenPlay>; place: number } = { place: 0 }

  // every view opens at its top, but the numbers return to their place after a look at the cart or the draws
  watch([shownPlay, currentBettype, layer], ([play], [before]) => {
    if (before) left = { play: before, place: window.scrollY }
    // the page has only just opened, and scrolling it to its top would cost another layout
    else if (!left.play) return
    scrollToPlace(play && play === left.play ? left.place : 0)
  })

  watch(
    plays,
    ({ gameId, official, input, exclude, luzhu }, before) => {
      const isSameGame = gameId === before.gameId
      const play = chosenPlay()
      if (!isSameGame) clearAll()
      store.dispatch('BET_BETTYPE_SET_CATEGORY', { plays: official, isSameGame })
      store.dispatch('BET_INPUT_BETTYPE_SET_CATEGORY', { plays: input, isSameGame })
      store.dispatch('BET_EXCLUDE_BETTYPE_SET_CATEGORY', { plays: exclude, isSameGame })
      store.dispatch('BET_LUZHU_BETTYPE_SET_CATEGORY', { plays: luzhu, isSameGame })
      if (isSameGame && play && chosenPlay() !== play) $dialog.warning('当前玩法有更新，请重新选号')
      if (!offeredViews.value.includes(currentBettype.value)) showLastKind()
    },
    { flush: 'sync' },
  )

  return {
    ...hotMiss,
    plays,
    zone,
    betExpectedAmount,
    PC28BetType,
    numberOfPlan,
    currentBettype,
    panels,
    layer,
    openLayer,
    closeLayer,
    offeredViews,
    kinds,
    currentKind,
    setView,
    clearAll,
    warnIfTooLittle,
    openSchedule,
    closeSchedule,
    openGame,
  }
}

export type BetPage = ReturnType<typeof createPage>

export function provideBetPage() {
  const page = createPage()
  // call `betDiagnosis.execute()` in the console to see why a game lacks a play
  Object.assign(window, {
    betDiagnosis: {
      async execute() {
        const { official, input, exclude } = page.plays.value
        const { betDiagnosis } = await import('@/plays/betDiagnosis')
        console.log(betDiagnosis({ '1.官方': official?.set, '2.信用': input?.set, '3.做号': exclude?.set }))
      },
    },
  })
  provide(betPageKey, page)
  return page
}
