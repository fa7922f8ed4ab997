import { readJSON } from './readJSON'

/**
 * Reads a record that the server keeps as JSON text. An unreadable one becomes empty, so that it doesn't spoil the
 * list around it.
 */
export function parseRecord<T extends object>(json?: string | null): Partial<T> {
  try {
    const value: unknown = readJSON(json ?? '')
    if (typeof value === 'object' && value) return value
  } catch {
    // not JSON
  }
  return {}
}
