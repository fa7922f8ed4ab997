import { store } from '@/core/store'
import { shorten } from '@/core/values/shorten'
import { betMessages } from '@/plays/model/messages'
import type { LotteryTicket } from '@/plays/model/ticket'
import type { DantiaoSetting } from '@/plays/model/types'
import { $dialog, plainText } from '@/ui/dialogs'
import { isMultiple, type Multiple } from '@/ui/forms/multiple'

/** A question before a bet; a no stops the bet. */
export type Check = () => boolean | Promise<boolean>

export async function ask(...paragraphs: string[]) {
  const { state } = await $dialog.confirm(paragraphs.map((text) => `<p>${text}</p>`).join(''))
  return state
}

/** Units below 1角 cut the prize noticeably. */
export async function checkMilliMode(unit = 2) {
  return unit >= 0.1 || ask(betMessages.CartAddcheckMilliMode)
}

/** A bet on few outcomes has its profit capped. */
export function askDantiao(
  capOf: (setting: DantiaoSetting) => number | undefined,
  { unit, multiple }: { unit: number; multiple: Multiple },
  text: string,
) {
  const { bet } = store.state
  if (!bet) return true
  const { danTiaoProbability, maxPrizePerDanTiao, maxPrizePerLongHuDanTiao } = bet
  const caps = { danTiaoProbability, maxPrizePerDanTiao, maxPrizePerLongHuDanTiao }
  const cap = capOf({ unit, multiple: multiple || 0, ...caps })
  if (cap === undefined) return true
  return ask(`此注单为单挑，将会有当期单挑最高盈利${cap}的限制`, text)
}

/** Asks one after the other, up to the first no. */
export async function passes(checks: readonly Check[]) {
  for (const check of checks) if (!(await check())) return false
  return true
}

/** What keeps a bet on the issue that the player has agreed to from being sent, if another one is open by now. */
export function issueFault(open: string | undefined, agreed: string | undefined) {
  if (!open) return '暂停下注'
  return open === agreed ? undefined : '该期已关盘，无法下注'
}

/**
 * Tells the player what tickets lack before they can be bet or put into the cart. `missing` is the message if there
 * are none.
 */
export function warnIfIncomplete(tickets: readonly LotteryTicket[], missing?: string) {
  const fault = !tickets.length
    ? missing || '请选择号码'
    : tickets.every(({ multiple }) => isMultiple(multiple))
      ? undefined
      : '倍数必须为正整数'
  if (fault) $dialog.warning(fault)
  return !!fault
}

/**
 * Drops the tickets whose play the server has closed, and tells the player. Where the rest is bet at once, the player
 * has to agree to its cost; after a no nothing is left.
 */
export async function filterBetTypeTickets(
  tickets: readonly LotteryTicket[],
  costOfRest?: (rest: readonly LotteryTicket[]) => number,
) {
  const infos = store.state.bet?.betTypeInfos ?? {}
  const isOpen = ({ betTypeCode }: LotteryTicket) => !!infos[betTypeCode]?.State
  const rest = tickets.filter(isOpen)
  if (rest.length === tickets.length) return tickets
  const closed = tickets.filter((ticket) => !isOpen(ticket))
  const names = closed.map(({ betTypeName, number }) => `${betTypeName}-${shorten(number)}`)
  const text = `以下玩法维护,将进行自动过滤<br>${plainText(names.join(','))}`
  if (!rest.length || !costOfRest) await $dialog.warning(text)
  else if (!(await ask(text, `其余注单共${costOfRest(rest)}元，是否确认投注 ?`))) return []
  return rest
}
