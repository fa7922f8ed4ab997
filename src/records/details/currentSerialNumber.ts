import { loadIssueInfo } from '@/lottery/issues/gameIssues'

/** The open issue of a game, if there is one. */
export async function currentSerialNumber(gameId: number) {
  const { CurrentIssue } = await loadIssueInfo(gameId)
  return CurrentIssue?.SerialNumber
}
