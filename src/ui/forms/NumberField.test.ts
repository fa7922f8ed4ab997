/*
 * Checks how number and text fields turn what is typed into a value. Each row is sent as an input
 * event, which must update the value but leave the typed text alone, and then confirmed by a
 * change event, after which a usable value is shown in its tidied form.
 */
import { expect, it } from 'vitest'
import { h, nextTick, shallowRef } from 'vue'
import { mount } from '@/testing/mount'
import type { Multiple } from './multiple'
import NumberField from './NumberField.vue'
import TextField from './TextField.vue'

// NaN stands for text that is no usable number, such as 0, a fraction or ten digits. Such text
// stays in the field as it was typed.
it.each<[typed: string, value: Multiple, left: string]>([
  ['10', 10, '10'],
  ['05', 5, '5'],
  ['１２', 12, '12'],
  [' 1,000 ', 1000, '1000'],
  ['a12元', 12, '12'],
  ['999999999', 999_999_999, '999999999'],
  ['1234567890', Number.NaN, '1234567890'],
  ['1.5', Number.NaN, '1.5'],
  ['1。5', Number.NaN, '1。5'],
  ['1,5', Number.NaN, '1,5'],
  ['-5', Number.NaN, '-5'],
  ['1e1', Number.NaN, '1e1'],
  ['10 5', Number.NaN, '10 5'],
  ['0', Number.NaN, '0'],
  ['  ', '', ''],
])('a number typed as "%s" counts as "%s" and is left as "%s"', async (typed, value, left) => {
  const number = shallowRef<Multiple>(1)
  const take = (value: Multiple) => {
    number.value = value
  }
  const { element, unmount } = mount(() =>
    h(NumberField, { modelValue: number.value, 'onUpdate:modelValue': take }),
  )
  const field = element.querySelector('input') as HTMLInputElement
  field.value = typed
  field.dispatchEvent(new Event('input'))
  await nextTick()
  expect([field.value, number.value]).toEqual([typed, value])
  field.dispatchEvent(new Event('change'))
  await nextTick()
  expect(field.value).toBe(left)

  // A value set from outside has to replace the text as well, even a rejected one that was left in
  // the field.
  number.value = ''
  await nextTick()
  expect(field.value).toBe('')
  unmount()
})

it.each([
  ['trim', ' John Smith ', 'John Smith'],
  ['code', '6222 0212 0000 5702', '6222021200005702'],
  ['code', '\u202d138 0013 8000\u202c', '13800138000'],
  ['amount', ' １,000.50 ', '1000.50'],
  ['amount', '1 000', '1000'],
  ['amount', '10 5', '10 5'],
  ['amount', '0x100', '0x100'],
])(
  'a text that is %s, typed as "%s", counts as "%s" and stays while it is typed',
  async (kind, typed, value) => {
    const text = shallowRef('')
    const take = (value: string) => {
      text.value = value
    }
    const { element, unmount } = mount(() =>
      h(TextField, { modelValue: text.value, modelModifiers: { [kind]: true }, 'onUpdate:modelValue': take }),
    )
    const field = element.querySelector('input') as HTMLInputElement
    field.value = typed
    field.dispatchEvent(new Event('input'))
    await nextTick()
    expect([field.value, text.value]).toEqual([typed, value])
    field.dispatchEvent(new Event('change'))
    await nextTick()
    expect(field.value).toBe(value)
    unmount()
  },
)
