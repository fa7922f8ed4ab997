/*
 * Bundles the bar, area and foot of the number filter, with the collection as its bar.
 */
import CollectionBetTypeComponent from '../myPlays/CollectionBetTypeComponent.vue'
import type { Panels } from '../views'
import ExcludeArea from './ExcludeArea.vue'
import ExcludeFoot from './ExcludeFoot.vue'

export const panels: Panels = {
  bar: CollectionBetTypeComponent,
  area: ExcludeArea,
  foot: ExcludeFoot,
  hasActs: true,
}
