/*
 * Checks the pages of records and reports: bets, chases, wallet changes, team bets, deposits,
 * profit and benefits. Before each test the platform's minute is set and playerone signs in. Tests
 * that need a bet place it with order(), which talks to the API from inside the page, and then
 * look it up through the search button. Draws, clock moves and delayed replies from the platform
 * fixture bring a bet into the state a test needs, above all where a reply arrives after the
 * player has gone elsewhere.
 */
import type { Page } from '@playwright/test'
import { CashFlowType } from '../src/core/constants/cashflow'
import { expect, test } from './client'

const SSC = 60

/** Places a bet by request, without opening the bet page. */
async function order(page: Page, action: 'Confirm' | 'Schedule', bet: object, issues = 0) {
  // The function runs in the browser and cannot see variables of the test, so everything it needs
  // is handed over as one array. The page must already be signed in and on the app's origin, since
  // the paths are relative and the token is read from localStorage.
  return page.evaluate(
    async ([path, line, gameId, count]) => {
      const post = async (to: string, body: object) => {
        const headers = {
          authorization: `Bearer ${localStorage.ACCESS_TOKEN}`,
          'content-type': 'application/json',
        }
        return (await fetch(to, { method: 'POST', headers, body: JSON.stringify(body) })).json()
      }
      // A bet has to name the current issue, so that is asked for first.
      const { CurrentIssue, RecentIssues } = await post(`/api/Bet/IssueInfo/${gameId}`, {})
      // With issues left at 0 the slice is empty and a plain bet carries no schedule. With 10 it
      // holds the current issue and the first nine of the others.
      const schedules = [CurrentIssue, ...RecentIssues].slice(0, count)
      // The fields of the bet are spread last, so they can override the defaults. The random Guid
      // gives each order an identity, even when two are otherwise equal.
      return post(`/api/Bet/${path}`, {
        LotteryGameID: gameId,
        SerialNumber: CurrentIssue.SerialNumber,
        Guid: `${Math.random()}`,
        Bets: [{ Unit: 2, Multiple: 1, ReturnRate: 0, IsCompressed: false, ...line }],
        Schedules: schedules.map(({ SerialNumber }: { SerialNumber: string }) => ({
          SerialNumber,
          Multiple: 1,
        })),
        StopIfWin: false,
      })
    },
    [action, bet, SSC, issues] as const,
  )
}

/**
 * One digit on each of the first three places and none on the last two: three bets of 2, so 6 in
 * all.
 */
const digits = { BetTypeCode: 21, Number: '1,2,3,,' }

test.beforeEach(async ({ platform, signIn }) => {
  await platform.setMinute(5)
  await signIn('playerone')
})

test('a player finds a bet and takes it back', async ({ page }) => {
  await order(page, 'Confirm', digits)
  await page.goto('main.html#/BetRecord')
  // An array asks for exactly these elements in this order, so no other button may be pressed at
  // the start.
  await expect(page.getByRole('button', { pressed: true })).toHaveText(['全部', '今日'])
  await page.getByRole('button', { name: '查询' }).tap()
  const row = page.getByRole('button', { name: /重庆时时彩/ })
  // Stake, winnings and state follow one another without blanks in the row's text.
  await expect(row).toContainText('6元0元未开奖')

  await row.tap()
  await expect(page.getByRole('heading', { name: '注单详情' })).toBeVisible()
  await expect(page.getByRole('textbox')).toHaveValue('万 1，千 2，百 3')
  await page.getByRole('button', { name: '点击撤单' }).tap()
  const dialog = page.getByRole('dialog')
  await expect(dialog).toContainText('是否确认撤单?')
  await dialog.getByRole('button', { name: '确认' }).tap()
  await expect(dialog).toContainText('撤单完成')
  await dialog.getByRole('button').tap()
  await expect(page.getByRole('button', { name: '点击撤单' })).toBeHidden()

  await page.getByRole('button', { name: '返回' }).tap()
  // The list is not searched again, so the row itself has to take over the new state on return.
  await expect(row).toContainText('撤单')
})

test('a bet is taken back for good, also if the player steps back and taps on before the reply', async ({
  page,
  platform,
}) => {
  // Two equal bets make it visible if the wrong one is taken back.
  for (const _ of [1, 2]) await order(page, 'Confirm', digits)
  await page.goto('main.html#/BetRecord')
  await page.getByRole('button', { name: '查询' }).tap()
  const rows = page.getByRole('button', { name: /重庆时时彩.*元/ })
  const detail = page.getByRole('heading', { name: '注单详情' })
  const dialog = page.getByRole('dialog')
  await rows.first().tap()
  // Set only once the detail is open. The delay leaves time to step back and tap another row
  // before the cancellation is answered.
  await platform.disturb('/api/Bet/Cancel/:id', { delay: 1500 })
  await page.getByRole('button', { name: '点击撤单' }).tap()
  await dialog.getByRole('button', { name: '确认' }).tap()
  await expect(dialog).toBeHidden()
  await page.evaluate(() => window.history.back())
  await expect(detail).toBeHidden()
  const other = await rows.nth(1).boundingBox()
  // A tap on bare coordinates skips Playwright's checks and lands even if something covers the
  // row, as a player's finger would.
  await page.touchscreen.tap((other?.x ?? 0) + 20, (other?.y ?? 0) + 20)

  await expect(dialog).toContainText('撤单完成')
  // The late reply may show its message, but the tap on the second row must not have opened a
  // detail in the meantime.
  await expect(detail).toBeHidden()
  await expect(rows.first()).toContainText('撤单')
  await expect(rows.nth(1)).toContainText('未开奖')
})

test("today's bets are those since the platform's day began, at whatever hour that is", async ({
  page,
  platform,
}) => {
  const path = '/api/Report/GetFinancialDelimitation'
  // The first answer about the start of the day is a failure, so the page has to ask again before
  // it can tell which bets are today's.
  await platform.disturb(path, { status: 500 })
  await platform.disturb(path, { status: 200, body: 15, delay: 300, times: 9 })
  await page.goto('main.html#/BetRecord')
  await page.getByRole('button', { name: '查询' }).tap()
  // With a day that begins at 15, a bet made on March 17 at 20 o'clock or later still belongs to
  // today. The pattern checks the first digit of the hour.
  await expect(page.getByText(/^2026\/03\/17 2/).first()).toBeVisible()
})

test('a long list goes on by itself and keeps its place behind a record', async ({ page }) => {
  await page.goto('main.html#/ScheduleRecord')
  await page.getByRole('link', { name: '投注记录' }).tap()
  await page.getByRole('button', { name: '一周' }).tap()
  await page.getByRole('button', { name: '查询' }).tap()
  // The filter for the amount leaves out the buttons that choose a state, whose names would match
  // as well.
  const rows = page.getByRole('button', { name: /未中奖|已中奖/ }).filter({ hasText: '元' })
  await expect(rows.nth(30)).toBeAttached()
  // The count is read once and does not wait, so the whole block is repeated until enough rows are
  // loaded. Every round ends at 5600, the place checked below.
  await expect(async () => {
    // the page hears of a scroll only if it moves
    for (const place of [5500, 5600]) await page.evaluate((top) => window.scrollTo(0, top), place)
    expect(await rows.count()).toBeGreaterThan(100)
  }).toPass()

  // Tapping a locator could scroll its row into view and change the very position under test, so
  // the tap goes to a fixed point.
  await page.touchscreen.tap(200, 400)
  await expect(page.getByRole('heading', { name: '注单详情' })).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('heading', { name: '注单详情' })).toBeHidden()
  // Read without waiting: the rows must be there at once on return, not loaded again.
  expect(await rows.count()).toBeGreaterThan(100)
  expect(await page.evaluate(() => window.scrollY)).toBe(5600)
})

test('a player stops a chase', async ({ page }) => {
  await order(page, 'Schedule', digits, 10)
  await page.goto('main.html#/ScheduleRecord')
  await page.getByRole('button', { name: '查询' }).tap()
  const row = page.getByRole('button', { name: /重庆时时彩/ })
  // Ten issues at 6 each make the 60.
  await expect(row).toContainText('60元0元进行中(1/10)')
  await row.tap()
  await page.getByRole('button', { name: '点击撤单' }).tap()
  const dialog = page.getByRole('dialog')
  await expect(dialog).toContainText('确认取消追号')
  await dialog.getByRole('button', { name: '确认' }).tap()
  await expect(dialog).toContainText('追号终止完成')
  await dialog.getByRole('button').tap()
  await page.getByRole('button', { name: '返回' }).tap()
  await expect(row).toContainText('已完成')
})

test('a bet that won is made again with another stake', async ({ page, platform }) => {
  await order(page, 'Confirm', digits)
  // Only the first digit matches the bet on 1, 2 and 3, which is enough to win.
  await platform.draw(SSC, '1,9,9,9,9')
  await platform.moveClock(60_000)
  await page.goto('main.html#/BetRecord')
  await page.getByRole('button', { name: '查询' }).tap()
  const row = page.getByRole('button', { name: /重庆时时彩/ })
  await expect(row).toContainText('已中奖')
  await row.tap()
  await page.getByRole('button', { name: '再来一注' }).tap()
  const dialog = page.getByRole('dialog')
  await dialog.getByRole('button', { name: '1角' }).tap()
  const multiple = dialog.getByRole('textbox', { name: '倍数' })
  // Puts the caret behind the 1 already in the field, so that typing .5 yields 1.5.
  await multiple.press('End')
  await multiple.pressSequentially('.5')
  await expect(multiple).toHaveValue('1.5')
  // The field keeps the fraction as typed, but it counts as 0 until it is a whole number.
  await expect(dialog).toContainText('您选择了3注，0倍，共0元')
  await dialog.getByRole('button', { name: '确认' }).tap()
  await expect(page.getByText('倍数必须为正整数')).toBeVisible()
  // The complaint lies above the stake dialog, so two dialogs are open and the last one is the
  // message to close.
  await page.getByRole('dialog').last().getByRole('button').last().tap()

  await multiple.fill('14')
  // The caret goes between 1 and 4, so 02 makes 1024. If it jumped to the end after the first key,
  // the result would be 1042.
  await multiple.press('ArrowLeft')
  await multiple.pressSequentially('02')
  // 3 bets × 0.1 × 1024 = 307.2. Plain floating point adds stray digits to such products, and they
  // must not show.
  await expect(dialog).toContainText('您选择了3注，1024倍，共307.2元')
  await multiple.fill('1')
  await dialog.getByRole('button', { name: '加' }).tap()
  await expect(dialog).toContainText('您选择了3注，2倍，共0.6元')
  await dialog.getByRole('button', { name: '确认' }).tap()
  await expect(dialog).toContainText('投注成功')
  await dialog.getByRole('button').tap()
  await page.getByRole('button', { name: '返回' }).tap()
  // The new bet stands above the old one without another search.
  await expect(row).toHaveText([/0\.6元.*未开奖/, /已中奖/])
})

test('a bet made again costs nothing if the player steps back while its issue is asked for', async ({
  page,
  platform,
}) => {
  await order(page, 'Confirm', digits)
  // None of the digits 1, 2 and 3 comes up, so the first bet is lost and no winnings blur the
  // bookings checked at the end.
  await platform.draw(SSC, '9,9,9,9,9')
  await platform.moveClock(60_000)
  await page.goto('main.html#/BetRecord')
  await page.getByRole('button', { name: '查询' }).tap()
  await page.getByRole('button', { name: /重庆时时彩/ }).tap()
  await page.getByRole('button', { name: '再来一注' }).tap()
  const dialog = page.getByRole('dialog')
  await expect(dialog).toContainText('您选择了3注')
  await page.waitForTimeout(700)
  // Placed after order(), which asks the same address and would otherwise be held up itself.
  await platform.disturb(`/api/Bet/IssueInfo/${SSC}`, { delay: 1500 })
  await dialog.getByRole('button', { name: '确认' }).tap()
  await page.evaluate(() => window.history.back())
  await expect(dialog).toContainText('重庆时时彩:投注失败')
  // Only the 6 of the first bet are booked. A second entry would mean that the bet went out after
  // the player had left.
  expect(await platform.booked('playerone')).toEqual([-6])
})

test('a change of the wallet without a bet behind it is laid out like the others', async ({
  page,
  platform,
}) => {
  await order(page, 'Confirm', digits)
  await platform.pay('playerone', CashFlowType.DEPOSIT, 88.5, '首次充值')
  await page.goto('main.html#/CashFlowRecord')
  await page.getByRole('button', { name: '查询' }).tap()
  const line = page.getByText('88.5', { exact: true }).locator('..')
  // 1000 less the bet of 6 plus 88.5 gives 1082.5.
  await expect(line).toContainText('類型：充值餘額：1082.5')
  await expect(line).toContainText('备注：首次充值')
  // Measures where the matching texts end, rounded to whole pixels so that fractions do not count
  // as a difference. It does not wait, so the rows must already be visible.
  const rightEdges = (text: string | RegExp) =>
    page
      .getByText(text, { exact: true })
      .evaluateAll((all) => all.map((element) => Math.round(element.getBoundingClientRect().right)))
  const edges = [...(await rightEdges(/^(88.5|-6)$/)), ...(await rightEdges(/^\d{4}\/\d\d\/\d\d /))]
  // Two amounts and two times are expected. Without this count, a pattern that missed some of them
  // could pass the comparison of edges.
  expect(edges).toHaveLength(4)
  expect(new Set(edges).size).toBe(1)
})

test("the bet page lists today's bets under its tab", async ({ page }) => {
  await order(page, 'Confirm', digits)
  await page.goto(`main.html#/Bet/${SSC}`)
  await page.getByRole('button', { name: '记录' }).tap()
  const row = page.getByRole('button', { name: /重庆时时彩.*未开奖/ })
  await expect(row).toBeVisible()
  await page.getByRole('button', { name: '已中奖' }).tap()
  await expect(row).toBeHidden()
  await expect(page.getByText('查无资料')).toBeVisible()
})

test('a profit report is filled by its search and emptied by another tab', async ({ page }) => {
  await page.goto('main.html#/ProfitReport')
  await page.getByRole('button', { name: '一周' }).tap()
  await page.getByRole('button', { name: '搜 索' }).tap()
  const labels = page.getByRole('term')
  await expect(labels).toHaveText([
    '用户名：',
    '充值：',
    '提现：',
    '投注：',
    '中奖：',
    '返点：',
    '活动：',
    '其他：',
    '盈亏：',
  ])
  await expect(page.getByRole('definition').first()).toHaveText('playerone')
  await page.getByRole('button', { name: '本月' }).tap()
  // Figures of one period must not stand under another that has not been searched.
  await expect(labels).toHaveCount(0)
  await expect(page.getByText('查询后显示结果')).toBeVisible()
  await page.getByRole('button', { name: '一周' }).tap()
  // The week's figures come back without a new search, so they are kept for their period.
  await expect(labels).toHaveCount(9)
  await page.getByRole('button', { name: '体育' }).tap()
  await expect(labels).toHaveCount(0)
})

test('two taps on the arrow of the calendar go back two months', async ({ page }) => {
  await page.goto('main.html#/ProfitReport')
  await page.getByRole('button', { name: '开始日期' }).tap()
  const calendar = page.getByRole('dialog')
  const title = calendar.getByText(/^2026年\d+月$/)
  await expect(title).toHaveText('2026年3月')
  // The arrow is found by position: halfway between the left edge of the screen and the title, at
  // the title's height. One measurement serves both taps, so the title must not move.
  const { x, y, height } = (await title.boundingBox()) ?? { x: 0, y: 0, height: 0 }
  for (const month of ['2026年2月', '2026年1月']) {
    await page.touchscreen.tap(x / 2, y + height / 2)
    await expect(title).toHaveText(month)
  }
})

test('a name with a blank at its end is found, and one that is deleted again hides nothing', async ({
  page,
  signIn,
}) => {
  // Takes the place of playerone, who was signed in before the test; this page looks up other
  // players by name.
  await signIn('agentone')
  await page.goto('main.html#/TeamBetRecord')
  await page.getByRole('button', { name: '一周' }).tap()
  const name = page.getByPlaceholder('用户名')
  const rows = page.getByRole('button', { name: /时时彩/ })
  await name.pressSequentially('playerone ')
  await page.getByRole('button', { name: '查询' }).tap()
  await expect(rows.first()).toBeVisible()

  await name.fill('')
  // Emptying the name also takes away the result, and a search without a name is refused.
  await expect(page.getByText('查询后显示结果')).toBeVisible()
  await page.getByRole('button', { name: '查询' }).tap()
  await expect(page.getByText('请输入用戶名')).toBeVisible()
  await name.fill('playerone')
  await page.getByRole('button', { name: '查询' }).tap()
  await expect(rows.first()).toBeVisible()
  await name.pressSequentially('r')
  // A changed name hides the rows found for the old one; deleting the extra letter must bring them
  // back without a search.
  await expect(rows).toHaveCount(0)
  await name.press('Backspace')
  await expect(rows.first()).toBeVisible()
})

test('a search for deposits that is closed leaves the list as it was', async ({ page }) => {
  await page.goto('main.html#/DepositAndWithdrawRecord')
  await page.getByRole('button', { name: '一周' }).tap()
  await page.getByRole('button', { name: '搜 索' }).tap()
  const deposit = page.getByText('网银在线')
  await expect(deposit).toBeVisible()
  await page.getByRole('button', { name: '查询' }).tap()
  // Chosen but never searched: closing the form must drop the choice and leave the deposit in the
  // list.
  await page.getByLabel('充提类型').selectOption('提现')
  await page.getByRole('button', { name: '关闭' }).tap()
  await expect(deposit).toBeVisible()
})

test('each period of benefits has its own', async ({ page }) => {
  await page.goto('main.html#/BonusWallet')
  const cards = page.getByText('彩票周薪')
  await expect(cards).toHaveCount(5)
  // The index counts from 0, so this is the third period.
  await page.getByLabel('时间：').selectOption({ index: 2 })
  await page.getByRole('button', { name: '查询' }).tap()
  await expect(cards).toHaveCount(1)
  await expect(page.getByText('66.8')).toBeVisible()
})
