import { loadIssueInfo } from '@/lottery/issues/gameIssues'

/** The issue of a game that can be bet on now, if there is one. */
export async function currentSerialNumber(gameId: number) {
  const { CurrentIssue } = await loadIssueInfo(gameId)
  return CurrentIssue?.SerialNumber
}
