import { AppStorage } from '@/core/device/storage'
import type { PlaySet } from './playSet'
import type { BetTypeMenuNode } from './types'

type Menu = readonly BetTypeMenuNode[]

/** Returns the menu of a play set without closed plays and empty groups. */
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

/** Lists the plays of a menu without its groups. */
export function menuLeaves(menu: Menu): BetTypeMenuNode[] {
  return menu.flatMap((node) => (node.subMenu ? menuLeaves(node.subMenu) : node))
}

/** Lists the nodes from the top group down to a play. Empty if the menu doesn't have it. */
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

/** Returns the key of a play, or of the first play in a group or menu. */
export function firstBetTypeId(
  menu: Menu,
  choice: string | BetTypeMenuNode | Menu = menu,
): string | undefined {
  if (typeof choice === 'string') return choice
  const node = 'name' in choice ? choice : choice[0]
  return node?.subMenu ? firstBetTypeId(node.subMenu) : node?.betTypeId
}

/** The storage keys under which the bet page remembers the last play of each play set. */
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
  /** The names from the play up to its top group. */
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

/** Groups whose plays are named after their sub-group, because the group itself says little. */
const namedBySubGroup = ['大小单双', '不定位', '多位置']

export function shortBetTypeName(names: readonly string[]) {
  const [play = '', ...groups] = names
  const [subGroup, top = subGroup] = groups.slice(-2)
  const group = top && namedBySubGroup.includes(top) ? subGroup : top
  return !group || group === play ? play : `${group}-${play}`
}
