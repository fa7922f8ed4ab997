/** How many players of one account's team did something over some days. */
export interface ActiveAccount {
  LoginID: string
  DepositCount: number
  BetCount: number
  /** In the whole team. */
  ActiveBetAmountCount: number
  DirectMemberActiveBetCount: number
}
