/** A record that the server keeps as JSON text. One that can't be read is empty, so that it spares the list it is in. */
export function parseRecord<T extends object>(json?: string | null): Partial<T> {
  try {
    const value: unknown = JSON.parse(json ?? '')
    if (typeof value === 'object' && value) return value
  } catch {
    // it was no JSON
  }
  return {}
}
