/*
 * Mounts the amount field under a parent that holds its model, types a text, and compares both the
 * field and the stake after `input`, then the field alone after `change`. While typing, "05" stays
 * as typed though 5 is already staked; only leaving the field tidies it.
 */
import { expect, it } from 'vitest'
import { h, nextTick, shallowRef } from 'vue'
import { mount } from '@/testing/mount'
import type { Multiple } from '@/ui/forms/multiple'
import AmountPerBet from './AmountPerBet.vue'

it.each([
  ['10', '10', 10, '10'],
  ['05', '05', 5, '5'],
  ['0', '0', '', ''],
  ['', '', '', ''],
  ['a12b', '12', 12, '12'],
  ['12345678901', '123456789', 123456789, '123456789'],
])(
  'an amount typed as "%s" shows "%s", stakes "%s" and is left as "%s"',
  async (typed, shown, staked, left) => {
    // Starts at 1, so an empty stake in the table shows that the field has emitted it.
    const amount = shallowRef<Multiple>(1)
    const take = (value: Multiple) => {
      amount.value = value
    }
    const { element, unmount } = mount(() =>
      h(AmountPerBet, { count: 1, sum: 1, modelValue: amount.value, 'onUpdate:modelValue': take }),
    )
    const field = element.querySelector('input') as HTMLInputElement
    field.value = typed
    field.dispatchEvent(new Event('input'))
    await nextTick()
    expect([field.value, amount.value]).toEqual([shown, staked])
    field.dispatchEvent(new Event('change'))
    await nextTick()
    expect(field.value).toBe(left)
    unmount()
  },
)
