import { watch } from 'vue'
import type { useReportBase } from '@/lists/search/useReportBase'
import { betSent } from '@/placing/placeBet'

/**
 * Renews a list whose records can be bet again: players who don't find the new bet there would place it twice, most of
 * all when no answer about it came.
 */
export function renewAfterBet({ sent, update }: Pick<ReturnType<typeof useReportBase>, 'sent' | 'update'>) {
  watch(betSent, (isSent) => {
    if (!isSent && sent.value) update()
  })
}
