/*
 * Plays the chat in a browser as an agent, a player and a visitor, while `platform` acts for
 * everyone else: it writes messages, opens accounts, breaks the hub and moves the clock. What is
 * said before the login is history that a room must load; what is said later must reach the open
 * page, even across a broken connection. Much of the rest concerns scrolling: whether a room
 * follows new messages or stays where the reader is.
 */
import { devices, type Page, type Route } from '@playwright/test'
import { ChatConstants } from '../src/chat/core/constants'
import { expect, test } from './client'

const { RED_PACK_ACTIVITY } = ChatConstants.messageType

/**
 * Counts and `last()` rely on the messages being the only list items on the page.
 */
const messages = (page: Page) => page.getByRole('listitem')
const field = (page: Page) => page.getByPlaceholder('输入文字')
const send = (page: Page) => page.getByRole('button', { name: '传送' })
const unread = (page: Page) => page.locator('.k-unread')
const back = (page: Page) => page.getByRole('button', { name: '返回' })

/**
 * Returns after the tap without waiting for the message to appear, so callers must check the
 * result themselves; a refused text stays in the field.
 */
async function say(page: Page, text: string) {
  await field(page).fill(text)
  await send(page).tap()
}

test.describe('an agent', () => {
  test.beforeEach(async ({ page, platform, signIn }) => {
    await platform.openAccount({ userName: 'tomcat1', nickName: 'Tom', agent: 'moonlin88' })
    await platform.say('tomcat1', 'moonlin88', '在吗')
    await platform.say('tomcat1', 'moonlin88', '走势 www.star.example')
    await signIn('moonlin88')
    await page.goto('main.html#/DrawLobby')
    await page.getByRole('link', { name: '聊天室' }).tap()
  })

  test('reads what his player has written, and answers', async ({ page, startsAt }) => {
    await expect(page.getByText('搜寻结果(1)')).toBeVisible()
    const room = page.getByRole('button', { name: 'tomcat1 (Tom)' })
    await expect(unread(page)).toHaveText('2')
    await room.tap()
    await expect(messages(page)).toHaveCount(2)
    // The message holds the address without a scheme; the link has to add one, or the browser
    // would take it as a path on this site.
    await expect(page.getByRole('link', { name: 'www.star.example' })).toHaveAttribute(
      'href',
      'http://www.star.example',
    )

    // within a second of each other
    await page.clock.setFixedTime(startsAt)
    await say(page, '你好')
    await say(page, '在的')
    await expect(page.getByText('送出失败，讯息送出间隔时间太短')).toBeVisible()
    await expect(field(page)).toHaveValue('在的')
    // The filter must match a single item, so this also fails if the refused second message got
    // into the list under the same name.
    await expect(messages(page).filter({ hasText: '小月' })).toContainText(/小月你好\d{4}\/\d\d\/\d\d/)

    await page.goBack()
    await expect(unread(page)).toBeHidden()
    await room.tap()
    // The unsent text outlives leaving the room and coming back.
    await expect(field(page)).toHaveValue('在的')
  })

  test('misses nothing while the line is broken', async ({ page, platform }) => {
    await page.getByRole('button', { name: 'tomcat1 (Tom)' }).tap()
    await expect(messages(page)).toHaveCount(2)
    await platform.dropHub()
    // Said while the hub is down, so the page has to catch up after connecting again; the long
    // timeout below leaves time for that.
    await platform.say('tomcat1', 'moonlin88', '听得到吗')
    await platform.openAccount({ userName: 'newcomer', agent: 'moonlin88' })
    await expect(messages(page).last()).toContainText('听得到吗', { timeout: 15_000 })
    await back(page).tap()
    await expect(page.getByText('搜寻结果(1)')).toBeVisible()
    await expect(unread(page)).toBeHidden()
    await page.getByRole('button', { name: '会话' }).tap()
    await expect(page.getByRole('button', { name: 'newcomer' })).toBeVisible()
  })

  test('knows after a break that his answer has arrived', async ({ page, platform }) => {
    await page.getByRole('button', { name: 'tomcat1 (Tom)' }).tap()
    await expect(messages(page)).toHaveCount(2)
    await platform.dropHub('AddMessage')
    await say(page, '好的')
    await expect(messages(page).last()).toContainText('小月好的')
    await expect(field(page)).toHaveValue('')
    // Two from before and one answer: it is neither lost nor added twice after the break.
    await expect(messages(page)).toHaveCount(3)
  })

  test('sends emotions and pictures', async ({ page }) => {
    await page.getByRole('button', { name: 'tomcat1 (Tom)' }).tap()
    await expect(messages(page)).toHaveCount(2)
    await page.getByRole('button', { name: '表情符号' }).tap()
    await page.getByRole('dialog').getByRole('button', { name: '表情4' }).tap()
    await expect(messages(page).last().getByRole('img', { name: '表情4' })).toBeVisible()

    // Keeps the picture clear of the emotion just sent, as messages in quick succession are
    // refused.
    await page.waitForTimeout(1000)
    // The handler merely hands over the route, which holds the picture's request until `continue`
    // below. It must be set before the upload, or the request could slip past.
    const asked = new Promise<Route>((resolve) => page.route(/d\.png/, resolve))
    const picture = { name: 'a.png', mimeType: 'image/png', buffer: await page.screenshot() }
    await page.getByLabel('上传图片').setInputFiles(picture)
    const shown = messages(page).last().getByRole('img', { name: '图片' })
    await expect(shown).toBeInViewport()
    // messages around a picture keep their places while it loads
    const place = await shown.boundingBox()
    await (await asked).continue()
    // The natural width is 0 until the picture has loaded, so the second measurement is taken with
    // the real picture in place.
    await expect(shown).not.toHaveJSProperty('naturalWidth', 0)
    expect(await shown.boundingBox()).toEqual(place)
  })
})

test('a long room shows its newest messages, and older ones on the way up', async ({
  page,
  platform,
  signIn,
}) => {
  // The closing 。 ends the number: `getByText` finds parts of a text, and 消息 12 would also match
  // 消息 120.
  for (let i = 1; i <= 120; i++) await platform.say('playerone', 'agentone', `消息 ${i}。`)
  await signIn('agentone')
  await page.goto('main.html#/Chat')
  await page.getByRole('button', { name: 'playerone' }).tap()
  await expect(page.getByText('消息 120。')).toBeInViewport()
  // A room opens with its newest 50 messages: of 120 these are 71 to 120, so 70 must not be there
  // yet.
  await expect(page.getByText('消息 71。')).toBeAttached()
  await expect(page.getByText('消息 70。')).not.toBeAttached()
  await page.evaluate(() => window.scrollTo(0, 0))
  await expect(page.getByText('消息 70。')).toBeAttached()
  // Older messages are put in above; unless the scroll position makes up for their height, 71
  // would be pushed out of view.
  await expect(page.getByText('消息 71。')).toBeInViewport()

  // a player who reads older messages stays there until he writes himself
  await platform.say('playerone', 'agentone', '新消息')
  await expect(page.getByText('新消息')).toBeAttached()
  // A jump that must not happen cannot be awaited, and the next check would pass at once, so a
  // wrong scroll gets time to show.
  await page.waitForTimeout(200)
  await expect(page.getByText('消息 71。')).toBeInViewport()
  await say(page, '收到了')
  await expect(page.getByText('收到了')).toBeInViewport()
})

test('a long group opens at its newest message, past its red packets, and leaves players where they read', async ({
  page,
  platform,
  signIn,
}) => {
  for (let i = 1; i <= 700; i++) {
    // Puts a minute between 699 and 700, so that a message sent later with the clock half a minute
    // back falls between them in time.
    if (i === 700) await platform.moveClock(60_000)
    const packet = JSON.stringify({ activityID: i, title: `红包 ${i}。` })
    // Every tenth message is a red packet, so the newest 50, from 651 to 700, hold five of them:
    // 660, 670, 680, 690 and 700. The first one left out, 650, is a packet too.
    if (i % 10) await platform.say('playerone', '星河小组', `消息 ${i}。`)
    else await platform.say('playerone', '星河小组', packet, RED_PACK_ACTIVITY)
  }
  await signIn('agentone')
  await page.goto('main.html#/Chat')
  await page.getByRole('button', { name: '星河小组' }).tap()
  const newest = page.getByRole('button', { name: '红包 700。' })
  await expect(newest).toBeInViewport()
  await expect(page.getByText('消息 651。')).toBeAttached()
  await expect(page.getByText('红包 650。')).not.toBeAttached()

  await page.evaluate(() => window.scrollBy(0, -600))
  const read = page.getByText('消息 692。')
  // The box is relative to the window, so it changes both when the page scrolls and when something
  // above grows.
  const place = await read.boundingBox()
  for (const [text, minutes] of [
    ['新消息', 0],
    ['迟到的消息', -0.5],
  ] as const) {
    await platform.moveClock(minutes * 60_000)
    await platform.say('playerone', '星河小组', text)
    await expect(page.getByText(text)).toBeAttached()
    await page.waitForTimeout(1500)
    expect(await read.boundingBox()).toEqual(place)
  }
})

test('the way back to a room leads to the older messages that were on screen', async ({
  page,
  platform,
  signIn,
}) => {
  for (let i = 1; i <= 60; i++) await platform.say('playerone', '星河小组', `消息 ${i}。`)
  await signIn('agentone')
  await page.goto('main.html#/Chat')
  await page.getByRole('button', { name: '星河小组' }).tap()
  // The oldest of the newest 50 out of 60. Once it is there the list is long enough to be
  // scrolled.
  await expect(page.getByText('消息 11。')).toBeAttached()
  await page.evaluate(() => window.scrollTo(0, 1000))
  await page.getByRole('button', { name: '红包' }).tap()
  await expect(field(page)).toBeHidden()
  await back(page).tap()
  await expect(field(page)).toBeVisible()
  // Polled, since the position may be restored only after the field is visible again.
  await expect.poll(() => page.evaluate(() => window.scrollY)).toBe(1000)
})

test.describe('on an iPhone, whose screen is higher than its window,', () => {
  const { userAgent } = devices['iPhone 13']
  // The window is 180 pixels lower than the screen, so sizes taken from the screen would misjudge
  // what is in view.
  test.use({ userAgent, viewport: { width: 390, height: 664 }, screen: { width: 390, height: 844 } })

  test('a short room shows its messages, and follows when many come at once', async ({
    page,
    platform,
    signIn,
  }) => {
    await signIn('agentone')
    await page.goto('main.html#/Chat')
    await page.getByRole('button', { name: 'playerone' }).tap()
    await expect(messages(page).first()).toBeInViewport()
    await platform.dropHub()
    // Written while the hub is down, so that the messages reach the page together and the room
    // outgrows the window at once.
    for (let i = 1; i <= 40; i++) await platform.say('playerone', 'agentone', `消息 ${i}。`)
    await expect(page.getByText('消息 40。')).toBeInViewport({ timeout: 15_000 })
    await platform.say('playerone', 'agentone', '新消息')
    await expect(page.getByText('新消息')).toBeInViewport()
  })
})

test('the next start opens the last room again, unless it was closed', async ({ page, signIn }) => {
  await signIn('agentone')
  await page.goto('main.html#/Chat')
  await page.getByRole('button', { name: 'playerone' }).tap()
  await expect(messages(page).last()).toBeInViewport()
  // Without a hash the address names no room and the page loads afresh, so the room can only come
  // from what was remembered.
  await page.goto('main.html')
  await expect(messages(page).last()).toBeInViewport()
  await back(page).tap()
  await page.reload()
  await expect(page.getByText('搜寻结果(3)')).toBeVisible()
  // The reload kept the hash; only this start shows that closing the room made it forgotten.
  await page.goto('main.html')
  await expect(page.getByText('搜寻结果(3)')).toBeVisible()
})

test('no word that others write makes the page wider', async ({ page, platform, signIn }) => {
  // Offers no place to break a line, so it widens the page unless the styles force a break.
  const word = 'A'.repeat(200)
  await platform.openAccount({ userName: 'tomcat1', nickName: word.slice(0, 60), agent: 'agentone' })
  await platform.say('tomcat1', 'agentone', word)
  await signIn('agentone')
  await page.goto('main.html#/Chat')
  await page.getByRole('button', { name: 'tomcat1' }).tap()
  await expect(messages(page)).toContainText(word)
  await say(page, '你好')
  await expect(messages(page).last().getByText('你好')).toBeInViewport({ ratio: 0.99 })
  expect(await page.evaluate(() => document.documentElement.scrollWidth - window.innerWidth)).toBe(0)
})

test('a player asks customer service', async ({ page, platform, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/Chat')
  await page.getByRole('button', { name: '客服' }).tap()
  await say(page, '你好')
  await expect(messages(page).last()).toHaveText('您尚未提出客服请求')
  await page.getByRole('button', { name: '联系客服' }).first().tap()
  await expect(messages(page).last()).toHaveText(
    '您好，您目前咨询的排位是第 3 位，请稍等片刻，客服会尽快给您服务，感谢您的耐心等待，谢谢',
  )
  await back(page).tap()
  // Time passes while the room is closed, so the reply shows as an unread count of 1 in the
  // button's name.
  await platform.moveClock(10_000)
  await expect(page.getByRole('button', { name: '客服 1' })).toBeVisible()
  await page.getByRole('button', { name: '客服' }).tap()
  await expect(messages(page).last()).toContainText('请问有什么可以帮您？')
  await page.waitForTimeout(1000)
  await say(page, '没事了，谢谢')
  await platform.moveClock(10_000)
  await expect(page.getByText('本次聊天已结束')).toBeVisible()
})

test('customer service may be outside the chat', async ({ page, platform, signIn }) => {
  await platform.disturb('/api/Chat/HasExternalLink', { status: 200, body: { IsEnable: true }, times: 9 })
  await signIn('playerone')
  await page.goto('main.html#/Chat')
  // Listening starts before the tap, or the popup could open unnoticed; it is awaited only
  // afterwards.
  const outside = page.waitForEvent('popup')
  await page.getByRole('button', { name: '客服' }).tap()
  await expect(await outside).toHaveURL(/service\.html/)
  await expect(page.getByText('搜寻结果')).toBeVisible()
})

test('a visitor names his account and talks to customer service', async ({ page, platform }) => {
  await page.goto('main.html#/ChatAnonymity')
  const name = page.getByPlaceholder('请输入用户名')
  const next = page.getByRole('button', { name: '联系客服' })
  await next.tap()
  await expect(page.getByRole('alert')).toHaveText('输入账号不存在!!')
  await name.fill('nobody1')
  // Typing clears the alert. Without this check the same text below could be left over from the
  // empty name.
  await expect(page.getByRole('alert')).toBeHidden()
  await next.tap()
  await expect(page.getByRole('alert')).toHaveText('输入账号不存在!!')
  await name.fill('playerone')
  await next.tap()

  await expect(messages(page)).toHaveText(['您好，请先输入您的问题，接着请稍后等待客服处理您的问题，谢谢。'])
  await page.getByPlaceholder('输入讯息').fill('忘记密码了')
  await send(page).tap()
  await expect(page.getByText('正在等待客服坐席分配，等待号码 3号')).toBeVisible()
  await expect(messages(page).filter({ hasText: '忘记密码了' })).toContainText('playerone')
  await platform.dropHub()
  await platform.moveClock(10_000)
  await expect(messages(page).last()).toContainText('请问有什么可以帮您？', { timeout: 15_000 })
  // A message fetched once more after the break would raise the count above four.
  await expect(messages(page)).toHaveCount(4)
})
