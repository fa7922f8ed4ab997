/*
 * Drives the draw lobby and the head of the bet page in a browser as a signed-in player, against a
 * platform whose minute, draws, offers and failures the tests set themselves. A test usually
 * arranges the server's behaviour, opens a hash route and then checks the visible text, the
 * address or the focus. The order matters: a disturbance has to be in place before the request it
 * concerns. The tests of the bet page's head share a second hook, which opens game 60 after the
 * sign-in.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './client'

test.beforeEach(async ({ platform, signIn }) => {
  // well within an issue of every game
  await platform.setMinute(5, 30)
  await signIn('playerone')
})

test('the draw lobby shows each game with its countdown and last draw, and follows the draws', async ({
  page,
  platform,
}) => {
  await page.goto('main.html#/DrawLobby')
  await expect(page.getByRole('heading', { name: '开奖大厅' })).toBeVisible()
  await page.getByRole('button', { name: '时时彩', exact: true }).click()
  const card = page.getByRole('article').filter({ hasText: '重庆时时彩' })
  await expect(card).toContainText(/下期开奖\s*\d\d:\d\d:\d\d/)

  // a push before the hub is connected is lost, and one may arrive after the next draw
  const drawn: string[] = []
  // An attempt makes a new draw and waits half a second for its number; when that fails, toPass
  // runs the block again. The numbers pile up in drawn, so after two draws the pattern reads
  // 第(first|second)期 and a late push of the earlier draw still counts.
  await expect(async () => {
    drawn.push((await platform.draw(60, '3,4,5,7,9')).SerialNumber)
    await expect(card).toContainText(new RegExp(`第(${drawn.join('|')})期`), { timeout: 500 })
  }).toPass()
  await expect(card.locator('.ball')).toHaveText(['3', '4', '5', '7', '9'])
  // Worked out from 3,4,5,7,9: the sum is 28, which is big and even; the first ball 3 is below the
  // last ball 9, so the tiger wins; 3,4,5 is a straight, 4,5,7 holds one adjacent pair, and 5,7,9
  // has neither a pair nor neighbours. The array also fixes the number and order of the rows.
  await expect(card.locator('dl > div')).toHaveText([
    '总和28/大/双',
    '龙虎虎',
    '前三顺子',
    '中三半顺',
    '后三杂六',
  ])
  // the next issue opens by the clock that the page knows
  await expect(card).toContainText('暂停下注')

  await card.getByRole('link', { name: '立即投注' }).click()
  await expect(page).toHaveURL(/#\/Bet\/60$/)
})

test('a load that failed can be repeated', async ({ page, platform }) => {
  // Set before the page opens, so that the first load of the menu fails. The test does not lift
  // it, so the reload further down relies on the disturbance being used up by then.
  await platform.disturb('/api/Menu/Game', { status: 502 })
  await page.goto('main.html#/DrawLobby')
  const dialog = page.getByRole('dialog')
  await expect(dialog).toContainText('加载失败')
  await dialog.getByRole('button').click()
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(page.getByRole('article').first()).toBeVisible()
})

test('the player chooses the lotteries of the own tab', async ({ page }) => {
  const names = page.getByRole('article').getByRole('heading')
  await page.goto('main.html#/DrawLobby')
  await expect(names.first()).toHaveText('重庆时时彩')

  await page.getByRole('link', { name: '点击自定义列表' }).click()
  await expect(page.getByRole('heading', { name: '自定义彩种' })).toBeVisible()
  await page.getByRole('button', { name: '重庆时时彩' }).click()
  await page.getByRole('button', { name: /快3.*打开本彩种/ }).click()
  await page.getByRole('button', { name: '江苏快3' }).click()
  await page.getByRole('button', { name: '确认' }).click()

  await expect(names.last()).toHaveText('江苏快3')
  await expect(names.first()).not.toHaveText('重庆时时彩')
  await page.reload()
  await expect(names.last()).toHaveText('江苏快3')
})

test('favourites that could not be saved hold nobody on the page', async ({ page, platform }) => {
  await page.goto('main.html#/DrawLobbyCollection')
  await page.getByRole('button', { name: '重庆时时彩' }).click()
  await platform.disturb('/api/Collection/SetCollection', { status: 500 })
  await page.getByRole('button', { name: '确认' }).click()
  await expect(page.getByRole('dialog')).toContainText('发生错误')
  await expect(page).toHaveURL(/#\/DrawLobby$/)
})

test('games are shown as soon as their own data is there, and at once when the player returns', async ({
  page,
}) => {
  // The value before the increment decides: 0 lets the first request through, while 1 or more
  // returns without continuing or answering, which leaves the request pending.
  let replies = 0
  // the first reply holds some of the games, the others never come
  await page.route('**/api/LotteryGame/Info', (route) => (replies++ ? undefined : route.continue()))
  await page.goto('main.html#/DrawLobby')
  const cards = page.getByRole('article')
  await page.getByRole('button', { name: '时时彩', exact: true }).click()
  await expect(cards).toHaveCount(3)
  await page.getByRole('button', { name: '低频彩' }).click()
  await expect(page.locator('.k-wait')).toBeVisible()
  await expect(cards).toHaveCount(0)

  // Leaves and returns by links, within the running client. New requests still hang, so the three
  // cards have to come from data kept since the first visit.
  await page.getByRole('link', { name: '我的星澜' }).click()
  await page.getByRole('link', { name: '开奖' }).click()
  await page.getByRole('button', { name: '时时彩', exact: true }).click()
  await expect(cards).toHaveCount(3)
})

test('the way back from a game leads to the same tab and place', async ({ page }) => {
  // The low window makes the page longer than the screen; without that there would be nothing to
  // scroll and scrollY would stay 0.
  await page.setViewportSize({ width: 390, height: 500 })
  await page.goto('main.html#/DrawLobby')
  await page.getByRole('button', { name: '时时彩', exact: true }).tap()
  const card = page.getByRole('article').filter({ hasText: '新疆时时彩' })
  await expect(card).toBeVisible()
  await page.evaluate(() => window.scrollTo(0, 150))
  await card.getByRole('link').tap()
  await expect(page.getByRole('button', { name: '马上投注' })).toBeVisible()
  await page.goBack()
  await expect(card).toBeVisible()
  await expect.poll(() => page.evaluate(() => window.scrollY)).toBe(150)
})

test('the bet page is fetched while the player looks at the lobby', async ({ page }) => {
  // Listening starts before the page opens, or the request could pass unnoticed. The test clicks
  // nothing, so the lobby itself must cause the fetch.
  const asked = page.waitForRequest('**/assets/BetPage-*.js')
  await page.goto('main.html#/DrawLobby')
  await asked
})

test('a page that is long in coming says so, and gives way to another one', async ({ page }) => {
  // An empty handler leaves the request open for good, so the bet page stays in loading until the
  // player goes elsewhere.
  await page.route('**/assets/BetPage-*.js', () => {})
  await page.goto('main.html#/DrawLobby')
  await page.getByRole('link', { name: '立即投注' }).first().tap()
  const sign = page.getByRole('status', { name: '载入中' })
  await expect(sign).toBeVisible()
  await page.getByRole('link', { name: '我的星澜' }).tap()
  await expect(page).toHaveURL(/MyAccountCenter$/)
  await expect(sign).toBeHidden()
})

test('a game that is offline neither counts down nor leads to betting', async ({ page, platform }) => {
  await platform.changeOffer(60, { IsOfficialOffline: true })
  await page.goto('main.html#/DrawLobby')
  const card = page.getByRole('article').filter({ hasText: '重庆时时彩' })
  await expect(card).toContainText('官方停售')
  await expect(card.getByRole('link')).toHaveCount(0)
})

test.describe('the head of the bet page', () => {
  test.beforeEach(({ page }) => page.goto('main.html#/Bet/60').then(() => {}))
  const switcher = (page: Page) => page.getByRole('dialog', { name: '选择彩种' })

  test('leads to other games, also after their menu could not be loaded', async ({ page, platform }) => {
    await platform.disturb('/api/Menu/Game', { status: 500 })
    await page.getByRole('button', { name: '重庆时时彩' }).tap()
    await expect(switcher(page)).toContainText('加载失败')
    await page.getByRole('button', { name: '收起菜单' }).tap()
    await expect(page.getByRole('button', { name: '重庆时时彩' })).toBeFocused()
    await page.getByRole('button', { name: '重庆时时彩' }).tap()
    await switcher(page).getByRole('link', { name: '新疆时时彩' }).last().tap()
    await expect(page).toHaveURL(/Bet\/1$/)

    // The open switcher is a step of its own in the history: the first step back closes it and
    // leaves the address at Bet/1, the second returns to Bet/60.
    await page.getByRole('button', { name: '新疆时时彩' }).tap()
    await page.goBack()
    await expect(switcher(page)).toBeHidden()
    await expect(page).toHaveURL(/Bet\/1$/)
    await page.goBack()
    await expect(page).toHaveURL(/Bet\/60$/)
  })

  test('tells that the lottery chosen in its switcher is no longer sold', async ({ page, platform }) => {
    // Waits until game 60 is ready before the offer of game 1 changes, so the page has started
    // with the older offer and must learn of the stop later.
    await expect(page.getByRole('button', { name: '马上投注' })).toBeVisible()
    await platform.changeOffer(1, { IsOfficialOffline: true })
    await page.getByRole('button', { name: '重庆时时彩' }).tap()
    await switcher(page).getByRole('link', { name: '新疆时时彩' }).last().tap()
    await expect(page).toHaveURL(/Bet\/1$/)
    await expect(page.getByRole('dialog')).toContainText('官方已停售')
  })

  test('has a menu that a tap beside it closes', async ({ page }) => {
    await page.getByRole('button', { name: '菜单' }).tap()
    const menu = page.getByRole('navigation', { name: '菜单' })
    await expect(menu).toContainText('我的投注')
    await page.locator('main').tap({ position: { x: 20, y: 300 } })
    await expect(menu).toBeHidden()
  })
})
