import { computed, provide, shallowRef, watch } from 'vue'
import { AppStorage } from '@/core/storage'
import { store, useStoreModule } from '@/core/store'
import { $dialog } from '@/shell/dialogs'
import { addToCart, provideBetZone } from './betZone'
import { cartModule } from './cart/cartModule'
import { scheduleModule } from './chase/scheduleModule'
import { inputBetTypeModule } from './credit/inputBetTypeModule'
import { excludeBetTypeModule } from './filter/excludeBetTypeModule'
import { isPC28 } from './game/isPC28'
import { useBetGame } from './game/useBetGame'
import { betTypeModule } from './official/betTypeModule'
import { luzhuBetTypeModule } from './roadBead/luzhuBetTypeModule'
import { betPageKey } from './useBetPage'
import { type BetView, type Layer, viewOf, views } from './views'

const { local, keys } = AppStorage

/** Views of one side share the picks and the cart; moving to another side drops both. */
const sideOf = (view: BetView) => (viewOf(view).kind || viewOf(view).needsDraws ? view : 'regular')

const betViews = Object.keys(views) as BetView[]

/** Where the chase was asked for: with the page's buttons, on the cart screen, or beside the roads. */
type ScheduleOrigin = 'bet' | 'cart' | 'luzhu'

/** The state of the bet page beside its store modules, for all its parts. */
function createPage() {
  useStoreModule('betType', betTypeModule())
  useStoreModule('excludeBetType', excludeBetTypeModule())
  useStoreModule('inputBetType', inputBetTypeModule())
  useStoreModule('luzhuBetType', luzhuBetTypeModule())
  useStoreModule('cart', cartModule())
  useStoreModule('schedule', scheduleModule())
  const { plays, setGameInfo } = useBetGame()
  const zone = provideBetZone()
  const currentBettype = shallowRef<BetView>('regular')
  const layer = shallowRef<Layer | ''>('')
  let triggerScheduleFrom: ScheduleOrigin = 'bet'

  function isOffered(name: BetView) {
    const { kind, needsDraws } = viewOf(name)
    const { isMaintain, isMiaoMiao } = store.state.bet ?? {}
    return kind ? !!plays.value[kind] : !(needsDraws && (isMaintain || isMiaoMiao))
  }

  const offeredViews = computed(() => betViews.filter(isOffered))

  function clearAll() {
    zone.value?.clear()
    store.dispatch('BET_BETTYPE_CLEAR_SELECT')
    store.commit('BET_CART_CLEAR')
    layer.value = ''
  }

  function setView(name: BetView) {
    if (sideOf(name) !== sideOf(currentBettype.value)) clearAll()
    currentBettype.value = name
    layer.value = ''
    const { kind } = viewOf(name)
    if (kind) local.set(keys.BET_LASTSELECTED, kind === 'exclude' ? 'regular' : name)
  }

  /** The way of betting that the player used last, where the game has it. */
  function showLastKind() {
    const last = (!isPC28() && local.get<BetView>(keys.BET_LASTSELECTED)) || 'regular'
    const name = [last, 'regular' as const, 'input' as BetView].find((one) =>
      offeredViews.value.includes(one),
    )
    if (name) setView(name)
  }

  /** Chases the cart, with what is picked added first; the screen opens over the one that it then leads back to. */
  async function openSchedule(from: ScheduleOrigin) {
    if (from !== 'cart' && zone.value?.count && !(await addToCart(zone.value))) return
    if (!store.getters.BET_CART_TOTAL_COUNT) return void $dialog.warning('请先添加号码再追号')
    triggerScheduleFrom = from
    layer.value = 'schedule'
  }

  function closeSchedule() {
    if (triggerScheduleFrom === 'luzhu') store.commit('BET_CART_CLEAR')
    layer.value = triggerScheduleFrom === 'cart' ? 'cart' : ''
  }

  /** Opens another game; the picks of the old one can't be bet on it, whatever happens. */
  function openGame(id: number) {
    clearAll()
    return setGameInfo(id)
  }

  watch(
    plays,
    ({ official, input, exclude, luzhu }) => {
      store.dispatch('BET_BETTYPE_SET_CATEGORY', { plays: official })
      store.dispatch('BET_INPUT_BETTYPE_SET_CATEGORY', { plays: input })
      store.dispatch('BET_EXCLUDE_BETTYPE_SET_CATEGORY', { plays: exclude })
      store.dispatch('BET_LUZHU_BETTYPE_SET_CATEGORY', { plays: luzhu })
      showLastKind()
    },
    { flush: 'sync' },
  )

  return {
    plays,
    zone,
    currentBettype,
    layer,
    offeredViews,
    setView,
    clearAll,
    openSchedule,
    closeSchedule,
    openGame,
  }
}

export type BetPage = ReturnType<typeof createPage>

export function provideBetPage() {
  const page = createPage()
  provide(betPageKey, page)
  return page
}
