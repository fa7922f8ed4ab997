/*
 * Tracks a set of starter tasks and pays two separate rewards for them. No progress is stored:
 * each request derives it from the player's cash flows and valid bets. `stateOf` turns that
 * progress into a state for one reward, and `take` pays under that reward's own note, by which a
 * later request recognises it as received.
 */
import { ActivityType, CashFlowType, NewbieQuestRewardType } from '@/core/constants'
import type { Player } from '../players'
import type { World } from '../world'
import { type Promotion, payReward, type RewardResult } from './promotion'

/** In yuan, with their names in the records. */
const rewards = {
  [NewbieQuestRewardType.NORMAL]: { note: '新手任务', amount: 58 },
  [NewbieQuestRewardType.EXTRA]: { note: '新手任务加码', amount: 18 },
}

/** Tasks that lead new players through the platform. */
export function newbieQuest(world: World): Promotion {
  function progress(player: Player) {
    const flows = world.wallets.cashFlows.filter((flow) => flow.player === player)
    const has = (type: CashFlowType) => flows.some((flow) => flow.type === type)
    // Matches the whole note, so the texts below must equal the notes under which those promotions
    // book their flows.
    const times = (text: string) => flows.filter(({ note }) => note === text).length
    const parts = {
      Deposit: has(CashFlowType.DEPOSIT),
      Draw: has(CashFlowType.DRAW),
      USDTDeposit: has(CashFlowType.VCP_DEPOSIT),
      USDTDraw: has(CashFlowType.VCP_WITHDRAW),
    }
    // The sign-in task counts seven flows in all; they need not be on successive days.
    return {
      DEPOSIT_AND_WIHDRAW: parts.Deposit && parts.Draw,
      PLAN_BET: world.ledger.validBets(player).some(({ followed }) => followed),
      RED: times('红包接龙') > 0,
      ONEDOLLAR: times('一元夺宝') > 0,
      SIGN: times('每日签到红包') >= 7,
      USDT_DEPOSIT_AND_WITHDRAW: parts.USDTDeposit && parts.USDTDraw,
      DepositAndWithdraw: parts,
      rewardRecived: times(rewards[NewbieQuestRewardType.NORMAL].note) > 0,
      extraRewardRecived: times(rewards[NewbieQuestRewardType.EXTRA].note) > 0,
    }
  }

  function stateOf(player: Player, type: NewbieQuestRewardType): RewardResult['State'] {
    // What remains in `quest` is the task list of the normal reward, so a field added to
    // `progress` becomes a condition for it unless taken out here. `DepositAndWithdraw` is an
    // object and thus counts as true.
    const { rewardRecived, extraRewardRecived, USDT_DEPOSIT_AND_WITHDRAW, ...quest } = progress(player)
    const isExtra = type === NewbieQuestRewardType.EXTRA
    // The order decides which reason is shown: a missing bank card comes before a reward already
    // received, and that before unfinished tasks.
    if (!player.bankCards.length) return 'INVALID_BANK_ACCOUNT'
    if (isExtra ? extraRewardRecived : rewardRecived) return 'REPEAT_AWARD'
    const isDone = isExtra ? USDT_DEPOSIT_AND_WITHDRAW : Object.values(quest).every(Boolean)
    return isDone ? 'SUCCESS' : 'CONDITION_NOT_MET'
  }

  return {
    type: ActivityType.NewbieQuestActivity,
    title: '新手任务',
    description: '',
    conditions: [],
    extra: {
      TimeDescription: '长期有效',
      TargetDescription: '全体会员',
      ContentDescription: '完成全部任务即可领取58元。',
      RuleDescription: '每位会员仅限领取一次。',
      ExtraContentDescription: '完成一次USDT充值与提款，再送18元。',
    },
    progress,
    result: (player) => ({ State: stateOf(player, NewbieQuestRewardType.NORMAL), ConditionID: 0 }),
    // The extra reward depends only on the USDT tasks and can be taken before the normal one.
    take(player, extra) {
      const { Type } = extra as { Type: NewbieQuestRewardType }
      const { note, amount } = rewards[Type]
      return payReward(world, player, note, { State: stateOf(player, Type), ConditionID: 0, Amount: amount })
    },
  }
}
