interface Column {
  label: string
  /** Where a tier of the server has it. */
  field: string
  unit: string
}

/** How the tiers of a kind of pay read: what a rate asks for, and the rate. */
export interface TierColumns {
  needs: readonly Column[]
  rate: Column
}

/** A rate and the amounts that it asks for; none for a rate that the platform no longer has. */
export interface PayTier {
  rate: number
  needs: readonly number[]
}

const byRate = (a: PayTier, b: PayTier) => a.rate - b.rate

/** The tiers as the server lists them, the lowest rate first. */
export function toTiers(rows: readonly Record<string, number>[], { needs, rate }: TierColumns) {
  const tiers = rows.map(
    (row): PayTier => ({ rate: row[rate.field] ?? 0, needs: needs.map(({ field }) => row[field] ?? 0) }),
  )
  return tiers.sort(byRate)
}

export const upTo = (tiers: readonly PayTier[], most: number) => tiers.filter(({ rate }) => rate <= most)

/**
 * The tiers from which the pay of somebody is picked: those that the agent may grant, and all up to the present one. Pay
 * never goes down, so that one stays even when its tier is gone.
 */
export function tiersFor(tiers: readonly PayTier[], granted: readonly PayTier[], present: number) {
  const open = tiers.filter((tier) => tier.rate <= present || granted.includes(tier))
  if (!present || open.some(({ rate }) => rate === present)) return open
  return [...open, { rate: present, needs: [] }].sort(byRate)
}
