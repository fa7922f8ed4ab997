type Fields = Record<string, unknown>

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value)

/**
 * Copies the values of a reply into the target's fields of the same name and type, field by field for nested records.
 * Values that are left out, false, 0, "" or null don't overwrite the target's, so the target should hold fresh ones.
 */
export function AutoMapping(source: object, target: object) {
  for (const [name, present] of Object.entries(target)) {
    const value = (source as Fields)[name]
    if (!value || kindOf(value) !== kindOf(present)) continue
    if (kindOf(value) === 'object') AutoMapping(value, present)
    else (target as Fields)[name] = value
  }
}
