/*
 * Holds the rows of a chase and the bet that they repeat. Opening copies the bet into the state
 * and builds rows from the `bet` module; until then the cost is 0 and there are no rows. The
 * player then edits rows one by one or has a plan fill them, and both totals follow from the rows
 * that are checked and have a multiple. The arithmetic is in `./plan`.
 */
import { type StoreModule, store } from '@/core/store'
import { isBefore } from '@/lottery/issues/issues'
import type { Multiple } from '@/ui/forms/multiple'
import {
  buildScheduleIssues,
  type ChasedBet,
  chosenIssues,
  generateSchedule,
  investment,
  type PlanConfig,
  type PlanKind,
  type ScheduleIssue,
} from './plan'

interface ScheduleState extends ChasedBet {
  /** Whether the first win ends the chase. */
  stopIfWin: boolean
  /** In the order of the issues. Begins with the one that was current when the chase was opened. */
  issues: ScheduleIssue[]
}

declare module '@/core/store' {
  interface StoreModules {
    schedule?: {
      state: ScheduleState
      getters: { BET_SCHEDULE_TOTAL_ISSUE: number; BET_SCHEDULE_TOTAL_SUM: number }
      mutations: {
        BET_SCHEDULE_OPEN(bet: ChasedBet): void
        BET_SCHEDULE_CLOSE(): void
        /** Marks closed issues and appends new ones. Rows keep their places, as the player may be tapping one. */
        BET_SCHEDULE_UPDATE_ISSUES(): void
        BET_SCHEDULE_CLEAR(): void
        BET_SCHEDULE_CHECK(payload: { scheduleIssue: ScheduleIssue }): void
        BET_SCHEDULE_SET_MULTIPLE(payload: { scheduleIssue: ScheduleIssue; multiple: Multiple }): void
        BET_SCHEDULE_SET_STOPIFWIN(payload: { stopIfWin: boolean }): void
      }
      actions: {
        /** Returns false, and leaves the rows as they are, if no such plan is possible. */
        BET_SCHEDULE_GENERATE(payload: { kind: PlanKind; config: PlanConfig }): boolean
      }
    }
  }
}

/**
 * Empty if the `bet` module is not registered or has no current issue.
 */
const freshIssues = () => (store.state.bet ? buildScheduleIssues(store.state.bet) : [])

/** The chase of the cart. */
export function scheduleModule(): StoreModule<'schedule'> {
  return {
    state: { cost: 0, leastPrize: 0, multiple: 0, stopIfWin: false, issues: [] },
    getters: {
      BET_SCHEDULE_TOTAL_ISSUE: ({ issues }) => chosenIssues(issues).length,
      BET_SCHEDULE_TOTAL_SUM: ({ issues, cost }) => investment(cost, issues),
    },
    mutations: {
      // Overwrites the former bet and rows, but `stopIfWin` keeps its last value.
      BET_SCHEDULE_OPEN: (state, bet) => void Object.assign(state, bet, { issues: freshIssues() }),
      BET_SCHEDULE_CLOSE(state) {
        state.issues = []
      },
      BET_SCHEDULE_UPDATE_ISSUES(state) {
        const { currentIssue, recentIssues = [] } = store.state.bet ?? {}
        // Without a current issue, the first recent one decides which rows are over.
        const next = (currentIssue ?? recentIssues[0])?.serialNumber ?? ''
        for (const issue of state.issues) {
          if (isBefore(issue.serialNumber, next)) Object.assign(issue, { isOver: true, checked: false })
        }
        // With a limit of 3 and rows 1001 to 1003, a move to 1002 closes 1001. The fresh rows are
        // 1002 to 1004, of which only 1004 is appended, so the order holds.
        const held = new Set(state.issues.map(({ serialNumber }) => serialNumber))
        state.issues.push(...freshIssues().filter(({ serialNumber }) => !held.has(serialNumber)))
      },
      BET_SCHEDULE_CLEAR(state) {
        // Unlike an update, this removes closed rows, so the others move up.
        state.issues = state.issues.filter(({ isOver }) => !isOver)
        for (const issue of state.issues) Object.assign(issue, { checked: false, multiple: '' })
      },
      BET_SCHEDULE_CHECK(_state, { scheduleIssue }) {
        if (scheduleIssue.isOver) return
        scheduleIssue.checked = !scheduleIssue.checked
        // Keeps a multiple that was entered before the row was checked, and otherwise starts at 1.
        // Unchecking empties it.
        scheduleIssue.multiple = scheduleIssue.checked ? scheduleIssue.multiple || 1 : ''
      },
      BET_SCHEDULE_SET_MULTIPLE(_state, { scheduleIssue, multiple }) {
        // Leaves `checked` alone. A checked row with an empty multiple is left out of both totals.
        scheduleIssue.multiple = multiple
      },
      BET_SCHEDULE_SET_STOPIFWIN(state, { stopIfWin }) {
        state.stopIfWin = stopIfWin
      },
    },
    actions: {
      BET_SCHEDULE_GENERATE({ state }, { kind, config }) {
        // Starts from fresh rows, so earlier checks and multiples are lost once a plan succeeds. A
        // start issue that is no longer listed also returns true, with all rows unchecked.
        const issues = generateSchedule(kind, freshIssues(), config, state)
        if (issues) state.issues = issues
        return !!issues
      },
    },
  }
}
