import type { World } from '../world'
import { firstDeposit } from './firstDeposit'
import type { Promotion } from './promotion'

/** The promotions that are on. */
export const promotions: ((world: World) => Promotion)[] = [firstDeposit]
