import { toRef } from 'vue'
import type { Filter } from '../search/filters'

/** The head of the pages about bets and chases, which lead to each other. */
export const recordTabs = (isTeamReport: boolean) => {
  const team = isTeamReport ? 'Team' : ''
  return [
    ['投注记录', `/${team}BetRecord`],
    ['追号记录', `/${team}ScheduleRecord`],
  ] as const
}

/** The member of the team whose records are searched. */
export function userNameFilter({
  form,
  formError,
}: {
  form: { LoginId?: string }
  formError: Record<string, string>
}): Filter {
  return { kind: 'text', placeholder: '用户名', model: toRef(form, 'LoginId'), error: formError.LoginId }
}
