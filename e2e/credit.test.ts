/*
 * Plays the 信用 side of the bet page and checks that the footer, the request sent to Confirm and
 * the page afterwards agree on the stake. The setup fixes the minute and the FloorOdds of
 * lotteries 1 and 4 before the player signs in, so that the tests can expect fixed odds. The first
 * test sends its picks straight away, the second puts them in the cart first; the requests differ
 * in BetMode, 2 against 0.
 */
import { expect, test } from './client'

test.beforeEach(async ({ platform, signIn }) => {
  await platform.setMinute(5)
  await platform.changeOffer(1, { FloorOdds: 1820 })
  await platform.changeOffer(4, { FloorOdds: 1820 })
  await signIn('playerone')
})

test('a player stakes on single outcomes of the next draw', async ({ page }) => {
  await page.goto('main.html#/Bet/1')
  await page.getByRole('button', { name: '官方' }).click()
  await page.getByRole('button', { name: '信用' }).click()
  await expect(page.getByRole('button', { name: '总和大单' })).toContainText('3.696')
  await expect(page.getByRole('button', { name: /^和/ })).toContainText('单')

  await page.getByRole('button', { name: '总和大 1.96' }).click()
  const third = page.locator('section').filter({ has: page.getByRole('heading', { name: '第三球' }) })
  await third.getByRole('button', { name: '7 9.8' }).click()
  const amount = page.getByLabel('每注金额')
  const foot = page.locator('footer')
  // One amount applies to both picks, so 10 makes 2 x 10 = 20 yuan. Lowering it to 5 gives 10, and
  // that total has to survive the trip to the trends.
  await amount.fill('10')
  await expect(foot).toContainText('已选2 注，共20 元')
  await amount.fill('5')
  await expect(foot).toContainText('已选2 注，共10 元')
  await page.getByLabel('投注页').getByRole('button', { name: '走势' }).click()
  await expect(foot).toBeHidden()
  await page.goBack()
  await expect(foot).toContainText('已选2 注，共10 元')

  // The wait starts before the tap, as a request that is already out would be missed.
  const sent = page.waitForRequest('**/api/Bet/Confirm')
  await page.getByRole('button', { name: '马上投注' }).click()
  // The commas keep the place of the ball: ",,7,," leaves two positions empty before the 7 and two
  // after it, which makes it the third.
  expect((await sent).postDataJSON()).toMatchObject({
    BetMode: 2,
    Bets: [
      { BetTypeCode: 146, Number: '总和大', Unit: 1, Multiple: 5 },
      { BetTypeCode: 21, Number: ',,7,,', Unit: 1, Multiple: 5 },
    ],
  })
  await expect(page.getByRole('dialog')).toContainText('投注成功')
  await expect(page.getByRole('button', { name: '马上投注' })).toContainText('¥990')
  await expect(page.locator('[aria-pressed=true]')).toHaveCount(0)
})

test('numbers that have to be drawn together go out as one line, also by way of the cart', async ({
  page,
}) => {
  await page.goto('main.html#/Bet/4')
  await page.getByRole('button', { name: '官方' }).click()
  await page.getByRole('button', { name: '信用' }).click()
  await page.getByRole('button', { name: '连码' }).click()
  await page.getByRole('button', { name: '二中二' }).click()
  await expect(page.locator('main')).toContainText('赔率: 5.39')
  for (const number of ['01', '05', '09']) await page.getByRole('button', { name: number }).click()
  // the group is open already, so its own tab keeps the picks
  await page.getByRole('button', { name: '连码' }).click()
  await page.getByLabel('每注金额').fill('3')
  await expect(page.locator('footer')).toContainText('已选3 注，共9 元')

  await page.getByRole('button', { name: '添加' }).click()
  const sent = page.waitForRequest('**/api/Bet/Confirm')
  await page.getByRole('button', { name: '一键投注 共9元' }).click()
  // Three numbers form three pairs (01 05, 01 09, 05 09), so 3 yuan each cost 9, yet they travel
  // as a single line with all three numbers.
  expect((await sent).postDataJSON()).toMatchObject({
    BetMode: 0,
    Bets: [{ BetTypeCode: 1039, Number: '01 05 09', Unit: 1, Multiple: 3 }],
  })
  await expect(page.getByRole('dialog')).toContainText('投注成功')
})
