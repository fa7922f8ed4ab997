/** A state in the words of the player, and its colour on the dark tag. */
export interface State {
  text: string
  tone: 'open' | 'win' | 'lose' | 'cancel' | 'done' | 'ongoing' | 'stopped'
}

/** One value beside its label, as cards, details and reports show it. */
export interface Figure {
  label?: string
  value?: unknown
  /**
   * `big`: an amount that leads; `earn`: a profit or loss; `numbers`: the numbers of a bet, which may be
   * megabytes of text.
   */
  kind?: 'big' | 'earn' | 'numbers' | 'button'
  /** Needs a line of its own. */
  isWide?: boolean
  state?: State
  /** What a tap on the value does; a `button` looks like one. */
  tap?(): void
  /** Makes the value a link to an outside page. */
  href?: unknown
}
