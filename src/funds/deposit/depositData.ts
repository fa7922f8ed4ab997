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

/** A bank transfer that the player still has to make. */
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

/** How to open the page of an outside payment service. */
export interface PostInfo {
  Url?: string | null
  Method: ThirdPartySendMethod
  Parameters?: Record<string, string> | null
  /** Shown to the player instead of that page. */
  ForPlayerMsg?: string | null
  /** Only with the method `SHOW_BANK_PAGE`: "BankName=…&BankAccount=…". */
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
  /** Nobody asks for the player's name: the one on his first card is used. */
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
