/** A table in which every name stands for itself. */
export function nameTable<const T extends string>(...names: T[]) {
  return Object.fromEntries(names.map((name) => [name, name])) as { readonly [N in T]: N }
}
