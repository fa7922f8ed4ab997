import type { Page } from '@playwright/test'
import { expect, test } from './client'

test.beforeEach(async ({ signIn }) => signIn('agentone'))

const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap()

/** Opens the row of a player. */
const openRow = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) }).tap()

async function confirm(page: Page, text: string) {
  const dialog = page.getByRole('dialog')
  await expect(dialog).toContainText(text)
  await dialog.getByRole('button').tap()
}

test('an agent looks into a team and raises the return point of a player', async ({ page }) => {
  await page.goto('main.html#/Player')
  await expect(page.getByText('该层下级人数共：4')).toBeVisible()
  await tap(page, '团队人数 3')
  await expect(page.getByText('该层下级人数共：2')).toBeVisible()
  await tap(page, '回上一级')
  await openRow(page, 'moonlin88')
  await expect(page.locator('dl')).toContainText('时时彩奖金1940')

  await tap(page, '返点')
  const points = page.getByLabel('时时彩', { exact: true })
  await expect(points.locator('option').first()).toHaveText('返点：8%、奖金：1960')
  await expect(points.locator('option').last()).toHaveText('返点：7%、奖金：1940')
  await points.selectOption('返点：7.5%、奖金：1950')
  await expect(page.getByText('7 → 7.5%')).toBeVisible()
  await tap(page, '确认修改')
  await confirm(page, '修改成功!')
  await openRow(page, 'moonlin88')
  await expect(page.locator('dl')).toContainText('时时彩奖金1950')
})

test('money goes to the player on screen', async ({ page, platform }) => {
  await page.goto('main.html#/Player')
  await openRow(page, 'taishan01')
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
  await expect(page.getByRole('main')).toContainText('我的当前余额¥900')
  await confirm(page, '转点成功!')
  await expect(page.getByRole('article').filter({ hasText: 'moonlin88' })).toContainText('1100.00')

  await tap(page, '菜单')
  await tap(page, '批量转点')
  await tap(page, '添加行')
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
  await expect(page.getByRole('main')).toContainText('我的当前余额¥749.5')
})

test('a link that an agent passes on opens the registration', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await page.goto('main.html#/RegisterLink')
  await tap(page, '生成链接')
  await page.getByLabel('备注').fill('城市合伙人')
  await tap(page, '生成链接')
  await confirm(page, '新增推广链接成功!')
  const link = page.getByRole('article').filter({ hasText: '城市合伙人' })
  await link.getByRole('button', { name: '复制' }).tap()
  await confirm(page, '已成功复制推广链接:')
  const address = await page.evaluate(() => navigator.clipboard.readText())

  await openRow(page, '代理')
  await tap(page, '删除')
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
  await page.getByPlaceholder('请输入用户帐户').fill('c12345')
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
  await expect(moonlin).toContainText('尚未设置')
  await moonlin.getByRole('button', { name: '工资设置' }).tap()
  await page.getByLabel('日工资百分比').selectOption('1.2%')
  await tap(page, '确定')
  await confirm(page, '签订成功')
  await expect(moonlin).toContainText(/\d{4}\/\d\d\/\d\d \d\d:\d\d/)

  await tap(page, '群组签订')
  await tap(page, '建立新会员群组')
  await page.getByLabel('群组名称').fill('华东')
  await page.getByText('moonlin88').tap()
  await page.getByText('taishan01').tap()
  await tap(page, '建立群组')
  await confirm(page, '建立成功')
  await expect(page.getByRole('navigation', { name: '群组' })).toContainText('华东')
  await expect(page.getByRole('button', { name: /^移除/ })).toHaveCount(2)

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
  await tap(page, '工资状态')
  await expect(page.getByRole('main')).toContainText('20元')
  await tap(page, '返回')
  await page.getByRole('article').filter({ hasText: 'taishan01' }).getByText('工资设置').tap()
  await expect(page.getByRole('radio', { name: '10元' })).toBeDisabled()
  await page.getByRole('radio', { name: '30元' }).tap()
  await tap(page, '确定')
  await confirm(page, '签订成功')

  await signIn('taishan01')
  await page.goto('main.html#/MyDailyRebateTG')
  await expect(page.getByRole('main')).toContainText('30元')
})
