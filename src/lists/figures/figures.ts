/** A state as players read it, with the colour of its tag. */
export interface State {
  text: string
  tone: 'open' | 'win' | 'lose' | 'cancel' | 'done' | 'ongoing' | 'stopped'
}

/** One labelled value in a card, detail or report. */
export interface Figure {
  label?: string
  value?: unknown
  /** `big`: the main amount; `earn`: a profit or loss; `numbers`: numbers of a bet, which can be megabytes of text. */
  kind?: 'big' | 'earn' | 'numbers' | 'button'
  /** Takes a whole line. */
  isWide?: boolean
  state?: State
  /** Makes the value a link, or a button if `kind` says so. */
  tap?(): void
  /** Links the value to an outside page. */
  href?: unknown
}
