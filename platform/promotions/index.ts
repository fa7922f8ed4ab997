import type { World } from '../world'
import { firstDeposit } from './firstDeposit'
import { oneDollar } from './oneDollar'
import type { Promotion } from './promotion'
import { roulette } from './roulette'

/** The promotions that are on; some are several of one type. */
export const promotions: ((world: World) => Promotion | Promotion[])[] = [firstDeposit, roulette, oneDollar]
