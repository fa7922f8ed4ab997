/** Reads a list from a reply; servers send an empty one as null. */
export async function listOf<T>(reply: Promise<readonly T[] | null>): Promise<T[]> {
  const list = await reply
  if (list !== null && !Array.isArray(list)) throw new Error('the reply is no list')
  return list ?? []
}
