/*
 * Bundles the area and the foot of the credit board.
 */
import type { Panels } from '../views'
import CreditArea from './CreditArea.vue'
import CreditFoot from './CreditFoot.vue'

export const panels: Panels = { area: CreditArea, foot: CreditFoot, hasActs: true }
