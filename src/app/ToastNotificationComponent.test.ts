/*
 * Pushes hub messages at a mounted toast component and moves fake timers to see which toast is up
 * after each timeout. The hub is mocked, and the handler is taken from the options the component
 * gave it, so mounting must come before pushing.
 */
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { usePageHub } from '@/core/hub'
import { mount } from '@/testing/mount'
import { openUserInfo } from '@/testing/userInfo'
import ToastNotificationComponent from './ToastNotificationComponent.vue'

vi.mock('@/core/hub', () => ({ usePageHub: vi.fn() }))

test('toasts about others show one after another, each for its time', async () => {
  vi.useFakeTimers()
  const close = openUserInfo({ userName: 'me' })
  const { element, unmount } = mount(ToastNotificationComponent, { timeout: 5000 })
  const push = vi.mocked(usePageHub).mock.calls[0]?.[0].on?.ToastNotification
  const shown = async () => {
    await nextTick()
    // A toast in its leave transition is still in the DOM, so its class excludes it.
    return [...element.querySelectorAll('.k-toast:not(.toast-leave-active)')].map(
      (toast) => toast.textContent,
    )
  }

  // The message about "me", the current user, gets no turn: "b" follows "a" directly.
  for (const lionKing of ['a', 'me', 'b']) push?.({ msg: `${lionKing} 中奖`, lionKing })
  expect(await shown()).toEqual(['a 中奖'])
  vi.advanceTimersByTime(5000)
  expect(await shown()).toEqual(['b 中奖'])
  vi.advanceTimersByTime(5000)
  expect(await shown()).toEqual([])

  unmount()
  close()
  vi.useRealTimers()
})
