import type { DepositAmountMode, DepositType, ThirdPartySendMethod } from '@/core/constants'

/** One way to pay in. */
export interface DepositChannel {
  ID: number
  /** The tab that it stands under. */
  AccountType: DepositType
  /** The kind of the receiving account. */
  BankType: DepositType
  BankCode?: string | null
  /** An outside payment service serves it. */
  IsThirdParty: boolean
  IsPersonal: boolean
  MinDeposit?: number | null
  MaxDeposit?: number | null
  /** In percent of the amount. */
  FeeRate?: number | null
  GenerateAmountMode: DepositAmountMode
  /** Amounts to offer, with commas between them. */
  FixedAmount?: string | null
  /** The player picks one of `SupportBanks`. */
  ChooseBank: boolean
  SupportBanks?: Record<string, string> | null
}

/** A transfer that the player has still to make, and where to. */
export interface DepositTransferInfo {
  ID: number
  /** Milliseconds until it lapses. */
  TimeLeft?: number | null
  SerialNumber?: string | null
  Amount: number
  Name?: string | null
  IsPersonal: boolean
  BankAccountAccountType: DepositType
  BankAccountBankType: DepositType
  BankAccountBankCode?: string | null
  BankAccountBankLogo?: string | null
  BankAccountOwner?: string | null
  BankAccountAccountNumberTip?: string | null
  BankAccountBranch?: string | null
  Note?: string | null
  BankAccountBankUrl?: string | null
}

/** Where an outside payment service takes the money. */
export interface PostInfo {
  Url?: string | null
  Method: ThirdPartySendMethod
  Parameters?: Record<string, string> | null
  /** Told in place of the way there. */
  ForPlayerMsg?: string | null
  /** Of the method `SHOW_BANK_PAGE`: "BankName=…&BankAccount=…". */
  BankCardInfo?: string | null
}

export interface ThirdPartyDepositResult {
  ID: number
  PostInfo?: PostInfo | null
}

export interface DepositInitReply {
  NeedNameDepositTypeAry?: DepositType[] | null
  DepositWithBankCard: boolean
  NoBankCard: boolean
  EnableTRC: boolean
  EnableERC: boolean
  /** The name of the player's first card is used, so that he is not asked for one. */
  AutoInputFirstBankCardNameToAlipayToBank: boolean
  AutoInputFirstBankCardNameToBank: boolean
  PlayerElectronicPurseTypes?: number[] | null
  DepositTips?: Record<string, string | null> | null
  DepositResponse?: DepositTransferInfo | null
  ThirdPartyPaymentDepositResponse?: ThirdPartyDepositResult | null
  ThirdPartyPaymentPendingCheck: boolean
  IsDeposit: boolean
  AvailableDepositChannelList?: DepositChannel[] | null
  OnlineBankMaxDeposit?: number | null
}

declare module '@/core/hub/adapters' {
  interface HubPushes {
    /** One of the player's deposits has been cancelled. */
    CancelDepositNotify: unknown
  }
}
