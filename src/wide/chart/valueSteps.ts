/** About five round whole steps that span 0 and all values. */
export function valueSteps(values: readonly number[]) {
  const low = Math.min(0, ...values)
  const high = Math.max(0, ...values)
  const least = Math.max(1, (high - low) / 5)
  const power = 10 ** Math.floor(Math.log10(least))
  const step = power * ([1, 2, 5].find((times) => times * power >= least) ?? 10)
  const first = Math.floor(low / step)
  const last = Math.max(first + 1, Math.ceil(high / step))
  return Array.from({ length: last - first + 1 }, (_, i) => (first + i) * step)
}
