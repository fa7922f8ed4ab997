/*
 * Gives each record page a function that builds its list. Nothing is built until the function is
 * called, which belongs in a component's setup because lists register watchers.
 */
import type { RecordList } from '@/lists/recordList'
import { useBetRecords } from './useBetRecords'
import { useBonusWalletRecords } from './useBonusWalletRecords'
import { useCashFlowRecords } from './useCashFlowRecords'
import { useDepositAndWithdrawRecords } from './useDepositAndWithdrawRecords'
import { useScheduleRecords } from './useScheduleRecords'

/** The list of each record page, by route name. */
export const listsByRoute: Record<string, () => RecordList> = {
  BetRecord: () => useBetRecords(),
  // Bets and chases share one builder each; `true` turns it into the team's list.
  TeamBetRecord: () => useBetRecords(true),
  ScheduleRecord: () => useScheduleRecords(),
  TeamScheduleRecord: () => useScheduleRecords(true),
  CashFlowRecord: useCashFlowRecords,
  DepositAndWithdrawRecord: useDepositAndWithdrawRecords,
  BonusWallet: useBonusWalletRecords,
}
