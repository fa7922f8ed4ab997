/** A table in which every name stands for itself. Builds leave out the tables that nothing reads. */
/* @__NO_SIDE_EFFECTS__ */
export function nameTable<const T extends string>(...names: T[]) {
  return Object.fromEntries(names.map((name) => [name, name])) as { readonly [N in T]: N }
}
