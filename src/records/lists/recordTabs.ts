/** Links between the records of bets and of chases. */
export const recordTabs = (isTeamReport: boolean) => {
  const team = isTeamReport ? 'Team' : ''
  return [
    ['投注记录', `/${team}BetRecord`],
    ['追号记录', `/${team}ScheduleRecord`],
  ] as const
}
