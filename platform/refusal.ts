/** Why something is refused, in the words that the player reads. */
export class Refusal extends Error {}

/** The text of a refusal; any other error stays one. */
export function reasonOf(error: unknown) {
  if (error instanceof Refusal) return error.message
  throw error
}
