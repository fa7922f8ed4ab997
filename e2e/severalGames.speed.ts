/*
 * Measures on a slowed-down page how soon a run shows a tap and how long its countdowns block a
 * frame; it reports the figures and asserts nothing itself.
 */
import { test } from './client'
import { longestFrame, report, slowDown, tapToPaint } from './speed'

test('long runs', async ({ page, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/ComboBet')
  const runs = page.locator('.k-run')
  await runs.first().waitFor()
  await slowDown(page)
  report(`of ${await runs.count()} runs, one shows its tap after`, await tapToPaint(page, '.k-run .k-bet'))
  const rest = () => page.waitForTimeout(3000)
  report('the countdowns hold the page for at most', await longestFrame(page, rest))
})
