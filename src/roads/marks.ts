import '@/styles/kit-draws.css'
import type { DerivedCode, LookBack } from './dots'

/** How a dot is drawn: the classes of the kit, and the text in them. */
export interface RoadMark {
  class: string
  text?: string
}

type Marks = Record<string, RoadMark>

function write(className: string, texts: Record<string, string>): Marks {
  return Object.fromEntries(
    Object.entries(texts).map(([outcome, text]) => [outcome, { class: className, text }]),
  )
}

export const outcomeMarks: Marks = {
  ...write('redtext', { BIG: '大', ODD: '单', LONG: '龙', Zhuang: '庄', Left: '左', APPEAR: '✓' }),
  ...write('greentext', { SMALL: '小', EVEN: '双', HU: '虎', Xiam: '闲', Right: '右', VANISH: '✗' }),
  ...write('bluetext', { HE: '和' }),
}

/** The roads that are derived from the big one, in the order in which they are shown. */
export const derivedRoads: { title: string; back: LookBack; marks: Record<DerivedCode, RoadMark> }[] = [
  { title: '大眼路', back: 1, marks: { RED: { class: 'redcircle' }, BLUE: { class: 'greencircle' } } },
  { title: '小路', back: 2, marks: { RED: { class: 'redpg' }, BLUE: { class: 'greenbg' } } },
  {
    title: '曱甴路',
    back: 3,
    marks: { RED: { class: 'redline', text: '/' }, BLUE: { class: 'greenline', text: '/' } },
  },
]
