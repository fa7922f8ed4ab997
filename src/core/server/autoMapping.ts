type Fields = Record<string, unknown>

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value)

/**
 * Takes over what a reply has set: of the fields that the target has, those of the same kind, and records field by
 * field. What the reply leaves out or sets to false, 0, "" or null stays, so the target begins with fresh values.
 */
export function AutoMapping(source: object, target: object) {
  for (const [name, present] of Object.entries(target)) {
    const value = (source as Fields)[name]
    if (!value || kindOf(value) !== kindOf(present)) continue
    if (kindOf(value) === 'object') AutoMapping(value, present)
    else (target as Fields)[name] = value
  }
}
