/*
 * Names the Vue components for the official plays' bar, area and foot, and sets `hasActs`.
 */
import CollectionBetTypeComponent from '../myPlays/CollectionBetTypeComponent.vue'
import type { Panels } from '../views'
import OfficialArea from './OfficialArea.vue'
import OfficialFoot from './OfficialFoot.vue'

export const panels: Panels = {
  bar: CollectionBetTypeComponent,
  area: OfficialArea,
  foot: OfficialFoot,
  hasActs: true,
}
