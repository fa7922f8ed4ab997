/*
 * Mounts the component with a loaded play and three mocked draws, and reads the roads and buttons
 * from the rendered elements. `open` sets the reply, mounts and waits. Each test has to call it,
 * because it also sets the `close` that unmounts the component afterwards.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { nextTick, reactive } from 'vue'
import { LottoCategory } from '@/core/constants'
import { postJSON } from '@/core/server/request'
import { loadPlaySet } from '@/plays/loadPlaySet'
import type { PlaySetClass } from '@/plays/model/playSet'
import { openPlay } from '@/plays/testing'
import { mount } from '@/testing/mount'
import LuzhuComponent from './LuzhuComponent.vue'

vi.mock('@/core/device/deviceInfo', () => ({ DeviceInfo: { isMobile: true } }))
// A spy keeps the module's own code, so only the function that is given a reply in `open` behaves
// differently.
vi.mock('@/core/server/request', { spy: true })
vi.mock('@/core/hub')

/** The sums of these draws are big, small, small. */
const issues = ['9,9,9,9,9', '0,0,0,0,0', '0,0,0,0,1'].map((WinningNumber, i) => ({
  SerialNumber: String(i + 1),
  SequenceNumber: i + 1,
  WinningNumber,
}))

let close: () => void
afterEach(() => close())

async function open(props: object = {}) {
  vi.mocked(postJSON).mockResolvedValue(issues)
  const set = await loadPlaySet('luzhu', LottoCategory.ShiShiCai, {})
  const play = reactive(openPlay(set?.constructor as PlaySetClass, 'Luzhu_SumBigSmallFor5Star'))
  const onSelect = vi.fn()
  const { element, unmount } = mount(LuzhuComponent, {
    gameId: 60,
    categoryId: LottoCategory.ShiShiCai,
    isMaintain: false,
    roadName: 'Luzhu_BS_SUM',
    play,
    onSelect,
    ...props,
  })
  close = unmount
  // The reply resolves in microtasks, so a timer lets it arrive and be rendered before the roads
  // are queried.
  await new Promise((resolve) => setTimeout(resolve))
  const [bigRoad, eyeRoad] = [...element.querySelectorAll('.k-road')]
  return { element, play, onSelect, bigRoad, eyeRoad }
}

test('shows the roads of a play and what the next draw would add to them', async () => {
  const { bigRoad, eyeRoad } = await open()
  expect(bigRoad?.querySelector('.k-road__map')?.textContent).toBe('大小小')
  // one big and two small ones: another big one would follow two streaks of unequal length
  const marks = [...(eyeRoad?.querySelectorAll('.k-road__next div > *') ?? [])].map((mark) => mark.className)
  // Another small one would make streaks of 1 and 3: the streak before ended more than one dot
  // earlier, so the eye road gets red.
  expect(marks).toEqual(['redtext', 'greencircle', 'greentext', 'redcircle'])
})

test('offers its outcomes until one is picked', async () => {
  const { element, play, onSelect } = await open()
  const buttons = [...element.querySelectorAll<HTMLElement>('.k-bet')]
  expect(buttons.map((button) => button.textContent?.trim())).toEqual(['投大3.92', '投小3.92'])
  buttons[1]?.click()
  expect(onSelect).toHaveBeenCalledWith(play.numbers[0]?.[1])
  play.count = 1
  // The count is changed on the reactive play, and the class follows only once Vue has flushed the
  // update.
  await nextTick()
  expect(element.querySelector('.k-bets')?.className).toContain('hidden')
})

test('a game under maintenance shows no dots', async () => {
  const { element } = await open({ isMaintain: true })
  expect(element.querySelectorAll('.k-road__map span, .k-road__next span')).toHaveLength(0)
})
