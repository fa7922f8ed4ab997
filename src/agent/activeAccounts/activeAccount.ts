/** The numbers of active players in one account's team. */
export interface ActiveAccount {
  LoginID: string
  DepositCount: number
  BetCount: number
  /** Counts the whole team. */
  ActiveBetAmountCount: number
  DirectMemberActiveBetCount: number
}
