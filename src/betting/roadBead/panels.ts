/*
 * Names the Vue components for the road plays' bar, area and foot.
 */
import type { Panels } from '../views'
import RoadBeadArea from './RoadBeadArea.vue'
import RoadBeadBar from './RoadBeadBar.vue'
import RoadBeadSlip from './RoadBeadSlip.vue'

export const panels: Panels = { bar: RoadBeadBar, area: RoadBeadArea, foot: RoadBeadSlip }
