/*
 * Measures, on a slowed page, how long generating 100,000 five-digit numbers blocks it, how soon a
 * tapped filter paints, and how long a repeated generation blocks it.
 */
import { expect, test } from './client'
import { openFilter } from './openFilter'
import { section } from './places'
import { longestFrame, report, slowDown, tapToPaint } from './speed'

test('number filter', async ({ page, signIn }) => {
  await signIn('playerone')
  await openFilter(page, 1, '五星', '直选玩法', '直选单式')
  // Slowed down once the filter is open, so that the way there costs no extra time.
  await slowDown(page)
  const foot = page.locator('footer')
  const generate = () => page.getByRole('button', { name: '生成号码' }).click()

  report('the first 100,000 numbers hold the page for at most', await longestFrame(page, generate))
  await expect(foot).toContainText('您选择了100000注')
  report('a filter shows its tap after', await tapToPaint(page, '.k-kill .k-cell'))
  await section(page, '杀胆码').getByRole('button', { name: '全' }).click()
  await section(page, '杀胆码').getByRole('button', { name: '清' }).click()
  report('later ones hold it for at most', await longestFrame(page, generate))
})
