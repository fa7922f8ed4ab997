import type { World } from '../world'
import { firstDeposit } from './firstDeposit'
import { kenoDeposit } from './kenoDeposit'
import { newbieQuest } from './newbieQuest'
import { oneDollar } from './oneDollar'
import type { Promotion } from './promotion'
import { redPacketSolitaire } from './redPacketSolitaire'
import { roulette } from './roulette'
import { signIn } from './signIn'

/** The promotions that are on; some are several of one type. */
export const promotions: ((world: World) => Promotion | Promotion[])[] = [
  firstDeposit,
  kenoDeposit,
  signIn,
  roulette,
  oneDollar,
  redPacketSolitaire,
  newbieQuest,
]
