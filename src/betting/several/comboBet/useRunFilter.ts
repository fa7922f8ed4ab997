/*
 * Keeps a chosen run length and the chosen kinds of lottery, and derives from both one predicate,
 * `isWanted`, that decides whether a run is shown. Both choices are shallow refs, so a change has
 * to assign a new value, as the two select functions do. Each change yields a new predicate
 * function, which a watcher can take as its sign to sort the runs again.
 */
import { computed, shallowRef } from 'vue'
import { LottoCategory } from '@/core/constants'
import type { ComboBetItem } from './comboBet'

/** The lengths of runs to choose from: exactly this long, or also longer. */
export const lengthMenu = [
  { name: '全部', length: 3, includeGreater: true, arrow: false },
  { name: '连3', length: 3, includeGreater: false, arrow: false },
  { name: '连4', length: 4, includeGreater: true, arrow: true },
  { name: '连7', length: 7, includeGreater: true, arrow: true },
  { name: '连9', length: 9, includeGreater: true, arrow: true },
] as const

export const gameGroup: { name: string; id: LottoCategory }[] = [
  { name: '时时彩', id: LottoCategory.ShiShiCai },
  { name: '11选5', id: LottoCategory.ElevenXFive },
  { name: '快三', id: LottoCategory.Kuai3 },
  { name: 'PK10', id: LottoCategory.KuaiKai },
  { name: '快乐8', id: LottoCategory.Happy8 },
  { name: '快乐10分', id: LottoCategory.KuaiLe10 },
  { name: 'PC蛋蛋', id: LottoCategory.Lucky28 },
]

const allGroups = gameGroup.map(({ id }) => id)

/** Which runs the player wants to see: their length and their kinds of lottery. */
export function useRunFilter() {
  const selectedlength = shallowRef<(typeof lengthMenu)[number]>(lengthMenu[0])
  const selectedGroup = shallowRef(allGroups)

  function selectAllGroup() {
    // A partial choice is filled up before it can be emptied: with 3 of the 7 kinds chosen, one
    // tap gives 7 and the next gives none.
    selectedGroup.value = selectedGroup.value.length < allGroups.length ? allGroups : []
  }

  function selectGroup(id: LottoCategory) {
    const others = selectedGroup.value.filter((kind) => kind !== id)
    // An unchanged length means that the filter found nothing to remove, so the kind was not
    // chosen and is added.
    selectedGroup.value = others.length < selectedGroup.value.length ? others : [...others, id]
  }

  const isWanted = computed(() => {
    // Both refs are read here and not inside the returned function, so that the predicate depends
    // on them even before it is called.
    const { length, includeGreater } = selectedlength.value
    const kinds = selectedGroup.value
    return ({ count, lottoCategoryId }: ComboBetItem) =>
      (includeGreater ? count >= length : count === length) && kinds.includes(lottoCategoryId)
  })

  return { selectedlength, selectedGroup, selectAllGroup, selectGroup, isWanted }
}
