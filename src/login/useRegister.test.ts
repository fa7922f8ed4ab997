/*
 * Runs useRegister inside a mounted component, with the request functions and the page change
 * spied on. The init reply is built from the variables registerType and state, so a test sets them
 * before it calls open or filled. Those helpers wait until the link has been checked; then the
 * tests read the form's state, submit it and look at the requests and warnings. Replies to the
 * registration itself are queued on post by the test that needs them.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { PlayerResult } from '@/core/constants'
import { refreshTo } from '@/core/device/fullLoad'
import { postForm, postJSON } from '@/core/server/request'
import { mountComposable } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { $dialog } from '@/ui/dialogs'
import { useRegister } from './useRegister'

vi.mock('@/core/server/request', { spy: true })
vi.mock('@/core/device/fullLoad', { spy: true })
const post = vi.mocked(postJSON)
const form = vi.mocked(postForm)
const warning = vi.spyOn($dialog, 'warning')

const playerLimit = {
  LoginIdMinLength: 6,
  LoginIdMaxLength: 16,
  DefaultPassword: 'Default12345',
  PlayerPasswordRegularExpression: '^.{10,30}$',
  PlayerPasswordErrorMsg: '请输入10~30位长度密码',
}
let registerType = 'Normal'
let state = 1

// Clearing forgets only the recorded calls; the reset of post also drops queued replies, so that
// none left over answers a request of the next test. The promise from refreshTo stays pending, as
// if the page were being left.
beforeEach(() => {
  vi.clearAllMocks()
  post.mockReset()
  state = 1
  registerType = 'Normal'
  vi.mocked(refreshTo).mockReturnValue(new Promise(() => {}))
  warning.mockResolvedValue(undefined as never)
  // The captcha picture is fetched through postForm too, hence the choice by path.
  form.mockImplementation(async (path) =>
    path.startsWith('/api/Register/')
      ? { state, registerType, playerLimit }
      : { ImageBase64Str: '', Data: 'picture' },
  )
})

/**
 * The timer fires after pending promise callbacks, so the init reply has been handled when this
 * returns.
 */
async function open(code = 'XINGLAN') {
  const router = newRouter('/', '/LinkFailure')
  const register = mountComposable(() => useRegister(code), router)
  await new Promise((resolve) => setTimeout(resolve))
  return { register, router }
}

/**
 * Fills in an account that breaks no rule: 9 letters for the id and 11 characters for the
 * password. Values in more come last and replace these.
 */
async function filled(more = {}) {
  const { register } = await open()
  const password = 'Xinglan2024'
  Object.assign(register.account, {
    LoginId: 'newplayer',
    Password: password,
    ConfirmPassword: password,
    ...more,
  })
  return register
}

// The last column counts init requests: the first code is refused before a request, the second
// costs one and is turned down by state 0.
test.each([
  ['a crafted code', '../../Wallet', 0],
  ['a code that the server refuses', 'GONE', 1],
])('%s is an invalid link', async (_, code, asked) => {
  state = 0
  const { register, router } = await open(code)
  expect(router.currentRoute.value.path).toBe('/LinkFailure')
  expect(register.IsValidLink).toBe(false)
  expect(form.mock.calls.filter(([path]) => path.startsWith('/api/Register/'))).toHaveLength(asked)
})

test('a link that could not be checked can be checked again', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  form.mockRejectedValue(new Error('no reply'))
  const { register } = await open()
  expect(warning).toBeCalledWith('资料取得错误，请稍后重试!')
  expect(register.state).toBe('failed')
  form.mockResolvedValue({ state, registerType, playerLimit })
  await register.load()
  expect(register.IsValidLink).toBe(true)
})

const FORMAT = '账号或密码格式错误，请再重新输入！'
/**
 * Has 12 characters and a matching confirmation, so being the default password is its only fault.
 */
const asDefault = { Password: playerLimit.DefaultPassword, ConfirmPassword: playerLimit.DefaultPassword }

test.each([
  ['Normal', { LoginId: '' }, FORMAT],
  ['Normal', { ConfirmPassword: 'other' }, FORMAT],
  ['Normal', asDefault, FORMAT],
  ['PhoneNumber', {}, '手机号码栏位必须输入'],
  ['SMSVerification', { PhoneNumber: '13800000000' }, '验证码必须输入！'],
])('a form of the kind %s with %j is not sent', async (kind, typed, text) => {
  registerType = kind
  const register = await filled(typed)
  await register.submit()
  expect(warning).toBeCalledWith(text)
  expect(post).not.toBeCalled()
})

test('each field tells its own fault', async () => {
  // The id has 7 characters, which is within 6 to 16; only its leading digit is wrong.
  const register = await filled({ LoginId: '1player', Password: 'short', ConfirmPassword: '' })
  expect(register.errors).toEqual({
    LoginId: '开头需英文字母，长度6~16之间只能包含英文(不分大小写)、数字',
    Password: '请输入10~30位长度密码',
    ConfirmPassword: '确认密码需与密码相同',
  })
  Object.assign(register.account, asDefault)
  expect(register.errors.Password).toBe('密码不能与预设密码相同')
})

test('a refusal is told in words, and a second press meanwhile sends nothing', async () => {
  const register = await filled()
  post.mockResolvedValueOnce({ result: PlayerResult.PASSWORD_ERROR, resultStr: 'PASSWORD_ERROR' })
  // The second press is told at once while the first still waits for its reply, which is why its
  // warning comes first in the list.
  await Promise.all([register.submit(), register.submit()])
  expect(post).toBeCalledTimes(1)
  expect(warning.mock.calls.map(([text]) => text)).toEqual([
    '重复提交,请稍后重试!',
    '请输入10~30位长度密码，必须包含三种元素：英文大小写字母以及数字',
  ])

  post.mockResolvedValueOnce({ GraphicsResult: 9 })
  await register.submit()
  expect(register.graphicsCaptcha).toMatchObject({ Data: 'picture', ErrorMsg: '验证码错误' })
})

test('after a registration the client starts anew', async () => {
  const register = await filled()
  post.mockResolvedValueOnce({ result: PlayerResult.SUCCESS, resultStr: 'SUCCESS' })
  // Not awaited, because submit returns the promise of refreshTo, which never settles here.
  register.submit()
  await vi.waitFor(() => expect(refreshTo).toBeCalledWith('/speedtest'))
  expect(warning).lastCalledWith('注册成功!!')
})
