/*
 * Follows betting plans from both sides: agents send the cart to a player or publish it, players
 * copy a plan with a stake of their own. The two tests of agents start from fillCart, which makes
 * the same five bets. Replies that fail are arranged shortly before the tap they are to hit, and a
 * message is dismissed with isRead before the next step. In the first test both sides act in turn
 * on one page, by signing in again.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './client'
import { dialog, foot, section } from './places'

const XJSSC = 1

test.beforeEach(({ platform }) => platform.setMinute(5))

/** Puts five bets into the cart. */
async function fillCart(page: Page) {
  await page.goto(`main.html#/Bet/${XJSSC}`)
  // Five digits at 万 and one at each other place make 5×1×1×1×1 = 5 bets. The entries keep the
  // order in which they are written.
  for (const [name, digits] of Object.entries({ 万: '12345', 千: '2', 百: '3', 十: '4', 个: '5' })) {
    for (const digit of digits)
      await section(page, name).getByRole('button', { name: digit, exact: true }).tap()
  }
  await page.getByRole('button', { name: '添加 注单' }).tap()
  await page.getByRole('button', { name: '号码篮' }).tap()
}

/**
 * Works for dialogs with a single button; two would make the locator ambiguous and the tap fail.
 */
const isRead = (page: Page) => dialog(page).getByRole('button').tap()

test('an agent shares his cart, and a player follows with his own stake', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('agentone')
  await fillCart(page)
  await page.getByRole('button', { name: '转发计划' }).tap()
  await expect(foot(page)).toHaveText('转发计划1个，转发对象0个')
  await page.getByText('playerone').tap()
  await page.getByRole('button', { name: '立即转发' }).tap()
  await expect(dialog(page)).toContainText('转发成功')
  await isRead(page)
  await expect(page.getByText('购彩车里还没有注单')).toBeVisible()

  // These messages push the plan up and away from the end of the chat. Otherwise the last check,
  // that the way back shows the plan again, would prove little.
  for (let i = 0; i < 15; i++) await platform.say('agentone', 'playerone', '快跟上')
  await signIn('playerone')
  await page.goto('main.html#/Chat')
  await page.getByRole('button', { name: 'agentone' }).tap()
  const follow = page.getByRole('button', { name: '跟投', exact: true })
  await follow.tap()
  await expect(page.getByRole('main')).toContainText('五星直选复式')
  await page.getByLabel('投注金额').fill('6')
  // 5 bets × 6 × 0.2元 = 6元, which is why the mode below is 0.2.
  await expect(foot(page)).toContainText('您选择了 5注，6倍，共投注 6元')
  await expect(page.getByLabel('模式')).toHaveValue('0.2')
  await page.getByRole('button', { name: '立即跟投' }).tap()
  await expect(dialog(page)).toContainText('跟投成功')
  await isRead(page)

  await page.getByRole('button', { name: '梭哈' }).tap()
  // The stake is what the first bet has left: 1000 − 6 = 994.
  await expect(dialog(page)).toContainText('购彩金额994')
  await dialog(page).getByRole('button', { name: '确认' }).tap()
  await expect(dialog(page)).toContainText('跟投成功')
  await isRead(page)
  await page.getByRole('button', { name: '返回' }).tap()
  await expect(follow).toBeInViewport()
})

test('an agent publishes his cart, and is asked before the plans of another game go', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('moonlin88')
  await fillCart(page)
  await page.getByLabel('周期').selectOption('3')
  const publish = page.getByRole('button', { name: '发布计划' })
  await publish.tap()
  await expect(dialog(page)).toContainText('是否清空原记录，并发布新计划？')
  await dialog(page).getByRole('button', { name: '取消发布' }).tap()
  // Arranged after the cancelled attempt, so it meets the confirmed one. The cart must survive the
  // unknown result, as the next attempt publishes it.
  await platform.disturb('/api/BetPlan/Create', { status: 500 })
  await publish.tap()
  await dialog(page).getByRole('button', { name: '确认发布' }).tap()
  await expect(dialog(page)).toContainText('结果未知，请先到计划室查看是否已发起')
  await isRead(page)
  await publish.tap()
  await dialog(page).getByRole('button', { name: '确认发布' }).tap()
  await expect(dialog(page)).toContainText('发起计划成功')
  await isRead(page)
  await expect(page.getByText('购彩车里还没有注单')).toBeVisible()
  await publish.tap()
  await expect(dialog(page)).toContainText('未添加号码')
})

test('a player finds a plan, keeps it and bets along', async ({ page, platform, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/BetPlan')
  const tab = (name: string) => page.getByRole('navigation').getByRole('button', { name })
  const follow = page.getByRole('button', { name: '立即跟投' })
  const plans = page.getByRole('main').getByRole('button', { name: /^ZQ\d{7}$/ })
  const name = await plans.first().innerText()
  await expect(follow).toBeDisabled()

  // the plan that would be followed shows as chosen, not one that could not be loaded
  await tab('大神榜').tap()
  // Without the ^ of the pattern above, since a ranking button may have other text before the
  // name.
  const ranks = page.getByRole('main').getByRole('button', { name: /ZQ\d{7}$/ })
  await ranks.first().tap()
  await expect(follow).toBeEnabled()
  await platform.disturb('/api/ZQBetPlan/Detail/:name', { status: 502 })
  await ranks.nth(1).tap()
  await isRead(page)
  await expect(ranks.first()).toHaveAttribute('aria-pressed', 'true')

  await tab('搜寻计划').tap()
  const search = page.getByRole('button', { name: '搜索', exact: true })
  await page.getByLabel('计划室ID').fill('zq1')
  await search.tap()
  await expect(dialog(page)).toContainText('计划ID格式错误')
  await isRead(page)
  await page.getByLabel('计划室ID').fill(name)
  await search.tap()
  await page.getByRole('button', { name: '添加关注' }).tap()
  await expect(page.getByRole('button', { name: '取消关注' })).toBeVisible()
  await tab('我的关注').tap()
  // The array demands exactly one plan, the one just added.
  await expect(plans).toHaveText([name])

  await plans.tap()
  await follow.tap()
  await expect(page.getByText('如果中奖需支付 5% 的中奖佣金给发布计划的玩家')).toBeVisible()
  await page.getByLabel('模式').selectOption('1厘')
  await follow.tap()
  await expect(dialog(page)).toContainText('跟投成功')
  await isRead(page)
  await expect(tab('我的关注')).toBeVisible()

  await tab('星皇特区').tap()
  await page.getByRole('button', { name: '立即 跟投' }).first().tap()
  // The commission goes to 星皇 here, not to the player who published the plan as above.
  await expect(page.getByText('如果中奖需支付 5% 的中奖佣金给星皇')).toBeVisible()
  await follow.tap()
  await expect(dialog(page)).toContainText('跟投成功')
})
