/*
 * Measures how fast the bet page opens and answers to taps and a long paste, and reports the times
 * without holding them to a limit. `slowDown` is called once the first content is there, so that
 * the first load isn't slowed.
 */
import { expect, test } from './client'
import { longestFrame, report, slowDown, tapToPaint } from './speed'

test.beforeEach(async ({ signIn }) => signIn('playerone'))

test('bet page', async ({ page }) => {
  await page.goto('main.html#/DrawLobby')
  await page.getByRole('article').first().waitFor()
  await slowDown(page)
  const start = Date.now()
  // Changes only the hash, so the time is that of a step within the client, not of a whole load.
  await page.evaluate(() => window.location.assign('#/Bet/1'))
  await expect(page.getByRole('heading', { name: '五星直选复式' })).toBeVisible()
  report('opens in', Date.now() - start)
  report('a number shows its tap after', await tapToPaint(page, '.k-cell'))
  report('a quick pick shows after', await tapToPaint(page, '.k-pos__head button'))
})

test('credit board', async ({ page }) => {
  await page.goto('main.html#/Bet/1?tab=input')
  await page.locator('.k-bet').first().waitFor()
  await slowDown(page)
  report('an outcome shows its tap after', await tapToPaint(page, '.k-bet'))
  report('another board opens in', await tapToPaint(page, '.k-side button:nth-child(n + 2)'))
})

test('typed numbers', async ({ page }) => {
  // Runs before the client's own scripts, so the board for typed numbers is the one that opens.
  await page.addInitScript(() => {
    const last = { ShiShiCai: 'NumberPositionMatchFor5StarSingle' }
    localStorage.setItem('BET_BETTYPE_LASTSELECTED', JSON.stringify({ value: last }))
  })
  await page.goto('main.html#/Bet/1')
  const box = page.getByLabel('号码', { exact: true })
  await box.waitFor()
  await slowDown(page)
  const paste = () =>
    box.evaluate((field) => {
      // Cutting the leading 1 keeps the zeros: 7 becomes 100007, then 00007.
      const numbers = Array.from({ length: 100_000 }, (_, i) => String(1e5 + i).slice(1)).join(' ')
      const clipboardData = new DataTransfer()
      clipboardData.setData('text', numbers)
      field.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }))
    })
  report('a paste of 100,000 holds the page for at most', await longestFrame(page, paste, 4000))
  await expect(page.locator('footer')).toContainText('您选择了100000 注')
})
