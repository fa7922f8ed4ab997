/** The favourites of one game. The server keeps them as one JSON text for each game. */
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

/** Replaces the favourites of one game in the stored texts. Unreadable texts stay as they are. */
export function withPlaysOfGame(stored: readonly string[], gameCode: string, betType: readonly string[]) {
  const at = stored.findIndex(isOf(gameCode))
  const entry = betType.length ? [JSON.stringify({ code: gameCode, betType })] : []
  if (at < 0) return [...stored, ...entry]
  return [...stored.slice(0, at), ...entry, ...stored.slice(at + 1)]
}
