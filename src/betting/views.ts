import type { Component } from 'vue'
import type { PlayKind } from '@/plays/loadPlaySet'
import { panels as official } from './official/panels'

/** What a view puts between the head of the bet page and the edge of the screen. */
export interface Panels {
  /** Above the area, fixed: favourite plays, groups. */
  bar?: Component
  /** A way of betting offers its picks to the page's buttons with `useBetZone`. */
  area: Component
  /** The first lines of the bottom bar: sums and stake. */
  foot?: Component
  /** The buttons that clear, collect, chase and bet the picks. */
  hasActs?: boolean
}

interface View {
  name: string
  /** A way of betting, with the kind of play that the game must have. */
  kind?: PlayKind
  /** A side view that games under maintenance and instant draws don't have. */
  needsDraws?: boolean
  /** All but the official board come when they are first opened. */
  load(): Promise<Panels>
}

/** In the order of the tabs and of the list of kinds. */
export const views = {
  regular: { name: '官方', kind: 'official', load: async () => official },
  input: {
    name: '信用',
    kind: 'input',
    load: async () => (await import('./credit/panels')).panels,
  },
  exclude: {
    name: '做号',
    kind: 'exclude',
    load: async () => (await import('./filter/panels')).panels,
  },
  luzhu: {
    name: '路珠',
    kind: 'luzhu',
    load: async () => (await import('./roadBead/panels')).panels,
  },
  numberHistory: {
    name: '开奖',
    load: async () => ({ area: (await import('./recentDraws/BetTopHistoryComponent.vue')).default }),
  },
  drawHistory: {
    name: '走势',
    needsDraws: true,
    load: async () => ({ area: (await import('./TrendArea.vue')).default }),
  },
  betRecord: {
    name: '记录',
    load: async () => ({ area: (await import('@/records/BetPageRecord.vue')).default }),
  },
} satisfies Record<string, View>

export type BetView = keyof typeof views

export const viewOf = (name: BetView): View => views[name]

/** What covers the whole bet page for a while. */
export const layers = {
  cart: () => import('./cart/CartScreen.vue'),
  forward: () => import('./cart/ForwardCart.vue'),
  myPlays: () => import('./myPlays/CollectionBetTypeEditComponent.vue'),
  schedule: () => import('./chase/ScheduleScreen.vue'),
} satisfies Record<string, () => Promise<{ default: Component }>>

export type Layer = keyof typeof layers
