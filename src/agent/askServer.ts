import { postForm } from '@/core/server/request'

type Fields = Parameters<typeof postForm>[1]

/** Requests something that may not exist, such as a contract that was never made. */
export async function tryAskServer<T>(path: string, fields?: Fields) {
  return (await postForm<T | '' | null>(path, fields)) || undefined
}

/** Requests something that must exist, and throws otherwise. */
export async function askServer<T>(path: string, fields?: Fields) {
  const reply = await tryAskServer<T>(path, fields)
  if (!reply) throw new Error(`${path} has nothing`)
  return reply
}
