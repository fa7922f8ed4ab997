import { provide, shallowRef, watch } from 'vue'
import { store, useStoreModule } from '@/core/store'
import { $dialog } from '@/ui/dialogs'
import { addToCart, type BetZone } from './betZone'
import { cartModule } from './cart/cartModule'
import { scheduleModule } from './chase/scheduleModule'
import { inputBetTypeModule } from './credit/inputBetTypeModule'
import { excludeBetTypeModule } from './filter/excludeBetTypeModule'
import { useBetGame } from './game/useBetGame'
import { betTypeModule } from './official/betTypeModule'
import { luzhuBetTypeModule } from './roadBead/luzhuBetTypeModule'
import { useIssueStatistic } from './statistics/useIssueStatistic'
import { useBetAmount } from './useBetAmount'
import { betPageKey } from './useBetPage'
import { useBoardPlace } from './useBoardPlace'
import { useLayers } from './useLayers'
import { useViews } from './useViews'
import { type BetView, viewOf } from './views'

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
  const amount = useBetAmount(zone)
  /** Which of its two boards a play on sums shows. Kept here, because the board is unmounted when another view opens. */
  const PC28BetType = shallowRef<'number' | 'oddEven'>('number')
  /** The number of issues that a plan from the cart covers. */
  const numberOfPlan = shallowRef(10)
  const layers = useLayers()
  const views = useViews(plays, layers.closeAllLayers)
  const { currentView, wayOfPicks, showLastWay } = views

  function clearAll(left: BetView) {
    store.dispatch('BET_BETTYPE_CLEAR_SELECT')
    store.commit('BET_INPUT_BETTYPE_CLEAR_SELECT')
    store.commit('BET_EXCLUDE_BETTYPE_CLEAR_SELECT')
    store.commit('BET_EXCLUDE_BETTYPE_SET_RESULT', { result: [] })
    store.commit('BET_LUZHU_BETTYPE_CLEAR_SELECT')
    store.commit('BET_CART_CLEAR')
    amount.resetStake(left)
    layers.closeAllLayers()
  }
  // picks belong to one game and one way of betting
  watch([() => plays.value.gameId, () => wayOfPicks.value], (_, [, left]) => clearAll(left), {
    flush: 'sync',
  })

  /** Adds the picks to the cart and opens the chase of it. */
  async function openSchedule() {
    if (zone.value?.count && (amount.warnIfTooLittle() || !(await addToCart(zone.value)))) return
    if (store.getters.BET_CART_TOTAL_COUNT) await layers.openLayer('schedule')
    else $dialog.warning('请先添加号码再追号')
  }

  /** Opens another game. The old one keeps its picks until the new one has loaded. */
  async function openGame(id: number) {
    const isOpen = await setGameInfo(id)
    if (isOpen) await showLastWay()
    return isOpen
  }

  /** The play that the picks belong to. */
  function chosenPlay() {
    const { betType, inputBetType, excludeBetType, luzhuBetType } = store.state
    const boards = { official: betType, input: inputBetType, exclude: excludeBetType, luzhu: luzhuBetType }
    return boards[viewOf(wayOfPicks.value).kind ?? 'official']?.currentBetType
  }

  /** The play whose board is on screen. */
  const shownPlay = () => (layers.layer.value || !viewOf(currentView.value).kind ? undefined : chosenPlay())
  useBoardPlace(shownPlay, currentView, layers.layer)

  watch(
    plays,
    ({ gameId, official, input, exclude, luzhu }, before) => {
      const isSameGame = gameId === before.gameId
      const play = chosenPlay()
      store.dispatch('BET_BETTYPE_SET_CATEGORY', { plays: official, isSameGame })
      store.dispatch('BET_INPUT_BETTYPE_SET_CATEGORY', { plays: input, isSameGame })
      store.dispatch('BET_EXCLUDE_BETTYPE_SET_CATEGORY', { plays: exclude, isSameGame })
      store.dispatch('BET_LUZHU_BETTYPE_SET_CATEGORY', { plays: luzhu, isSameGame })
      if (isSameGame && play && chosenPlay() !== play) $dialog.warning('当前玩法有更新，请重新选号')
      if (!views.offeredViews.value.includes(currentView.value)) showLastWay()
    },
    { flush: 'sync' },
  )

  return {
    ...hotMiss,
    ...amount,
    ...layers,
    ...views,
    plays,
    zone,
    PC28BetType,
    numberOfPlan,
    openSchedule,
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
