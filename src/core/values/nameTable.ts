/** Maps every name to itself. The annotation lets the build drop unused tables. */
/* @__NO_SIDE_EFFECTS__ */
export function nameTable<const T extends string>(...names: T[]) {
  return Object.fromEntries(names.map((name) => [name, name])) as { readonly [N in T]: N }
}
