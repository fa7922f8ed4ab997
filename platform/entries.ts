import type { Clock } from './clock'
import type { Player } from './players'

/** One thing that a player did, or that happened to his money. */
export interface Entry {
  id: number
  /** The number under which players and cash flow know it. */
  serial: string
  player: Player
  time: number
}

/** Gives every entry an id of its own. */
export class Entries {
  private lastId = 0

  constructor(private readonly clock: Clock) {}

  nextId() {
    return ++this.lastId
  }

  /** `kind` is the letter that the serial number begins with. */
  make(kind: string, player: Player, time = this.clock.now()): Entry {
    const id = this.nextId()
    return { id, serial: kind + `${id}`.padStart(10, '0'), player, time }
  }
}
