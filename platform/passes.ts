import { randomUUID } from 'node:crypto'
import type { Clock } from './clock'

/** Keeps values for some minutes, such as proofs of a passed step or counts of wrong tries. */
export class Passes<T> {
  private readonly entries = new Map<string, { value: T; expires: number }>()

  constructor(
    private readonly clock: Clock,
    private readonly minutes: number,
  ) {}

  /** Keeps the value under a new random key and returns the key. */
  issue(value: T) {
    const key = randomUUID()
    this.set(key, value)
    return key
  }

  set(key: string, value: T) {
    this.entries.set(key, { value, expires: this.clock.now() + this.minutes * 60_000 })
  }

  get(key: string) {
    const entry = this.entries.get(key)
    return entry && entry.expires > this.clock.now() ? entry.value : undefined
  }

  delete(key: string) {
    this.entries.delete(key)
  }
}
