import type { Component } from 'vue'
import type { PlayKind } from '@/plays/loadPlaySet'
import { panels as official } from './official/panels'

/** The components of a view, from below the head of the bet page down to the edge of the screen. */
export interface Panels {
  /** A fixed bar above the area, with favourite plays or groups. */
  bar?: Component
  /** The content. Ways of betting call `useBetZone` in it. */
  area: Component
  /** The upper lines of the bottom bar, with sums and stake. */
  foot?: Component
  /** Whether the bottom bar has the buttons that clear, collect, chase and bet the picks. */
  hasActs?: boolean
}

interface View {
  name: string
  /** Set for ways of betting: the kind of play that a game needs for it. */
  kind?: PlayKind
  /** Set for side views that games under maintenance and instant draws don't have. */
  needsDraws?: boolean
  /** Loads the components. Only those of the official board come with the page. */
  load(): Promise<Panels>
}

/** All views in the order of their tabs. */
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
