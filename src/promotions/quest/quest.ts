import { ActivityType, type NewbieQuestConditionType } from '@/core/constants'
import type { Promotion } from '../promotions'

type QuestTask = keyof typeof NewbieQuestConditionType
type MoneyStep = 'Deposit' | 'Draw' | 'USDTDeposit' | 'USDTDraw'

/** Whether each task is done. The quest has no tasks but those that the server sends. */
export type NewbieQuestProgress = Partial<Record<QuestTask, boolean>> & {
  DepositAndWithdraw?: Partial<Record<MoneyStep, boolean>>
  rewardRecived?: boolean
  extraRewardRecived?: boolean
}

/** Texts with markup. */
export interface NewbieQuestDescription {
  TimeDescription: string
  TargetDescription: string
  ContentDescription: string
  RuleDescription: string
  ExtraContentDescription: string
}

/** One step of a task and its page, which may belong to a promotion that has to be on. */
export interface QuestStep extends Pick<Promotion, 'page' | 'type'> {
  text: string
  /** The step's own state, if the task has several steps. */
  part?: MoneyStep
}

type QuestTasks = Partial<Record<string, readonly QuestStep[]>>

/** The steps that earn the reward, by task. */
export const Condiction: QuestTasks = {
  DEPOSIT_AND_WIHDRAW: [
    { text: '网银充值一次', page: '/Deposit', part: 'Deposit' },
    { text: '网银提款一次', page: '/WithdrawRequest', part: 'Draw' },
  ],
  PLAN_BET: [{ text: '计画室里面跟投计划一次', page: '/BetPlan' }],
  RED: [
    {
      text: '参与一次抢红包(红包接龙)',
      page: '/RedPacketSolitaire',
      type: ActivityType.RedPacketSolitaire,
    },
  ],
  ONEDOLLAR: [{ text: '参与一次一元夺宝', page: '/OneDollarActivity', type: ActivityType.OneDollarActivity }],
  PREDICT_BET: [{ text: '进行一次以上竞猜投注', page: '/BlockChainHash' }],
  SIGN: [
    {
      text: '签到活动连续七天!',
      page: '/DailySigninRedPackActivity',
      type: ActivityType.DailySigninRedPackActivity,
    },
  ],
}

/** The steps that earn the extra reward. */
export const ExtraCondition: QuestTasks = {
  USDT_DEPOSIT_AND_WITHDRAW: [
    { text: 'USDT充值一次', page: '/Deposit', part: 'USDTDeposit' },
    { text: 'USDT提款一次', page: '/WithdrawRequest', part: 'USDTDraw' },
  ],
}

/** The tasks with their steps and the player's progress. Numbers of tasks that we don't know are skipped. */
export function tasksOf(progress: NewbieQuestProgress, tasks: QuestTasks) {
  return Object.entries(progress).flatMap(([name, value], index) => {
    const steps = tasks[name]?.map((step) => ({
      ...step,
      isDone: !!(step.part ? progress.DepositAndWithdraw?.[step.part] : value),
    }))
    return steps ? [{ number: index + 1, isDone: !!value, steps }] : []
  })
}
