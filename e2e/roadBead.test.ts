/*
 * Bets from the road view of a game, where past draws are laid out by outcome, and checks which
 * ways of betting each game offers. The setup changes the odds of game 1 before signing in, so the
 * page loads with them. The tests then pick an outcome, follow it through the slip in the footer
 * and compare what is sent with what was chosen.
 */
import { expect, test } from './client'

test.beforeEach(async ({ platform, signIn }) => {
  await platform.setMinute(5)
  await platform.changeOffer(1, { FloorOdds: 1820 })
  await signIn('playerone')
})

test('a player follows the roads of an outcome and bets on the next draw', async ({ page, platform }) => {
  await page.goto('main.html#/Bet/1')
  await page.getByRole('button', { name: '官方' }).click()
  await page.getByRole('button', { name: '路珠' }).click()
  await page.getByRole('button', { name: '第一球' }).click()
  const main = page.locator('main')
  for (const road of ['大路', '大眼路', '小路', '曱甴路']) {
    await expect(main.getByRole('heading', { name: road, exact: true })).toBeVisible()
  }
  await expect(main.getByText('下期')).toHaveCount(6)

  await page.getByRole('button', { name: '投 大 1.96' }).click()
  const slip = page.locator('footer')
  await slip.getByLabel('每注金额').fill('5')
  await expect(slip).toContainText('已选1 注，共5 元')
  // The wait starts before the click and is awaited after it; started later, it could miss the
  // request.
  const sent = page.waitForRequest('**/api/Bet/Confirm')
  await slip.getByRole('button', { name: '立即投注' }).click()
  // The first ball is the first of five places, so the other four stay empty. The amount of 5
  // travels as Unit 1 times Multiple 5.
  expect((await sent).postDataJSON()).toMatchObject({
    BetMode: 0,
    Bets: [{ BetTypeCode: 267, Number: '大,,,,', Unit: 1, Multiple: 5 }],
  })
  await expect(page.getByRole('dialog')).toContainText('投注成功')
  await expect(slip).toBeHidden()

  const dots = main.locator('.k-road--big').locator('.redtext, .greentext')
  const before = await dots.count()
  await platform.draw(1, '9,1,2,3,4')
  // One draw adds exactly one mark, and it appears without a reload.
  await expect(dots).toHaveCount(before + 1)
})

test('a chase that is given up leaves nothing for the next one', async ({ page }) => {
  await page.goto('main.html#/Bet/1')
  await page.getByRole('button', { name: '官方' }).tap()
  await page.getByRole('button', { name: '路珠' }).tap()
  for (const outcome of ['大', '小']) {
    await page.getByRole('button', { name: `投 ${outcome}` }).tap()
    await page.getByRole('button', { name: '追号' }).tap()
    await page.getByRole('button', { name: '生成' }).tap()
    // Ten issues at 1 each. In the second round, anything left from the first chase would raise
    // these figures.
    await expect(page.locator('footer')).toContainText('追10期，累计投入10元')
    await page.getByRole('button', { name: '返回' }).tap()
  }
})

test('taps on both outcomes of a road bet nothing yet', async ({ page }) => {
  let isSent = false
  // Listening starts before the page opens, so no bet request can slip by unnoticed.
  page.on('request', (request) => {
    isSent ||= request.url().endsWith('/api/Bet/Confirm')
  })
  await page.setViewportSize({ width: 375, height: 667 })
  await page.goto('main.html#/Bet/1')
  await page.locator('.k-kind').tap()
  await page.getByRole('button', { name: '路珠' }).tap()
  const outcomes = ['大', '小'].map((name) => page.getByRole('button', { name: `投 ${name}` }))
  await outcomes[1]?.scrollIntoViewIfNeeded()
  // Both places are measured before the first tap. The second tap thus goes where the button
  // stood, even if the first one has moved the layout or covered it.
  for (const place of await Promise.all(outcomes.map((outcome) => outcome.boundingBox()))) {
    await page.touchscreen.tap((place?.x ?? 0) + 20, (place?.y ?? 0) + 20)
    await page.waitForTimeout(400)
  }
  await expect(page.locator('footer')).toContainText('已选1 注')
  expect(isSent).toBe(false)
})

test('each game offers the ways of betting that it has', async ({ page }) => {
  for (const [game, name, kinds] of [
    ['14', '北京快乐8', ['官方', '信用']],
    ['20', '北京28', ['官方', '路珠']],
  ] as const) {
    await page.goto(`main.html#/Bet/${game}`)
    await expect(page.getByRole('button', { name })).toBeVisible()
    await page.locator('.k-kind').click()
    // The array checks number and order, so a way of betting that the game lacks would fail the
    // test.
    await expect(page.locator('.ways button')).toHaveText(kinds)
    await page.locator('.k-kind').click()
  }
})
