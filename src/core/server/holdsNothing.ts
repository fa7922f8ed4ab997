/**
 * Whether a reply is empty and so says nothing about the outcome. An empty list does say something, and undefined
 * comes from calls that are made for their effect only.
 */
export function holdsNothing(reply: unknown) {
  return (
    reply === null ||
    reply === '' ||
    (typeof reply === 'object' && !Array.isArray(reply) && !Object.keys(reply).length)
  )
}
