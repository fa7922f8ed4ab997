import { computed } from 'vue'
import type { LotteryGameInfo } from '@/lottery/games/lotteryGameInfo'
import type { NumberCell } from '@/plays/model/types'
import type { MultiBetData } from './useMultiBet'

/** What every layout of a game's board is given. */
export interface BoardProps {
  data: MultiBetData
  numbers: NumberCell[][]
  /** Its issues, once they are loaded. */
  info?: LotteryGameInfo
}

/** Whether a game takes bets, and what the player is told when it doesn't. */
export function useGameState(props: BoardProps) {
  const isOpen = computed(() => !!props.info?.currentIssue && !props.info.isMaintain)
  const isOffline = computed(() => props.data.isOfficialOffline || !!props.info?.isOfficialOffline)
  const notice = computed(() => {
    if (!props.info) return undefined
    if (isOffline.value) return '官方停售'
    if (props.info.isMaintain) return '抱歉! 正在维护中…'
    return props.info.currentIssue ? undefined : '抱歉! 已暂停下注…'
  })
  /** The newest closed issue, which may still wait for its draw. */
  const lastIssue = computed(() => props.info?.oldIssues[0])

  return { isOpen, isOffline, notice, lastIssue }
}
