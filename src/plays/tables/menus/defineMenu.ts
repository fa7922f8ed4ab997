import { AutoSelectFilter, type RowFilter } from '../../model/quickSelect'
import type { BetTypeMenuNode, QuickSelectButton } from '../../model/types'

type LeafExtras = Omit<BetTypeMenuNode, 'name' | 'subMenu' | 'betTypeId' | 'template'>
type Leaf = LeafExtras & { betTypeId: string; template?: string }
type SubMenu = Readonly<Record<string, string | Leaf>>

/** Builds the menu of a family from groups, sub-groups and plays. A play is its id, or a `leaf` with more options. */
export function betTypeMenu(groups: Readonly<Record<string, Readonly<Record<string, SubMenu>>>>) {
  return nodes(groups, (subGroups) => ({
    subMenu: nodes(subGroups, (plays) => ({
      subMenu: nodes(plays, (play) => (typeof play === 'string' ? { betTypeId: play } : play)),
    })),
  }))
}

function nodes<T>(items: Readonly<Record<string, T>>, content: (item: T) => Omit<BetTypeMenuNode, 'name'>) {
  return Object.entries(items).map(([name, item]): BetTypeMenuNode => ({ name, ...content(item) }))
}

/** A menu entry with a board template. The default is a plain board of numbers. */
export function leaf(betTypeId: string, template?: string, extras?: LeafExtras): Leaf {
  return { betTypeId, template: template && `BetTypeTpl_${template}`, ...extras }
}

/** Stores titles under numbered keys: Pos1, Pos2 and so on. */
export function numbered(key: string, titles: Iterable<string>) {
  return Object.fromEntries([...titles].map((title, i) => [`${key}${i + 1}`, title]))
}

export const ordinals = ['第一位', '第二位', '第三位', '第四位', '第五位', '第六位', '第七位', '第八位']

const all = { name: '全', click: AutoSelectFilter.ALL }
const clear = { name: '清', click: AutoSelectFilter.CLEAR }

export const allOrNone: readonly QuickSelectButton[] = [all, clear]

export function quickSelect(big: RowFilter, small: RowFilter): readonly QuickSelectButton[] {
  return [
    all,
    { name: '大', click: big },
    { name: '小', click: small },
    { name: '单', click: AutoSelectFilter.ODD },
    { name: '双', click: AutoSelectFilter.EVEN },
    clear,
  ]
}
