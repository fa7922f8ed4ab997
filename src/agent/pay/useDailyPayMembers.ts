/*
 * Joins the list of members to the pages about their pay: choosing somebody loads what is needed,
 * keeps it in `member` and then calls `show`.
 */
import { shallowRef } from 'vue'
import type { DailyPayConfigType } from '@/core/constants'
import { latest } from '@/core/server/request'
import { tellFailure } from '@/ui/forms/tellFailure'
import { withLoading } from '@/ui/loading'
import { dailyPay } from '../members/bonuses'
import { useBonusMembers } from '../members/useBonusMembers'

/** The agents below the player, and the one whose pay is open. `show` is called once everything is loaded. */
export function useDailyPayMembers<Needed extends object>(
  type: DailyPayConfigType,
  ask: (loginId: string) => Promise<Needed>,
  show: (how: 'status' | 'set') => void,
) {
  const member = shallowRef<Needed & { loginId: string }>()
  const newest = latest()

  async function onDailyPayOperate(loginId: string, how: 'status' | 'set') {
    try {
      // An answer overtaken by a newer choice comes back as undefined and is dropped, so it can't
      // open the wrong member.
      const needed = await newest(withLoading(ask(loginId)))
      if (!needed) return
      // Set before `show`, so that what opens finds its member. After a failure the earlier one
      // stays.
      member.value = { ...needed, loginId }
      show(how)
    } catch (error) {
      tellFailure(error, '伺服器错误')
    }
  }

  return { member, members: useBonusMembers(dailyPay(type), onDailyPayOperate) }
}
