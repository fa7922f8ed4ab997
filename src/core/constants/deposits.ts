/** The deposit channel kind. */
export const DepositType = {
  BANK: 0,
  ONLINEPAY: 1,
  WEIXIN: 2,
  TENPAY: 3,
  QQ: 4,
  ALIPAY: 5,
  JD: 6,
  BAIDU: 7,
  UNION: 8,
  QUICK: 9,
  QUICKPASS: 10,
  OTHER: 11,
  PHONE: 12,
  ALIPAYPASSWORD: 13,
  ONLINEBANK: 14,
  USDT: 15,
  THIRDPARTY_USDT: 16,
  GOUBAO: 17,
} as const
export type DepositType = (typeof DepositType)[keyof typeof DepositType]

/** The display names of the deposit types. Players choose from them in this order. */
export const DepositTypeArray = [
  { ID: 0, KEY: 'BANK', NAME: '网银汇款' },
  { ID: 1, KEY: 'ONLINEPAY', NAME: '在线支付' },
  { ID: 2, KEY: 'WEIXIN', NAME: '微信支付' },
  { ID: 3, KEY: 'TENPAY', NAME: '财付通' },
  { ID: 4, KEY: 'QQ', NAME: 'QQ钱包' },
  { ID: 5, KEY: 'ALIPAY', NAME: '支付宝' },
  { ID: 6, KEY: 'JD', NAME: '京东支付' },
  { ID: 7, KEY: 'BAIDU', NAME: '百度支付' },
  { ID: 8, KEY: 'UNION', NAME: '银联扫码' },
  { ID: 9, KEY: 'QUICK', NAME: '快捷支付' },
  { ID: 10, KEY: 'QUICKPASS', NAME: '云闪付' },
  { ID: 11, KEY: 'OTHER', NAME: '其它' },
  { ID: 12, KEY: 'PHONE', NAME: '手机转帐' },
  { ID: 13, KEY: 'ALIPAYPASSWORD', NAME: '支付宝口令' },
  { ID: 14, KEY: 'ONLINEBANK', NAME: '网银' },
  { ID: 15, KEY: 'USDT', NAME: '虚拟币' },
  { ID: 16, KEY: 'THIRDPARTY_USDT', NAME: 'USDT' },
  { ID: 17, KEY: 'GOUBAO', NAME: '购宝钱包' },
] as const

/** How an outside payment service is reached: by a form sent with GET or POST, a QR code, or a bank transfer. */
export const ThirdPartySendMethod = {
  GET: 0,
  POST: 1,
  QRCODE: 2,
  SHOW_BANK_PAGE: 3,
} as const
export type ThirdPartySendMethod = (typeof ThirdPartySendMethod)[keyof typeof ThirdPartySendMethod]

/** The form that a channel requires of the deposit amount. */
export const DepositAmountMode = {
  Normal: 0,
  AutoDecimal: 1,
  UNITS_DIGIT_NOT_ZERO: 2,
} as const
export type DepositAmountMode = (typeof DepositAmountMode)[keyof typeof DepositAmountMode]

/** The outcome of a deposit request. */
export const DepositRequestResult = {
  SUCCESS: 0,
  INVALID_ACCOUNT: 1,
  INVALID_AMOUNT: 2,
  EMPTY_NAME: 3,
  DEPOSIT_DISABLED: 4,
  HAVE_PENDING_REQUEST: 5,
  UNKNOWN_ERROR: 6,
  NO_BANKCARD: 7,
  NO_CHANNEL: 8,
  CHANNEL_DISABLED: 9,
  CHANNEL_NOT_OPEN: 10,
} as const
export type DepositRequestResult = (typeof DepositRequestResult)[keyof typeof DepositRequestResult]

export const DepositRequestResultStr: Record<keyof typeof DepositRequestResult, string> = {
  SUCCESS: '成功',
  INVALID_ACCOUNT: '不允许的银行',
  INVALID_AMOUNT: '入款金额在允许范围外',
  EMPTY_NAME: '请输入入款姓名',
  DEPOSIT_DISABLED: '该用户充值功能已被停用',
  HAVE_PENDING_REQUEST: '尚有一笔充值未完成',
  UNKNOWN_ERROR: '未知错误',
  NO_BANKCARD: '尚未绑定银行卡',
  NO_CHANNEL: '入款渠道匹配中,请联系客服',
  CHANNEL_DISABLED: '渠道禁止使用,请重整后再做尝试',
  CHANNEL_NOT_OPEN: '该渠道未开放，如有疑问请洽客服人员',
}

/** The outcome of the examination of a deposit request. */
export const DepositExaminationValidationResult = {
  SUCCESS: 0,
  UNKNOWN_ERROR: 1,
  DEPOSIT_REQUEST_NOTFOUND: 2,
  INVALID_STATE: 3,
  SAVE_FAILED: 4,
  DEPOSIT_ACCOUNT_FAILED: 5,
  COMPLETED_ORDER: 6,
} as const
export type DepositExaminationValidationResult =
  (typeof DepositExaminationValidationResult)[keyof typeof DepositExaminationValidationResult]

/** The state of a deposit request. */
export const DepositRequestState = {
  WAITING: 0,
  CONFIRM: 1,
  CANCEL: 2,
  CREATE_ORDER: 3,
} as const
export type DepositRequestState = (typeof DepositRequestState)[keyof typeof DepositRequestState]

/** The kind of a withdrawal: to a bank card, in USDT, or to an electronic purse. */
export const WithdrawRequestType = {
  BANK: 0,
  USDT: 1,
  EPAY: 2,
} as const
export type WithdrawRequestType = (typeof WithdrawRequestType)[keyof typeof WithdrawRequestType]

/** The display names of the withdrawal kinds. */
export const WithdrawTypeArray = [
  { ID: 0, KEY: 'BANK', NAME: '银行卡' },
  { ID: 1, KEY: 'USDT', NAME: 'USDT' },
  { ID: 2, KEY: 'EPAY', NAME: '电子支付' },
] as const

/** The state of a withdrawal request. */
export const WithdrawRequestState = {
  WAITING: 0,
  CONFIRM: 1,
  CANCEL: 2,
  FAILED: 3,
  UNKNOWN: 4,
  AUTOHANDLE: 5,
  THIRDPARTY_HANDLE: 6,
  THIRDPARTY_CREATEORDER: 7,
  THIRDPARTY_FAILED: 8,
} as const
export type WithdrawRequestState = (typeof WithdrawRequestState)[keyof typeof WithdrawRequestState]

/** The state of the risk-control review of a withdrawal. */
export const WithdrawRiskControlState = {
  WAITING: 0,
  CANCEL: 1,
  CONFIRM: 2,
} as const
export type WithdrawRiskControlState =
  (typeof WithdrawRiskControlState)[keyof typeof WithdrawRiskControlState]

/** The outcome of checking a withdrawal request before it is accepted. */
export const WithdrawRequestValidationStatus = {
  SUCCESS: 0,
  FAILED: 1,
  NOT_ENOUGH_MONEY: 2,
  NO_CHOICE_BANKCARD: 3,
  BET_REQUIRED_NOT_ENOUGH: 4,
  WITHDRAW_DISABLE: 5,
  WRONG_PASSWORD: 6,
  BANKCARD_NOT_FOUND: 7,
  IN_BLACKLIST: 8,
  GOOGLE_VALID_FAIL: 9,
  DRAW_TIME_PERDAY_REACHED: 10,
  UNDER_MIN_DRAW_PERTIME: 11,
  OVER_MAX_DRAW_PERTIME: 12,
  OVER_MAX_DRAW_PERDAY: 13,
  DRAW_INTERVAL: 14,
  DIVIDEND_CONTRACT_LIMIT: 15,
  DAILY_PAY_LIMIT: 16,
  BANK_IN_MAINTAIN: 17,
  UNDER_MIN_DRAW_FEE: 18,
  USDT_WITHDRAWADDRESS_NOT_FOUND: 19,
  EXCHANGERATE_CHANGES: 20,
  GET_EXCHANGERATE_FAIL: 21,
  USDT_CREATE_WITHDRAW_FAIL: 22,
  LAST_DEPOSIT_NOT_USDT: 23,
  ONLY_USE_USDT_WITHDRAW: 24,
  NEVER_USED_USDT_DEPOSIT: 25,
  DISABLE_USDT_WITHDRAWAL_AFTER_DEPOSIT_RMB: 26,
  OVER_USDT_MAX_DRAW_PERTIME: 27,
  UNDER_USDT_MIN_DRAW_PERTIME: 28,
  USDT_DRAW_TIME_PERDAY_REACHED: 29,
  OVER_USDT_MAX_DRAW_PERDAY: 30,
  DISABLE: 31,
  USDT_ADDRESS_IN_BLACKLIST: 32,
  REPEAT_WITHDRAW: 33,
  ELECTRONIC_PURSE_NOT_BIND: 34,
  DISABLE_GOUBAO_WITHDRAWAL_AFTER_DEPOSIT_RMB: 35,
  INVALID_ADDRESS: 36,
  CHANNEL_CLOSE: 37,
} as const
export type WithdrawRequestValidationStatus =
  (typeof WithdrawRequestValidationStatus)[keyof typeof WithdrawRequestValidationStatus]

/** The outcome of the examination of a withdrawal request. */
export const WithdrawExaminationResult = {
  SUCCESS: 0,
  INVALID_ID: 1,
  INVALID_STATE: 2,
  SAVE_FAILED: 3,
  SUBMIT_FAILED: 4,
  WRONG_PASSWORD: 5,
  THIRDPARTY_PROCESSING: 6,
  THIRDPARTY_PROCESSING_FAILED: 7,
  RISK_STATE_ERROR: 8,
  WAIT_AUTOWITHDRAW_TIME: 9,
  ORDER_SPLIT_FAILED: 10,
} as const
export type WithdrawExaminationResult =
  (typeof WithdrawExaminationResult)[keyof typeof WithdrawExaminationResult]

/** The items of the risk-control review of a withdrawal. */
export const ExamineRiskControlResult = {
  NONE: 0,
  SUCCESS: 1,
  TRANS_RECORD: 2,
  FIRST_WITHDRAW: 3,
  AMOUNT: 4,
  WITHDRAW_TIMES: 5,
  ALARM_ACCOUNT: 6,
  BET_NOT_REACH_REQUIRED: 7,
  WITHDRAW_RISK_MANAGE: 8,
  REGISTER_DAYS: 9,
  PROHIBIT_BANK_CODES: 10,
  LOTTERY_CATEGORY_RULES: 11,
  CUSTOMER_SERVICE_NOTE: 12,
  FINANCIAL_NOTE: 13,
  EARN_AMOUNT_DAY: 14,
  EARN_AMOUNT_MONTH: 15,
  ACTIVITY_AMOUNT_DAY: 16,
  RETURN_POINT_AMOUNT_DAY: 17,
  BET_RECORDS_DAY: 18,
  CYCLE_DAYS: 19,
  PERSUADE_IP: 20,
  BANKCARD_NAME: 21,
} as const
export type ExamineRiskControlResult =
  (typeof ExamineRiskControlResult)[keyof typeof ExamineRiskControlResult]

export const ExamineRiskControlResultStr: Record<
  number,
  { key: keyof typeof ExamineRiskControlResult; title: string }
> = {
  0: { key: 'NONE', title: 'NONE' },
  1: { key: 'SUCCESS', title: 'SUCCESS' },
  2: { key: 'TRANS_RECORD', title: '外接转回必审' },
  3: { key: 'FIRST_WITHDRAW', title: '第一次出款' },
  4: { key: 'AMOUNT', title: '自动风控审核金额' },
  5: { key: 'WITHDRAW_TIMES', title: '提款次数' },
  6: { key: 'ALARM_ACCOUNT', title: '警示帐号' },
  7: { key: 'BET_NOT_REACH_REQUIRED', title: '未达码量' },
  8: { key: 'WITHDRAW_RISK_MANAGE', title: '出款风险管理' },
  9: { key: 'REGISTER_DAYS', title: '注册未满天数' },
  10: { key: 'PROHIBIT_BANK_CODES', title: '银行黑名单' },
  11: { key: 'LOTTERY_CATEGORY_RULES', title: '彩种' },
  12: { key: 'CUSTOMER_SERVICE_NOTE', title: '客服备注' },
  13: { key: 'FINANCIAL_NOTE', title: '财务备注' },
  14: { key: 'EARN_AMOUNT_DAY', title: '当日盈利金额' },
  15: { key: 'EARN_AMOUNT_MONTH', title: '当月盈利金额' },
  16: { key: 'ACTIVITY_AMOUNT_DAY', title: '当日活动金额' },
  17: { key: 'RETURN_POINT_AMOUNT_DAY', title: '当日反水金额' },
  18: { key: 'BET_RECORDS_DAY', title: '当日投注笔数' },
  19: { key: 'CYCLE_DAYS', title: '周期投注天数' },
  20: { key: 'PERSUADE_IP', title: '劝退IP' },
  21: { key: 'BANKCARD_NAME', title: '银行卡姓名' },
}

/** The kind of record that the deposit and withdrawal records show. */
export const WithdrawAndDepositRecordType = {
  ALL: 0,
  DEPOSIT: 1,
  WITHDRAW: 2,
  USDT_DEPOSIT: 3,
  USDT_WITHDRAW: 4,
} as const
export type WithdrawAndDepositRecordType =
  (typeof WithdrawAndDepositRecordType)[keyof typeof WithdrawAndDepositRecordType]

/** How the deposit and withdrawal records treat the USDT records. */
export const WithdrawAndDepositRecordUSDTOption = {
  NONE: 0,
  INCLUDE_USDT: 1,
  SEPERATE_USDT: 2,
} as const
export type WithdrawAndDepositRecordUSDTOption =
  (typeof WithdrawAndDepositRecordUSDTOption)[keyof typeof WithdrawAndDepositRecordUSDTOption]

/** The state of a bound bank card. */
export const BankCardState = {
  DISABLED: 0,
  ENABLE: 1,
} as const
export type BankCardState = (typeof BankCardState)[keyof typeof BankCardState]
