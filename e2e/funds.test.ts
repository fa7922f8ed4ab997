/*
 * Walks through the money pages: binding cards, USDT addresses and the purse, deposits by transfer
 * or payment service, withdrawals, and the texts that explain them. Much of it is about answers
 * that come late, come out of date or don't come at all, which the tests produce with page.route
 * or platform.disturb. The page must then neither hide an order that exists nor claim a result it
 * does not know. Settling with false ends an open order or gives withdrawn money back. Balances
 * are worked out from the 1000 yuan that playerone starts with.
 */
import type { Page } from '@playwright/test'
import { ensureChromium } from './chromium'
import { expect, test } from './client'

// The launch options belong to the worker process and not to a single test, so they are set at the
// top level and hold for the whole file.
test.use({
  launchOptions: {
    executablePath: ensureChromium(),
    // phones show a page that was left as it was, and the runner switches that off
    ignoreDefaultArgs: ['--disable-back-forward-cache'],
  },
})

/**
 * For playerone this password is already in force, while nofundpwd sets it together with his first
 * card.
 */
const fundPassword = 'Zijinmima2024'

test('the first bank card comes with the fund password', async ({ page, signIn }) => {
  await signIn('nofundpwd')
  await page.goto('main.html#/Deposit')
  const dialog = page.getByRole('dialog')
  await expect(dialog).toContainText('请先绑定银行卡')
  await dialog.getByRole('button').tap()

  await page.getByLabel('开户银行').selectOption('农业银行')
  await page.getByLabel('开户地省份').selectOption('浙江')
  await page.getByLabel('开户地城市').selectOption('杭州')
  // Changing the province after the city was chosen must clear the city, as 杭州 is not in 海南. This
  // is what the first of the two alerts below reports.
  await page.getByLabel('开户地省份').selectOption('海南')
  await page.getByLabel('支行名称').fill('城西支行')
  // types by keys, as a field that changes the text on the way would lose the blank
  await page.getByLabel('持卡人姓名').pressSequentially('John Smith')
  // The blanks are dropped from the number: further down it is accepted against
  // 6228480010011167890, written without them. The confirmation here has its last two digits
  // swapped, 09 for 90, and so is refused.
  await page.getByLabel('银行账号').fill('6228 4800 1001 1167 890')
  await page.getByLabel('确认账号').fill('6228480010011167809')
  await page.getByLabel('设置资金密码').fill(fundPassword)
  await page.getByLabel('确认资金密码').fill(fundPassword)
  await page.getByRole('button', { name: '确认绑定银行卡' }).tap()
  // The list must match in full, so there may be no third alert. This also shows that the name
  // with a blank in it is accepted.
  await expect(page.getByRole('alert')).toHaveText(['请选择城市', '两次输入的银行账号不一致'])

  await page.getByLabel('开户地城市').selectOption('三亚')
  await page.getByLabel('确认账号').fill('6228480010011167890')
  await page.getByRole('button', { name: '确认绑定银行卡' }).tap()
  await expect(dialog.getByText('绑定成功!!', { exact: true })).toBeVisible()
  await dialog.getByRole('button').tap()
  await expect(page.getByText('John Smith')).toBeVisible()
  await expect(page.getByText('**** **** 7890')).toBeVisible()
  // One card is bound and four more are allowed, so the limit is five.
  await expect(page.getByText('您还可以绑定 4 张银行卡')).toBeVisible()
  await page.getByRole('button', { name: '返回充值' }).tap()
  await expect(page.getByRole('textbox', { name: '充值金额' })).toBeVisible()
})

test('a player who binds no card gets back to where he came from', async ({ page, signIn }) => {
  await signIn('nofundpwd')
  await page.goto('main.html#/')
  for (const name of ['充值', '提现']) {
    await page.getByRole('link', { name, exact: true }).first().tap()
    await page.getByRole('dialog').getByRole('button').tap()
    await expect(page).toHaveURL(/CreateBankCard$/)
    // Going back must skip the page that sent him here. It would find no card again, show the same
    // message and lead him straight back to the form. The second round also relies on ending up at
    // the home page, where its link is.
    await page.getByRole('button', { name: '返回' }).tap()
    await expect(page).toHaveURL(/#\/$/)
  }
})

test('a card whose answer is lost stands in the list, if it is bound', async ({ page, platform, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/BankCard')
  await page.getByRole('link', { name: '继续绑定银行卡' }).tap()
  await page.getByLabel('开户银行').selectOption('农业银行')
  await page.getByLabel('开户地省份').selectOption('海南')
  await page.getByLabel('开户地城市').selectOption('三亚')
  await page.getByLabel('支行名称').fill('城西支行')
  await page.getByLabel('银行账号').fill('6228480010011167890')
  await page.getByLabel('确认账号').fill('6228480010011167890')
  await page.getByLabel('资金密码').fill(fundPassword)
  // The request is passed on and the card really gets bound, but the page is told 502. It can't
  // know which of the two happened, so it has to send the player to the list instead of reporting
  // a failure.
  await page.route('**/BankCard/BindBankCard', async (route) => {
    await route.fetch()
    await route.fulfill({ status: 502 })
  })
  await page.getByRole('button', { name: '确认绑定银行卡' }).tap()
  const dialog = page.getByRole('dialog')
  await expect(dialog).toContainText('结果未知，请先查看银行卡是否已绑定')
  await dialog.getByRole('button').tap()
  await expect(page.getByText('**** **** 7890')).toBeVisible()

  // a page that was left has no dialog for the purse's code, which is no reason to call the outcome unknown
  await platform.disturb('/api/ElectronicPurse/GetBindData', { delay: 800 })
  // The wait is set up before the tap, so that the answer can't slip by. The player leaves during
  // the 800 ms delay, and the answer then reaches a page that is gone.
  const answer = page.waitForResponse('**/ElectronicPurse/GetBindData')
  await page.getByRole('button', { name: '绑定购宝钱包' }).tap()
  await page.getByRole('button', { name: '返回' }).tap()
  await answer
  // A hidden dialog is also what one sees before the answer is dealt with. The pause gives a wrong
  // message time to appear.
  await page.waitForTimeout(200)
  await expect(dialog).toBeHidden()
})

test('a USDT address is bound for one chain, and the purse by its app', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html#/BankCard')
  await page.getByRole('link', { name: '绑定出款USDT-ERC20' }).tap()
  const add = page.getByRole('button', { name: '确认添加' })
  await add.tap()
  // The form was sent empty, and each of the four fields filled in below has its own alert.
  await expect(page.getByRole('alert')).toHaveCount(4)
  // An address for this chain is 0x and 40 hexadecimal digits, 42 characters in all.
  await page.getByLabel('USDT地址').fill(`0x${'9'.repeat(40)}`)
  await page.getByLabel('银行卡姓名').fill('陈星河')
  await page.getByLabel('第一张银行卡号').fill('6222021001116245702')
  await page.getByLabel('资金密码').fill('wrong')
  await add.tap()
  const dialog = page.getByRole('dialog')
  await expect(dialog).toContainText('资金密码错误')
  await dialog.getByRole('button').tap()
  // Just the password is typed again, so the other three fields must have kept their values after
  // the refusal.
  await page.getByLabel('资金密码').fill(fundPassword)
  await add.tap()
  await expect(dialog).toContainText('绑定成功!!')
  await dialog.getByRole('button').tap()
  await expect(page.getByText('USDT ERC20')).toBeVisible()

  await page.getByRole('button', { name: '绑定购宝钱包' }).tap()
  await expect(dialog.getByRole('img', { name: '绑定购宝钱包' })).toBeVisible()
  // Moving the clock on by ten seconds saves the wait. After that the purse counts as bound and
  // the dialog with its code closes by itself.
  await platform.moveClock(10_000)
  await expect(dialog).toBeHidden()
  await expect(page.getByText('GBplayerone')).toBeVisible()

  // the list was opened only once
  await page.getByRole('button', { name: '返回' }).tap()
  await expect(page).toHaveURL(/#\/$/)
})

/** Asks for a deposit through the open form. */
async function askForTransfer(page: Page, amount: string) {
  // What follows the tap is left to the caller, as it differs: an account with a countdown, a
  // message about an unfinished order, or the page of a payment service.
  await page.getByRole('textbox', { name: '充值金额' }).fill(amount)
  await page.getByRole('button', { name: '申请汇款' }).tap()
}

test('a transfer is paid to the account that is shown, or taken back', async ({ page, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/Deposit')
  await page.getByRole('textbox', { name: '充值金额' }).fill('999')
  // Fee and credited amount add up to 999. The figures fit a fee of 0.35 %: that would be 3.4965,
  // cut to 3.496 and not rounded up, which leaves 995.504.
  await expect(page.getByText('充值手续费: 3.496元')).toBeVisible()
  await expect(page.getByText('实际入账金额: 995.504元')).toBeVisible()
  await page.getByRole('button', { name: '申请汇款' }).tap()
  await expect(page.getByText('页面有效倒数计时')).toBeVisible()
  const dialog = page.getByRole('dialog')
  await page.getByRole('button', { name: '复制收款账号' }).tap()
  await expect(dialog).toContainText('复制成功!')
  await dialog.getByRole('button').tap()

  await page.goto('main.html#/BankCard')
  // The heading shows that the other page is really there. Going back before that might not leave
  // the deposit page at all.
  await expect(page.getByRole('heading', { name: '绑定银行卡' })).toBeVisible()
  await page.goBack()
  await expect(dialog).toContainText('你有未完成的充值单')
  await dialog.getByRole('button', { name: '沿用订单' }).tap()
  await expect(page.getByText('页面有效倒数计时')).toBeVisible()
  await page.getByRole('button', { name: '手动撤单' }).tap()
  // The first tap asks, and this one in the dialog confirms. Both buttons have the same name, so
  // the second is looked up inside the dialog.
  await dialog.getByRole('button', { name: '手动撤单' }).tap()
  await expect(dialog).toContainText('撤销申请成功，若有需要请重新申请。')
  await dialog.getByRole('button').tap()
  await expect(page.getByRole('textbox', { name: '充值金额' })).toHaveValue('')
})

test('an old answer takes no account away, and a cancellation nothing that is typed', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html#/Deposit')
  await page.getByRole('button', { name: '支付宝', exact: true }).tap()
  await page.getByLabel('入款人姓名').fill('陈星河')
  // a push before the hub is connected is lost
  await expect(() =>
    Promise.all([
      page.waitForResponse(/InitDepositData/, { timeout: 3000 }),
      platform.settleMoney('playerone', false),
    ]),
  ).toPass()
  // The reload that the push set off must leave the typed name alone.
  await expect(page.getByLabel('入款人姓名')).toHaveValue('陈星河')

  await page.getByRole('button', { name: '网银', exact: true }).tap()
  // This answer knows of no order. It is asked for before the order is made and held back for 1500
  // ms, so it arrives when the account is already on the screen. A page that believed it would
  // take the account away.
  const stale = { IsDeposit: true, AvailableDepositChannelList: [] }
  await platform.disturb('/api/DepositRequest/InitDepositData', { delay: 1500, status: 200, body: stale })
  const late = page.waitForResponse(/InitDepositData/)
  await platform.settleMoney('playerone', false)
  await askForTransfer(page, '500')
  await expect(page.getByText('页面有效倒数计时')).toBeVisible()
  await late
  // The response has reached the browser, but the page may not have worked through it yet. Without
  // the pause the check could pass too early.
  await page.waitForTimeout(200)
  await expect(page.getByText('页面有效倒数计时')).toBeVisible()

  // a failed load doesn't take it away either
  await platform.disturb('/api/DepositRequest/InitDepositData', { status: 502 })
  // The push starts a load that ends in 502. An error says nothing about the order, so the account
  // has to stay.
  const failed = page.waitForResponse(/InitDepositData/)
  await platform.push('CancelDepositNotify', null, { userName: 'playerone' })
  await failed
  await page.waitForTimeout(200)
  await expect(page.getByText('页面有效倒数计时')).toBeVisible()

  // now the order itself is gone
  await platform.settleMoney('playerone', false)
  await expect(page.getByRole('dialog')).toContainText('您的充值单已结束')
  await page.getByRole('dialog').getByRole('button').tap()
  await expect(page.getByRole('textbox', { name: '充值金额' })).toBeVisible()
})

test('an order whose reply was lost is there at once, and can be taken back', async ({ page, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/Deposit')
  // The order is made on the platform, but the page gets a 502 instead of the reply. The route
  // stays in place for the rest of the test, so it also hits the second order.
  await page.route('**/DepositRequest/Create', async (route) => {
    await route.fetch()
    await route.fulfill({ status: 502 })
  })
  const dialog = page.getByRole('dialog')
  await askForTransfer(page, '500')
  await expect(page.getByText('页面有效倒数计时')).toBeVisible()
  // The order has been found by asking again, so there is nothing left to report to the player.
  await expect(dialog).toBeHidden()
  await page.getByRole('button', { name: '手动撤单' }).tap()
  await dialog.getByRole('button', { name: '手动撤单' }).tap()
  // The filter waits for the message of success. Without it, the tap could meet the question that
  // was just answered.
  await dialog.filter({ hasText: '撤销申请成功' }).getByRole('button').tap()

  await page.getByRole('button', { name: '网银在线' }).tap()
  await askForTransfer(page, '200')
  // An order through a payment service can't be carried on without its reply in the same way as a
  // transfer, so here the player is asked whether to keep it or take it back.
  await expect(dialog).toContainText('你有未完成的充值单')
  await dialog.getByRole('button', { name: '手动撤单' }).tap()
  await expect(dialog).toContainText('撤销申请成功')
})

test('a payment service takes over, again in a window of its own', async ({ page, context, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/Deposit')
  await page.getByRole('button', { name: '网银在线' }).tap()
  // The label matches more than one field here, and the bank is chosen in the last.
  await page.getByLabel('选择银行').last().selectOption('招商银行')
  await askForTransfer(page, '200')
  await expect(page.getByRole('heading', { name: '支付 200 元' })).toBeVisible()

  // the runner's own ways to navigate wait for a load that doesn't come
  await page.evaluate(() => void setTimeout(() => window.history.back()))
  const dialog = page.getByRole('dialog')
  await expect(dialog).toContainText('你有未完成的充值单')
  // The new window is awaited from before the tap, as it may open at once.
  const opened = context.waitForEvent('page')
  await dialog.getByRole('button', { name: '沿用订单' }).tap()
  const service = await opened
  // Without an opener, the service's page has no handle on the deposit page that stays open behind
  // it.
  expect(await service.evaluate(() => window.opener)).toBeNull()
  // nobody offers to cancel an order that is being paid
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await page.waitForTimeout(500)
  await expect(dialog).toBeHidden()
  await service.getByRole('button', { name: '确认支付' }).tap()
  await expect(service.getByText('支付成功')).toBeVisible()

  await page.evaluate(() => window.location.assign('#/CashFlowRecord'))
  await page.getByRole('button', { name: '查询' }).tap()
  // The start of 1000 and the paid 200 make 1200, which shows that the payment was credited.
  await expect(page.getByText('1200').first()).toBeVisible()
})

test('nobody offers to cancel an order that is on its way, or that an app may be paying', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html#/Deposit')
  await page.getByRole('button', { name: '网银在线' }).tap()
  await page.route('**/DepositRequest/Create', async (route) => {
    const reply = await (await route.fetch()).json()
    // The address gets the scheme of an app. The browser then doesn't load another page, and the
    // deposit page stays where it is while an app might be paying.
    reply.ThirdPartyResult.PostInfo.Url = 'purse://pay'
    await route.fulfill({ json: reply })
  })
  // The platform does its work but holds the reply back for 2 seconds. The first comeBack takes
  // about one second, so it falls into the time when the order is on its way.
  await platform.disturb('/api/DepositRequest/Create', { works: true, delay: 2000 })
  const created = page.waitForResponse(/DepositRequest\/Create/)
  await askForTransfer(page, '200')
  // The pause before the event lets the page settle, and the one after it gives a dialog time to
  // appear. Checked at once, a hidden dialog would prove nothing.
  const comeBack = async () => {
    await page.waitForTimeout(500)
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
    await page.waitForTimeout(500)
    await expect(page.getByRole('dialog')).toBeHidden()
  }
  await comeBack()
  await created
  // Now the reply is there and the app's address has been called, which is the second case in the
  // title.
  await comeBack()
})

test('a payment service also gives a code to scan, or an account', async ({ page, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/Deposit')
  const dialog = page.getByRole('dialog')
  await page.getByRole('button', { name: '微信支付' }).tap()
  await askForTransfer(page, '200')
  // The service may raise the amount by 1 to 9 yuan, so 200 becomes 201 to 209. The player has to
  // agree to it before he sees the code.
  await expect(dialog).toContainText(/存款金额为20[1-9]RMB/)
  await dialog.getByRole('button', { name: '确认' }).tap()
  await expect(page.getByRole('img', { name: '收款二维码' })).toBeVisible()
  // A reload loses what the page had in memory, so the order must be found again from the
  // platform. The code is not shown again unasked.
  await page.reload()
  await expect(dialog).toContainText('你有未完成的充值单')
  await dialog.getByRole('button', { name: '手动撤单' }).tap()
  await dialog.getByRole('button').tap()

  await page.getByRole('button', { name: '微信支付' }).tap()
  await page.getByLabel('选择银行').selectOption('微信支付2')
  await askForTransfer(page, '600')
  await expect(page.getByText(/^XL=\d+$/)).toBeVisible()
})

test('a USDT address is shown for the chain that it was asked for', async ({ page, platform, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/Deposit')
  await page.getByRole('button', { name: '虚拟币' }).tap()
  // The delay leaves 800 ms in which the choice can change. The request is made for ERC20 and the
  // field then switched to TRC20. The address that arrives must still be labelled ERC20, since
  // coins sent over the wrong chain would not arrive.
  await platform.disturb('/api/DepositRequest/GetUSDTDepositInfo', { delay: 800 })
  await page.getByRole('button', { name: '申请汇款' }).tap()
  await page.getByLabel('选择银行').selectOption('USDT(TRC20)')
  await expect(page.getByText('此充值方式仅使用于USDT(ERC20)模式')).toBeVisible()
  await expect(page.getByText('0x52')).toBeVisible()

  // The top left corner of a QR code is dark, so its path starts right there. Starting at 2 2
  // means that a margin of two squares is left free, which scanners need to find the code.
  const squares = page.getByRole('img', { name: '钱包二维码' }).locator('path').last()
  await expect(squares).toHaveAttribute('d', /^M2 2h/)
})

test('money goes to a bank card, for the fee that is shown', async ({ page, platform, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/WithdrawRequest')
  const send = page.getByRole('button', { name: '申请提现' })
  await page.getByLabel('出款帐户').selectOption('**** **** 5702(工商银行)')
  await page.getByLabel('提现金额').fill('1296')
  // The fee is taken out of the amount and not added to it: 1296 - 13 = 1283. One percent would be
  // 12.96, which fits a fee rounded to whole yuan.
  await expect(page.getByText('*本次手续费为13元。')).toBeVisible()
  await expect(page.getByText('到帐金额 1283元')).toBeVisible()
  await page.getByLabel('资金密码').fill(fundPassword)
  await send.tap()
  // The account holds 1000, so 1296 can't be paid. The password stays in the form after this
  // refusal, as the next attempt fills in just the amount.
  await expect(page.getByRole('alert')).toHaveText('余额不足')

  await page.getByLabel('提现金额').fill('500')
  await send.tap()
  const dialog = page.getByRole('dialog')
  await expect(dialog).toContainText('您的提款申请已提交')
  // After a request that went through, the password is cleared, so another withdrawal needs it
  // again.
  await expect(page.getByLabel('资金密码')).toHaveValue('')
  await dialog.getByRole('button').tap()
  await expect(page.getByText('帐户余额 500元整')).toBeVisible()
  await expect(page.getByText('4 银行卡今日已提款1次。')).toBeVisible()

  await page.goto('main.html#/DepositAndWithdrawRecord')
  await page.getByLabel('充提类型').selectOption('提现')
  await page.getByRole('button', { name: '搜 索' }).tap()
  await expect(page.getByText('处理中的提现请查看帐变记录')).toBeVisible()

  await page.goBack()
  await expect(page.getByText('帐户余额 500元整')).toBeVisible()
  // The withdrawal is turned down and the 500 come back. The page is loaded anew to read the
  // balance of 1000.
  await platform.settleMoney('playerone', false)
  await page.reload()
  await expect(page.getByText('帐户余额 1000元整')).toBeVisible()
})

test('USDT are paid out when the player agrees to what they take from his wallet', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html#/WithdrawRequest')
  const send = page.getByRole('button', { name: '申请提现' })
  await page.getByLabel('出款帐户').selectOption('TQx7mB4cLr9dKw2nVhE8sYp5JzGt3RfUoa(TRC20)')
  await page.getByLabel('USDT提现金额').fill('100')
  // The amount is given in USDT but paid from the wallet in yuan: 100 at a rate of 7.19464 make
  // 719.464.
  await expect(page.getByText('扣除719.464元整')).toBeVisible()
  await page.getByLabel('资金密码').fill(fundPassword)
  await send.tap()
  const dialog = page.getByRole('dialog')
  await expect(dialog).toContainText('扣除钱包金额: 719.464')
  await dialog.getByRole('button', { name: '取消' }).tap()
  // Cancelling sends nothing and leaves the form ready for another try with the same amount.
  await expect(send).toBeEnabled()
  await expect(page.getByLabel('USDT提现金额')).toHaveValue('100')

  // the reply is lost, but the money has gone
  await platform.disturb('/api/WithdrawRequest/Create2', { works: true, status: 0 })
  await send.tap()
  await dialog.getByRole('button', { name: '确认' }).tap()
  await expect(dialog).toContainText('结果未知，请先查看帐变记录')
  await dialog.getByRole('button').tap()
  // The form is emptied although the result is unknown, so that the same withdrawal isn't sent
  // twice by habit. The label is matched in part and also fits USDT提现金额.
  await expect(page.getByLabel('提现金额')).toHaveValue('')
  await expect(page.getByText('帐户余额 280.536元整')).toBeVisible()
  // One single entry proves that the cancelled attempt booked nothing and the lost one went
  // through once: 1000 - 719.464 = 280.536.
  expect(await platform.booked('playerone')).toEqual([-719.464])
})

test('the agreement and the tutorial show texts of the platform', async ({ page, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/TradeAgreement')
  await expect(page.getByText('欢迎来到星澜。')).toBeVisible()
  await page.getByRole('button', { name: '充提款说明' }).tap()
  await expect(page.getByText('提款只会汇入您本人的账户。')).toBeVisible()
  await page.goto('main.html#/TradeAgreementCurrency')
  // The exact match picks the element that holds the address and nothing else. Its class shows
  // that the address inside the plain text was turned into a link.
  await expect(page.getByText('https://tether.example/about', { exact: true })).toHaveClass('k-link')
  await page.getByRole('button', { name: '火币' }).tap()
  await expect(page.getByText('第一步：注册并下载【火币】')).toBeVisible()
})
