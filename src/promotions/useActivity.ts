import { computed, type Ref, ref } from 'vue'
import { ActivityRepeatable, type ActivityType, RewardBtnState, RewardState } from '@/core/constants'
import { $dialog } from '@/ui/dialogs'
import { useLoad } from '@/ui/forms/useLoad'
import { useTellAndGo } from '@/ui/frame/useTellAndGo'
import {
  type ActivityDetailRecord,
  getActivityDetailByID,
  getActivityDetailByType,
  getReward,
} from './activities'
import { useReward, useRewardState } from './useReward'

/** The state of the button that takes the reward. */
export function rewardBtnState({ Activity, Result }: ActivityDetailRecord): keyof typeof RewardBtnState {
  const hasMet = Result.ConditionID !== 0
  switch (Result.State) {
    case 'UNLOGIN':
    case 'INVALID_BANK_ACCOUNT':
      // a tap leads to the page that solves it
      return 'ALLOW'
    case 'EXCEED_PLAYER_QUOTA_PER_DAY':
    case 'EXCEED_PLAYER_QUOTA':
    case 'PRIZE_RECEIVED':
      return 'RECEIVED'
    case 'EXCEED_ACTIVITY_QUOTA_PER_DAY':
    case 'EXCEED_ACTIVITY_QUOTA':
      return 'NOT_ALLOW'
    case 'RECEIVED_BY_OTHER_PLAYERS': {
      const isUnlimited =
        Result.ActivityQuotaPlayerPerDay === 0 || Activity.Repeatable === ActivityRepeatable.UNLIMITED_PER_DAY
      if (hasMet) return isUnlimited ? 'ALLOW' : 'RECEIVED'
      return 'NOT_ALLOW'
    }
    case 'ALL_RECEIVED':
      return hasMet ? 'ALLOW' : 'ALL_RECEIVED'
    default:
      return hasMet ? 'ALLOW' : 'NOT_ALLOW'
  }
}

/**
 * Loads the activity of a promotion with the player's progress, and takes its reward. `texts` replaces texts of the
 * button, and `received` updates what else a reward changes. A reload keeps the activity on the screen until the new
 * one is there.
 */
export function useActivity<Progress extends object>(
  which: { type: ActivityType } | { id: number | string },
  texts: Partial<typeof RewardBtnState> = {},
  received?: () => void,
) {
  const activity = ref() as Ref<ActivityDetailRecord<Progress> | undefined>
  const tellAndGo = useTellAndGo()
  const tellState = useRewardState()

  const { state, load } = useLoad(
    () =>
      'type' in which
        ? getActivityDetailByType<Progress>(which.type)
        : getActivityDetailByID<Progress>(which.id),
    (found) => {
      if (found) activity.value = found
      else tellAndGo(RewardState.WRONG_PARAMETER, { path: '/Activity', replace: true })
    },
  )

  const rewardBtn = computed(() => {
    const state = activity.value ? rewardBtnState(activity.value) : 'NOT_ALLOW'
    return { state, text: texts[state] ?? RewardBtnState[state] }
  })

  const { isLocked, submit: rewardSubmit } = useReward({
    name: JSON.stringify(which),
    start: () => ({}),
    async ask() {
      const isVisitor = activity.value?.Result.State === 'UNLOGIN'
      if (isVisitor) await tellState('UNLOGIN')
      return !isVisitor
    },
    send: () => getReward(activity.value?.Activity.ID ?? 0),
    done() {
      if (activity.value) activity.value.Result.State = 'EXCEED_PLAYER_QUOTA_PER_DAY'
      received?.()
      $dialog.warning(RewardState.SUCCESS)
    },
    reload: load,
  })

  return { activity, state, load, rewardBtn, isLocked, rewardSubmit }
}
