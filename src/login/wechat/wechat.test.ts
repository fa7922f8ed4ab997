/*
 * Covers both halves of the WeChat login: the start functions, which ask the server where to go,
 * and useWeChatCheck, which handles the return. Requests get prepared replies, while the app's own
 * route table runs on an in-memory history, so redirects can be read from the router. The helper
 * start drives a start function without its page; check mounts the composable with a query and
 * queued replies. What counts afterwards is the route, the stored token and whether refreshTo was
 * called.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createMemoryHistory, createRouter } from 'vue-router'
import { routes } from '@/app/routes'
import { WechatAuth, WechatType } from '@/core/constants'
import { DeviceInfo } from '@/core/device/deviceInfo'
import { refreshTo } from '@/core/device/fullLoad'
import { AppStorage } from '@/core/device/storage'
import { postForm, postJSON } from '@/core/server/request'
import { getAccessToken } from '@/core/server/session'
import { mount, mountComposable } from '@/testing/mount'
import { phoneBack } from '@/testing/newRouter'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import CheckWeChatUserInfo from './CheckWeChatUserInfo.vue'
import { useWeChatCheck } from './useWeChatCheck'
import WeChatStart from './WeChatStart.vue'
import { wechatStarts } from './wechatStarts'

vi.mock('@/core/server/request', { spy: true })
vi.mock('@/core/device/fullLoad', { spy: true })
const post = vi.mocked(postJSON)
const form = vi.mocked(postForm)
const warning = vi.spyOn($dialog, 'warning')
const { local, keys } = AppStorage

// Both request mocks are reset, not just cleared, so that replies prepared by one test can't
// answer the next. Tests begin as if inside WeChat; the one about another browser switches the
// flag off.
beforeEach(() => {
  localStorage.clear()
  vi.clearAllMocks()
  post.mockReset()
  form.mockReset()
  warning.mockResolvedValue(undefined as never)
  // Never settles, like a page that is being replaced, so code waiting for it goes no further.
  vi.mocked(refreshTo).mockReturnValue(new Promise(() => {}))
  vi.spyOn(console, 'error').mockReturnValue()
  DeviceInfo.isWeChat = true
  return openUserInfo()
})

function newRouter() {
  return createRouter({ history: createMemoryHistory(), routes })
}

/**
 * A start function works in two stages: it resolves with a continuation, or with nothing if there
 * is no next step. Both stages run here, and the path reached is returned.
 */
async function start(name: string, code = '') {
  const router = newRouter()
  const goOn = await wechatStarts[name]?.({ code, query: {}, router })
  await goOn?.()
  return router.currentRoute.value.path
}

test('the page that the server names is followed without the old login', async () => {
  // An earlier token is stored first, so that the null at the end proves it was removed.
  local.set(keys.ACCESS_TOKEN, 'old')
  form.mockResolvedValue({ code: WechatAuth.SUCCESS, RedirectUrl: '/CheckWeChatUserInfo?code=1' })
  await start('WeChatLogin')
  expect(refreshTo).toBeCalledWith('/CheckWeChatUserInfo?code=1')
  expect(getAccessToken()).toBeNull()
})

// Includes a script address and an absolute address on another host; the start must fail with an
// error instead of opening them.
test.each(['javascript:alert(1)', 'http://example.com/', ''])(
  '"%s" is never followed',
  async (RedirectUrl) => {
    form.mockResolvedValue({ code: WechatAuth.SUCCESS, RedirectUrl })
    await expect(start('WeChatLogin')).rejects.toThrow()
    expect(refreshTo).not.toBeCalled()
  },
)

// The code is turned down before a request, so the server is not asked about it.
test.each(['WeChatRegister', 'PCQrCodeLogin'])('a crafted code is an invalid link to %s', async (name) => {
  expect(await start(name, '../Auth')).toBe('/LinkFailure')
  expect(form).not.toBeCalled()
})

test('an invitation opened outside WeChat sends nothing', async () => {
  DeviceInfo.isWeChat = false
  await start('WeChatRegister', 'XINGLAN')
  expect(warning).toBeCalledWith('请使用微信装置开启注册!')
  expect(form).not.toBeCalled()
})

/**
 * Replies are used up in the order of the requests. The short wait leaves time for the reply and
 * the navigation it causes. The returned route is the one reached by then and does not follow
 * later navigation, unlike router.
 */
async function check(query: Record<string, string>, ...replies: unknown[]) {
  for (const reply of replies) post.mockResolvedValueOnce(reply)
  const router = newRouter()
  await router.push({ path: '/CheckWeChatUserInfo', query })
  const page = mountComposable(useWeChatCheck, router)
  await new Promise((resolve) => setTimeout(resolve, 20))
  return { page, router, route: router.currentRoute.value }
}

const { SUCCESS, OTHER_ERROR, EXIST_LOGINID } = WechatAuth
const refused = { IsSuccess: false }

// Rows differ in how far they get: a code with its number in the text, a code from the table,
// success codes whose Data decides, a type without a case of its own (99), and a null reply.
test.each([
  [{ code: OTHER_ERROR, type: 3 }, '其他错误, type=3'],
  [{ code: EXIST_LOGINID }, '帐号已存在'],
  [{ code: SUCCESS, type: WechatType.MobileLogin, Data: refused }, '查无帐号或授权失败'],
  [{ code: SUCCESS, type: WechatType.ChangePassword, Data: refused }, '查无帐号或授权失败!'],
  [{ code: SUCCESS, type: WechatType.PCQRCodeLogin, Data: { IsSuccess: true } }, '授权成功, 网页将自动登录'],
  [{ code: SUCCESS, type: 99, Data: null }, '授权成功，请返回原页面'],
  [null, '微信授权失败，请关闭网页重新操作!'],
])('the outcome %j is told as "%s", and going back does not ask again', async (reply, Msg) => {
  const { router, route } = await check({ code: 'c', type: '1' }, reply)
  // The matcher ignores undefined properties, so uid, registerCode and connectionId, absent from
  // this query, need not be listed.
  expect(post).toBeCalledWith(
    '/api/Wechat/CheckWeChatUserInfo',
    {
      code: 'c',
      type: '1',
      LoginID: '',
      NewPassword: '',
    },
    { errorPage: true },
  )
  expect(route.name).toBe('ErrorMsg')
  expect(route.query).toEqual({ Msg, HideBackBtn: '1', Title: '微信授权' })
  // The message took the place of the check in the history; had it been added on top, going back
  // would land on the check with a used code.
  await phoneBack(router)
  expect(router.currentRoute.value.path).not.toBe('/CheckWeChatUserInfo')
})

const login = {
  IsSuccess: true,
  token: { access_token: 'token', expires_in: 60, isAgent: false },
  UserName: 'wechatone',
  NickName: '',
  LoginType: 2,
  IsFirstWechatLogin: true,
}

test('a first login by WeChat is stored and opens the home page with its notice', async () => {
  await check({ code: 'c' }, { code: SUCCESS, type: WechatType.Register, Data: login })
  expect(getAccessToken()).toBe('token')
  expect(refreshTo).toBeCalledWith('/?wechat=defaultPwd')
})

test('a login that does not last is told, since the home page would only start it again', async () => {
  // A token without a lifetime can't be stored as a session. The failure is caught and ends on the
  // message page, not in a redirect.
  const Data = { ...login, token: { ...login.token, expires_in: null } }
  const { route } = await check({ code: 'c' }, { code: SUCCESS, type: WechatType.MobileLogin, Data })
  expect(route.query.Msg).toBe('微信授权失败，请关闭网页重新操作!')
  expect(refreshTo).not.toBeCalled()
})

test('a page that was left while WeChat was asked leads nowhere', async () => {
  // Collects the resolvers, so that the test can answer after both pages are gone. They are pushed
  // in the order of mounting: 0 belongs to WeChatStart, 1 to the check.
  const answers: ((reply: unknown) => void)[] = []
  form.mockImplementation(() => new Promise((resolve) => answers.push(resolve)))
  post.mockImplementation(() => new Promise((resolve) => answers.push(resolve)))
  for (const [path, component] of [
    ['/WeChatLogin', WeChatStart],
    ['/CheckWeChatUserInfo', CheckWeChatUserInfo],
  ] as const) {
    const router = newRouter()
    await router.push(path)
    // Mounting sends the request, and unmounting follows at once, before a reply can arrive.
    mount(component, {}, router).unmount()
  }
  // Both replies would cause a page change or a stored login if their pages were still open.
  answers[0]?.({ code: SUCCESS, RedirectUrl: '/CheckWeChatUserInfo' })
  answers[1]?.({ code: SUCCESS, type: WechatType.MobileLogin, Data: login })
  await new Promise((resolve) => setTimeout(resolve))
  // Proves that both requests were sent. Without it the test would also pass if nothing had been
  // asked, since the optional calls above skip a missing resolver.
  expect(answers).toHaveLength(2)
  expect(refreshTo).not.toBeCalled()
  expect(getAccessToken()).toBeNull()
})

test('an invitation asks for an account, and sends it only when it is complete', async () => {
  const accountConfig = { DefaultPassword: 'a123456', LoginIdMinLength: 6, LoginIdMaxLength: 16 }
  const { page } = await check(
    { code: 'c', registerCode: 'XINGLAN' },
    { result: true, State: true, accountConfig },
  )
  expect(page.IsWeChatNeedInputLoginID).toBe(true)
  // The first press meets three blank fields. The second has them filled but breaks the rules: the
  // password equals the default, and "b" does not match it.
  await page.submit()
  Object.assign(page.account, { LoginID: 'abcdef#', NewPassword: 'a123456', ConfirmPassword: 'b' })
  expect(page.errors).toMatchObject({
    NewPassword: '不可与预设密码相同',
    ConfirmPassword: '新密码和确认密码必须相同',
  })
  await page.submit()
  expect(warning.mock.calls.map(([text]) => text)).toEqual(['账号或密码不可空白！', '账号或密码格式错误！'])
  // The single request is the question whether a form is needed; neither press reached the check.
  expect(post).toBeCalledTimes(1)
})
