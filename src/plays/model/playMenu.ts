import { AppStorage } from '@/core/device/storage'
import type { PlaySet } from './playSet'
import type { BetTypeMenuNode } from './types'

type Menu = readonly BetTypeMenuNode[]

/** A set's menu without the plays that the server has closed and the groups that this leaves empty. */
export function pruneBetTypeMenu({
  menu,
  betTypeDatas,
  betTypeInfos,
}: Pick<PlaySet, 'menu' | 'betTypeDatas' | 'betTypeInfos'>) {
  const isOpen = (key: string) => !!betTypeInfos[betTypeDatas[key]?.code ?? 0]?.State
  const prune = (nodes: Menu): BetTypeMenuNode[] =>
    nodes.flatMap((node) => {
      if (node.subMenu) {
        const subMenu = prune(node.subMenu)
        return subMenu.length ? { ...node, subMenu } : []
      }
      return (node.betTypes ?? [node.betTypeId ?? '']).some(isOpen) ? node : []
    })
  return prune(menu)
}

/** The plays of a menu without its groups. */
export function menuLeaves(menu: Menu): BetTypeMenuNode[] {
  return menu.flatMap((node) => (node.subMenu ? menuLeaves(node.subMenu) : node))
}

/** The nodes from the top group down to the play; none when the menu doesn't hold it. */
export function findBetTypeMenuPath(menu: Menu, betTypeId: string): BetTypeMenuNode[] {
  for (const node of menu) {
    if (!node.subMenu) {
      if (node.betTypeId === betTypeId) return [node]
      continue
    }
    const path = findBetTypeMenuPath(node.subMenu, betTypeId)
    if (path.length) return [node, ...path]
  }
  return []
}

/** The play that a choice stands for: a play key itself, a group or a menu its first play. */
export function firstBetTypeId(
  menu: Menu,
  choice: string | BetTypeMenuNode | Menu = menu,
): string | undefined {
  if (typeof choice === 'string') return choice
  const node = 'name' in choice ? choice : choice[0]
  return node?.subMenu ? firstBetTypeId(node.subMenu) : node?.betTypeId
}

/** Where the pages remember the last play of every play set, by the set's name. */
export type LastSelectedKey =
  'BET_BETTYPE_LASTSELECTED' | 'BET_INPUTBETTYPE_LASTSELECTED' | 'BET_LUZHUBETTYPE_LASTSELECTED'

function lastSelected(key: LastSelectedKey) {
  return AppStorage.local.get<Record<string, string>>(AppStorage.keys[key]) ?? {}
}

export function loadLastSelectedBetType(menu: Menu, key: LastSelectedKey, setName: string) {
  const betTypeId = lastSelected(key)[setName]
  return betTypeId && findBetTypeMenuPath(menu, betTypeId).length ? betTypeId : undefined
}

export function saveLastSelectedBetType(betTypeId: string, key: LastSelectedKey, setName: string) {
  AppStorage.local.set(AppStorage.keys[key], { ...lastSelected(key), [setName]: betTypeId })
}

interface BetTypeNames {
  betTypeId: string
  /** From the play up to its top group. */
  betTypeName: string[]
}

export function createBetTypeNameTable(menu: Menu): BetTypeNames[] {
  return menu.flatMap(({ name, betTypeId, subMenu }) => {
    if (betTypeId) return { betTypeId, betTypeName: [name] }
    return createBetTypeNameTable(subMenu ?? []).map((entry) => ({
      ...entry,
      betTypeName: [...entry.betTypeName, name],
    }))
  })
}

/** Groups whose plays are told apart by their sub-group, not by the group. */
const namedBySubGroup = ['大小单双', '不定位', '多位置']

export function shortBetTypeName(names: readonly string[]) {
  const [play = '', ...groups] = names
  const [subGroup, top = subGroup] = groups.slice(-2)
  const group = top && namedBySubGroup.includes(top) ? subGroup : top
  return !group || group === play ? play : `${group}-${play}`
}
