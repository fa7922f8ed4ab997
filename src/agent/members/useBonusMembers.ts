import { drawnBy } from '@/lists/recordList'
import BonusMemberRow from './BonusMemberRow.vue'
import type { Bonus } from './bonuses'
import { type Member, useMembers } from './useMembers'

/**
 * The agents below the player, each with when his pay or contract was set. `operate` opens that of a direct member,
 * to be looked at or to be set.
 */
export function useBonusMembers(bonus: Bonus, operate: (loginId: string, how: 'status' | 'set') => void) {
  const members = useMembers({
    noDataMsg: bonus.noDataMsg,
    filter: () => ({ Direction: 'asc', IsAgent: true, ...bonus.filter }),
  })

  return {
    ...members,
    row: drawnBy(BonusMemberRow, (member: Member) => ({
      member,
      bonus,
      operate: (how) => operate(member.LoginID, how),
    })),
  }
}
