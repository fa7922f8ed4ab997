import { RewardBtnState, RewardState, SystemState } from '@/core/constants'
import { resultText } from '@/core/server/resultText'
import { $dialog } from '@/ui/dialogs'
import { type MoneyForm, useMoneyForm } from '@/ui/forms/useMoneyForm'
import { useTellAndGo } from '@/ui/frame/useTellAndGo'

type Texts = Partial<Record<string, string>>

/** Texts that several promotions use instead of the usual ones. */
export const sharedTexts = {
  NOT_ENOUGH_AMOUNT: '您的钱包余额不足!',
  EXCEED_QUOTA: '超过最高购买人次',
  WRONG_PARAMETER: '购买人次数量输入错误',
  ACTIVITY_LOCK: '活动已被锁定,请重新提交!',
  BET_DENIED: '玩家禁止投注,不可参予此活动!',
}

/** The pages that solve what keeps a player from a reward. */
const remedies: Texts = { UNLOGIN: '/Login', INVALID_BANK_ACCOUNT: '/BankCard' }

/** Tells why there is no reward, by state. A promotion can replace texts, and the pages that follow some of them. */
export function useRewardState(texts: Texts = {}, pages: Texts = {}) {
  const tellAndGo = useTellAndGo()

  return (state: string) => {
    const text = resultText(texts, state, resultText(RewardState, state, RewardState.FAILED))
    const page = pages[state] ?? remedies[state]
    return page ? tellAndGo(text, page) : $dialog.warning(text)
  }
}

interface RewardReply {
  Result?: { State?: string }
}

type Spec<Form extends object, Reply> = Omit<
  MoneyForm<Form, Reply>,
  'refusal' | 'tellRefusal' | 'failText'
> & {
  texts?: Texts
  pages?: Texts
}

/** `useMoneyForm` for everything that players claim, win or buy in a promotion. */
export function useReward<Form extends object, Reply extends RewardReply>({
  texts,
  pages,
  ...form
}: Spec<Form, Reply>) {
  const tellState = useRewardState(texts, pages)

  const reward = useMoneyForm<Form, Reply>({
    gives: true,
    ...form,
    refusal({ Result }) {
      if (!Result?.State) throw new Error('the reply says nothing of the reward')
      return Result.State === 'SUCCESS' ? undefined : Result.State
    },
    tellRefusal: (reply) => tellState(reply.Result?.State ?? ''),
    failText: SystemState.AJAX_FAILED,
  })

  async function submit() {
    if (reward.isLocked.value) await $dialog.warning(RewardBtnState.DOUBLE_SUBMIT)
    else await reward.submit()
  }

  return { ...reward, submit }
}
