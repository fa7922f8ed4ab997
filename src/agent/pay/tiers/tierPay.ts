/*
 * Gets the tiers of one kind of pay, picks those the agent may grant, and reads the agreed rate
 * out of a pay record. Whatever differs between the kinds, such as paths, field names and how the
 * ceiling counts, comes in with `PayKind`.
 */
import { parseRecord } from '@/core/server/parseRecord'
import { store } from '@/core/store'
import { askServer } from '../../askServer'
import type { DailyPayRecord } from '../dailyPay'
import { type PayTier, toTiers } from '../payTiers'
import type { PayKind } from './kinds'

export interface TierRules {
  tiers: readonly PayTier[]
  /** The tiers that the agent may grant. */
  granted: readonly PayTier[]
  /** The agent's own rate, which limits them. */
  ceiling: number
}

export async function askTierRules(kind: PayKind): Promise<TierRules> {
  const [path, text, list] = kind.rule
  const [rules, { Rate }] = await Promise.all([
    askServer<Record<string, string>>(path),
    askServer<{ Rate?: Record<string, number> | null }>('/api/DailyPay/GetCeiling', {
      loginId: store.state.userinfo.userName,
      type: kind.type,
    }),
  ])
  // Without a rate of his own the ceiling is 0, so no tier above 0 can be granted.
  const ceiling = Rate?.[kind.permission] ?? 0
  // A missing rule text makes JSON.parse throw, so the load fails instead of showing no tiers. A
  // missing list inside the text just gives none.
  const tiers = toTiers(JSON.parse(rules[text] ?? '')[list] ?? [], kind.columns)
  // Of the tiers 10, 20 and 30 a ceiling of 20 leaves 10 and 20, or only 10 where the rate has to
  // stay below it.
  const granted = tiers.filter(({ rate }) => (kind.isBelowCeiling ? rate < ceiling : rate <= ceiling))
  return { tiers, granted, ceiling }
}

/** The agreed rate; 0 if none was set. */
export const rateIn = (record: DailyPayRecord | undefined, { field }: PayKind) =>
  parseRecord<Record<string, number>>(record?.Content)[field] ?? 0
