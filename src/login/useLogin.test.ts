/*
 * Takes the login composable through its steps without a real page: id, greeting, password or
 * pattern, and the further proofs that a reply may ask for. `open` mounts it, `atSecret` goes on
 * to the password or pattern, and `logIn` sends the password and gets the given reply. Replies are
 * queued on `post` before the call that takes them. Results show in the state of `login`, in
 * `warnings`, in the number of `pictures` and in the stored access token; `beforeEach` resets what
 * the tests share.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { LoginResult } from '@/core/constants'
import { refreshTo } from '@/core/device/fullLoad'
import type { NativeShell } from '@/core/device/nativeShell'
import { AppStorage } from '@/core/device/storage'
import { FailedRequest, postForm, postJSON } from '@/core/server/request'
import { getAccessToken } from '@/core/server/session'
import { mountComposable } from '@/testing/mount'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import { useLogin } from './useLogin'

vi.mock('@/core/server/request', { spy: true })
vi.mock('@/core/device/fullLoad', { spy: true })
const post = vi.mocked(postJSON)
const { local, keys } = AppStorage

const session = {
  Token: { access_token: 'token', expires_in: 3600, isAgent: false },
  UserName: 'playerone',
  NickName: '小星',
  LoginType: 1,
}
const success = { GraphicsResult: 0, Result: LoginResult.SUCCESS, ...session }
/**
 * A function, because a test writes its answer into a question, which must not show up in another
 * test. The questions get the numbers 1 and 2.
 */
const asksQuestions = () => ({
  Result: LoginResult.CHECK_LOGIN_IP,
  AuthToken: 'owed',
  AuthQuestions: ['小学', '颜色'].map((AuthQuestionStr, i) => ({
    AuthQuestionStr,
    AuthQuestion: i + 1,
    AuthAnswer: '',
  })),
})

/**
 * Counts the captcha pictures that were loaded. The number is also in the picture's `Data`, so
 * that a request shows which picture it carries.
 */
let pictures = 0
let warnings: string[] = []
const page = { changePasswordInit: vi.fn(), repaintGesture: vi.fn(), SettingClickEvent: vi.fn() }
const settled = () => new Promise((resolve) => setTimeout(resolve))

beforeEach(() => {
  localStorage.clear()
  vi.clearAllMocks()
  // `clearAllMocks` forgets the calls but not the replies still in the queue, which the next test
  // would get.
  post.mockReset()
  pictures = 0
  warnings = []
  vi.mocked(postForm).mockImplementation(async () => ({
    ImageBase64Str: 'data:,',
    Data: `picture ${++pictures}`,
  }))
  // This promise never settles, so a caller that awaits it stays where it is. Tests therefore
  // start a login that leads to the home page without `await`, and wait for `settled` instead.
  vi.mocked(refreshTo).mockReturnValue(new Promise(() => {}))
  vi.spyOn($dialog, 'warning').mockImplementation(async (message) => {
    warnings.push(message)
    return undefined as never
  })
  vi.spyOn(console, 'error').mockReturnValue()
  const close = openUserInfo()
  return () => {
    close()
    // A shell left behind would give the next test a protected storage.
    delete window.nativeShell
  }
})

async function open() {
  const login = mountComposable(() => useLogin(page))
  await settled()
  return login
}

/** Opens the login page at the step that asks for the password or pattern. */
async function atSecret({ Greetings = '星光灿烂', byPattern = false } = {}) {
  const login = await open()
  if (byPattern) login.useGestureLogin(true)
  login.loginId = 'playerone'
  await settled()
  post.mockResolvedValueOnce({ GraphicsResult: 0, Result: true, Greetings })
  await login.GetGreetings()
  // With a pattern `GreetingsMatch` asks the server once more. With a password this reply would
  // stay queued and be taken by the login itself.
  if (byPattern) post.mockResolvedValueOnce({ GraphicsResult: 0, Result: LoginResult.GESTURE_LOGIN })
  login.GreetingsMatch()
  login.password = byPattern ? '' : 'Xinglan2024'
  await settled()
  // Forgets the requests made so far, so that a test counts from the password or pattern on.
  post.mockClear()
  return login
}

async function logIn(reply: unknown) {
  const login = await atSecret()
  post.mockImplementationOnce(async () => {
    if (reply instanceof Error) throw reply
    return reply
  })
  login.Login()
  await settled()
  return login
}

test('opening the page ends the stored login', async () => {
  local.set(keys.ACCESS_TOKEN, 'old')
  await open()
  expect(getAccessToken()).toBeNull()
})

test('the id step is sent once however often it is pressed', async () => {
  const login = await open()
  post.mockResolvedValue({ GraphicsResult: 0, Result: false })
  // The three calls start before the first reply. `mockResolvedValue` would answer further
  // requests as well, so it is the count that gives them away.
  await Promise.all([login.GetGreetings(), login.GetGreetings(), login.GetGreetings()])
  expect(post).toBeCalledTimes(1)
  expect([login.Page, warnings, pictures]).toEqual(['', [], 1])
})

test('a corrected id gets a new captcha, and never the greeting of the other one', async () => {
  const login = await open()
  login.loginId = 'playerone'
  await settled()
  // The reply for `playerone` comes a timer later, when the field already holds `somebody`. The
  // greeting is dropped, and the picture loaded on opening is followed by a second.
  post.mockImplementationOnce(async () => {
    await settled()
    return { GraphicsResult: 0, Result: true, Greetings: '星光灿烂' }
  })
  const asked = login.GetGreetings()
  login.loginId = 'somebody'
  await asked
  expect([login.Page, pictures]).toEqual(['', 2])
})

test('a wrong captcha is told beside its field, and at the password as a lapsed login', async () => {
  const login = await open()
  post.mockResolvedValueOnce({ GraphicsResult: 2 })
  await login.GetGreetings()
  expect([login.graphicsCaptcha.ErrorMsg, warnings]).toEqual(['验证码过期，请刷新', []])

  const later = await logIn({ GraphicsResult: 9 })
  expect([later.Page, later.loginId, warnings]).toEqual(['', '', ['登入超时']])
})

const refused = (status: number, body: unknown) => new FailedRequest(status, JSON.stringify(body))

// The first two come as ordinary replies, the others as failed requests. A failure whose body has
// a `Result`, like the 429, gets the text of that result; a body without one, or no answer at all,
// gets the general text.
test.each([
  ['a wrong password', { Result: LoginResult.FAIL }, '账号或密码错误,请重新输入!'],
  ['a disabled account', { Result: LoginResult.DISABLED, DisableAccountNote: '请联系客服' }, '请联系客服'],
  ['too many tries', refused(429, { Result: LoginResult.LOCK_LOGIN_IP }), '尝试登入太频繁，暂时禁止登入!'],
  ['a broken server', refused(500, {}), '伺服器错误，请重新尝试!!'],
  ['no answer', new FailedRequest(0), '伺服器错误，请重新尝试!!'],
])('%s is told, and the password can be sent again', async (_, reply, text) => {
  const login = await logIn(reply)
  expect(warnings).toEqual([text])
  expect([login.Page, login.password, getAccessToken()]).toEqual(['Password', 'Xinglan2024', null])

  post.mockResolvedValueOnce(success)
  login.Login()
  await settled()
  expect(getAccessToken()).toBe('token')
  expect(refreshTo).toBeCalledWith('/')
})

test('the try after a wrong password carries a new picture without its code', async () => {
  const login = await logIn({ Result: LoginResult.FAIL })
  post.mockImplementationOnce(async (_, body) => {
    // Runs while the request is made, when `pictures` is 2: one from opening the page and one
    // after the refusal. A mismatch rejects the request, and the missing token then fails the
    // test.
    expect(body).toMatchObject({ GraphicsCaptcha: { Data: `picture ${pictures}`, Code: '' } })
    return success
  })
  expect(pictures).toBe(2)
  login.Login()
  await settled()
  expect(getAccessToken()).toBe('token')
})

test('a player whose browser stores nothing, or has room only for short texts, is told so', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  // With room 0 no text can be stored; with 40 short ones can, but not the token of 5 × 20 = 100
  // characters. Either way the player stays at the password and no token may remain.
  for (const room of [0, 40]) {
    const login = await atSecret()
    const set = vi.spyOn(localStorage, 'setItem').mockImplementation((key, value) => {
      if (value.length > room) throw new DOMException('full', 'QuotaExceededError')
      Object.assign(localStorage, { [key]: value })
    })
    post.mockResolvedValueOnce({ ...success, Token: { ...session.Token, access_token: 'token'.repeat(20) } })
    await login.Login()
    set.mockRestore()
    expect([warnings.pop(), login.Page, getAccessToken()]).toEqual([
      '无法储存资料，请允许浏览器储存后重试!',
      'Password',
      null,
    ])
  }
})

test('while the player is being let in, no second login can end the first', async () => {
  const login = await logIn(success)
  // The first login is still waiting for the home page, so this call must return without a
  // request.
  await login.Login()
  expect(post).toBeCalledTimes(1)
})

test('a password that must be changed is forgotten, and the change begins after the message', async () => {
  const reply = { Result: LoginResult.SIMPLE_PASSWORD, AuthToken: 'change' }
  const login = await logIn(reply)
  expect(warnings).toEqual(['登录密码过于简单，请修改后重新登录!'])
  expect(page.changePasswordInit).toBeCalledWith(reply)
  expect([login.Page, login.password]).toEqual(['Password', ''])
})

test('all security questions go back in their order, the first with its answer', async () => {
  const login = await logIn(asksQuestions())
  expect(login.Page).toBe('DifferentIP')
  // The second question stays empty: one answer is enough to send both, while none is not, as the
  // next test shows.
  if (login.AuthQuestions[0]) login.AuthQuestions[0].AuthAnswer = '星澜小学'
  post.mockResolvedValueOnce(success)
  login.CheckAuthQuestion()
  await settled()
  expect(post).lastCalledWith(
    '/api/Token/VerifyQuestions',
    {
      AuthToken: 'owed',
      Answers: [
        { AuthQuestion: 1, AuthAnswer: '星澜小学' },
        { AuthQuestion: 2, AuthAnswer: '' },
      ],
    },
    { errorPage: true },
  )
  expect(getAccessToken()).toBe('token')
})

test('an empty answer starts the login again without being sent', async () => {
  const login = await logIn(asksQuestions())
  await login.CheckAuthQuestion()
  expect(post).toBeCalledTimes(1)
  expect([login.Page, warnings]).toEqual(['', ['异地校验输入资料错误!']])
})

test('a wrong authenticator code starts the login again', async () => {
  const login = await logIn({ Result: LoginResult.GOOGLE_AUTH_LOGIN, AuthToken: 'owed' })
  login.GoogleAuthPassword = '000000'
  post.mockResolvedValueOnce({ Result: LoginResult.GOOGLE_AUTH_LOGIN_ERROR })
  await login.GoogleAuthLogin()
  expect([login.Page, login.loginId, warnings]).toEqual(['', '', ['谷歌验证失败']])
})

test.each([
  [LoginResult.UNABLE_GESTURE_LOGIN, '未启用手势登入'],
  [LoginResult.FAIL, '账号错误,请重新输入!'],
])('an account that has no login by pattern (%i) goes on with a password', async (Result, text) => {
  const login = await open()
  login.useGestureLogin(true)
  login.loginId = 'playerone'
  await settled()
  // The first reply is for the id, the second for the request that `GreetingsMatch` makes with a
  // pattern. `FAIL` has no text in `loginResult.ts`, and the one expected here differs from
  // `WRONG_LOGIN`.
  post.mockResolvedValueOnce({ Result: true, Greetings: '星光灿烂' }).mockResolvedValueOnce({ Result })
  await login.GetGreetings()
  login.GreetingsMatch()
  await settled()
  expect([login.Page, login.isGestureLogin, login.loginId, warnings]).toEqual([
    '',
    false,
    'playerone',
    [text],
  ])
})

test('a refused pattern is shown in red, and what was asked before the player turned away does not count', async () => {
  const login = await atSecret({ byPattern: true })
  post.mockResolvedValueOnce({ Result: LoginResult.GESTURE_LOGIN_ERROE })
  await login.storePass([{ x: 0, y: 0, index: 5 }])
  expect(post).lastCalledWith(
    '/api/Token/GestureLogin',
    { LoginID: 'playerone', GesturePassword: '5' },
    { errorPage: true },
  )
  expect(page.repaintGesture).toBeCalledWith('red')

  // A login by pattern succeeds with `GESTURE_LOGIN`, not `SUCCESS`. The player switches to the
  // password before this reply is handled, so its token must not be stored.
  post.mockResolvedValueOnce({ ...success, Result: LoginResult.GESTURE_LOGIN })
  const drawn = login.storePass([{ x: 0, y: 0, index: 5 }])
  login.useGestureLogin(false)
  await drawn
  expect(getAccessToken()).toBeNull()
})

test('a player who turns away while the next picture loads is asked for no more proof', async () => {
  const login = await atSecret()
  post.mockResolvedValueOnce({ Result: LoginResult.GOOGLE_AUTH_LOGIN, AuthToken: 'owed' })
  // Replaces the picture that loads during `Login`; set before `atSecret`, it would be used up on
  // opening. The player turns away inside this request, between the reply and the step for the
  // authenticator.
  vi.mocked(postForm).mockImplementationOnce(async () => login.clearInputData())
  await login.Login()
  expect(login.Page).toBe('')
})

test('an account without a greeting sets one before the home page opens', async () => {
  const login = await atSecret({ Greetings: '' })
  expect(login.Greetings).toBe('（尚未设置  登录后请立即设置）')
  post.mockResolvedValueOnce(success)
  // Without a greeting the home page is not opened yet, so this call returns and can be awaited.
  await login.Login()
  expect(page.SettingClickEvent).toBeCalled()
  expect(refreshTo).not.toBeCalled()
})

/**
 * Plays the phone shell's storage on a plain object. `set` and `remove` change that object, so
 * tests read the result from it and pass a copy of `kept`.
 */
function protectedStorage(entries: Record<string, string> = {}) {
  window.nativeShell = {
    protectedStorage: {
      get: async (key) => entries[key],
      set: async (key, value) => void Object.assign(entries, { [key]: value }),
      remove: async (key) => void delete entries[key],
    },
  } as NativeShell
  return entries
}
/**
 * Compared as text, so the order of the fields must match what `rememberedLogin` writes.
 */
const kept = { login: '{"loginId":"playerone","password":"Xinglan2024"}' }

test('the password is kept only when the player asks for it, and never in plain storage', async () => {
  const entries = protectedStorage()
  const login = await atSecret()
  login.rememberMe.State = true
  post.mockResolvedValueOnce(success)
  login.Login()
  await settled()
  expect(entries).toEqual(kept)
  expect(JSON.stringify({ ...localStorage })).not.toContain('Xinglan2024')

  const next = await open()
  expect([next.loginId, next.password, next.rememberMe.State]).toEqual(['playerone', 'Xinglan2024', true])
  next.backToInputLoginId()
  expect([next.loginId, next.password]).toEqual(['', ''])
})

test('a kept password does not wait for somebody else who logs in on the same phone', async () => {
  protectedStorage({ ...kept })
  const login = await open()
  expect(login.password).toBe('Xinglan2024')
  // The password must be gone at once: nothing is awaited before the check.
  login.loginId = 'agentone'
  // nor is his password kept unless he asks for it
  expect([login.password, login.rememberMe.State]).toEqual(['', false])
})

test('a kept password is there again after a late authenticator code', async () => {
  protectedStorage({ ...kept })
  const login = await logIn({ Result: LoginResult.GOOGLE_AUTH_LOGIN, AuthToken: 'owed' })
  login.GoogleAuthPassword = '000000'
  post.mockResolvedValueOnce({ Result: LoginResult.GOOGLE_AUTH_LOGIN_ERROR })
  await login.GoogleAuthLogin()
  // The protected storage is read asynchronously, so the fields may fill only after
  // `GoogleAuthLogin` has returned.
  await settled()
  expect([login.Page, login.loginId, login.password]).toEqual(['', 'playerone', 'Xinglan2024'])
  expect(login.rememberMe.State).toBe(true)
})

test('a login with the box clear forgets what was kept', async () => {
  const entries = protectedStorage({ ...kept })
  const login = await atSecret()
  login.rememberMe.State = false
  post.mockResolvedValueOnce(success)
  login.Login()
  await settled()
  expect(entries).toEqual({})
})

test('a login by pattern leaves the kept password alone', async () => {
  const entries = protectedStorage({ ...kept })
  const login = await atSecret({ byPattern: true })
  post.mockResolvedValueOnce({ ...success, Result: LoginResult.GESTURE_LOGIN })
  // No password is typed on this way, so storing the empty one would destroy the entry.
  login.storePass([{ x: 0, y: 0, index: 5 }])
  await settled()
  expect(getAccessToken()).toBe('token')
  expect(entries).toEqual(kept)
})

test('a login that an earlier version left in plain storage moves to the protected one, or goes', async () => {
  const old = { loginId: 'playerone', password: 'Xinglan2024' }
  local.set(keys.REMEMBER_ME, old)
  const inBrowser = await open()
  expect([inBrowser.loginId, inBrowser.rememberMe.isPossible]).toEqual(['', false])
  // Without a protected storage the old entry is removed and not used, so the player has to type
  // the login again.
  expect(local.get(keys.REMEMBER_ME)).toBeNull()

  const entries = protectedStorage()
  local.set(keys.REMEMBER_ME, old)
  const inShell = await open()
  expect([inShell.loginId, inShell.rememberMe.State]).toEqual(['playerone', true])
  expect(local.get(keys.REMEMBER_ME)).toBeNull()
  expect(entries).toEqual(kept)
})
