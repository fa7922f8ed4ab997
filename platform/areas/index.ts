import type { Area, World } from '../world'
import { account } from './account'
import { games } from './games'
import { lines } from './lines'
import { session } from './session'

/** Every area makes its routes and its state for one world. */
export const areas: ((world: World) => Area)[] = [lines, session, account, games]
