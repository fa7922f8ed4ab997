/** The USDT chains; each text is the member's own name. */
export const CurrencyType = {
  USDT_ERC20: { key: 0, val: 'USDT_ERC20' },
  USDT_TRC20: { key: 1, val: 'USDT_TRC20' },
} as const
export type CurrencyType = (typeof CurrencyType)[keyof typeof CurrencyType]['key']

/** The display names of the USDT chains. */
export const VCPArray = [
  { ID: 0, KEY: 'USDT_ERC20', NAME: 'ERC20' },
  { ID: 1, KEY: 'USDT_TRC20', NAME: 'TRC20' },
] as const

/** The state of a USDT deposit request. */
export const USDTDepositRequestStatus = {
  WAITING: 0,
  CONFIRM: 1,
  CANCEL: 2,
} as const
export type USDTDepositRequestStatus =
  (typeof USDTDepositRequestStatus)[keyof typeof USDTDepositRequestStatus]

/** The state of a USDT withdrawal request. */
export const USDTWithdrawRequestState = {
  WAITING: 0,
  SUCCESS: 1,
  CANCEL: 2,
  HANDLE: 3,
  FAIL: 4,
} as const
export type USDTWithdrawRequestState =
  (typeof USDTWithdrawRequestState)[keyof typeof USDTWithdrawRequestState]

/** Whether the exchange rate of a USDT withdrawal is normal or carries a warning. */
export const USDTWithdrawExchangeRateState = {
  NORMAL: 0,
  WARNING: 1,
} as const
export type USDTWithdrawExchangeRateState =
  (typeof USDTWithdrawExchangeRateState)[keyof typeof USDTWithdrawExchangeRateState]

/** The outcome of binding a USDT address. */
export const USDTAddressValidationResult = {
  SUCCESS: 0,
  ERROR: 1,
  ADDRESS_EXIST: 2,
  DISABLE_BINDING: 3,
  DRAW_PASSWORD_ERROR: 4,
  ADD_ERROR: 5,
  NO_BANK_CARD: 6,
  IS_ALREADY_BINDING: 7,
  LOGIN_ID_ERROR: 8,
  WRONG_FIRST_BANK_CARD_ACCOUNT: 9,
  WRONG_FIRST_BANK_CARD_NAME: 10,
  ADDRESS_FORMAT_ERROR: 11,
  IN_BLACKLIST: 12,
} as const
export type USDTAddressValidationResult =
  (typeof USDTAddressValidationResult)[keyof typeof USDTAddressValidationResult]

export const USDTAddressValidationResultStr: Record<keyof typeof USDTAddressValidationResult, string> = {
  SUCCESS: 'SUCCESS',
  ERROR: '未知错误',
  ADDRESS_EXIST: '地址已存在',
  DISABLE_BINDING: '绑定功能未开启',
  DRAW_PASSWORD_ERROR: '资金密码错误',
  ADD_ERROR: '添加失败',
  NO_BANK_CARD: '尚未绑定银行卡',
  IS_ALREADY_BINDING: '重复绑定',
  LOGIN_ID_ERROR: '查无帐号',
  WRONG_FIRST_BANK_CARD_ACCOUNT: '第一张银行卡卡号错误',
  WRONG_FIRST_BANK_CARD_NAME: '与第一张银行卡姓名不符',
  ADDRESS_FORMAT_ERROR: '地址格式错误',
  IN_BLACKLIST: '此地址规格不符',
}

/** The status that the USDT payment service reports. */
export const USDTApiStatus = {
  FAIL: 0,
  PROCESSING: 1,
  SUCCESS: 2,
  NOT_FOUND_MERCHANT: 3,
  GET_EXCHANGERATE_FAIL: 4,
  GET_DEPOSIT_ADDRESS_FAIL: 5,
  GET_WITHDRAW_ADDRESS_FAIL: 6,
  CREATE_WITHDRAW_FAIL: 7,
  REPEAT_WITHDRAWID: 8,
  NOT_FOUND_WITHDRAWID: 9,
  USERADDRESS_ISNULL: 10,
  EXCHANGERATE_CHANGES: 11,
} as const
export type USDTApiStatus = (typeof USDTApiStatus)[keyof typeof USDTApiStatus]

/** The electronic purses that can be bound. */
export const ElectronicPurseType = {
  GOUBAO: { key: 0, val: '购宝' },
} as const
export type ElectronicPurseType = (typeof ElectronicPurseType)[keyof typeof ElectronicPurseType]['key']

/** The display names of the electronic purses. */
export const EPAYArray = [{ ID: 0, KEY: 'GOUBAO', NAME: '购宝钱包' }] as const

/** The kind of a transfer with an outside game. */
export const ExternalGameTransType = {
  ALL: 0,
  DEPOSIT: 1,
  DISPENSING: 2,
} as const
export type ExternalGameTransType = (typeof ExternalGameTransType)[keyof typeof ExternalGameTransType]

/** The state of a transfer with an outside game, and of each balance that is recycled. */
export const ExternalGameTransState = {
  PENDING: 0,
  SUCCESS: 1,
  FAIL: 2,
  CREATE: 3,
} as const
export type ExternalGameTransState = (typeof ExternalGameTransState)[keyof typeof ExternalGameTransState]

/** Where a transfer from an outside game goes: the player's wallet or the safety box. */
export const ExternalGameTransTarget = {
  USER_WALLET: 0,
  SAFETY_BOX: 1,
} as const
export type ExternalGameTransTarget = (typeof ExternalGameTransTarget)[keyof typeof ExternalGameTransTarget]

/** The direction of a transfer with the safety box. */
export const SafetyBoxTransType = {
  TRANS_IN: 1,
  TRANS_OUT: 2,
} as const
export type SafetyBoxTransType = (typeof SafetyBoxTransType)[keyof typeof SafetyBoxTransType]

/** The state of the recycling of an outside-game balance. */
export const ExternalGameRecycleState = {
  PENDING: 0,
  SUCCESS: 1,
  FAIL: 2,
  LESS_THEN_MINIMUN_AMOUNT: 3,
} as const
export type ExternalGameRecycleState =
  (typeof ExternalGameRecycleState)[keyof typeof ExternalGameRecycleState]

/** The outcome of asking for a video. INSUFFICIENT_BET_AMOUNT comes with the amount that is still to be bet. */
export const ExternalVideoResult = {
  SUCCESS: 0,
  INSUFFICIENT_BET_AMOUNT: 1,
  FAILED: 2,
} as const
export type ExternalVideoResult = (typeof ExternalVideoResult)[keyof typeof ExternalVideoResult]
