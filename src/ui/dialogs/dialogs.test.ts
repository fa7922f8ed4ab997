/*
 * Opens dialogs in a mounted page on a fake clock and covers messages that count down and merge,
 * questions, focus, taps on the mask and Escape, then the rendering of markup from outside. The
 * dialog tests act through `$dialog` or on the document, and read the page text, the state of a
 * dialog or its answer. The registry and the set of open dialogs belong to a module, so whatever a
 * test mounts has to be unmounted again.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { h, nextTick } from 'vue'
import { setApiProxy } from '@/core/server/line'
import { mount } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import DialogComponent from './DialogComponent.vue'
import { $dialog } from './dialog'
import { RichText } from './RichText'
import StandardDialogs from './StandardDialogs.vue'

const shown = () => document.body.textContent?.replace(/\s+/g, ' ').trim()

/**
 * Waits first, because a dialog that was just opened is not rendered yet. Part of the label is
 * enough, since a countdown such as ( 5 ) may follow the caption. Without a match nothing is
 * clicked.
 */
async function press(caption: string) {
  await nextTick()
  const button = [...document.querySelectorAll('button')].find((b) => b.textContent?.includes(caption))
  button?.click()
  await nextTick()
}

let page: ReturnType<typeof mount>

beforeEach(() => {
  vi.useFakeTimers()
  page = mount(StandardDialogs)
})

afterEach(() => {
  // Unmounting hides dialogs that are still open, which clears their timers and unlocks the body,
  // so it has to happen while the fake clock is in place.
  page.unmount()
  vi.useRealTimers()
})

test('a warning shows the status, counts down and closes itself after six seconds', async () => {
  const closed = vi.fn()
  $dialog.warning('发生错误', undefined, 500).then(closed)
  await nextTick()
  expect(shown()).toBe('提示信息发生错误(500)确认( 5 )')
  expect(document.body.classList).toContain('v-dialog-show')

  await vi.advanceTimersByTimeAsync(5000)
  expect(shown()).toContain('确认( 0 )')
  expect(closed).not.toBeCalled()
  // The countdown starts at 5 and reaches 0 after five ticks; only the sixth takes it to -1, which
  // closes the dialog.
  await vi.advanceTimersByTimeAsync(1000)
  expect(shown()).toBe('')
  expect(closed).toBeCalled()
  expect(document.body.classList).not.toContain('v-dialog-show')
})

test('a new message is appended to the one that is open', async () => {
  const read = vi.fn()
  $dialog.warning('转点成功!').then(read)
  await vi.advanceTimersByTimeAsync(4000)
  // After four seconds the countdown is at 1, and the added text starts it again at 5. The same
  // text sent twice is added once.
  $dialog.warning('发生错误', {}, 502).then(read)
  $dialog.warning('发生错误', {}, 502)
  await nextTick()
  expect(shown()).toBe('提示信息转点成功!发生错误(502)确认( 5 )')
  // A length of -1 ends the countdown. The passing messages below then only replace each other and
  // don't start it again.
  $dialog.warning('结果未知', { autoHideLength: -1 })
  // only the latest passing message is kept
  for (const issue of [601, 602]) $dialog.warning(`${issue}期已截止`, { isPassing: true })
  await vi.advanceTimersByTimeAsync(60_000)
  expect(shown()).toBe('提示信息转点成功!发生错误(502)结果未知602期已截止确认')
  expect(read).not.toBeCalled()
  await press('确认')
  // Appended texts share the answer of the open message, so one press resolves both watched calls.
  expect(read).toBeCalledTimes(2)
  $dialog.warning('当期已截止')
  await nextTick()
  expect(shown()).toBe('提示信息当期已截止确认( 5 )')
})

test.each([
  ['确认', true],
  ['取消', false],
])('the answer to a question: %s', async (caption, state) => {
  const answer = $dialog.confirm('是否确认退出?')
  await press(caption)
  expect(await answer).toMatchObject({ state })
})

test('a question that is replaced, closed or times out counts as no', async () => {
  const first = $dialog.confirm('删除银行卡?')
  const second = $dialog.confirm('投注 100 元?')
  expect(await first).toMatchObject({ state: false })
  await press('确认')
  expect(await second).toMatchObject({ state: true })

  const closed = $dialog.confirm('?')
  $dialog.close('confirm')
  expect(await closed).toMatchObject({ state: false })

  // From 0, the first tick after one second gives -1 and closes the question with "close", which
  // is not "confirm".
  const slow = $dialog.confirm('?', { autoHideLength: 0 })
  await vi.advanceTimersByTimeAsync(1000)
  expect(await slow).toMatchObject({ state: false })
})

test('a dialog takes the focus and gives it back to the button that opened it', async () => {
  const button = document.createElement('button')
  document.body.append(button)
  button.focus()
  $dialog.confirm('?')
  await nextTick()
  expect(document.activeElement?.getAttribute('role')).toBe('dialog')
  // Spied on only now, so that the call of `focus` above isn't recorded.
  const focus = vi.spyOn(button, 'focus')
  $dialog.close('confirm')
  expect(document.activeElement).toBe(button)
  // the player may have scrolled away from it meanwhile
  expect(focus).toBeCalledWith({ preventScroll: true })
  button.remove()
})

test('the page stays locked while another dialog is still open', async () => {
  $dialog.warning('一', { autoHideLength: -1 })
  $dialog.confirm('二')
  $dialog.close('confirm')
  expect(document.body.classList).toContain('v-dialog-show')
  $dialog.close('warning')
  expect(document.body.classList).not.toContain('v-dialog-show')
})

test('a dialog is registered under its name while it is mounted, and a second one is refused', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  const make = () => mount(DialogComponent, { name: 'sharebet' })
  const first = make()
  const dialog = $dialog.get('sharebet')
  expect(dialog).toBeDefined()
  // The refused dialog must not take the name with it: unmounting deletes the entry only if it
  // holds that same dialog.
  make().unmount()
  expect(error).toBeCalled()
  expect($dialog.get('sharebet')).toBe(dialog)
  first.unmount()
  expect($dialog.get('sharebet')).toBeUndefined()
  error.mockRestore()
})

test('only a click on the mask of a dialog that allows it closes the dialog', async () => {
  for (const backdropClose of [false, true]) {
    const wrapper = mount(DialogComponent, { name: 'x', backdropClose })
    $dialog.open('x')
    await nextTick()
    document.querySelector<HTMLElement>('.k-mask')?.click()
    expect($dialog.get('x')?.isOpen).toBe(!backdropClose)
    wrapper.unmount()
  }
})

test('a tap outside closes a passing message, unless it came too soon to be meant', async () => {
  const isOpen = () => $dialog.get('warning')?.isOpen
  async function tapBeside(wait: number) {
    await vi.advanceTimersByTimeAsync(wait)
    document.querySelector<HTMLElement>('.k-mask')?.click()
  }
  $dialog.warning('投注成功', { isPassing: true })
  await tapBeside(100)
  expect(isOpen()).toBe(true)
  // Now 700 ms have passed since opening, more than the 600 ms during which a tap is ignored.
  await tapBeside(600)
  expect(isOpen()).toBe(false)
  $dialog.warning('投注失败')
  await tapBeside(1000)
  expect(isOpen()).toBe(true)
  // The open message needs attention, so adding a passing one leaves it without the passing mark,
  // and a tap outside still doesn't close it.
  $dialog.warning('投注成功', { isPassing: true })
  $dialog.warning('投注结果未知', { autoHideLength: -1 })
  await tapBeside(9000)
  expect(isOpen()).toBe(true)
})

test('Escape closes the topmost dialog', async () => {
  const answer = $dialog.confirm('是否确认投注 ?')
  $dialog.warning('已截止')
  const press = () =>
    document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }))
  await nextTick()
  press()
  expect($dialog.get('warning')?.isOpen).toBe(false)
  expect($dialog.get('confirm')?.isOpen).toBe(true)
  press()
  expect(await answer).toMatchObject({ state: false })
})

// Tags that messages don't allow give way to their children, so the link leaves its text 甲, while
// a script goes together with its content. Allowed tags lose their attributes.
test.each([
  ['第一行<br>第二行', '第一行<br>第二行'],
  ['<p class="x">余额<b>不足</b></p>', '<p>余额<b>不足</b></p>'],
  ['<img src=x onerror=alert(1)>玩家<a href="javascript:alert(1)">甲</a>', '玩家甲'],
  ['<script>alert(1)</script><span style="position:fixed" onclick="x()">乙</span>', '<span>乙</span>'],
  ['1 < 2 & 3 > 2', '1 &lt; 2 &amp; 3 &gt; 2'],
])('markup %s from outside is rendered as %s', (text, expected) => {
  const { element, unmount } = mount(() => h(RichText, { text }))
  expect(element.innerHTML.replace(/<!--.*?-->/g, '')).toBe(expected)
  unmount()
})

// Browsers skip a leading space and line breaks in a URL, so the broken-up href would still count
// as a script; the link is expected without any href.
test.each([
  ['<table><tr><td colspan="2">100</td><td>10</td></tr></table>', '<td colspan="2">100</td><td>10</td>'],
  [
    '<a href="/rules" onclick="x()">规则</a>',
    '<a href="https://line.test/rules" target="_blank" rel="noopener">',
  ],
  ['<a href=" java\nscript:alert(1)">甲</a>', '<a target="_blank" rel="noopener">甲</a>'],
  ['<img src="banner.png" onerror="x()">', '<img src="https://line.test/banner.png" alt="">'],
  ['<form><input></form><li>一</li>', '<li>一</li>'],
])('on a page, markup %s from outside is rendered as %s', (text, expected) => {
  setApiProxy('https://line.test')
  const { element, unmount } = mount(() => h(RichText, { text, page: true }))
  expect(element.innerHTML).toContain(expected)
  expect(element.innerHTML).not.toMatch(/script|on\w+=|input/)
  unmount()
})

test('a link to a page of the client is opened by the router, which knows the way back', async () => {
  const router = newRouter('/', '/Deposit')
  await router.push('/')
  const { element, unmount } = mount(RichText, { text: '<a href="#/Deposit">充值</a>', page: true }, router)
  // An href that starts with `#/` becomes a RouterLink to /Deposit, where other links are drawn as
  // anchors that open a new tab. Navigation is asynchronous, hence the wait.
  element.querySelector('a')?.click()
  await vi.waitFor(() => expect(router.currentRoute.value.path).toBe('/Deposit'))
  unmount()
})
