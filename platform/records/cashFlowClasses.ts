/*
 * Assigns each type of wallet change to one class. Types of the outside platforms are told by
 * their numeric range and their place in a group of four, the others by a search through the
 * lists, and what is found in neither is OTHERS.
 */
import { type CashFlowClassification, CashFlowType as Type } from '@/core/constants'

type Class = keyof typeof CashFlowClassification

/** The types of wallet changes, by the class under which the records list them. */
const classes: Partial<Record<Class, Type[]>> = {
  DEPOSIT: [
    Type.DEPOSIT,
    Type.THIRDPARTYPAY_DEPOSIT,
    Type.VCP_DEPOSIT,
    Type.MANAUALDEPOSIT,
    Type.TRANSFER_DEPOSIT,
  ],
  DRAW: [
    Type.DRAW,
    Type.CANCELLED_DRAW,
    Type.VCP_WITHDRAW,
    Type.VCP_CANCELED_DRAW,
    Type.MANAUALWITHDRAW,
    Type.TRANSFER_WITHDRAW,
  ],
  BET: [Type.BET, Type.SCHEDULE],
  BET_CANCELLED: [Type.BET_CANCELLED, Type.SCHEDULE_CANCELLED],
  PRIZE: [Type.PRIZE],
  RETURN_POINT: [Type.RETURNPOINT, Type.DESCENTANT_RETURNPOINT],
  ACTIVITY: [
    Type.ACTIVITYBONUS,
    Type.REDEEM_VOUCHER_ACTIVITY_CASHPURCHASE,
    Type.AGENT_ACTIVITY_PAY,
    Type.AGENT_ACTIVITY_RETURN,
    Type.TRANSFER_ACTIVITY,
    Type.TRANSFER_WITHDRAW_ACTIVITY,
  ],
  BONUS: [
    Type.DIVIDEND,
    Type.DIVIDENDRECEIVE,
    Type.DAILYPAY,
    Type.DAILYPAY_RECEIVE,
    Type.TRANSFER_DIVIDEND,
    Type.TRANSFER_WITHDRAW_DIVIDEND,
  ],
}

/** Each outside platform has four types in a row. */
const ofPlatforms: Class[] = [
  'TRANSFER_TO_EXTERNAL',
  'TRANSFER_TO_LOTTERY',
  'EXTERNAL_RETURN_POINT',
  'EXTERNAL_RETURN_POINT',
]
const [FIRST_OF_PLATFORMS, END_OF_PLATFORMS] = [Type.LOTTERY_TRANS_TO_AG, Type.EXTERNAL_GAME_DEBIT]

export function classOf(type: Type): Class {
  // The remainder is that of the type's own number, not of its distance from the first: a
  // remainder of 1 means TRANSFER_TO_LOTTERY. The end of the range is excluded, and types within
  // it never reach the lists below.
  if (type >= FIRST_OF_PLATFORMS && type < END_OF_PLATFORMS) return ofPlatforms[type % 4] ?? 'OTHERS'
  return (Object.keys(classes) as Class[]).find((name) => classes[name]?.includes(type)) ?? 'OTHERS'
}

/** The classes that can be searched for. */
export const searchable = [...Object.keys(classes), ...new Set(ofPlatforms), 'OTHERS'] as Class[]
