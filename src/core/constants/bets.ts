/** The state of a bet. */
export const BetState = {
  BET: 0,
  CANCEL: 1,
  NOPRIZE: 2,
  WIN: 3,
} as const
export type BetState = (typeof BetState)[keyof typeof BetState]

/** The states of a hash-game bet; each text is the member's own name. */
export const BlockChainBetStateStr = {
  BET: 'BET',
  NOPRIZE: 'NOPRIZE',
  WIN: 'WIN',
  FAIL: 'FAIL',
  CANCEL: 'CANCEL',
  INVALID: 'INVALID',
  PROCESSING: 'PROCESSING',
  CANCELING: 'CANCELING',
  CANCELFAILED: 'CANCELFAILED',
  REFUNDING: 'REFUNDING',
  REFUNDFAILED: 'REFUNDFAILED',
} as const

/** The state of a chase plan: running, finished, or stopped because a bet of the plan won. */
export const ScheduleState = {
  ONGOING: 0,
  DONE: 1,
  CANCELDUETOWIN: 2,
} as const
export type ScheduleState = (typeof ScheduleState)[keyof typeof ScheduleState]

/** The state of one issue of a chase plan; the records pages offer cancelling only for an issue in WAITING. */
export const ScheduleBetState = {
  WAITING: 0,
  CANCEL: 1,
  BET: 2,
  CANCELDUETOWIN: 3,
} as const
export type ScheduleBetState = (typeof ScheduleBetState)[keyof typeof ScheduleBetState]

/** How the numbers of a bet were entered; a bet request carries it in BetMode. */
export const BetMode = {
  GENERAL: 0,
  TEXT: 1,
  BETDOUBLE: 2,
} as const
export type BetMode = (typeof BetMode)[keyof typeof BetMode]

/** The outcome of the bet-password check that can precede a bet. */
export const BetVerificationResult = {
  SUCCESS: 0,
  UNBOUND: 1,
  IP_ADDRESS_DIFFERENT: 2,
  FAIL: 3,
} as const
export type BetVerificationResult = (typeof BetVerificationResult)[keyof typeof BetVerificationResult]

/** The outcome of cancelling a bet. */
export const CancelResult = {
  SUCCESS: 0,
  FAILED: 1,
  HAVEBEENBETPROPOSAL: 2,
} as const
export type CancelResult = (typeof CancelResult)[keyof typeof CancelResult]

/** What a line of the cash flow comes from. Only bets and chases have a detail to open. */
export const RecordType = {
  BETRECORD: 1,
  SCHEDULERECORD: 2,
  CASHFLOWRECORD: 3,
  BETPROPOSAL: 4,
} as const
export type RecordType = (typeof RecordType)[keyof typeof RecordType]

/** The outcome of saving a forwarded plan. */
export const ForwardPlanSaveValidationResult = {
  SUCCESS: 0,
  FAILED: 1,
} as const
export type ForwardPlanSaveValidationResult =
  (typeof ForwardPlanSaveValidationResult)[keyof typeof ForwardPlanSaveValidationResult]

/** The outcome of loading a forwarded plan; the reply carries it in ErrorMessageCode. */
export const ForwardPlanLoadValidationResult = {
  SUCCESS: 0,
  FAILED: 1,
} as const
export type ForwardPlanLoadValidationResult =
  (typeof ForwardPlanLoadValidationResult)[keyof typeof ForwardPlanLoadValidationResult]
