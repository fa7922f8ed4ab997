/*
 * Turns the ledger's bets and chases into plain objects for the client, with money passed through
 * fromMilli. Each detail spreads its row and adds to it, so a field added to a row turns up in the
 * detail too. States go out twice, as a code or name and as a Chinese text from the tables. A
 * chase's counts and part amounts are worked out from its issues on each call.
 */
import { BetState, ScheduleBetState, ScheduleState } from '@/core/constants'
import { fromMilli } from '@/core/values/money'
import type { Bet, Chase, ChaseIssue } from '../betting/ledger'

/**
 * Typed over the whole enum, so that a state added there without a text here fails type checking.
 */
const betStates: Record<BetState, string> = {
  [BetState.BET]: '未开奖',
  [BetState.CANCEL]: '撤单',
  [BetState.NOPRIZE]: '未中奖',
  [BetState.WIN]: '中奖',
}

const chaseStates: Record<ScheduleState, string> = {
  [ScheduleState.ONGOING]: '进行中',
  [ScheduleState.DONE]: '追号完成',
  [ScheduleState.CANCELDUETOWIN]: '中奖停止追号',
}

const issueStates: Record<ScheduleBetState, string> = {
  [ScheduleBetState.WAITING]: '等待中',
  [ScheduleBetState.CANCEL]: '已取消',
  [ScheduleBetState.BET]: '已投注',
  [ScheduleBetState.CANCELDUETOWIN]: '中奖停止',
}

/**
 * The first name with this number wins; a number without a name gives undefined.
 */
const nameOf = (states: Record<string, number>, state: number) =>
  Object.keys(states).find((name) => states[name] === state)

/**
 * Written in UTC, whatever the server's time zone; an invalid time throws a RangeError.
 */
const isoTime = (time: number) => new Date(time).toISOString()

/** A bet as lists and bet replies hold it. */
export const betRow = (bet: Bet) => ({
  ID: bet.id,
  SerialNumber: bet.serial,
  LoginId: bet.player.userName,
  LotteryGameId: bet.game.id,
  LotteryName: bet.game.name,
  IssueSerialNumber: bet.issue,
  BetTypeCode: bet.line.code,
  BetTypeName: bet.line.name,
  Count: bet.line.count,
  Unit: bet.line.unit,
  Multiple: bet.line.multiple,
  ReturnRate: bet.line.returnRate,
  Cost: fromMilli(bet.cost),
  Prize: fromMilli(bet.prize),
  State: nameOf(BetState, bet.state),
  StateStr: betStates[bet.state],
  WinningNumber: bet.winningNumber,
  CreateTime: isoTime(bet.time),
})

/** The same with its numbers, which may be megabytes. */
export const betDetail = (bet: Bet) => ({
  ...betRow(bet),
  Number: bet.line.number,
  Position: bet.line.position && `第${bet.line.position}位`,
  PositionValue: bet.line.position,
  WinningNumberStr: bet.winningNumber,
})

const countIn = ({ issues }: Chase, ...states: ScheduleBetState[]) =>
  issues.filter(({ state }) => states.includes(state)).length

/** The cost of the issues that are in one of some states. */
function amountIn({ cost, issues }: Chase, ...states: ScheduleBetState[]) {
  const total = (some: readonly ChaseIssue[]) => some.reduce((sum, { multiple }) => sum + multiple, 0)
  // Issues cost in proportion to their multiples. A cost of 6000 over multiples 1, 2 and 3 makes
  // 1000 for each multiple, so if only the last issue matches, 3000 goes to fromMilli. The
  // multiples must not add up to zero.
  return fromMilli((cost / total(issues)) * total(issues.filter(({ state }) => states.includes(state))))
}

/** A chase as lists and chase replies hold it. */
export const chaseRow = (chase: Chase) => ({
  ID: chase.id,
  SerialNumber: chase.serial,
  LoginId: chase.player.userName,
  LotteryGameId: chase.game.id,
  LotteryGameName: chase.game.name,
  BetTypeCode: chase.line.code,
  BetTypeName: chase.line.name,
  TotalAmount: fromMilli(chase.cost),
  Prize: fromMilli(chase.prize),
  State: chase.state,
  StateStr: chaseStates[chase.state],
  NumberOfIssue: chase.issues.length,
  NumberOfBetIssue: countIn(chase, ScheduleBetState.BET),
  NumberOfCancelledIssue: countIn(chase, ScheduleBetState.CANCEL, ScheduleBetState.CANCELDUETOWIN),
  CancelledAmount: amountIn(chase, ScheduleBetState.CANCEL, ScheduleBetState.CANCELDUETOWIN),
  CreateTime: isoTime(chase.time),
})

/** The same with its numbers and issues. */
export const chaseDetail = (chase: Chase) => ({
  ...chaseRow(chase),
  StopIfWinStr: chase.stopIfWin ? '是' : '否',
  CompletedAmount: amountIn(chase, ScheduleBetState.BET),
  Number: chase.line.number,
  ScheduleBets: chase.issues.map((issue) => ({
    ID: issue.id,
    IssueSerialNumber: issue.serialNumber,
    Multiple: issue.multiple,
    State: issue.state,
    StateStr: issueStates[issue.state],
  })),
})
