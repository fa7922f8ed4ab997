/*
 * Plays through the promotions as a signed-in player: the list of them, the first-deposit bonus, a
 * turnover bonus, the daily sign-in, the beginner's quest, coupons and interest on the balance.
 * Each test signs in first, then opens a hash route of main.html and checks dialogs, button labels
 * and figures. The platform fixture prepares what the page cannot do itself: it books payments and
 * replaces replies of single endpoints. Where money is paid out, the test ends at the lobby's
 * balance, which starts from 1000 for playerone.
 */
import type { Page } from '@playwright/test'
import { CashFlowType } from '../src/core/constants'
import { expect, test } from './client'
import { dialog, section } from './places'
import { tapWhenIdle } from './taps'

test('the lobby leads to the promotions that are on, and says which are not', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('playerone')
  // the list may come late or not at all
  await platform.disturb('/api/Activity/ActivityList', { status: 500 })
  await page.goto('main.html#/Activity')
  // Eleven entries must stand there although the list request was answered with 500, so the page
  // may not depend on that reply to draw them.
  await expect(page.getByRole('main').getByRole('button')).toHaveCount(11)
  await page.getByRole('button', { name: '趣味大亨' }).click()
  await expect(dialog(page)).toContainText('敬请期待')
  await dialog(page).getByRole('button').click()

  await page.getByRole('button', { name: '首充优惠' }).click()
  await expect(page).toHaveURL(/FirstDepositByCategoryActivity$/)
  await page.goBack()
  // The reply is a bare false with status 200, so the refusal comes from the body and not from a
  // failed request.
  await platform.disturb('/api/RedPacketSolitaire/Entryable', { status: 200, body: false })
  await page.getByRole('button', { name: '红包接龙' }).click()
  await expect(dialog(page)).toContainText('尚未开放')
})

/** Reads a message and closes it. */
async function expectToTell(page: Page, text: string) {
  await expect(dialog(page)).toContainText(text)
  // Playwright refuses to click when a locator matches several elements, so this works only for
  // messages with a single button.
  await dialog(page).getByRole('button').click()
}

/**
 * Leaves the page at the lobby, so it belongs at the end of a test. The exact match keeps a longer
 * figure that merely contains the amount from passing.
 */
async function expectBalance(page: Page, amount: string) {
  await page.goto('main.html#/')
  await expect(page.getByText(amount, { exact: true })).toBeVisible()
}

test('the first deposit of the day brings a bonus once', async ({ page, platform, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/FirstDepositByCategoryActivity')
  await expect(page.getByRole('button', { name: '未达标' })).toBeDisabled()
  // The deposit is booked on the platform behind the page's back, hence the reload that follows
  // before the new figure is expected.
  await platform.pay('playerone', CashFlowType.DEPOSIT, 500)
  await page.reload()
  await expect(page.getByText('您今日首充金额为 500 元')).toBeVisible()
  await page.getByRole('button', { name: '领取' }).click()
  await expectToTell(page, '领取成功')
  await expect(page.getByRole('button', { name: '已领取' })).toBeDisabled()
  // 1000 at the start, 500 deposited and a bonus of 38 make 1538; a bonus paid twice would show
  // here.
  await expectBalance(page, '1538')
})

test('a bonus that was paid is never called a failure because the figures did not come anew', async ({
  page,
  platform,
  signIn,
}) => {
  // Builds the reply for the activity's figures. The required turnover is Value times Value2, 100
  // × 3 = 300. ConditionID 0 goes with a disabled button, 1 with a bonus that can be claimed.
  const detail = (ConsumeByLotteryGame: number, ConditionID: number) =>
    platform.disturb('/api/Activity/ActivityDetail', {
      status: 200,
      body: {
        Activity: { ID: 2, State: 0, ActivityConditions: [{ Value: 100, Value2: 3 }] },
        Progress: { DepositByCategoryAndTime: { DepositAmount: 100 }, ConsumeByLotteryGame },
        Result: { State: 'SUCCESS', ConditionID },
      },
    })
  await signIn('playerone')
  await page.goto('main.html#/Activity')
  await detail(120.5, 0)
  await page.getByRole('button', { name: 'KENO充投送' }).click()
  // 300 required less 120.5 already bet leaves 179.5.
  await expect(page.getByRole('main')).toContainText('活动投注量300尚缺投注量179.5')
  await expect(page.getByRole('button', { name: '未达标' })).toBeDisabled()

  await detail(400, 1)
  await page.reload()
  // With 400 bet the remainder would be -100; it has to stop at 0.
  await expect(page.getByRole('main')).toContainText('活动投注量300尚缺投注量0')
  await platform.disturb('/api/Activity/GetReward', { status: 200, body: { Result: { State: 'SUCCESS' } } })
  // The claim succeeds but the figures asked for afterwards fail. The page must still report
  // success, mark the bonus as claimed and keep the figures it had.
  await platform.disturb('/api/Activity/ActivityDetail', { status: 500 })
  await page.getByRole('button', { name: '领取彩金' }).click()
  await expectToTell(page, '领取成功')
  await expect(page.getByRole('button', { name: '已领取' })).toBeDisabled()
  await expect(page.getByRole('main')).toContainText('活动投注量300尚缺投注量0')
})

test('a player signs in once a day for the red packet of his level', async ({ page, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/DailySigninRedPackActivity')
  await expect(section(page, '我的签到等级')).toContainText('A')
  await page.getByRole('button', { name: /第一天\s*领/ }).click()
  await expectToTell(page, '领取成功')
  await expect(page.getByRole('main')).toContainText('第一天 已领')
  await expect(page.getByRole('main')).toContainText('第二天 未达标')
  // A second way to sign in on the same day, which must lead to a refusal and not to another
  // packet.
  await page.getByRole('button', { name: '立即签到' }).click()
  await expectToTell(page, '您已完成本日签到并领取过奖品，无法重复领取！')

  await page.getByRole('button', { name: '规则详情' }).click()
  // Without the exact match the name would be searched as a part of other names, regardless of
  // case.
  await page.getByRole('button', { name: 'D', exact: true }).click()
  await expect(page.getByText('无要求')).toBeVisible()
  // The packet for the first day is worth 3, and the refused second attempt added nothing: 1000 +
  // 3.
  await expectBalance(page, '1003')
})

test('the quest leads to its tasks, and pays when all are done', async ({ page, platform, signIn }) => {
  // following a plan needs an issue that still takes bets
  await platform.setMinute(5)
  await signIn('playerone')
  await platform.pay('playerone', CashFlowType.DEPOSIT, 100)
  await platform.pay('playerone', CashFlowType.DRAW, -100)
  // The tasks count as done through bonus bookings whose remark names the promotion, so the test
  // need not play each one.
  for (const task of ['红包接龙', '一元夺宝'])
    await platform.pay('playerone', CashFlowType.ACTIVITYBONUS, 1, task)
  // Seven sign-in packets are booked in a row, without moving the clock between them.
  for (let day = 0; day < 7; day++)
    await platform.pay('playerone', CashFlowType.ACTIVITYBONUS, 1, '每日签到红包')
  await page.goto('main.html#/NewbieQuestActivity')
  const reward = page.getByRole('contentinfo').getByRole('button')
  await expect(reward).toHaveText('未完成')
  await page.getByRole('listitem').filter({ hasText: '跟投计划一次' }).getByRole('button').click()
  await page.getByRole('button', { name: /^ZQ/ }).first().click()
  // The locator is resolved anew at each use: the first click brings up the choice of mode, the
  // second one confirms.
  const follow = page.getByRole('button', { name: '立即跟投' })
  await follow.click()
  await page.getByLabel('模式').selectOption('1厘')
  await follow.click()
  await expectToTell(page, '跟投成功')

  await page.goto('main.html#/NewbieQuestActivity')
  await reward.click()
  await expectToTell(page, '恭喜您领取成功!')
  await expect(reward).toHaveText('已领取')
  // Claiming the main reward must not unlock the extra task, which has conditions of its own.
  await expect(section(page, '加码任务').getByRole('button', { name: '未完成' })).toBeDisabled()
})

test('the quest sends a player without a bank card to bind one, and does not keep him there', async ({
  page,
  signIn,
}) => {
  await signIn('nofundpwd')
  await page.goto('main.html#/Activity')
  await page.getByRole('button', { name: '新手任务' }).click()
  await expectToTell(page, '请先绑定银行卡')
  await expect(page).toHaveURL(/BankCard$/)
  // Going back must reach the list. If the quest had stayed in the history, it would send the
  // player to the bank card page again.
  await page.goBack()
  await expect(page).toHaveURL(/#\/Activity$/)
})

test('a coupon is looked up, redeemed, and used up', async ({ page, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/Coupon')
  const code = page.getByLabel('优惠码')
  const query = page.getByRole('button', { name: '点击查看对应优惠金额' })
  const redeem = page.getByRole('button', { name: '立即兑换' })
  await tapWhenIdle(redeem)
  await expectToTell(page, '请先查看对应优惠金额。')
  // These characters have a meaning of their own in URLs, yet the code must get the ordinary
  // answer for an unknown coupon.
  await code.fill('A&B=1#2')
  await query.click()
  await expectToTell(page, '无此优惠码，详情请洽客服人员。')
  // The blank at the end, as left by copying, must not keep the coupon from being found.
  await code.fill('XINGLAN88 ')
  await query.click()
  await expect(page.getByLabel('金额')).toHaveValue('88')
  await tapWhenIdle(redeem)
  await expectToTell(page, '恭喜您兑换成功！')
  await tapWhenIdle(redeem)
  await expectToTell(page, '优惠码已经使用')
  // The code changes without a new look-up, and the answer must concern the new one: 500 of
  // turnover are missing.
  await code.fill('BET500')
  await tapWhenIdle(redeem)
  await expectToTell(page, '目前差500投注量才可以领取此优惠码')
  await expectBalance(page, '1088')
})

test('the interest on the balance shows while it is offered', async ({ page, platform, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/Activity')
  const open = page.getByRole('button', { name: '余额宝' })
  await open.click()
  await expect(section(page, 'VIP2')).toContainText('我的日利率0.015%')
  // The yearly rate is the daily one times 365: 0.015% × 365 = 5.475%.
  await expect(page.getByRole('row', { name: 'VIP2' })).toContainText('5.475%')
  await page.goBack()
  await platform.disturb('/api/DailyInterest/Init', { status: 200, body: { Enable: false } })
  // The same entry that opened the page before must now ask again and stay on the list, not rely
  // on the earlier reply.
  await open.click()
  await expectToTell(page, '尚未开放')
  await expect(open).toBeVisible()
})
