/**
 * Whether a reply tells as little as none. An empty list says something, and what gives no reply is there for what it
 * does alone.
 */
export function holdsNothing(reply: unknown) {
  return (
    reply === null ||
    reply === '' ||
    (typeof reply === 'object' && !Array.isArray(reply) && !Object.keys(reply).length)
  )
}
