/*
 * Checks and confirms a red packet, pays for it and then announces it in the group as a separate
 * step. The money form is given one function for each stage, and what `send` returns goes to
 * `refusal` and `done`. Paying and announcing can fail apart from each other. A packet that is
 * paid for but not announced is looked up in `unannounced` by room, and can be announced again
 * without a second payment.
 */
import { computed } from 'vue'
import { ActivityResult, ActivityResultStr, SystemState } from '@/core/constants'
import { resultText } from '@/core/server/resultText'
import { store } from '@/core/store'
import { fixFloatingNumber, toMilli } from '@/core/values/money'
import { $dialog } from '@/ui/dialogs'
import type { Tell } from '@/ui/forms/tellerOf'
import type { Messages } from '@/ui/forms/useFormValidation'
import { useMoneyForm } from '@/ui/forms/useMoneyForm'
import { ChatConfig } from '../core/ChatConfig'
import type { RedPackActivityContent } from '../core/content'
import type { Room } from '../core/records'
import { AgentActivityService, DEFAULT_TITLE } from './AgentActivityService'
import { announcePacket, recallPackets, unannounced } from './announcements'

const { RED_PACK_AVERAGE_CONFIRM, RED_PACK_TRY_CONFIRM } = ChatConfig.messages

export const TITLE_MAX_SIZE = 6
const FEWEST = 2

/** Maps the server's field names to those of the form. */
const fields: Record<string, string> = { TotalPrize: 'totalPrize', DrawPassword: 'drawPassword' }

/**
 * An empty text becomes 0 and gets the second message. The pattern refuses what `Number` would
 * accept, such as "1e3" or ".5", while "12." passes.
 */
function faultOfSum(sum: string) {
  const { isWalletKnown, walletAmount } = store.state.userinfo
  if (Number.isNaN(Number(sum))) return '请输入有效数字!'
  if (Number(sum) <= 0 || !/^\d+\.?\d{0,3}$/.test(sum)) return '请输入0以上最多至小数第3位!'
  // Both sides are compared through `toMilli`. While the balance is not known, the sum passes
  // here.
  if (isWalletKnown && toMilli(sum) > toMilli(walletAmount)) return '钱包余额不足'
}

/**
 * The order matters: an empty count is 0 and is told the minimum, while "abc" becomes NaN, fails
 * both comparisons and is caught by the pattern, as is "2.5". In a group of one member no count
 * passes.
 */
function faultOfCount(count: string, memberCount: number) {
  if (Number(count) > memberCount) return '红包数不能超过总人数'
  if (Number(count) < FEWEST) return `红包至少需设置${FEWEST}个`
  if (!/^\d+$/.test(count)) return '请输入有效数字!'
}

/** The form of a new red packet; `sent` is called when its message stands in the group. */
export function useRedPacketForm(room: Room, sent: () => void) {
  const memberCount = computed(() => room.members.length)
  recallPackets()
  // both the checks and the question need the current balance
  store.dispatch('USER_INFO_WALLET_AMOUNT')

  async function announce(packet: RedPackActivityContent, tell: Tell) {
    if (await announcePacket(room.id, packet)) {
      tell('红包建立成功')
      return sent()
    }
    // `sent` is not called here, so the caller does not take the packet for announced.
    await tell('红包已付款，但未能发送到群组，请重新发送')
  }

  const moneyForm = useMoneyForm({
    name: 'redPacket',
    start: () => ({ isAverage: false, redPackCount: '', totalPrize: '', title: '', drawPassword: '' }),
    check({ title, totalPrize, drawPassword, redPackCount }): Messages {
      const faults = {
        title: title.length > TITLE_MAX_SIZE ? '红包内的附言长度超过限制!' : undefined,
        totalPrize: faultOfSum(totalPrize),
        drawPassword: drawPassword ? undefined : '资金密码必须输入!',
        redPackCount: faultOfCount(redPackCount, memberCount.value),
      }
      // Fields without a fault are left out, so entries without faults give an empty object.
      return Object.fromEntries(
        Object.entries(faults).flatMap(([field, text]) => (text ? [[field, text]] : [])),
      )
    },
    async ask({ isAverage, totalPrize, redPackCount }) {
      // each share must be worth at least a thousandth
      if (toMilli(totalPrize) < Number(redPackCount)) {
        // A sum of 0.01 is 10 thousandths: enough for 10 shares, refused for 11.
        await $dialog.warning('单个红包不得小于0.001元')
        return false
      }
      const question = isAverage ? RED_PACK_AVERAGE_CONFIRM : RED_PACK_TRY_CONFIRM
      const { isWalletKnown, walletAmount } = store.state.userinfo
      const text = question(Number(totalPrize), isWalletKnown ? fixFloatingNumber(walletAmount) : undefined)
      return (await $dialog.confirm(text, { confirmStr: '同意提款' })).state
    },
    async send({ isAverage, redPackCount, totalPrize, title, drawPassword }) {
      const shownTitle = title || DEFAULT_TITLE
      const reply = await AgentActivityService.create({
        title: shownTitle,
        drawPassword,
        TotalPrize: Number(totalPrize),
        IsAverage: isAverage,
        RedPackCount: Number(redPackCount),
      })
      // `done` sees only this result, so the title that was really used, default included, travels
      // with the reply.
      return { ...reply, title: shownTitle }
    },
    // Undefined means success, a string is a refusal as a whole, and an object holds texts by form
    // field.
    refusal({ State, Code, ModelStateErrors }) {
      if (State === undefined) throw new Error('the reply says nothing of the red packet')
      if (State === ActivityResult.SUCCESS) return undefined
      if (Code) return resultText({ ...ActivityResultStr, ...SystemState }, Code, SystemState.FAILED)
      const errors = Object.entries(ModelStateErrors ?? {})
      if (!errors.length) return SystemState.FAILED
      // `{ TotalPrize: ['a', 'b'] }` becomes `totalPrize` with both texts on lines of their own. A
      // field that the map lacks keeps the server's name.
      return Object.fromEntries(errors.map(([field, texts]) => [fields[field] ?? field, texts.join('\n')]))
    },
    done: ({ ActivityID, title }, tell) => announce({ activityID: ActivityID, title }, tell),
    takes: ({ totalPrize }) => totalPrize,
    about: () => room.name,
    failText: SystemState.AJAX_FAILED,
  })

  function submit() {
    const isUnderWay = moneyForm.isLocked.value
    return isUnderWay ? $dialog.warning('新增太频繁,请稍后重试!') : moneyForm.submit()
  }

  /** The packet that is paid for but not announced in the group yet. */
  const waiting = computed(() => unannounced.get(room.id))

  // `submit` must come after the spread, or the form's own would replace the guarded one.
  return {
    ...moneyForm,
    submit,
    memberCount,
    waiting,
    // Only the announcement is repeated, so nothing is paid again. Without a waiting packet
    // nothing happens.
    announce: () => moneyForm.run(async (tell) => waiting.value && announce(waiting.value, tell)),
  }
}
