import { postForm } from '@/core/server/request'

type Fields = Parameters<typeof postForm>[1]

/** Asks for what may not be there, such as a pay or contract that nobody has set. */
export async function tryAskServer<T>(path: string, fields?: Fields) {
  return (await postForm<T | '' | null>(path, fields)) || undefined
}

/** The same for an answer without which nothing goes on. */
export async function askServer<T>(path: string, fields?: Fields) {
  const reply = await tryAskServer<T>(path, fields)
  if (!reply) throw new Error(`${path} has nothing`)
  return reply
}
