import BonusMemberRow, { type BonusMemberCells } from './BonusMemberRow.vue'
import type { Bonus } from './bonuses'
import { type Member, useMembers } from './useMembers'

/**
 * The agents below the player, each with when his pay or contract was set. `operate` opens that of a direct member,
 * to be looked at or to be set.
 */
export function useBonusMembers(bonus: Bonus, operate: BonusMemberCells['operate']) {
  const members = useMembers({
    noDataMsg: bonus.noDataMsg,
    filter: () => ({ Direction: 'asc', IsAgent: true, ...bonus.filter }),
  })

  /** Lists everybody again after a change. */
  function updateDataTable() {
    members.SearchLoginID.value = ''
    return members.restart()
  }

  return {
    ...members,
    updateDataTable,
    head: ['用户名 设置时间', '团队人数', ''],
    columns: 'minmax(0, 1fr) 52px calc(36px + 56px * var(--zoom))',
    row: BonusMemberRow,
    cells: (member: Member): BonusMemberCells => ({ member, bonus, operate }),
  }
}
