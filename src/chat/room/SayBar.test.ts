/*
 * Checks which text the message bar sends and which it keeps while an answer is pending. The tests
 * hold back the result of `send` and decide themselves when it arrives. Unsent text outlives the
 * mounted bar, so a second bar for the same room can show it.
 */
import { expect, it, vi } from 'vitest'
import { nextTick } from 'vue'
import { mount } from '@/testing/mount'
import SayBar from './SayBar.vue'

const TEXT = '好的 ok'

function open(send: (text: string) => Promise<boolean>) {
  const { element, unmount } = mount(SayBar, { roomId: 'tom', placeholder: '输入文字', send })
  const field = element.querySelector('input') as HTMLInputElement
  const type = (text = TEXT) => {
    field.value = text
    field.dispatchEvent(new Event('input'))
  }
  return { field, type, unmount, say: () => element.querySelector('button')?.click() }
}

it('sends the word that the keyboard is still putting together', () => {
  const send = vi.fn(async () => false)
  const { field, type, say, unmount } = open(send)
  // No `compositionend` follows, so a bar that waited for it, as `v-model` does, would miss the
  // text.
  field.dispatchEvent(new Event('compositionstart'))
  type()
  say()
  expect(send).toBeCalledWith(TEXT)
  unmount()
})

it.each([
  [false, TEXT],
  [true, ''],
])('who leaves before the answer %s comes back to the text "%s"', async (isSent, left) => {
  let answer = (_isSent: boolean) => {}
  // `answer` is replaced only when `send` runs, so it must not be called before `say`.
  const first = open(() => new Promise((resolve) => (answer = resolve)))
  first.type()
  first.say()
  first.unmount()
  answer(isSent)
  await nextTick()
  const second = open(async () => true)
  expect(second.field.value).toBe(left)
  second.unmount()
})

it.each([
  [true, '在吗'],
  [false, `${TEXT}在吗`],
])('what is typed before the answer %s belongs to the next message', async (isSent, left) => {
  let answer = (_isSent: boolean) => {}
  const { field, type, say, unmount } = open(() => new Promise((resolve) => (answer = resolve)))
  type()
  say()
  await nextTick()
  // This sets the field to the new text alone. After a refusal the bar itself must put the old
  // text back in front.
  type('在吗')
  answer(isSent)
  await nextTick()
  await nextTick()
  expect(field.value).toBe(left)
  unmount()
})
