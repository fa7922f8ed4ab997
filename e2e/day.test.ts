/*
 * Follows one new player through a whole day: he registers, binds a card, deposits, bets, wins and
 * withdraws, and his agent then looks at the same money. The steps form a chain, as each balance
 * is worked out from the one before: 996.5 after the deposit, 976.5 after two bets, 995.9 after
 * the prize and 495.9 after the withdrawal. The platform fixture plays the other side by settling
 * the money and drawing the numbers. The small helpers above the test answer messages, fill forms
 * by label and open reports.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './client'
import { button, logIn, PASSWORD, typeCaptcha } from './logIn'
import { dialog, foot } from './places'

const CQSSC = 60
const fundPassword = 'Zijinmima2024'

const main = (page: Page) => page.getByRole('main')
const back = (page: Page) => button(page, '返回').tap()

/** Closes the message with this text. */
async function read(page: Page, text: string) {
  // Checking the text first makes the tap wait for the right message, so a different one is not
  // closed by mistake.
  await expect(dialog(page)).toContainText(text)
  await button(dialog(page), /^确认/).tap()
}

/**
 * Labels are matched in full. By default 资金密码 would also match 设置资金密码 and 确认资金密码, and the fill
 * would fail on two fields.
 */
async function fill(page: Page, values: Record<string, string>) {
  for (const [label, value] of Object.entries(values))
    await page.getByLabel(label, { exact: true }).fill(value)
}

/** Opens one of the player's reports and starts the search. */
async function look(page: Page, name: string, search: RegExp) {
  await page.getByRole('link', { name, exact: true }).tap()
  await button(page, search).tap()
}

/** Binds the first bank card and sets the fund password, which the first deposit requires. */
async function bindCard(page: Page) {
  await page.getByLabel('开户银行').selectOption('工商银行')
  // The province comes before the city, because choosing a province clears the city.
  await page.getByLabel('开户地省份').selectOption('江苏')
  await page.getByLabel('开户地城市').selectOption('苏州')
  await fill(page, {
    支行名称: '城东支行',
    持卡人姓名: '陈小星',
    银行账号: '6222021001116249999',
    确认账号: '6222021001116249999',
    设置资金密码: fundPassword,
    确认资金密码: fundPassword,
  })
  await button(page, '确认绑定银行卡').tap()
}

test('the money of a new player reads the same on every page, and to his agent', async ({
  page,
  platform,
  signIn,
}) => {
  test.slow()
  await platform.setMinute(5)
  await page.goto('Register/XINGLAN')
  await page.getByPlaceholder('请输入用户名').fill('newplayer1')
  await page.getByPlaceholder('请设定密码').fill(PASSWORD)
  await page.getByPlaceholder('请再次确认密码').fill(PASSWORD)
  await typeCaptcha(page, platform)
  await button(page, '提交注册').tap()
  await read(page, '注册成功!!')
  await button(page, '进入').first().tap()
  await logIn(page, platform, 'newplayer1')
  await page.getByPlaceholder('请输入新问候语').fill('夜空中最亮的星')
  await button(page, '确认').tap()
  await button(dialog(page), '关闭').tap()

  // the first deposit leads to the bank card page and back
  await page.getByRole('link', { name: '充值', exact: true }).tap()
  await read(page, '请先绑定银行卡')
  await bindCard(page)
  await read(page, '绑定成功!!')
  await expect(page.getByText('**** **** 9999')).toBeVisible()
  await back(page)
  await page.getByLabel('充值金额').fill('1000')
  await button(page, '申请汇款').tap()
  await expect(page.getByText('页面有效倒数计时')).toBeVisible()
  // Settling with true lets the order go through. Of the 1000 yuan a fee of 3.5 is kept, so 996.5
  // arrive.
  await platform.settleMoney('newplayer1', true)
  // after the payment the page must not ask for it again
  await expect(button(page, '申请汇款')).toBeVisible({ timeout: 20_000 })
  await read(page, '当前余额¥996.5')
  await back(page)
  await expect(page.getByText('996.5', { exact: true })).toBeVisible()

  await button(page, '重庆时时彩').tap()
  await button(page, '官方').tap()
  await button(page, '信用').tap()
  // Betting on both sides means that one bet wins and the other loses, whichever way the sum
  // falls. The two stakes of 10 take the balance from 996.5 to 976.5.
  for (const outcome of ['总和大 1.94', '总和小 1.94']) await button(page, outcome).tap()
  await page.getByLabel('每注金额').fill('10')
  await button(page, /^马上投注/).tap()
  await read(page, '投注成功')
  await expect(foot(page)).toContainText('余额¥976.5')
  await button(page, '记录').tap()
  await expect(main(page).getByText('未开奖')).toHaveCount(3)
  // The digits add up to 27, so 总和大 wins 10 x 1.94 = 19.4 and 总和小 gets nothing. The balance
  // becomes 976.5 + 19.4 = 995.9.
  await platform.draw(CQSSC, '9,9,9,0,0')
  await expect(main(page)).toContainText('10元19.4元已中奖')
  await expect(main(page)).toContainText('10元0元未中奖')
  await expect(page.getByRole('banner')).toContainText('¥995.9')
  await back(page)

  await page.getByRole('link', { name: '提现', exact: true }).tap()
  await page.getByLabel('出款帐户').selectOption({ index: 1 })
  await fill(page, { 提现金额: '500', 资金密码: fundPassword })
  await button(page, '申请提现').tap()
  await read(page, '您的提款申请已提交')
  // The withdrawal has to be settled before the reports are read, since they are expected to count
  // it as paid out.
  await platform.settleMoney('newplayer1', true)
  await back(page)

  await page.getByRole('link', { name: '我的星澜' }).tap()
  await expect(page.getByText('¥495.9')).toBeVisible()
  await look(page, '帐变记录', /查询/)
  // Five entries: the deposit, two bets, one prize and the withdrawal.
  await expect(main(page).getByText('類型：')).toHaveCount(5)
  // The page's text runs together without blanks. This is the balance 495.9 followed by the amount
  // -500; the two lines below read 995.9 with 19.4, and 996.5 with 996.5.
  await expect(main(page)).toContainText('提现餘額：495.9-500')
  await expect(main(page)).toContainText('奖金餘額：995.919.4')
  await expect(main(page)).toContainText('充值餘額：996.5996.5')
  await back(page)
  // The result is prize minus stakes, 19.4 - 20 = -0.6; deposit and withdrawal don't count towards
  // it. The same string is used again for the agent's report, so both views must agree to the
  // digit.
  const figures = '充值：996.5提现：500投注：20中奖：19.4返点：0活动：0其他：0盈亏：-0.6'
  await look(page, '个人报表', /搜 索/)
  await expect(main(page)).toContainText(`newplayer1${figures}`)

  await signIn('agentone')
  await page.goto('main.html#/Player')
  await expect(page.getByRole('article').filter({ hasText: 'newplayer1' })).toContainText('495.90')
  await back(page)
  await page.getByRole('link', { name: '我的星澜' }).tap()
  await look(page, '团队报表', /查询/)
  const member = page.getByRole('article').filter({ hasText: 'newplayer1' })
  await expect(member).toContainText('投注：20-0.60')
  // The member's row shows just the stakes and the result until it is tapped; then the full
  // figures appear.
  await member.getByRole('button').tap()
  await expect(member).toContainText(figures)
})
