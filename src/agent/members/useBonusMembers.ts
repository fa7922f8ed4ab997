import { drawnBy } from '@/lists/recordList'
import BonusMemberRow from './BonusMemberRow.vue'
import type { Bonus } from './bonuses'
import { type Member, useMembers } from './useMembers'

/**
 * The agents below the player, with the date of their pay or contract. `operate` shows or sets that of a direct member.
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
