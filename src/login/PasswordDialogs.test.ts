/*
 * Plays the resetting and the forced change of a password on mounted dialogs, through the inputs,
 * buttons and form that a player uses. `forget` takes the reset past its first step, and `confirm`
 * submits the step that is open. The server is a queue of replies on `post`, taken in the order of
 * the requests, so a reply must be queued before the submit that needs it. Results are read from
 * the document's text and from the requests sent.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { ChangePasswordResult } from '@/core/constants'
import { postForm, postJSON } from '@/core/server/request'
import { mount } from '@/testing/mount'
import StandardDialogs from '@/ui/dialogs/StandardDialogs.vue'
import type { LoginReply } from './loginResult'
import PasswordDialogs from './PasswordDialogs.vue'

// The spy option keeps the module's real functions and records their calls, until a test gives one
// of them a reply.
vi.mock('@/core/server/request', { spy: true })
const post = vi.mocked(postJSON)
const reset = vi.fn()
const dialogs = ref<InstanceType<typeof PasswordDialogs>>()

const rule = {
  PlayerPasswordRegularExpression: '^.{10,30}$',
  PlayerPasswordErrorMsg: '请输入10~30位长度密码',
}
const refusal = { result: ChangePasswordResult.SAME_OLD_PASSWORD, resultStr: 'SAME_OLD_PASSWORD' }

beforeEach(() => {
  post.mockReset()
  reset.mockReset()
  vi.mocked(postForm).mockResolvedValue({ ImageBase64Str: 'data:,', Data: 'picture' })
  // Vitest runs the returned `unmount` after the test. Dialogs left in the document would be found
  // by the next test's `text` and `field`.
  return mount(() => [h(StandardDialogs), h(PasswordDialogs, { ref: dialogs, onReset: reset })]).unmount
})

const text = () => document.body.textContent ?? ''
/**
 * A timer fires after the promise callbacks that are already due, so replies that resolve at once
 * have been handled by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve))

function field(placeholder: string) {
  return document.querySelector<HTMLInputElement>(`input[placeholder="${placeholder}"]`)
}

async function type(placeholder: string, value: string) {
  const input = field(placeholder) as HTMLInputElement
  input.value = value
  input.dispatchEvent(new Event('input'))
  await nextTick()
}

function press(caption: string) {
  const buttons = Array.from(document.querySelectorAll('button'))
  buttons.find((button) => button.textContent?.trim() === caption)?.click()
}

async function confirm() {
  document.querySelector('form')?.dispatchEvent(new Event('submit', { cancelable: true }))
  await settled()
}

async function forget(Rule: { IsBindingGoogleAuth: boolean; UserEmail: string }) {
  dialogs.value?.init()
  await nextTick()
  await type('请输入用户名', 'playerone')
  await type('请输入验证码', '1234')
  post.mockResolvedValueOnce({ GraphicsResult: 0, State: true, Rule, ...rule })
  await confirm()
}

async function typePassword(first: string, second: string) {
  await type(first, 'Brandnew2025')
  await type(second, 'Brandnew2025')
}

test('an account that cannot prove itself gets a notice', async () => {
  await forget({ IsBindingGoogleAuth: false, UserEmail: '' })
  expect(text()).toContain('该用户未绑定邮箱或谷歌验证')
  expect(field('重置密码')).toBeNull()
})

test('of two proofs the authenticator comes first, and the other starts with empty fields', async () => {
  await forget({ IsBindingGoogleAuth: true, UserEmail: 'one@example.com' })
  await type('谷歌6位动态密码', '123456')
  // `short` has 5 characters and the rule asks for 10 to 30. The second field is still untouched
  // and must not be blamed yet.
  await type('重置密码', 'short')
  expect(text()).toContain('请输入10~30位长度密码')
  expect(text()).not.toContain('确认密码需与密码相同')

  press('邮箱验证')
  await nextTick()
  expect(field('谷歌6位动态密码')).toBeNull()
  expect(field('重置密码')?.value).toBe('')
  await type('输入邮箱验证码', '246810')
  await typePassword('重置密码', '确认密码')
  post.mockResolvedValueOnce({ State: false })
  await confirm()
  // The code 123456 typed for the authenticator must not go along: the proof holds the e-mail part
  // alone.
  expect(post).lastCalledWith(
    '/api/ForgetPassword/Verify',
    {
      LoginID: 'playerone',
      EmailInfo: { Email: 'one@example.com', VericationCode: '246810' },
    },
    { errorPage: true },
  )
  expect(text()).toContain('输入资料错误，请重新进入在验证！')
})

test('a proof is good for one try: a refused password is told and the reset begins again', async () => {
  await forget({ IsBindingGoogleAuth: true, UserEmail: '' })
  await type('谷歌6位动态密码', '123456')
  await typePassword('重置密码', '确认密码')
  // One submit sends two requests: the first reply accepts the proof and yields the token, the
  // second refuses the new password.
  post.mockResolvedValueOnce({ State: true, AuthToken: 'proof' }).mockResolvedValueOnce(refusal)
  await confirm()
  expect(post).lastCalledWith('/api/ForgetPassword/ChangePassword', {
    AuthToken: 'proof',
    NewPassword: 'Brandnew2025',
  })
  expect(text()).toContain('新密码与旧密码相同')
  expect(field('重置密码')).toBeNull()
  expect(reset).toBeCalled()
})

test('a reset that is cancelled while the proof is checked changes nothing', async () => {
  await forget({ IsBindingGoogleAuth: true, UserEmail: '' })
  await typePassword('重置密码', '确认密码')
  // The reply comes a timer later, so the cancel button is pressed while the check is under way.
  // The last request must then still be the check, not the change.
  post.mockImplementationOnce(() => settled().then(() => ({ State: true, AuthToken: 'proof' })))
  const checked = confirm()
  press('取消')
  await checked
  await settled()
  expect(post).lastCalledWith('/api/ForgetPassword/Verify', expect.anything(), { errorPage: true })
})

test('a forced change stays open until the new password is taken, which makes the kept one useless', async () => {
  const remove = vi.fn(async () => {})
  vi.stubGlobal('nativeShell', { protectedStorage: { remove } })
  dialogs.value?.changePasswordInit({ AuthToken: 'login', ...rule } as LoginReply)
  await nextTick()
  await typePassword('请输入新的登录密码', '确认登录密码')
  post.mockResolvedValueOnce(refusal)
  // The second submit comes before the first has its reply and must send nothing.
  await Promise.all([confirm(), confirm()])
  expect(post).toBeCalledTimes(1)
  expect(text()).toContain('新密码与旧密码相同')
  expect(field('确认登录密码')).not.toBeNull()
  // After a refusal the old password still holds, so the kept login may go only once the change
  // succeeds.
  expect(remove).not.toBeCalled()
  post.mockResolvedValueOnce({ result: ChangePasswordResult.SUCCESS, resultStr: 'SUCCESS' })
  confirm()
  await settled()
  expect(text()).toContain('您已成功重置密码！')
  expect(remove).toBeCalled()
  vi.unstubAllGlobals()
})
