/*
 * Measures how long a tab of the trends takes to open and how long a new draw holds the page, and
 * reports both figures without setting a limit.
 */
import { test } from './client'
import { longestFrame, report, slowDown, tapToPaint } from './speed'

/** Eight positions of twenty numbers: the widest trends. */
const KUAILE10 = 12

test('trends', async ({ page, platform, signIn }) => {
  await signIn('playerone')
  await page.goto(`main.html#/DrawHistory/${KUAILE10}`)
  // The table must be there first, or loading it would count towards the first figure.
  await page.locator('.k-sheet tbody tr').first().waitFor()
  await slowDown(page)
  report('a tab opens in', await tapToPaint(page, '.k-tabbar button'))
  await page.getByRole('button', { name: '走势图' }).click()
  await page.waitForTimeout(2000)
  report('a draw holds the page for at most', await longestFrame(page, () => platform.draw(KUAILE10)))
})
