import {
  CashFlowType,
  DepositRequestState as State,
  WithdrawAndDepositRecordType as Type,
} from '@/core/constants'
import { fromMilli } from '@/core/values/money'
import type { Entry } from '../entries'

/** A deposit or a withdrawal that a player asked for; all money is in thousandths. */
export interface MoneyRequest extends Entry {
  type: keyof typeof flowTypes
  state: State
  /** What the player pays in or out, before the fee. */
  amount: number
  fee: number
  /** Set for requests in USDT only. */
  usdt?: number
  /** How a deposit is paid, in the words of its record. */
  method?: string
  /** Where a withdrawal goes: to bank cards, or by which chain or purse. */
  channel?: string
  note?: string
  /** The payment provider's page for a deposit. */
  paymentPage?: string
  /** When the staff will handle it. */
  due?: number
}

export const flowTypes = {
  [Type.DEPOSIT]: CashFlowType.DEPOSIT,
  [Type.WITHDRAW]: CashFlowType.DRAW,
  [Type.USDT_DEPOSIT]: CashFlowType.VCP_DEPOSIT,
  [Type.USDT_WITHDRAW]: CashFlowType.VCP_WITHDRAW,
}

export const isDeposit = ({ type }: Pick<MoneyRequest, 'type'>) =>
  type === Type.DEPOSIT || type === Type.USDT_DEPOSIT

const states: Record<State, string> = {
  [State.WAITING]: '处理中',
  [State.CONFIRM]: '成功',
  [State.CANCEL]: '已取消',
  [State.CREATE_ORDER]: '处理中',
}

/** A request as the record list holds it. */
export const requestRow = ({ state, amount, fee, usdt, time, ...request }: MoneyRequest) => ({
  ID: request.id,
  SerialNumber: request.serial,
  DepositTypeStr: request.method ?? '',
  Amount: fromMilli(amount),
  VCAmount: usdt === undefined ? null : fromMilli(usdt),
  Fee: fromMilli(fee),
  ActualAmount: state === State.CONFIRM ? fromMilli(amount - fee) : 0,
  StateStr: states[state],
  Note: request.note ?? '',
  TPPUrl: request.paymentPage ?? null,
  CreateTime: new Date(time).toISOString(),
})
