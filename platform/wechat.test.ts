// @vitest-environment node
import { expect, it } from 'vitest'
import { servePlatform, signInTo } from './testing'

const platform = servePlatform()

/**
 * Posts without a token, as a visitor. The origin is read at each call, since it is empty until
 * the server listens.
 */
async function visit(path: string, body: object = {}) {
  const headers = { 'content-type': 'application/json' }
  const init = { method: 'POST', headers, body: JSON.stringify(body) }
  return (await fetch(platform.origin + path, init)).json()
}

/** What a link's page sends: the query of its address. */
const queryOf = (link: string) => Object.fromEntries(new URLSearchParams(link.split('?')[1]))

/**
 * The redirect's query is all that the second request gets from the first.
 */
async function logIn() {
  const { RedirectUrl } = await visit('/api/Wechat/Auth')
  return (await visit('/api/Wechat/CheckWeChatUserInfo', queryOf(RedirectUrl))).Data.UserName
}

it('logs in whoever has bound WeChat last, until he unbinds it', async () => {
  expect(await logIn()).toBe('wechatone')
  const send = await signInTo(platform, 'playerone')
  const { WechatBindingURL } = await send('/api/Wechat/GetWeChatBindingData', {})
  // No token goes along here, so only the link's query can tell whose binding it is.
  expect(await visit('/api/Wechat/BindingWeChatResult', queryOf(WechatBindingURL))).toMatchObject({
    Success: true,
  })
  expect(await logIn()).toBe('playerone')

  const again = await signInTo(platform, 'playerone')
  await again('/api/WeChat/UnBindWeChat/', { drawPassword: 'Zijinmima2024' })
  // Unbinding brings back the account that answered before playerone was bound.
  expect(await logIn()).toBe('wechatone')
})
