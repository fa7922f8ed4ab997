/*
 * Takes part in the prize activities as a player: the wheel, the one-dollar prizes, the red
 * packets and the contest. Besides winning, the tests deal with replies that get lost: the page
 * must call the result unknown and then show what the server has booked. platform.disturb fails a
 * request, and with works set the server still carries it out; platform.booked then lists the
 * sums. Several tests end with the balance, which starts at 1000元.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './client'
import { dialog, section } from './places'
import { tapWhenIdle } from './taps'

test('a player turns the wheel, wins money and a thing, and says where to send it', async ({
  page,
  signIn,
  startsAt,
}) => {
  await signIn('playerone')
  // Installed before the page opens, so that the page's timers run on this clock and runFor can
  // move them on.
  await page.clock.install({ time: startsAt })
  await page.goto('main.html#/RouletteActivity')
  const draw = page.getByRole('button', { name: '点击抽奖' })
  const records = section(page, '我的抽奖记录')
  const turn = async () => {
    await draw.click()
    // the chance is used up before the needle stops
    await expect(page.getByText('剩馀机会')).toHaveText(/[01]次/)
    // The prize must stay untold while the wheel turns; eight seconds of page time then let it
    // stop, without a real wait of that length.
    await expect(dialog(page)).toBeHidden()
    await page.clock.runFor(8000)
  }
  await expect(page.getByText('剩馀机会')).toHaveText('剩馀机会：2次')
  await turn()
  await expect(dialog(page)).toContainText('恭喜您中了 8.8元!')
  await dialog(page).getByRole('button').click()
  await expect(records).toContainText('红包8.8元')

  await turn()
  await dialog(page).getByRole('button').click()
  await expect(draw).toBeHidden()
  await records.getByRole('button', { name: '兑换' }).click()
  await page.getByLabel('姓名').fill('林晓舟')
  await page.getByLabel('电话').fill('1380013800')
  await page.getByLabel('地址').fill('厦门市思明区湖滨南路88号')
  await page.getByRole('button', { name: '提交' }).click()
  await expect(dialog(page)).toContainText('电话格式错误')
  await page.getByLabel('电话').fill('13800138000')
  await page.getByRole('button', { name: '提交' }).click()
  await expect(dialog(page)).toContainText('恭喜您兑换成功!')
  await dialog(page).getByRole('button').click()
  // Both prizes count as handed out: the money without a request by the player, the thing after
  // the address was sent.
  await expect(records.getByText('已兑换')).toHaveCount(2)

  await page.goto('main.html#/')
  await expect(page.getByText('1008.8', { exact: true })).toBeVisible()
})

test('a draw that is refused or gets no answer stops the wheel, and is never called a failure to be tried again', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html#/RouletteActivity')
  const draw = page.getByRole('button', { name: '点击抽奖' })
  // This refusal comes with status 200 and is told by State, so it is no failed request.
  await platform.disturb('/api/Activity/GetReward', {
    status: 200,
    body: { Result: { State: 'ACTIVITY_LOCK', ConditionID: 0 } },
  })
  await draw.click()
  await expect(dialog(page)).toContainText('系统结算中请稍后尝试。')
  await dialog(page).getByRole('button').click()

  // Loses the reply to one draw. With works false the server does not draw and 2 chances remain;
  // with works true it draws and 1 remains, although the player sees the same message.
  const loseReply = async (works: boolean, left: string) => {
    await platform.disturb('/api/Activity/GetReward', { works, status: 502 })
    await draw.click()
    await expect(dialog(page)).toContainText('结果未知，请先查看我的抽奖记录')
    await dialog(page).getByRole('button').click()
    await expect(draw).toBeEnabled()
    await expect(page.getByText('剩馀机会')).toHaveText(`剩馀机会：${left}次`)
  }
  await loseReply(false, '2')
  await loseReply(true, '1')
  await expect(section(page, '我的抽奖记录')).toContainText('红包8.8元')
  // Of the three attempts a single one is booked, the one that the server carried out.
  expect(await platform.booked('playerone')).toEqual([8.8])
})

/** The card of a prize in the one-dollar promotion. */
const thing = (page: Page, name: string) => {
  const card = section(page, name)
  return {
    card,
    // Does not answer the question that may follow, because an amount can be refused before the
    // player is asked; the caller confirms.
    async want(count: string) {
      await card.getByLabel('我要购买').fill(count)
      await card.getByRole('button', { name: '立即1元夺宝' }).click()
    },
  }
}

test('a player buys entries with lucky shares, wins the last one and claims the prize', async ({
  page,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html#/OneDollarActivity')
  const phone = thing(page, '星河手机 Pro 256G')
  const voucher = thing(page, '50元话费卡')
  await phone.want('3')
  await page.getByRole('button', { name: '我的幸运份额' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(dialog(page)).toContainText('您已取得3次抽奖机会，祝您中奖!')
  // The 3 entries are paid with shares, of which 7 remain. The wallet is untouched by them, so the
  // balance at the end is 1000 − 10 = 990, less the voucher entries alone.
  await expect(page.getByText('幸運份额: 7份')).toBeVisible()
  await expect(phone.card).toContainText('已参与人次5211')
  await dialog(page).getByRole('button').click()

  // The voucher has 10 entries left: 11 is over the limit, 1.5 is no whole number, and 10 takes
  // the rest and so ends the period.
  await voucher.want('11')
  await expect(dialog(page)).toContainText('输入人次已超过活动上限')
  await dialog(page).getByRole('button').click()
  await voucher.want('1.5')
  await expect(dialog(page)).toContainText('请输入正确购买人次数量')
  await dialog(page).getByRole('button').click()
  await voucher.want('10')
  await page.getByRole('button', { name: '确定' }).click()
  await dialog(page).getByRole('button', { name: '确认' }).click()

  // the next period waits until the player has answered the question
  await phone.want('1')
  // A real pause, since the check is that nothing changes: the old period must still show 0 while
  // the question is open, and the new one appears with 60 after it is cancelled.
  await page.waitForTimeout(2500)
  await expect(voucher.card).toContainText('剩余人次0')
  await page.getByRole('button', { name: '取消' }).click()
  await expect(voucher.card).toContainText('剩余人次60')
  await expect(voucher.card).toContainText('恭喜 playerone 获得了本商品')
  await expect(voucher.card.getByLabel('我要购买')).toHaveValue('1')

  await page.getByRole('button', { name: '我的夺宝记录' }).click()
  await expect(section(page, '星河手机 Pro 256G').last()).toContainText('未开奖')
  await page.getByRole('button', { name: '兑换' }).click()
  await page.getByLabel('姓名').fill('林晓舟')
  await page.getByLabel('电话').fill('13800138000')
  await page.getByLabel('地址').fill('厦门市思明区湖滨南路88号')
  await page.getByRole('button', { name: '提交' }).click()
  await expect(dialog(page)).toContainText('恭喜您兑换成功')
  await dialog(page).getByRole('button').click()
  await expect(page.getByText('已兑换')).toBeVisible()
  await page.goto('main.html#/')
  await expect(page.getByText('990', { exact: true })).toBeVisible()
})

test('a purchase without an answer may have been made: the page shows what the server knows', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html#/OneDollarActivity')
  const voucher = thing(page, '50元话费卡')
  async function loseReply(count: string) {
    await voucher.want(count)
    // Set after want and before the confirmation, so the lost reply is the one to the purchase
    // itself.
    await platform.disturb('/api/Activity/GetReward', { works: true, status: 504 })
    await page.getByRole('button', { name: '确定' }).click()
    await expect(dialog(page)).toHaveText(/结果未知，请先查看我的夺宝记录/)
    await dialog(page).getByRole('button').click()
    await expect(dialog(page)).toBeHidden()
  }
  await loseReply('2')
  await expect(voucher.card).toContainText('剩余人次8')
  await loseReply('8')
  // One booking for each purchase. 2 + 8 are the ten entries there were, so the player holds them
  // all and has to win.
  expect(await platform.booked('playerone')).toEqual([-2, -8])
  await page.getByRole('button', { name: '我的夺宝记录' }).click()
  await expect(section(page, '50元话费卡').getByText('中奖', { exact: true })).toBeVisible()
})

test('a red packet whose answer is lost is paid for and taken', async ({ page, platform, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/RedPacketSolitaire')
  await platform.disturb('/api/RedPacketSolitaire/GetReward', { works: true, status: 0 })
  const take = page.getByRole('button', { name: '我要抢红包' })
  await take.click()
  await dialog(page).getByRole('button', { name: '确认' }).click()
  await expect(dialog(page)).toContainText('结果未知')
  await dialog(page).getByRole('button').click()
  // The bookings come in order: the 100元 stake first, then what the packet held.
  const [stake, won] = await platform.booked('playerone')
  expect(stake).toBe(-100)
  await expect(section(page, '我的抢红包纪录')).toContainText(`${won}`)
  await tapWhenIdle(take)
  await expect(dialog(page)).toContainText('已参加过!')
})

test('a player takes a red packet of the round, and sees who got what in the last one', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html#/RedPacketSolitaire')
  const grab = page.getByRole('button', { name: '我要抢红包' })
  const take = async () => {
    await tapWhenIdle(grab)
    await expect(dialog(page)).toContainText('此活动将预设投入资金100元，是否确认参加活动？')
    await dialog(page).getByRole('button', { name: '确认' }).click()
  }
  // Without works the server takes no part in this attempt, so the player can still take a packet
  // in the second one.
  await platform.disturb('/api/RedPacketSolitaire/GetReward', { status: 502 })
  await take()
  await expect(dialog(page)).toContainText('结果未知')
  await dialog(page).getByRole('button').click()

  await take()
  await expect(dialog(page)).toContainText(/恭喜您中了 [\d.]+ 元! 已成功领取!/)
  // The amount is not fixed in the test, so it is read from the message: the lookahead finds the
  // number that stands before a space and 元, as 8.8 in 中了 8.8 元. Without a match won is NaN, and
  // the checks below fail.
  const won = Number(/[\d.]+(?= 元)/.exec(await dialog(page).innerText())?.[0])
  await dialog(page).getByRole('button').click()
  await expect(section(page, '我的抢红包纪录')).toContainText(`${won}`)
  await tapWhenIdle(grab)
  await expect(dialog(page)).toContainText('已参加过!')
  await dialog(page).getByRole('button').click()

  await page.getByRole('button', { name: '上局红包详情' }).click()
  await expect(dialog(page)).toContainText('188.8元')
  await dialog(page).getByRole('button', { name: '确定' }).click()
  await page.goto('main.html#/')
  // 1000 − 100 + won; a stake taken by the first, unanswered attempt would show here.
  await expect(page.getByText(`${900 + won}`, { exact: true })).toBeVisible()
})

test('the winners of the contest lead to the games of their last bets', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html#/LionKingContest')
  await expect(section(page, '今日星皇')).toContainText('VR视讯彩')
  await section(page, '本月星皇').getByRole('link', { name: '去投注' }).first().click()
  await expect(page).toHaveURL(/Bet\/60$/)

  // Set before the step back, as the contest asks for its state anew when it is shown again.
  await platform.disturb('/api/LionKingContest/ActivityDetial', { status: 200, body: { Enabled: false } })
  await page.goBack()
  await expect(dialog(page)).toContainText('尚未开放')
  await dialog(page).getByRole('button').click()
  await expect(page).toHaveURL(/Activity$/)
})

test('a server that sends an empty list, or no round, as null spoils no page', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('playerone')
  // Has to be called before the records in question are loaded, or the page gets the usual reply.
  const sendNull = (area: string) =>
    platform.disturb(`/api/${area}/SearchRecords`, { status: 200, body: { Result: null } })
  await sendNull('RouletteActivityRecord')
  await page.goto('main.html#/RouletteActivity')
  await expect(section(page, '我的抽奖记录')).toContainText('查无资料')

  await sendNull('JWOnedollarActivityRecord')
  await page.goto('main.html#/OneDollarActivity')
  await page.getByRole('button', { name: '我的夺宝记录' }).click()
  await expect(page.getByRole('main')).toHaveText('查无资料', { useInnerText: true })

  const Activity = { ID: 1, Description: '先到先得' }
  // With no round in Progress, the page must still show the description and count 0 packets left.
  const body = { Activity, Progress: null, Result: { State: 'ALL_RECEIVED' } }
  await platform.disturb('/api/RedPacketSolitaire/ActivityDetial', { status: 200, body })
  await page.goto('main.html#/RedPacketSolitaire')
  await expect(page.getByRole('main')).toContainText('剩余红包：0个')
  await expect(page.getByRole('main')).toContainText('先到先得')
  await page.getByRole('button', { name: '我要抢红包' }).click()
  await expect(dialog(page)).toContainText('本局已结束!')
})
