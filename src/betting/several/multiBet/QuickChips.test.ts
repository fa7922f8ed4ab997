/*
 * Mounts the chips under a parent that holds the amount, then taps and edits them as a player
 * would. One test follows the running sum, the refused chip values, the upper limit and the stored
 * list.
 */
import { expect, it, vi } from 'vitest'
import { h, nextTick, shallowRef } from 'vue'
import { AppStorage } from '@/core/device/storage'
import { mount } from '@/testing/mount'
import { $dialog } from '@/ui/dialogs'
import type { Multiple } from '@/ui/forms/multiple'
import QuickChips from './QuickChips.vue'

it('adds an amount at each tap, and takes new ones only when all are valid', async () => {
  const warning = vi.spyOn($dialog, 'warning').mockResolvedValue(undefined as never)
  const amount = shallowRef<Multiple>('')
  const take = (value: Multiple) => {
    amount.value = value
  }
  const { element, unmount } = mount(() =>
    h(QuickChips, { modelValue: amount.value, 'onUpdate:modelValue': take }),
  )
  async function tap(text: string) {
    const buttons = [...element.querySelectorAll('button')]
    buttons.find((button) => button.textContent?.trim() === text)?.click()
    await nextTick()
  }
  // Setting `value` from code fires no event, so the input event is sent by hand before the edit
  // is confirmed.
  async function type(text: string) {
    const field = element.querySelector('input') as HTMLInputElement
    field.value = text
    field.dispatchEvent(new Event('input'))
    await tap('完成')
  }

  await tap('500')
  await tap('100')
  expect(amount.value).toBe(600)
  await tap('编辑')
  // Both refused values must leave the editor open, since the next call looks for the same input
  // field.
  await type('0')
  await type('100000')
  expect(warning.mock.calls).toEqual([['请输入正确的有效数值'], ['默认筹码最多输入到99999']])
  await type('50')
  await tap('50')
  expect(amount.value).toBe(650)
  amount.value = 999_999_990
  await nextTick()
  // The plain sum would be 1,000,000,040, so the amount stops at 999,999,999.
  await tap('50')
  expect(amount.value).toBe(999_999_999)
  expect(AppStorage.local.get(AppStorage.keys.BET_BETTYPE_FASTMONEY)).toEqual([50, 500, 1000])
  unmount()
})
