import { path } from '@/core/address'
import { postJSON } from '@/core/request'

/** The issue of a game that can be bet on now, if there is one. */
export async function currentSerialNumber(gameId: number) {
  const { CurrentIssue } = await postJSON<{ CurrentIssue?: { SerialNumber: string } | null }>(
    path`/api/Bet/IssueInfo/${gameId}`,
    {},
    { background: true },
  )
  return CurrentIssue?.SerialNumber
}
