type Texts = Record<string, string | undefined | { readonly key: number; readonly val?: string }>

/** The text that a result table gives for the member name in a reply. */
export function resultText(table: Texts, name: string, otherwise: string) {
  const entry = Object.entries(table).find(([member]) => member === name)?.[1]
  return (typeof entry === 'object' ? entry.val : entry) ?? otherwise
}
