import { type Component, defineAsyncComponent } from 'vue'
import type { PlayKind } from '@/plays/loadPlaySet'
import CartScreen from './cart/CartScreen.vue'
import CreditArea from './credit/CreditArea.vue'
import CreditFoot from './credit/CreditFoot.vue'
import CollectionBetTypeComponent from './myPlays/CollectionBetTypeComponent.vue'
import OfficialArea from './official/OfficialArea.vue'
import OfficialFoot from './official/OfficialFoot.vue'
import RoadBeadArea from './roadBead/RoadBeadArea.vue'
import RoadBeadBar from './roadBead/RoadBeadBar.vue'
import RoadBeadSlip from './roadBead/RoadBeadSlip.vue'

/** What the bet page shows between its head and its bottom bar. */
interface View {
  name: string
  /** A way of betting, with the kind of play that the game must have. */
  kind?: PlayKind
  /** A side view that games under maintenance and instant draws don't have. */
  needsDraws?: boolean
  /** Above the area, fixed: favourite plays, groups. */
  bar?: Component
  /** A way of betting offers its picks to the page's buttons with `useBetZone`. */
  area: Component
  /** The first lines of the bottom bar: sums and stake. */
  foot?: Component
  /** The buttons that clear, collect, chase and bet the picks. */
  hasActs?: boolean
}

/** In the order of the tabs and of the list of kinds; heavy ones load when they are first opened. */
export const views = {
  regular: {
    name: '官方',
    kind: 'official',
    bar: CollectionBetTypeComponent,
    area: OfficialArea,
    foot: OfficialFoot,
    hasActs: true,
  },
  input: { name: '信用', kind: 'input', area: CreditArea, foot: CreditFoot, hasActs: true },
  exclude: {
    name: '做号',
    kind: 'exclude',
    bar: CollectionBetTypeComponent,
    area: defineAsyncComponent(() => import('./filter/ExcludeArea.vue')),
    foot: defineAsyncComponent(() => import('./filter/ExcludeFoot.vue')),
    hasActs: true,
  },
  luzhu: { name: '路珠', kind: 'luzhu', bar: RoadBeadBar, area: RoadBeadArea, foot: RoadBeadSlip },
  numberHistory: {
    name: '开奖',
    area: defineAsyncComponent(() => import('./head/BetTopHistoryComponent.vue')),
  },
  betRecord: { name: '记录', area: defineAsyncComponent(() => import('@/records/BetPageRecord.vue')) },
} satisfies Record<string, View>

export type BetView = keyof typeof views

export const viewOf = (name: BetView): View => views[name]

/** What covers the whole bet page for a while. */
export const layers = {
  cart: CartScreen,
  myPlays: defineAsyncComponent(() => import('./myPlays/CollectionBetTypeEditComponent.vue')),
  schedule: defineAsyncComponent(() => import('./chase/ScheduleScreen.vue')),
} satisfies Record<string, Component>

export type Layer = keyof typeof layers
