/*
 * Runs the start of the client in a browser: choosing a line, logging in, restoring the page
 * viewed last, and getting through failed files, lapsed logins and requests without an answer. The
 * tests put the device into a state through localStorage, spoil single answers by page.route or
 * platform.disturb, and then check what the player sees and where the way back leads. Listeners
 * and routes have to be in place before the step that sets off the request. The page files.json
 * often serves as a neutral stop of the same origin, outside the client.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './client'
import { holdReplies } from './holdReplies'
import { runInPhoneShell } from './phoneShell'

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).first().click()

test('a player starts the client, sees the lines and enters the app through one', async ({ page, site }) => {
  // The same server under its second name is another origin to the browser, so one of two lines
  // can be spoilt while the other goes on working.
  const other = site.replace('127.0.0.1', 'localhost')
  await page.route(`${other}/images/**`, (route) => route.abort())
  await page.goto('')
  const lines = page.getByRole('listitem')
  await expect(lines).toHaveText([/\d+ms线路1/, /失败/])
  await expect(lines.last().getByRole('button')).toBeDisabled()

  await page.unroute(`${other}/images/**`)
  await press(page, '重 新 测 速')
  await expect(lines).toHaveText([/线路1/, /线路2/])
  await press(page, '进入')
  await expect(page).toHaveURL(/main\.html#\/Login$/)
})

test('a player who is logged in enters by the first good line', async ({ page, signIn }) => {
  await signIn('playerone')
  await page.goto('')
  await expect(page).toHaveURL(/main\.html#\/$/)
  await expect(page.locator('.k-tabbar')).toBeVisible()
})

test('the arrow and the way back of a page that was restored at the start lead to the first page', async ({
  page,
  signIn,
}) => {
  await signIn('playerone')
  for (const leave of [() => press(page, '返回'), () => page.goBack()]) {
    // The stop at files.json gives access to the storage of the client's origin while no client
    // code runs that could overwrite the entry. It also makes the next goto a full load.
    await page.goto('files.json')
    await page.evaluate(() => localStorage.setItem('LAST_VIEWED_PAGE', '/AwardDetail'))
    await page.goto('main.html')
    await expect(page).toHaveURL(/#\/AwardDetail$/)
    await leave()
    await expect(page).toHaveURL(/main\.html#\/$/)
  }
})

test('after a restart, too, the way back first closes what covers the page', async ({ page, signIn }) => {
  await signIn('playerone')
  await page.evaluate(() => localStorage.setItem('LAST_VIEWED_PAGE', '/Bet/60'))
  await page.goto('main.html')
  await page.getByRole('button', { name: '号码篮' }).click()
  const cart = page.getByRole('heading', { name: '购彩车' })
  await expect(cart).toBeVisible()
  await page.goBack()
  await expect(cart).toBeHidden()
  await expect(page).toHaveURL(/#\/Bet\/60$/)
  await page.goBack()
  await expect(page).toHaveURL(/main\.html#\/$/)
})

test('on the first page, too, the way back closes a message before it leaves the client', async ({
  page,
  signIn,
}) => {
  await signIn('playerone')
  await page.evaluate(() => localStorage.removeItem('LOGIN_POPUP'))
  await page.goto('main.html')
  const news = page.getByRole('dialog', { name: '星澜公告' })
  await expect(news).toBeVisible()
  // a step that comes too soon to be meant for the message keeps it open
  await page.waitForTimeout(700)
  await page.goBack()
  await expect(news).toBeHidden()
  await expect(page).toHaveURL(/main\.html#\/$/)
  await page.goBack()
  await expect(page).toHaveURL(/files\.json$/)
})

test('a player can log out without a connection', async ({ page, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/MyAccountCenter')
  // A handler that neither answers nor aborts leaves the request open, which is harder on the
  // logout than an error that comes at once.
  await page.route('**/api/Token/Logout', () => {})
  await press(page, '退出登陆')
  await page.getByRole('dialog').getByRole('button', { name: '确认' }).click()
  await expect(page).toHaveURL(/#\/Login$/)
  expect(await page.evaluate(() => localStorage.getItem('ACCESS_TOKEN'))).toBeNull()
})

test('after a logout the way back leads out, not through the pages of the ended login', async ({
  page,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html#/DrawLobby')
  // Each switch waits for its tab to be marked, so that the pages are really visited before the
  // logout. One step back then has to reach the notice and the next files.json, with none of these
  // three visits in between.
  for (const name of ['我的星澜', '开奖', '我的星澜']) {
    await page.locator('.k-tabbar').getByText(name).tap()
    await expect(page.locator('.k-tabbar .is-on')).toHaveText(name)
  }
  await press(page, '退出登陆')
  await page.getByRole('dialog').getByRole('button', { name: '确认' }).click()
  await expect(page).toHaveURL(/#\/Login$/)
  await page.goBack()
  await expect(page.getByText('闲置过久，已自动登出')).toBeVisible()
  await page.goBack()
  await expect(page).toHaveURL(/files\.json$/)
})

/**
 * Fills in the form for 200 with the fund password of newAccount. Index 1 takes the second entry
 * of the account list, and the 200 return as -200 in what the platform has booked.
 */
async function withdraw(page: Page) {
  await page.getByLabel('出款帐户').selectOption({ index: 1 })
  await page.getByLabel('提现金额').fill('200')
  await page.getByLabel('资金密码').fill('Zijinmima2024')
  await press(page, '申请提现')
}

test('a player who reloads the page while money is on its way is told so, and sends it only once', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html#/WithdrawRequest')
  // The platform carries the request out but keeps back its answer for five seconds, so the reload
  // falls into the time in which the money is booked and the page knows nothing of it.
  await platform.disturb('/api/WithdrawRequest/Create2', { works: true, delay: 5000 })
  await withdraw(page)
  // Reloading before the booking shows could cut off the request itself, and there would be
  // nothing to warn about.
  await expect.poll(() => platform.booked('playerone')).toEqual([-200])
  await page.reload()
  const message = page.getByRole('dialog')
  await expect(message).toContainText('结果未知')
  await message.getByRole('button').click()
  await withdraw(page)
  await expect(message).toContainText('上一笔申请仍在处理中')
  expect(await platform.booked('playerone')).toEqual([-200])
})

test('a player whose login ends while money is on its way is told so at his next one, and nobody else is', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html#/WithdrawRequest')
  await platform.disturb('/api/WithdrawRequest/Create2', { works: true, delay: 60_000 })
  await withdraw(page)
  await expect.poll(() => platform.booked('playerone')).toEqual([-200])
  // This login goes past the page, as one from another phone would, and ends the one that the page
  // holds.
  await platform.signIn('playerone')
  await expect(page.getByText('该账号有其他人登录')).toBeVisible({ timeout: 15_000 })

  const message = page.getByRole('dialog')
  await signIn('agentone')
  await page.goto('main.html')
  // The balance has to be on show first, because toBeHidden also passes on a page that has not
  // loaded yet. The wallet of 1_000_000 thousandths reads 1000.
  await expect(page.getByText('1000', { exact: true })).toBeVisible()
  await expect(message).toBeHidden()

  const told = '提现:结果未知，请先查看帐变记录'
  await signIn('playerone')
  await page.goto('main.html')
  await expect(message).toContainText(told)
  // he closes the app before he has read it
  await page.goto('files.json')
  await page.goto('main.html')
  await expect(message).toContainText(told)
  await message.getByRole('button').click()
  await page.reload()
  // 1000 less the 200 that were booked; as above, the sum shows that the page is loaded before the
  // missing message counts.
  await expect(page.getByText('800', { exact: true })).toBeVisible()
  await expect(message).toBeHidden()
})

test('a platform that names no lines lets players in by those that the device knows', async ({
  page,
  platform,
}) => {
  for (const disturbance of [{ status: 500 }, { status: 200, body: { WebSiteUrlList: null } }]) {
    await platform.disturb('/api/SpeedTest/Init/', disturbance)
    await page.goto('')
    await press(page, '进入')
    await expect(page).toHaveURL(/main\.html#\/Login$/)
  }
})

test('a page that can not be restored keeps nobody out', async ({ page, platform, signIn }) => {
  // Errors in the page are part of this case, so the listeners for them are taken off before the
  // first one can occur.
  page.removeAllListeners('pageerror')
  await platform.disturb('/api/LotteryGame/Data', { status: 500, times: 99 })
  await signIn('playerone')
  await page.evaluate(() => localStorage.setItem('LAST_VIEWED_PAGE', '/Bet/60'))
  await page.goto('main.html')
  await press(page, '重新加载')
  await expect(page.locator('.k-tabbar')).toBeVisible()
})

test('a page whose files did not arrive comes with a full load, once the server answers', async ({
  page,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html')
  // main.html is blocked along with the page's own files, so the full load that would help out can
  // not work either and the message has to appear.
  await page.route(/assets\/MyAccountCenter|main\.html/, (route) => route.abort())
  const open = () => page.locator('.k-tabbar').getByText('我的星澜').tap()
  await open()
  await expect(page.getByRole('dialog')).toContainText('载入失败')
  await page.getByRole('dialog').getByRole('button').tap()

  await page.unrouteAll()
  await open()
  await expect(page).toHaveURL(/#\/MyAccountCenter$/)
  await expect(page.getByRole('button', { name: '退出登陆' })).toBeVisible()
  // The full load must not cost the page its place in the history: the entry still names the first
  // page as the one before.
  expect(await page.evaluate(() => window.history.state.back)).toBe('/')
  await page.goBack()
  await expect(page).toHaveURL(/main\.html#\/$/)
})

test('a page whose files did not arrive does not come once the player has chosen another one', async ({
  page,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html')
  await page.route('**/assets/MyAccountCenter*', (route) => route.abort())
  // The reply to main.html stays held until answer() is called. That leaves time to choose another
  // tab while the full load is still being prepared.
  const answer = await holdReplies(page, '/main.html')
  const isAsked = page.waitForRequest('**/main.html')
  const tabs = page.locator('.k-tabbar')
  await tabs.getByText('我的星澜').tap()
  await isAsked
  await tabs.getByText('开奖').tap()
  await expect(page).toHaveURL(/#\/DrawLobby$/)
  const answered = page.waitForResponse('**/main.html')
  answer()
  await (await answered).finished()
  // The right tab is marked already, so without this pause the check would pass before a late
  // change of page could happen.
  await page.waitForTimeout(300)
  await expect(tabs.locator('.is-on')).toHaveText('开奖')
})

test('a part whose files did not arrive comes with a full load, if the player agrees', async ({
  page,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html#/Bet/60')
  await page.route('**/assets/CartScreen*.js', (route) => route.fulfill({ status: 404 }))
  await page.getByRole('button', { name: '号码篮' }).click()
  await expect(page.getByRole('dialog')).toContainText('是否重新载入')
  await page.unroute('**/assets/CartScreen*.js')
  await page.getByRole('dialog').getByRole('button', { name: '确认' }).click()
  await page.getByRole('button', { name: '号码篮' }).click()
  await expect(page.getByRole('heading', { name: '购彩车' })).toBeVisible()
})

test('when no line answers the player is told and can start again', async ({ page }) => {
  const alerts: string[] = []
  // With a listener in place Playwright no longer closes dialogs by itself; unless accept is
  // called, the page stays stuck at its alert.
  page.on('dialog', (dialog) => {
    alerts.push(dialog.message())
    dialog.accept()
  })
  await page.route('**/images/**', (route) => route.abort())
  await page.goto('')
  await expect(page.getByRole('status')).toHaveText('网路连线错误，请稍后再试，谢谢!')
  expect(alerts).toHaveLength(1)

  await page.unroute('**/images/**')
  await press(page, '重新检查')
  await expect(page.getByText('线路2')).toBeVisible()
})

test('lines that have all been blocked since the last start keep nobody out', async ({ page }) => {
  page.on('dialog', (dialog) => dialog.accept())
  await page.route('https://blocked.test/**', (route) => route.abort())
  await page.goto('files.json')
  await page.evaluate(() => localStorage.setItem('SPEED_TEST_URL', 'https://blocked.test'))
  await page.goto('')
  await press(page, '重新检查')
  await expect(page.getByText('线路1')).toBeVisible()
})

test('an app whose fastest line has only pictures starts by another one that answers later', async ({
  page,
  site,
}) => {
  await runInPhoneShell(page)
  const other = site.replace('127.0.0.1', 'localhost')
  await page.goto('files.json')
  await page.evaluate((lines) => localStorage.setItem('SPEED_TEST_URL', lines), `${site},${other}`)
  // Pictures of the first line come through but its AppInfo fails, while the pictures of the other
  // take 500 ms longer. The first thus wins the race and must still be passed over.
  await page.route(`${site}/api/AFK/AppInfo`, (route) => route.fulfill({ status: 502 }))
  await page.route(`${other}/images/**`, (route) => setTimeout(() => route.continue(), 500))
  await page.goto('')
  await expect(page.getByText('线路1')).toBeVisible()
})

test('a start whose scripts did not arrive can be repeated', async ({ page }) => {
  page.removeAllListeners('pageerror')
  // Each row names an address, the script to block and a button that proves the start worked. The
  // empty address has to stay in the middle, because going from one main.html address to another
  // with a different hash would load nothing anew.
  for (const [address, entry, shown] of [
    ['main.html#/Register/XINGLAN', 'RegisterPage', '提交注册'],
    ['', 'index', '重 新 测 速'],
    ['main.html#/Login', 'main', '登录'],
  ] as const) {
    await page.route(`**/assets/${entry}-*.js`, (route) => route.abort())
    await page.goto(address)
    await expect(page.getByText('加载失败')).toBeVisible()
    await page.unrouteAll()
    await press(page, '重新加载')
    await expect(page.getByRole('button', { name: shown, exact: true })).toBeVisible()
  }
})

test('the files of the first page, also of one that is restored, are asked for before the app runs', async ({
  page,
  signIn,
  startsAt,
}) => {
  await signIn('playerone')
  // With the main script blocked the app itself never runs, so a request for a page's script can
  // only come from what is loaded ahead of it.
  await page.route('**/assets/main-*.js', (route) => route.abort())
  // The entry is valid for a minute after startsAt. It stays stored in both rounds: an address
  // with a hash wins over it, a bare main.html falls back to it.
  const lastPage = JSON.stringify({ value: '/BankCard', expiry: startsAt + 60_000 })
  await page.evaluate((entry) => localStorage.setItem('LAST_VIEWED_PAGE', entry), lastPage)
  for (const [address, script] of [
    ['main.html#/Bet/60?tab=input', 'BetPage'],
    ['main.html', 'BankCard'],
  ] as const) {
    await page.goto('files.json')
    const asked = page.waitForRequest(`**/assets/${script}-*.js`)
    await page.goto(address)
    await asked
  }
})

test('a player whose browser keeps nothing is told why the client does not start', async ({ page }) => {
  page.on('dialog', (dialog) => dialog.accept())
  // An init script runs before those of the page, so their very first access to localStorage
  // already throws.
  await page.addInitScript(() => {
    const get = () => {
      throw new DOMException('denied', 'SecurityError')
    }
    Object.defineProperty(window, 'localStorage', { get })
  })
  await page.goto('')
  await expect(page.getByRole('status')).toHaveText('无法储存资料，请允许浏览器储存后重试!')
})

test('an app that the platform no longer takes shows no lines', async ({ page, platform }) => {
  const log: string[] = []
  page.on('console', (message) => log.push(message.text()))
  await runInPhoneShell(page)
  // The phone shell reports 3.2.1, as the test of the live update shows, so 3.3.0 makes the
  // installed app too old.
  await platform.disturb('/api/AFK/AppInfo', { status: 200, body: { CordovaAppVersion: '3.3.0' } })
  await page.goto('')
  await expect(page.getByRole('status')).toHaveText('APP已有新版本，请卸载并重新安装新版本!')
  expect(log).toEqual(
    expect.arrayContaining(['alert 请立即更新: APP已有新版本，请卸载并重新安装新版本!', 'exit']),
  )
  await expect(page.getByRole('button', { name: '进入' })).toHaveCount(0)
})

test('a player takes the live update and comes back to the page viewed last', async ({
  page,
  platform,
  signIn,
}) => {
  await runInPhoneShell(page)
  await platform.disturb('/api/AFK/AppInfo', { status: 200, body: { CodePushCheckEnable: true }, times: 2 })
  await signIn('playerone')
  await page.goto('main.html#/DrawLobby')
  await expect(page.getByRole('heading', { name: '开奖大厅' })).toBeVisible()

  await page.goto('')
  await expect(page.getByText('app版本:v3.2.1 页面版本:1186')).toBeVisible()
  await press(page, '更新版本')
  await expect(page.getByRole('status')).toHaveText('更新中...40%')
  await expect(page).toHaveURL(/main\.html#\/DrawLobby$/)
})

test.describe('a login', () => {
  test.beforeEach(async ({ page, signIn }) => {
    await signIn('playerone')
    await page.goto('main.html#/DrawLobby')
    await expect(page.getByText('重庆时时彩')).toBeVisible()
  })

  test('that lapses leads to the login page', async ({ page }) => {
    // A removed token and an end set to this moment stand for hours of waiting. The open page has
    // to notice by itself, as nothing is reloaded.
    await page.evaluate(() => {
      localStorage.removeItem('ACCESS_TOKEN')
      localStorage.setItem('EXPIRES_TIME', String(Date.now()))
    })
    await expect(page.getByText('闲置过久，已自动登出')).toBeVisible()
    await press(page, '返回登录页')
    await expect(page.getByPlaceholder('请输入用户名')).toBeVisible()
  })

  test('that another phone takes over ends with the reason', async ({ page, platform }) => {
    await platform.signIn('playerone')
    // the next poll of the balance reveals it
    const reason = page.getByText('该账号有其他人登录，此次登录已被登出!')
    await expect(reason).toBeVisible({ timeout: 15_000 })
    await press(page, '返回首页')
    await expect(page.getByText('线路1')).toBeVisible()
  })

  test('that meets maintenance ends with the time when it is over', async ({ page }) => {
    // Counted from here, after the load in beforeEach. A status page that reloads on each of its
    // own failed requests would pass three loads within the second of waiting.
    let loads = 0
    page.on('load', () => loads++)
    await page.route('**/api/**', (route) =>
      route.fulfill({ status: 503, json: { OfflineEndTime: '2024-05-01 06:00' } }),
    )
    const notice = page.getByText('系统维护中! 预计 2024-05-01 06:00 维护完毕!')
    await expect(notice).toBeVisible({ timeout: 15_000 })
    // the requests of the status page fail as well
    await page.waitForTimeout(1000)
    expect(loads).toBeLessThan(4)
    await expect(page.getByRole('dialog')).toHaveCount(0)

    await page.unroute('**/api/**')
    await press(page, '返回登录页')
    await expect(page.getByPlaceholder('请输入用户名')).toBeVisible()
  })

  test('goes on while a side service fails', async ({ page, platform }) => {
    const failures = ['/api/vip/GetPlayerVIPInfo', '/api/Privileges/Get', '/api/Logo/GetAllLogo']
    for (const path of failures) await platform.disturb(path, { status: 500, times: 9 })
    // Waiting begins before the reload so the answer can not be missed, and the checks come only
    // once this failure has reached the page.
    const last = page.waitForResponse(`**${failures[0]}`)
    await page.reload()
    await last
    await expect(page.getByText('重庆时时彩')).toBeVisible()
    await expect(page).toHaveURL(/#\/DrawLobby$/)
  })

  test('hears of a win of others and of its own new privileges', async ({ page, platform }) => {
    // The tags are part of the expected text: the message must show them as characters, not as
    // bold type.
    const toast = page.getByText('恭喜<b>玩家甲</b>中奖')
    // a push before the hub is connected is lost
    await expect(async () => {
      await platform.push('ToastNotification', { msg: '恭喜<b>玩家甲</b>中奖', lionKing: 'other' })
      await expect(toast).toBeVisible({ timeout: 500 })
    }).toPass()
    const asked = page.waitForRequest('**/api/BonusPrivileges/Get')
    await platform.push('UserInfoPrivileges', null)
    await asked
  })
})

test('a page that was left after a message on it comes back by a step forward', async ({ page, signIn }) => {
  await signIn('playerone')
  for (const [address, action] of [
    ['#/Bet/60', '马上投注'],
    ['#/Register/XINGLAN', '提交注册'],
  ] as const) {
    await page.goto('files.json')
    await page.goto(`main.html${address}`)
    const button = page.getByRole('button', { name: action })
    await button.tap()
    const message = page.getByRole('dialog')
    await message.getByRole('button').tap()
    await expect(message).toBeHidden()
    // One step must be enough: an entry that the closed message left in the history would keep the
    // page here.
    await page.goBack()
    await expect(page).toHaveURL(/files\.json$/)
    await page.goForward()
    await expect(button).toBeVisible()
    await expect(page).toHaveURL(new RegExp(`${address}$`))
  }
})
