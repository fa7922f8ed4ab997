/** The favourites of one game; the server keeps a text like this for each. */
interface GameEntry {
  code: string
  betType: string[]
}

function read(text: string): GameEntry | undefined {
  try {
    const entry = JSON.parse(text)
    return Array.isArray(entry?.betType) ? entry : undefined
  } catch {
    return undefined
  }
}

const isOf = (gameCode: string) => (text: string) => read(text)?.code === gameCode

export function playsOfGame(stored: readonly string[], gameCode: string) {
  const text = stored.find(isOf(gameCode))
  return text === undefined ? [] : (read(text)?.betType ?? [])
}

/** The stored texts with other favourites for one game; what can't be read is somebody else's and stays. */
export function withPlaysOfGame(stored: readonly string[], gameCode: string, betType: readonly string[]) {
  const at = stored.findIndex(isOf(gameCode))
  const entry = betType.length ? [JSON.stringify({ code: gameCode, betType })] : []
  if (at < 0) return [...stored, ...entry]
  return [...stored.slice(0, at), ...entry, ...stored.slice(at + 1)]
}
