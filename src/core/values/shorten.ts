/** Shortens a text for display, since a number list may hold 100,000 entries. */
export function shorten(text: string, most = 50) {
  return text.length > most ? `${text.slice(0, most)}…` : text
}

/** The beginning of a list as text, without joining all of a long one. */
export function shortList(entries: readonly string[]) {
  return shorten(entries.slice(0, 50).join(','))
}
