/*
 * Mounts `useGreetings` with mocked answers of `postJSON` and checks that `done` stays silent
 * after a failure and otherwise gets the greeting that was sent.
 */
import { expect, test, vi } from 'vitest'
import { FailedRequest, postJSON } from '@/core/server/request'
import { mountComposable } from '@/testing/mount'
import { $dialog } from '@/ui/dialogs'
import { useGreetings } from './useGreetings'

vi.mock('@/core/server/request', { spy: true })
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)

// The first failure gives no reason, so the default text appears; the second brings its own, whose
// `<` must reach the dialog escaped by `plainText`.
test.each([
  ['says no', { state: false }, '提交失败请重新尝试'],
  ['has a reason', new FailedRequest(400, '{"":["含有<敏感词>"]}'), '含有&lt;敏感词>'],
])('a greeting is not said to be set when the server %s', async (_, answer, text) => {
  vi.spyOn(console, 'error').mockReturnValue()
  vi.mocked(postJSON).mockImplementation(async () => {
    if (answer instanceof Error) throw answer
    return answer
  })
  const done = vi.fn()
  const page = mountComposable(() => useGreetings(done))
  page.Greetings = '好运常在'
  await page.ChangeGreetings()
  expect(warning).toHaveBeenLastCalledWith(text)
  expect(done).not.toBeCalled()
})

test('what is typed while a greeting is on its way is not said to be set', async () => {
  const done = vi.fn()
  const page = mountComposable(() => useGreetings(done))
  vi.mocked(postJSON).mockImplementation(async () => {
    // Changes the field while the request runs; `ChangeGreetings` took its copy before, so `done`
    // must still get the shorter text.
    page.Greetings = '好运常在吗'
    return { state: true }
  })
  page.Greetings = '好运常在'
  await page.ChangeGreetings()
  expect(done).toBeCalledWith('好运常在')
})
