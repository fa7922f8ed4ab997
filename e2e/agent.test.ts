/*
 * Walks through the agent's side of the client: looking into teams, moving points, passing on
 * links and accounts, setting pay, and offering and paying dividends. The hook signs in as
 * agentone before each test; a test that also needs the view of the player below signs in again
 * midway and then goes to that player's page. Steps go through visible buttons and labels, while
 * `platform` opens accounts, sets wallets or disturbs a reply behind the page. Steps within a test
 * build on each other, as balances and contracts carry over from one to the next.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './client'
import { tapWhenIdle } from './taps'

test.beforeEach(async ({ signIn }) => signIn('agentone'))

/**
 * Without `exact` a name also matches as part of a longer one: '转点' would find '批量转点' too, and a
 * locator that matches two buttons refuses to tap.
 */
const tap = (page: Page, name: string) => tapWhenIdle(page.getByRole('button', { name, exact: true }))

/** Opens the row of a player. */
const openRow = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) }).tap()

/**
 * Works for messages with a single button, since the locator fails on two. Questions with 取消 and
 * 确认 are therefore answered by hand in the tests. The text check waits for the reply, so callers
 * need no wait of their own.
 */
async function confirm(page: Page, text: string) {
  const dialog = page.getByRole('dialog')
  await expect(dialog).toContainText(text)
  await dialog.getByRole('button').tap()
}

test('an agent looks into a team and raises the return point of a player', async ({ page }) => {
  await page.goto('main.html#/Player')
  await expect(page.getByText('该层下级人数共：4')).toBeVisible()
  // The 3 counts the whole team at every depth, but the line checked next counts one level, so 2
  // there is no contradiction.
  await tap(page, '团队人数 3')
  await expect(page.getByText('该层下级人数共：2')).toBeVisible()
  await tap(page, '回上一级')
  await openRow(page, 'moonlin88')
  await expect(page.locator('dl')).toContainText('时时彩奖金1940')

  await tap(page, '返点')
  const points = page.getByLabel('时时彩', { exact: true })
  // The choice runs from 8% down to the player's present 7%, so a point can be kept or raised here
  // but not lowered. Half a point is worth 10 in the prize: 7% gives 1940, 7.5% gives 1950.
  await expect(points.locator('option').first()).toHaveText('返点：8%、奖金：1960')
  await expect(points.locator('option').last()).toHaveText('返点：7%、奖金：1940')
  await points.selectOption('返点：7.5%、奖金：1950')
  await expect(page.getByText('7 → 7.5%')).toBeVisible()
  await tap(page, '确认修改')
  await confirm(page, '修改成功!')
  await expect(page.locator('dl')).toContainText('时时彩奖金1950')
})

test('the page stays as wide as the screen however deep the team is', async ({ page, platform }) => {
  const team = [
    'agentone',
    'wonderfulagent01',
    'wonderfulagent02',
    'wonderfulagent03',
    'wonderfulagent04',
    'lastplayer',
  ]
  // `entries()` counts from 0 on the shortened list, so `above` is the place of the agent one step
  // up in `team`: wonderfulagent01 gets 0, agentone, and lastplayer gets 4, wonderfulagent04.
  for (const [above, userName = ''] of team.slice(1).entries()) {
    await platform.openAccount({ userName, agent: team[above], isAgent: true })
  }
  await page.goto('main.html#/Player')
  // Each step down leaves one account fewer below: 4 under wonderfulagent01, then 3, 2 and 1,
  // until lastplayer is listed.
  for (const size of [4, 3, 2, 1]) await tap(page, `团队人数 ${size}`)
  await expect(page.getByText('lastplayer')).toBeVisible()
  // Without a ratio a sliver in view would pass. At 0.9 a name or button pushed over the edge by
  // the long path fails.
  await expect(page.getByRole('navigation').getByText('wonderfulagent04')).toBeInViewport({ ratio: 0.9 })
  await expect(page.getByRole('button', { name: '回上一级' })).toBeInViewport({ ratio: 0.9 })
})

test('an agent comes back from a team to the place in the list where it was opened', async ({
  page,
  platform,
}) => {
  // Fifty more accounts make the list long enough to scroll.
  for (let i = 10; i < 60; i++) await platform.openAccount({ userName: `player${i}`, agent: 'agentone' })
  await page.goto('main.html#/Player')
  await page.getByLabel('排序').selectOption('用户名')
  await tap(page, 'TOP')
  const team = page.getByRole('button', { name: '团队人数 3' })
  // Scrolls on in steps until the row shows up. The short timeout keeps a round that misses from
  // waiting out the usual one.
  await expect(async () => {
    await page.evaluate(() => window.scrollBy(0, 500))
    await expect(team).toBeInViewport({ timeout: 100 })
  }).toPass()
  // Read once the row is in view. A tap on a row out of view would scroll by itself, and the place
  // noted here would be wrong.
  const place = await page.evaluate(() => window.scrollY)
  await team.tap()
  await expect(page.getByText('该层下级人数共：2')).toBeVisible()
  // Takes the last such field, so the check holds even if the list opened before still has one in
  // the document.
  await expect(page.getByLabel('排序').last()).toHaveValue('LoginID')
  await tap(page, '回上一级')
  await expect(team).toBeInViewport()
  // This comparison doesn't retry, so the line above has to wait for the list first.
  expect(await page.evaluate(() => window.scrollY)).toBe(place)
})

test('money goes to the player on screen', async ({ page, platform }) => {
  await page.goto('main.html#/Player')
  await openRow(page, 'taishan01')
  // Holds back the reply for taishan01 until he has been left and moonlin88 opened, to show that
  // it can't put the wrong player into the form.
  await platform.disturb('/api/TransferPoint/Init', { delay: 500 })
  await tap(page, '转点')
  await tap(page, '返回')
  await openRow(page, 'moonlin88')
  await tap(page, '转点')
  await expect(page.getByRole('main')).toContainText('转点用户moonlin88')
  await page.getByLabel('转点金额').fill('100')
  await page.getByLabel('第一张银行卡后8码').fill('16245702')
  await page.getByLabel('资金密码').fill('wrong')
  await tap(page, '提交')
  await confirm(page, '资金密码错误')
  await page.getByLabel('资金密码').fill('Zijinmima2024')
  await tap(page, '提交')
  // 1000 - 100 = 900: the try with the wrong password has cost nothing, and the second one was
  // charged once.
  await expect(page.getByRole('main')).toContainText('我的当前余额¥900')
  await confirm(page, '转点成功!')
  await expect(page.getByRole('article').filter({ hasText: 'moonlin88' })).toContainText('1100.00')

  await tap(page, '菜单')
  await tap(page, '批量转点')
  await tap(page, '添加行')
  // Both locators are looked up at each use. With the row added above, `first()` and `last()` are
  // two different rows.
  const names = page.getByPlaceholder('用户名', { exact: true })
  const amounts = page.getByPlaceholder('金额')
  await names.first().fill('taishan01')
  await amounts.first().fill('100')
  await names.last().fill('river2024')
  await amounts.last().fill('50.5')
  await expect(page.getByText('[2]人转账 预计[150.5]元')).toBeVisible()
  await page.getByLabel('资金密码').fill('Zijinmima2024')
  await page.getByLabel('第一张银行卡后8码').fill('16245702')
  await tap(page, '确定转账')
  await confirm(page, '转点成功!')
  // 900 - 150.5 = 749.5, so the transfer to several players goes on from the balance that the
  // single one left.
  await expect(page.getByRole('main')).toContainText('我的当前余额¥749.5')
})

test('a link that an agent passes on opens the registration', async ({ page, context }) => {
  // Reading the clipboard from a page needs this permission, and the test reads back what the copy
  // button wrote.
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await page.goto('main.html#/RegisterLink')
  await tap(page, '生成链接')
  await page.getByLabel('备注').fill('城市合伙人')
  // The same name stands on two steps: the first tap brings up the form, this one sends it.
  await tap(page, '生成链接')
  await confirm(page, '新增推广链接成功!')
  const link = page.getByRole('article').filter({ hasText: '城市合伙人' })
  await link.getByRole('button', { name: '复制' }).tap()
  await confirm(page, '已成功复制推广链接:')
  const address = await page.evaluate(() => navigator.clipboard.readText())

  await openRow(page, '代理')
  await tap(page, '删除')
  // Takes the deletion back. The steps below still find the link, so cancelling has kept it.
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).tap()
  await tap(page, '禁用')
  await expect(link).toContainText('启用')
  await tap(page, '启用')
  await expect(link).toContainText('是否禁用否')

  await page.goto(address)
  await expect(page.getByPlaceholder('请设定密码')).toBeVisible()
})

test('an agent opens an account and passes it on', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await page.goto('main.html#/CreatePlayer')
  const name = page.getByPlaceholder('请输入用户帐户')
  // Typed and left with the focus in the field, so that the next tap is what takes the focus away
  // and brings up the error.
  await name.pressSequentially('1a')
  // the error that this tap brings up for the name must not move the button
  await page.getByLabel('减0.1').nth(1).tap()
  await expect(page.getByRole('alert')).toContainText('账号开头需英文字母')
  // One step of 0.1 down from 8%. Had the button moved away under the tap, this would still read
  // 8.0%.
  await expect(page.locator('.k-point').nth(1)).toContainText('7.9%')
  await name.fill('c12345')
  await tap(page, '立即开户')
  await expect(page.getByRole('dialog')).toContainText('新增会员成功!')
  await tap(page, '复制')
  await confirm(page, '复制成功!')
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain('会员名称：c12345')

  await page.goto('main.html#/Player')
  await openRow(page, 'c12345')
  await tap(page, '总览')
  await expect(page.getByRole('main')).toContainText('帐号：c12345')
  await expect(page.getByRole('main')).toContainText('团队投注额：0')
})

test('an agent sets the pay of one player, and of several by a group; they see it', async ({
  page,
  signIn,
}) => {
  await page.goto('main.html#/MyAccountCenter')
  await page.getByRole('link', { name: '工资管理' }).tap()
  const moonlin = page.getByRole('article').filter({ hasText: 'moonlin88' })
  // Makes sure that the time of signing seen below comes from this test and not from an earlier
  // contract.
  await expect(moonlin).toContainText('尚未设置')
  await moonlin.getByRole('button', { name: '工资设置' }).tap()
  await page.getByLabel('日工资百分比').selectOption('1.2%')
  await tap(page, '确定')
  await confirm(page, '签订成功')
  await expect(moonlin).toContainText(/\d{4}\/\d\d\/\d\d \d\d:\d\d/)

  await tap(page, '群组签订')
  await tap(page, '建立新会员群组')
  await page.getByLabel('群组名称').fill('华东')
  for (const name of ['moonlin88', 'taishan01']) await page.locator('label', { hasText: name }).tap()
  await tap(page, '建立群组')
  await confirm(page, '建立成功')
  await expect(page.getByRole('navigation', { name: '群组' })).toContainText('华东')
  await expect(page.getByRole('button', { name: /^移除/ })).toHaveCount(2)

  // From here on the page is seen by the player, who has to find the 1.2% chosen above.
  await signIn('moonlin88')
  await page.goto('main.html#/MyDailyPay')
  await expect(page.getByRole('main')).toContainText('1.2%')
  await expect(page.getByRole('main')).toContainText('0.8%')
})

test('pay for card games is picked from its tiers', async ({ page, signIn, platform }) => {
  await page.goto('main.html#/DailyRebateTGManagement')
  await openRow(page, 'taishan01')
  await platform.disturb('/api/DailyPay/GetDescendantDailyPay', { status: 500 })
  await tap(page, '工资状态')
  await confirm(page, '伺服器错误')
  // The disturbance is spent on the first request, so the same tap now gets its answer.
  await tap(page, '工资状态')
  await expect(page.getByRole('main')).toContainText('20元')
  await tap(page, '返回')
  await page.getByRole('article').filter({ hasText: 'taishan01' }).getByText('工资设置').tap()
  // The player stands at 20元, and the tier below it can't be chosen; the next line raises him to
  // 30元.
  await expect(page.getByRole('radio', { name: '10元' })).toBeDisabled()
  await page.getByRole('radio', { name: '30元' }).tap()
  await tap(page, '确定')
  await confirm(page, '签订成功')

  await signIn('taishan01')
  await page.goto('main.html#/MyDailyRebateTG')
  await expect(page.getByRole('main')).toContainText('30元')
})

test('a dividend contract is offered and accepted, and the one below is bound by it', async ({
  page,
  signIn,
}) => {
  const figures = page.getByLabel(/^方案/)
  // Fills the fields in the order of the page, four to a tier: 50, 2, 3, 5 is a turnover of 50万,
  // 2万, 3 people and 5%. Fields beyond the given figures stay as they are.
  const fill = async (...figuresOfTiers: number[]) => {
    for (const [place, figure] of figuresOfTiers.entries()) await figures.nth(place).fill(String(figure))
  }
  const setting = (name: string) =>
    page.getByRole('article').filter({ hasText: name }).getByRole('button', { name: '分紅设置' })

  await page.goto('main.html#/MyAccountCenter')
  await page.getByRole('link', { name: '半月分红管理' }).tap()
  await setting('taishan01').tap()
  await expect(figures).toHaveCount(20)
  await fill(50, 2, 3, 5, 200, 5, 5, 8, 500, 10, 10, 12, 1000, 20, 20, 12, 3000, 50, 30, 18)
  await tap(page, '提交')
  // The percentages are 5, 8, 12, 12 and 18. The fourth equals the third, and it has to be larger.
  // Its field is number 15, counted from 0: three tiers of four, then the fourth figure.
  await expect(page.getByRole('alert')).toHaveText('分红百分比后一条需比前一条大!')
  await figures.nth(15).fill('')
  await figures.nth(15).pressSequentially('15.5')
  await tap(page, '提交')
  await expect(page.getByRole('alert')).toHaveText('分红百分比需为整数!')
  await figures.nth(15).fill('15')
  await tap(page, '提交')
  await confirm(page, '契约发送成功!')
  await expect(page.getByRole('main')).toContainText('下级确认中')
  await expect(page.getByRole('button', { name: '撤销契约' })).toBeVisible()
  await tap(page, '返回')
  await expect(page.getByRole('article').filter({ hasText: 'taishan01' })).toContainText('契约确认中')

  await signIn('taishan01')
  await page.goto('main.html#/MyAccountCenter')
  await page.getByRole('link', { name: '我的半月分红' }).tap()
  await expect(page.getByRole('heading', { name: '新立 半月分红契约' })).toBeVisible()
  await tap(page, '同意新契约')
  await page.getByRole('dialog').getByRole('button', { name: '确认' }).tap()
  await confirm(page, '契约接受成功!')
  await expect(page.getByRole('heading', { name: '当前 半月分红契约' })).toBeVisible()
  await expect(page.getByRole('main')).toContainText('1000万20万20人15%')

  await page.goto('main.html#/DividendManagement')
  await setting('haishan').tap()
  // taishan01 has just accepted 5% for his own first tier, so the 6% he offers further down is
  // refused.
  await fill(50, 2, 3, 6)
  await tap(page, '提交')
  await expect(page.getByRole('alert')).toContainText('不可大于上级契约的分红百分比: 第1条的分红百分比:5')
})

test('dividends are paid out of the wallet', async ({ page, platform, signIn }) => {
  // Less than the 862.35 to be paid, so the first confirmed payment must fail. The 1000 set later
  // covers it.
  await platform.setWallet('agentone', 100)
  await page.goto('main.html#/DividendManagement')
  await tap(page, '发放半月分红')
  await tap(page, '搜索')
  await tap(page, '发放')
  const question = page.getByRole('dialog')
  await expect(question).toHaveText(/确认发放862\.35元給下级moonlin88\?/)
  await question.getByRole('button', { name: '取消' }).tap()
  await tap(page, '发放')
  await question.getByRole('button', { name: '确认' }).tap()
  await confirm(page, '余额不足')
  await platform.setWallet('agentone', 1000)
  await tap(page, '发放')
  await question.getByRole('button', { name: '确认' }).tap()
  await confirm(page, '发放成功!!')
  await expect(page.getByRole('article')).toContainText('发放完毕')

  await signIn('moonlin88')
  await page.goto('main.html#/CashFlowRecord')
  await tap(page, '个人')
  await tap(page, '查询')
  await expect(page.getByRole('main')).toContainText('862.35')
})

test('a guarantee for the proportional dividend leaves the wallet', async ({ page }) => {
  await page.goto('main.html#/ProportionalDividend')
  await tap(page, '[存入保證金]')
  await expect(page.getByRole('main')).toContainText('彩票余额¥1000')
  await page.getByLabel('存入保证金').fill('200')
  await page.getByLabel('资金密码').fill('wrong')
  await tap(page, '确定')
  await confirm(page, '资金密码错误')
  await page.getByLabel('资金密码').fill('Zijinmima2024')
  await tap(page, '确定')
  await confirm(page, '保证金存入成功!')
  await expect(page.getByRole('main')).toContainText('保证金:200')
  // Opens the form once more to read the balance: 1000 - 200 = 800.
  await tap(page, '[存入保證金]')
  await expect(page.getByRole('main')).toContainText('彩票余额¥800')
})
