/** What a draw of five digits is worth in 牛牛: 1 to 9, 0 for 牛牛 itself, 10 for 无牛. */
export function niuNiuValue(digits: readonly string[]) {
  const values = digits.map(Number)
  const total = values.reduce((sum, value) => sum + value, 0)
  // three digits make a multiple of ten exactly when the two others end like all five
  const hasTriple = values.some((a, i) => values.slice(i + 1).some((b) => (total - a - b) % 10 === 0))
  return hasTriple ? total % 10 : 10
}
