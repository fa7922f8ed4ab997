/*
 * Plays through the number filter in a browser: choose a play, press filters, generate the
 * numbers, then bet, collect or copy them. Pressing a filter leaves the generated list as it is
 * until 生成号码 is pressed again, so the counts in the footer are checked after a generation. The
 * expected counts follow from combinatorics, and the amounts from 2元 a number unless an amount is
 * typed in. The wallet is filled beforehand, since the largest list costs 200000元.
 */
import { expect, test } from './client'
import { openFilter } from './openFilter'
import { section } from './places'

const SSC = 1
const FUCAI_3D = 23

test.beforeEach(async ({ context, platform, signIn }) => {
  await platform.setMinute(5)
  await platform.setWallet('playerone', 300_000)
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await signIn('playerone')
})

test('a player bets what the filters leave, at all positions of the play', async ({ page }) => {
  await openFilter(page, SSC, '多位置', '前中后三星', '直选单式')
  const dans = section(page, '主胆')
  await dans.getByRole('button', { name: '1', exact: true }).first().click()
  await dans.getByRole('button', { name: '1', exact: true }).last().click()
  const foot = page.locator('footer')
  await page.getByRole('button', { name: '生成号码' }).click()
  // Of 1000 three-digit numbers 9×9×9 = 729 lack the digit 1, which leaves 271. The three
  // positions take the same numbers and make 813 bets, at 2元 each 1626元.
  await expect(foot).toContainText('您选择了813注，1倍，共投注1626元')

  const sent = page.waitForRequest('**/api/Bet/Confirm')
  await page.getByRole('button', { name: '马上投注' }).click()
  const { Bets } = (await sent).postDataJSON()
  expect(Bets).toMatchObject([{ BetTypeCode: 6 }, { BetTypeCode: 8 }, { BetTypeCode: 10 }])
  expect(Bets[0].Number.split(',')).toHaveLength(271)
  expect(new Set(Bets.map((bet: { Number: string }) => bet.Number)).size).toBe(1)
  await expect(page.getByRole('dialog')).toContainText('投注成功')
  // What remains of the wallet: 300000 − 1626 = 298374.
  await expect(page.getByRole('button', { name: '马上投注' })).toContainText('¥298374')
  await expect(foot).not.toContainText('您选择了')
  await expect(page.locator('main [aria-pressed=true]')).toHaveCount(0)
})

test('an amount that is too little for the numbers is told the least, and bets nothing', async ({ page }) => {
  await openFilter(page, SSC, '五星', '直选玩法', '直选单式')
  await page.getByRole('button', { name: '生成号码' }).click()
  await page.getByLabel('投注金额').pressSequentially('50')
  // 100,000 numbers need at least 100元, so 50 is refused on each of these three ways, and the cart
  // still holds nothing afterwards.
  for (const name of ['添加 注单', '追号', '马上投注']) {
    await page.getByRole('button', { name }).click()
    await expect(page.getByRole('dialog')).toContainText('投注金额最少100元')
    await page.getByRole('dialog').getByRole('button').click()
  }
  await expect(page.getByRole('button', { name: '一键投注' })).toContainText('共0元')

  // an amount stays when the numbers go, and is what the next ones cost
  await page.getByLabel('投注金额').fill('1000')
  await expect(page.locator('footer')).toContainText('100000注，1倍，共投注1000元')
  await page.getByRole('button', { name: '清空全部' }).click()
  await section(page, '杀胆码').getByRole('button', { name: '7', exact: true }).click()
  await page.getByRole('button', { name: '生成号码' }).click()
  await expect(page.getByLabel('投注金额')).toHaveValue('1000')
  // Without the 7 there remain 9×9×9×9×9 = 59049 numbers. At 0.002元 a number one multiple costs
  // 118.098元; eight make 944.784元, while nine would make 1062.882元 and exceed the 1000元.
  await expect(page.locator('footer')).toContainText('59049注，8倍，共投注944.784元')
})

test('100,000 numbers are quickly fewer, and go into the cart', async ({ page }) => {
  await openFilter(page, SSC, '五星', '直选玩法', '直选单式')
  await page.getByRole('button', { name: '生成号码' }).click()
  const foot = page.locator('footer')
  await expect(foot).toContainText('您选择了100000注，1倍，共投注200000元')
  await expect(foot).toContainText('00000 00001')

  await section(page, '杀胆码').getByRole('button', { name: '7', exact: true }).click()
  await expect(foot).toContainText('您选择了100000注')
  await page.getByRole('button', { name: '生成号码' }).click()
  await expect(foot).toContainText('您选择了59049注')

  await page.getByRole('button', { name: '添加 注单' }).click()
  await page.getByRole('button', { name: '号码篮' }).click()
  await expect(page.getByRole('button', { name: '转发计划' })).toBeVisible()
  await page.getByRole('button', { name: '继续添加注单' }).click()
  const sent = page.waitForRequest('**/api/Bet/Confirm')
  await page.getByRole('button', { name: '一键投注 共118098元' }).click()
  const [{ BetTypeCode, Number: numbers }] = (await sent).postDataJSON().Bets
  // Five digits and a separator make 6 characters a number, less the separator that the last one
  // lacks.
  expect([BetTypeCode, numbers.length]).toEqual([2, 59049 * 6 - 1])
  await expect(page.getByRole('dialog')).toContainText('投注成功')
})

test('group numbers are turned round and copied', async ({ page }) => {
  await openFilter(page, FUCAI_3D, '三星', '组选玩法', '混合组选')
  const foot = page.locator('footer')
  const copied = () => page.evaluate(() => navigator.clipboard.readText())
  await page.getByRole('button', { name: '结果反选' }).click()
  await expect(page.getByRole('dialog')).toContainText('生成结果为空，请重新操作')
  await page.getByRole('button', { name: '生成号码' }).click()
  // Order does not count here: 10×9 = 90 numbers have a pair and 120 have three different digits,
  // 210 together. Excluding 组三 leaves the 120, and the inversion swaps them for the 90.
  await expect(foot).toContainText('您选择了210注')
  await section(page, '特别排除').getByRole('button', { name: '组三' }).click()
  await page.getByRole('button', { name: '生成号码' }).click()
  await expect(foot).toContainText('您选择了120注')
  await page.getByRole('button', { name: '结果反选' }).click()
  await expect(foot).toContainText('您选择了90注')
  await page.getByRole('button', { name: '复制号码' }).click()
  await expect(page.getByRole('dialog')).toContainText('成功!')
  expect(await copied()).toMatch(/^001,002,.*,899$/)
})
