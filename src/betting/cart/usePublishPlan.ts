import { holdsNothing } from '@/core/server/holdsNothing'
import { FailedRequest, postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { planCodeOf } from '@/plays/model/planCode'
import { $dialog, plainText } from '@/ui/dialogs'
import { tellStatus } from '@/ui/forms/tellFailure'
import { useChange } from '@/ui/forms/useChange'
import { onThisPage, withLoading } from '@/ui/loading'
import { useBetPage } from '../useBetPage'

const FAILED = '发起计划错误'

const send = <T>(path: string, body?: object) => withLoading(postJSON<T>(path, body))

/** For wide screens: whether a plan of the agent is still running. */
export const CheckBetPlanIsExist = () => send<boolean>('/api/ZQBetPlan/IsExist')

/** Publishes the cart as a plan that others can follow for some issues. */
export function usePublishPlan() {
  const { numberOfPlan } = useBetPage()
  const { isLocked, run } = useChange({ advice: '请先到计划室查看是否已发起', load() {} }, (failure) =>
    tellStatus(failure, FAILED),
  )

  /** Reads the cart as a plan. If it can't be one, tells the agent and returns undefined. */
  function readCart() {
    const tickets = store.state.cart?.tickets ?? []
    const [ticket] = tickets
    if (!ticket) return void $dialog.warning('未添加号码')
    const BetTypeCode = planCodeOf(tickets)
    if (!BetTypeCode) return void $dialog.warning(`${FAILED}，一次只能发起一份注单`)
    const { number, compressedNumber, compressedNumberCrc, position, count } = ticket
    const plan = {
      LotteryGameID: store.state.bet?.gameId,
      BetTypeCode,
      Number: compressedNumber || number,
      IsCompressed: !!compressedNumber,
      Count: count,
    }
    const more = {
      CompressedNumberCrc: compressedNumberCrc,
      Position: position,
      NumberOfIssues: numberOfPlan.value,
    }
    return { plan, more }
  }

  /** Asks before the plans of another lottery are deleted, because an agent's plans must all be of one. */
  async function askToClear() {
    const question = '请清空原记录彩种才能发布新彩种计划<br>是否清空原记录，并发布新计划？'
    const texts = { title: '提示信息', confirmStr: '确认发布', cancelStr: '取消发布' }
    return (await $dialog.confirm(question, texts)).state
  }

  async function submitBetPlan() {
    const isHere = onThisPage()
    const read = readCart()
    if (!read) return
    const isReady = await send<boolean>('/api/ZQBetPlan/Submit', read.plan)
    if (!isHere() || !(isReady || (await askToClear()))) return
    const reply = await send<{ Success: boolean; ErrorMessage?: string | null }>('/api/BetPlan/Create', {
      ...read.plan,
      ...read.more,
    })
    if (holdsNothing(reply)) throw new FailedRequest(0)
    if (!reply.Success) {
      return void $dialog.warning([FAILED, plainText(reply.ErrorMessage)].filter(Boolean).join('，'))
    }
    $dialog.warning('发起计划成功')
    if (isHere()) store.commit('BET_CART_CLEAR')
  }

  return { isLocked, submitBetPlan: () => run(submitBetPlan) }
}
