/*
 * Mounts the picker over a test chat with two players and a group, then searches and ticks a box
 * as a player would. The chosen ids live in the test and go back in as `modelValue`, so a mark
 * appears only if the picker both emits and reads them.
 */
import { expect, it } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { mount } from '@/testing/mount'
import { ChatConstants } from '../core/constants'
import { member, openTestChat, room } from '../core/testing'
import RoomPicker from './RoomPicker.vue'

it('finds players whatever the case of their names, and marks who is chosen in every list', async () => {
  const group = { Type: ChatConstants.roomType.DESCENDANT_GROUP, Name: '星河', Members: [member('tomABc')] }
  const ofPlayer = (name: string) => room(name, { Members: [member(name)] })
  const { close } = openTestChat(ofPlayer('tomABc'), ofPlayer('eva'), room('group', group))
  const chosen = ref<readonly string[]>([])
  const page = () =>
    h(RoomPicker, {
      modelValue: chosen.value,
      'onUpdate:modelValue': (ids: readonly string[]) => {
        // Changing the ref draws the page again with the new ids.
        chosen.value = ids
      },
    })
  const { element, unmount } = mount(page)
  const parts = () => Array.from(element.querySelectorAll('section'), ({ textContent }) => textContent)
  const field = element.querySelector('.k-find input') as HTMLInputElement

  // The text is entered first and then submitted, and the wait lets the lists be redrawn.
  async function search(text: string) {
    field.value = text
    field.dispatchEvent(new Event('input'))
    element.querySelector('form')?.dispatchEvent(new Event('submit'))
    await nextTick()
  }

  expect(parts()[2]).toContain('星河（1）')
  // An empty search reports no result instead of listing everybody.
  await search('')
  expect(parts()[0]).toContain('查无结果')
  await search('abc')
  expect(parts()[0]).toMatch(/搜索结果（1）.*tomABc/)

  element.querySelector<HTMLInputElement>('[type=checkbox]')?.click()
  await nextTick()
  expect(chosen.value).toEqual(['tomABc'])
  // One click marks two elements, as the player stands in more than one list.
  expect(element.querySelectorAll('.is-on')).toHaveLength(2)
  unmount()
  close()
})
