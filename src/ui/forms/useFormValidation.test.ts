/*
 * Takes error messages from a server's reply to the edit that clears them. `setUp` maps field
 * names to paths in reactive records, where each message finds the value it watches. Watchers run
 * with Vue's next flush, hence the `nextTick` between an edit and the expectation.
 */
import { expect, test, vi } from 'vitest'
import { nextTick, reactive } from 'vue'
import { FailedRequest } from '@/core/server/request'
import { useFormValidation } from './useFormValidation'

const refused = (body: unknown, status = 400) => new FailedRequest(status, JSON.stringify(body))

function setUp() {
  const form = reactive({ Amount: 1, Name: '' })
  const rows = reactive([{ Point: 1 }])
  const validation = useFormValidation({ form, rows })
  validation.SetValidateNameMapper({ Amount: 'form.Amount', Name: 'form.Name', Total: 'form.Amount' })
  return { form, rows, ...validation }
}

test('a refused form shows the first message of each field until the field changes', async () => {
  const { form, formError, ResolveErrorFromServer } = setUp()
  // `Bank` and `City` have no first text and are left out; the empty key becomes `_summary`.
  const errors = { '': ['表单有误'], Amount: ['金额太小', '金额有误'], Name: ['必填'], Bank: null, City: [] }
  expect(ResolveErrorFromServer(refused({ errors }))).toBe(true)
  expect(formError).toEqual({ _summary: '表单有误', Amount: '金额太小', Name: '必填' })

  form.Amount = 2
  await nextTick()
  expect(formError).toEqual({ _summary: '表单有误', Name: '必填' })

  // This body has its fields at the top level, without `errors`. The old summary goes too, as each
  // reply first clears everything.
  expect(ResolveErrorFromServer(refused({ Name: ['太长'] }))).toBe(true)
  expect(formError).toEqual({ Name: '太长' })
})

test('a failure without messages by field removes the old ones', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const { formError, AddValidateErrMsg, ResolveErrorFromServer } = setUp()
  // The first has a proper message but the status 500, and messages by field are read only from a
  // 400.
  const others = [
    refused({ errors: { Amount: ['x'] } }, 500),
    refused({ errors: {} }),
    refused({ errors: null }),
    refused({ errors: { Amount: null } }),
    refused({ title: 'Bad Request', status: 400 }),
  ]
  for (const failure of [...others, new FailedRequest(400, '<html>'), new FailedRequest(0)]) {
    AddValidateErrMsg({ Amount: '金额有误' })
    expect(ResolveErrorFromServer(failure)).toBe(false)
    expect(formError).toEqual({})
  }
  log.mockRestore()
})

test('a field within a list clears its own message', async () => {
  const { rows, formError, AddValidateErrMsg } = setUp()
  AddValidateErrMsg({ 'rows[0].Point': '超出上限' })
  // Replaces the whole row. The watcher follows the path from `rows` again, so it sees 1 become 2.
  rows[0] = { Point: 2 }
  await nextTick()
  expect(formError).toEqual({})
})
