/** A refusal, with the message that the player reads. */
export class Refusal extends Error {}

/** Returns the message of a refusal, and throws any other error again. */
export function reasonOf(error: unknown) {
  if (error instanceof Refusal) return error.message
  throw error
}
