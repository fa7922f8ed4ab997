/*
 * Tests the list of registration links with the real composable and a replaced server. Searches go
 * through postJSON, while the opening request and the changes go through postForm, so each can be
 * answered separately. `open` mounts the list, and its `act` taps a button of a row and waits for
 * what follows. The cases cover refused, failed and unclear answers, and compare the rows shown
 * afterwards with what the server last said.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { FailedRequest, postForm, postJSON } from '@/core/server/request'
import { mountComposable } from '@/testing/mount'
import { $dialog } from '@/ui/dialogs'
import { useRegisterLinks } from './useRegisterLinks'

vi.mock('@/core/server/request', { spy: true })
const search = vi.mocked(postJSON)
const load = vi.mocked(postForm)
/**
 * Resolves at once, so code that awaits a warning goes on without a tap.
 */
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
const confirm = vi.spyOn($dialog, 'confirm')

const link = (RegisterCode: string) => ({ RegisterCode, IsDisabled: false })

beforeEach(() => {
  vi.clearAllMocks()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // mockReset is needed besides clearAllMocks, which forgets calls but would leave a test's
  // answers in place for the next one.
  search.mockReset().mockResolvedValue({ data: ['A', 'B', 'C'].map(link), recordsTotal: 3 })
  load.mockReset().mockResolvedValue({ state: true })
})

/**
 * A timer fires only after the promise callbacks already waiting, so the chain of mocked answers
 * has run through by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve))

async function open() {
  const links = mountComposable(useRegisterLinks)
  await settle()
  const act = async (name: string, code: string) => {
    // The row is looked up at each tap, so the button works on the link as the list holds it now.
    const row = links.records.find(({ RegisterCode }) => RegisterCode === code)
    const { acts } = (row && links.row.props(row)) as { acts: { text: string; tap(): void }[] }
    // A button that isn't there is silently skipped: '启用' exists only on a disabled link.
    acts.find(({ text }) => text === name)?.tap()
    await settle()
  }
  return { links, act }
}

// A refusal stops before any search (0 searches), whereas a failed opening request is told and the
// list is still searched (1).
test.each([
  ['refused', { state: false }, '资料取得错误，请稍后重试!', 0],
  ['failed', new FailedRequest(502), '页面载入失败，请稍后重试!', 1],
])('a list that is %s', async (_, answer, text, searches) => {
  if (answer instanceof Error) load.mockRejectedValue(answer)
  else load.mockResolvedValue(answer)
  await open()
  expect(warning).toHaveBeenLastCalledWith(text)
  expect(search).toBeCalledTimes(searches)
})

test('an action changes only its own link, and only after the server has accepted it', async () => {
  const { links, act } = await open()
  const states = () =>
    links.records.map(({ RegisterCode, IsDisabled }) => RegisterCode + (IsDisabled ? '-' : ''))

  load.mockResolvedValueOnce({ Result: false })
  await act('禁用', 'B')
  expect(states()).toEqual(['A', 'B', 'C'])
  load.mockResolvedValue({ Result: true })
  // The search after the change fails, so the new state has to come from patching the row itself.
  search.mockRejectedValueOnce(new FailedRequest(0))
  await act('禁用', 'B')
  expect(states()).toEqual(['A', 'B-', 'C'])
  // the browser has sent this one twice
  search.mockResolvedValueOnce({ data: [link('A'), { ...link('B'), IsDisabled: true }, link('C')] })
  // The change is accepted, yet the new search still shows B as disabled. The list must follow the
  // search and not flip the row.
  await act('启用', 'B')
  expect(states()).toEqual(['A', 'B-', 'C'])

  confirm.mockResolvedValueOnce({ state: false } as never)
  await act('删除', 'A')
  // One opening request and three switches make four; the declined question has sent nothing.
  expect(load).toBeCalledTimes(4)
  confirm.mockResolvedValue({ state: true } as never)
  // A deletion may answer with a bare `true` instead of an object with Result.
  load.mockResolvedValue(true)
  await act('删除', 'A')
  expect(load).toHaveBeenLastCalledWith('/api/RegisterLink/Delete/A')
  expect(states()).toEqual(['B-', 'C'])
})

// In none of these cases is it known whether the change took place: two requests fail, and null is
// an empty reply.
test.each([
  ['禁用', new FailedRequest(0)],
  ['禁用', null],
  ['删除', new FailedRequest(500)],
] as const)('after %s with the answer %o the next tap is for the link as it is now', async (name, answer) => {
  confirm.mockResolvedValue({ state: true } as never)
  const { links, act } = await open()
  if (answer) load.mockRejectedValueOnce(answer)
  else load.mockResolvedValueOnce(answer)
  // Set after opening, so only the reload that follows the unclear change gets this list, in which
  // B is already disabled.
  search.mockResolvedValue({ data: [{ ...link('B'), IsDisabled: true }] })
  await act(name, 'B')
  expect(warning).toHaveBeenLastCalledWith('结果未知，请先查看推广链接', { autoHideLength: -1 })
  expect(links.records).toMatchObject([{ RegisterCode: 'B', IsDisabled: true }])
})

test('links that have not come can be asked for again', async () => {
  search.mockRejectedValue(new FailedRequest(502))
  const { links } = await open()
  expect(links.state).toBe('failed')
  search.mockResolvedValue({ data: [link('A')] })
  await links.load()
  expect([links.state, links.records.length]).toEqual(['loaded', 1])
})
