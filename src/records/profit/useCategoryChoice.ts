/*
 * Keeps which lottery categories are ticked and derives the label, the IDs and the checkboxes from
 * that. The only state is the list of unticked values; all that is returned is computed from it
 * and the offered categories, so categories that arrive later count as ticked.
 */
import { computed, type Ref, ref } from 'vue'
import { type LottoCategory, LottoCategoryProfitGroup } from '@/core/constants'

export interface LotteryCategory {
  Value: LottoCategory
  Text: string
}

/** Selects the lottery categories that a team report covers. */
export function useCategoryChoice(lotteryCategory: Readonly<Ref<readonly LotteryCategory[]>>) {
  /** Unticked categories are stored, because all are selected at first. */
  const unselected = ref<LottoCategory[]>([])

  const isSelected = ({ Value }: LotteryCategory) => !unselected.value.includes(Value)
  const selected = computed(() => lotteryCategory.value.filter(isSelected))
  // Also true while no categories have been offered.
  const checkedAll = computed(() => !unselected.value.length)
  const selectedName = computed(() =>
    checkedAll.value ? '全部' : selected.value.map(({ Text }) => Text).join(','),
  )

  /** Includes the variants of each category. */
  const selectedID = computed(() =>
    selected.value.flatMap(({ Value }) => LottoCategoryProfitGroup[Value] ?? [Value]),
  )

  // Unticks all if all are ticked; if some or none are, it ticks all.
  function CheckAllSelected() {
    unselected.value = checkedAll.value ? lotteryCategory.value.map(({ Value }) => Value) : []
  }

  // With [1] unticked, a tap on 30 gives [1, 30], and a tap on 1 then gives [30].
  function SelecteItem(category: LotteryCategory) {
    const { Value } = category
    unselected.value = isSelected(category)
      ? [...unselected.value, Value]
      : unselected.value.filter((one) => one !== Value)
  }

  /** The checkboxes. */
  const ticks = computed(() => [
    { text: '全部', isOn: checkedAll.value, tap: CheckAllSelected },
    ...lotteryCategory.value.map((category) => ({
      text: category.Text,
      isOn: isSelected(category),
      tap: () => SelecteItem(category),
    })),
  ])

  return { checkedAll, selectedName, selectedID, ticks }
}
