/*
 * Turns state texts into a label and a tone for display. Unknown texts keep their wording: a bet
 * then counts as open, a chase as stopped.
 */
import type { State } from '@/lists/figures/figures'

const betStates: Partial<Record<string, State>> = {
  中奖: { text: '已中奖', tone: 'win' },
  未中奖: { text: '未中奖', tone: 'lose' },
  撤单: { text: '撤单', tone: 'cancel' },
}

export const betState = (text = ''): State => betStates[text] ?? { text, tone: 'open' }

/** `progress` is appended to the state of a running chase. */
export function chaseState(text = '', progress = ''): State {
  if (text === '追号完成') return { text: '已完成', tone: 'done' }
  if (text === '进行中') return { text: `进行中${progress}`, tone: 'ongoing' }
  return { text, tone: 'stopped' }
}
