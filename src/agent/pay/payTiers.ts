interface Column {
  label: string
  /** The name of the field in the server's tiers. */
  field: string
  unit: string
}

/** The columns of a table of tiers: what a rate requires, and the rate itself. */
export interface TierColumns {
  needs: readonly Column[]
  rate: Column
}

/** A rate with the amounts that it requires. They are empty if the platform no longer has the rate. */
export interface PayTier {
  rate: number
  needs: readonly number[]
}

const byRate = (a: PayTier, b: PayTier) => a.rate - b.rate

/** Reads the server's tiers and sorts them by rate. */
export function toTiers(rows: readonly Record<string, number>[], { needs, rate }: TierColumns) {
  const tiers = rows.map(
    (row): PayTier => ({ rate: row[rate.field] ?? 0, needs: needs.map(({ field }) => row[field] ?? 0) }),
  )
  return tiers.sort(byRate)
}

export const upTo = (tiers: readonly PayTier[], most: number) => tiers.filter(({ rate }) => rate <= most)

/**
 * The tiers to choose somebody's pay from: those that the agent may grant, and all up to the present rate. Pay never
 * goes down, so the present rate stays even when its tier is gone.
 */
export function tiersFor(tiers: readonly PayTier[], granted: readonly PayTier[], present: number) {
  const open = tiers.filter((tier) => tier.rate <= present || granted.includes(tier))
  if (!present || open.some(({ rate }) => rate === present)) return open
  return [...open, { rate: present, needs: [] }].sort(byRate)
}
