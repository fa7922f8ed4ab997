/*
 * Plays the bet page as a player would: picking, filling the cart, betting, chasing issues,
 * leaving and coming back. Before each test the hook sets the minute and signs in as playerone;
 * tests about a small wallet or a bet password sign in again as someone else. Many tests change
 * games by the hash or the back button instead of loading anew, because they ask what the client
 * keeps and what it drops in between. `platform` and `holdReplies` steer draws, failures and late
 * replies, and the results are read mostly from the foot bar, the dialog and the balance.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './client'
import { holdReplies } from './holdReplies'
import { dialog, foot, section } from './places'
import { doubleTap, tapOften } from './taps'

const XJSSC = 1

test.beforeEach(async ({ platform, signIn }) => {
  await platform.setMinute(5)
  await signIn('playerone')
})

/**
 * Taps one button per character, in the section with the name of the key: { 万: '123', 十: '45' }
 * makes five taps. `exact` keeps a digit from matching a longer name that contains it.
 */
async function pick(page: Page, places: Record<string, string>) {
  for (const [name, digits] of Object.entries(places)) {
    for (const digit of digits)
      await section(page, name).getByRole('button', { name: digit, exact: true }).tap()
  }
}

/** Opens another game from within the client, as a link does. */
async function openGame(page: Page, id: number, name: string) {
  // A change of the hash doesn't load the document again, so whatever the client holds in memory
  // outlives it. The id is handed over as an argument, since the function runs in the browser and
  // can't see the test's variables.
  await page.evaluate((id) => window.location.assign(`#/Bet/${id}`), id)
  await expect(page.getByRole('button', { name })).toBeVisible()
}

/** Makes a play a favourite and opens it. */
async function choosePlay(page: Page, group: string, name: string) {
  await page.getByRole('button', { name: '添加玩法' }).tap()
  const edit = page.getByRole('button', { name: '编辑' })
  const done = page.getByRole('button', { name: '完成' })
  // The page may open with either button. `isVisible` doesn't wait, so one of the two has to be
  // there before it is asked; otherwise the tap on 编辑 could be left out too early.
  await expect(edit.or(done)).toBeEnabled()
  if (await edit.isVisible()) await edit.tap()
  await page.getByRole('navigation').getByRole('button', { name: group, exact: true }).tap()
  await page.locator('main section').getByRole('button', { name, exact: true }).tap()
  await done.tap()
  // Waits until the choice is gone, so that the caller's next taps meet the board.
  await expect(done).toBeHidden()
}

/**
 * One number in each place makes exactly one bet, which costs 2 yuan at one time.
 */
const fiveStar = { 万: '1', 千: '2', 百: '3', 十: '4', 个: '5' }

test('a bet goes by way of the cart, and a single pick is asked about', async ({ page }) => {
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await expect(page.getByRole('heading', { name: '五星直选复式' })).toBeVisible()
  await pick(page, { 万: '1', 百: '3' })
  await expect(foot(page)).toContainText('还需选择：千、十、个')
  await pick(page, { 千: '2', 十: '4', 个: '5' })
  await expect(foot(page)).toContainText('您选择了1 注，1倍，共2 元')
  // The gain is the return less the stake: 194000 - 2 = 193998.
  await expect(foot(page)).toContainText('中奖返还194000元，可盈利193998元')
  await page.getByRole('button', { name: '添加 注单' }).tap()
  await page.getByRole('button', { name: '一键投注 共2元' }).tap()
  await expect(dialog(page)).toContainText('投注成功')
  await dialog(page).getByRole('button').tap()
  await expect(page.getByRole('button', { name: '马上投注' })).toContainText('¥998')
  await expect(page.getByRole('button', { name: '号码篮' })).toContainText('0')

  await pick(page, fiveStar)
  await page.getByRole('button', { name: '加', exact: true }).tap()
  await page.getByRole('button', { name: '马上投注' }).tap()
  // At two times the return would be 2 × 194000 = 388000, more than the 200000 that the question
  // names. At one time, above, the bet went through without being asked about.
  await expect(dialog(page)).toContainText('此注单为单挑，将会有当期单挑最高盈利200000的限制')
  await dialog(page).getByRole('button', { name: '取消' }).tap()
  await expect(page.getByRole('button', { name: '马上投注' })).toContainText('¥998')
  await expect(foot(page)).toContainText('共4 元')

  // the chase opens only with the picks
  await page.getByRole('button', { name: '追号' }).tap()
  await dialog(page).getByRole('button', { name: '取消' }).tap()
  await expect(foot(page)).toContainText('共4 元')
  // Cancelling must not leave the picks half moved: they still stand on the board, and the cart is
  // empty.
  await expect(page.getByRole('button', { name: '一键投注' })).toContainText('共0元')
})

test('a bet on its way shows in its button, and the keyboard stays inside what the player is asked', async ({
  page,
  platform,
}) => {
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await pick(page, fiveStar)
  // Doubles the bet so that the question comes up; the test needs a dialog with two buttons.
  await page.getByRole('button', { name: '加', exact: true }).tap()
  const bet = page.getByRole('button', { name: '马上投注' })
  await bet.tap()
  const yes = dialog(page).getByRole('button', { name: '确认' })
  const no = dialog(page).getByRole('button', { name: '取消' })
  await expect(dialog(page)).toBeFocused()
  // The third step shows the focus going round from the last button to the first, and Shift+Tab
  // below shows it going round the other way.
  for (const button of [yes, no, yes]) {
    await page.keyboard.press('Tab')
    await expect(button).toBeFocused()
  }
  await page.keyboard.press('Shift+Tab')
  await expect(no).toBeFocused()
  await page.keyboard.press('Escape')
  await expect(dialog(page)).toBeHidden()

  // Set only now, for the bet that is really sent. A second is long enough to see the mark of
  // waiting in the button.
  await platform.disturb('/api/Bet/Confirm', { delay: 1000 })
  await bet.tap()
  await yes.tap()
  await expect(bet.locator('.k-wait')).toBeVisible()
  await expect(dialog(page)).toContainText('投注成功')
  await page.waitForTimeout(700)
  await page.touchscreen.tap(30, 800)
  await expect(dialog(page)).toBeHidden()
})

test('a chosen play opens its board, and an amount chooses unit and multiple', async ({ page }) => {
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await choosePlay(page, '定位胆', '定位胆')
  await pick(page, { 万: '123', 十: '45' })
  await expect(foot(page)).toContainText('您选择了5 注，1倍，共10 元')
  // One place can win, or both: 19.4 or 38.8. Less the 10 yuan staked that leaves 9.4 or 28.8.
  await expect(foot(page)).toContainText('中奖返还19.4 ~ 38.8元，可盈利9.4 ~ 28.8元')

  await section(page, '十').getByRole('button', { name: '清' }).tap()
  await page.getByLabel('投注金额').fill('100')
  // Three bets at the unit of 0.001 cost 0.003 at one time, and 33333 times that is 99.999, the
  // closest to 100 without going over. Coarser units would leave more of the amount unused.
  await expect(foot(page)).toContainText('您选择了3 注，33333倍，共99.999 元')
  await expect(page.getByLabel('模式')).toHaveValue('0.001')
  await page.getByLabel('投注金额').fill('0.5')
  // Half a yuan buys nothing, although 166 times 0.003 would fit into it.
  await expect(foot(page)).toContainText('0倍，共0 元')

  // the next board doesn't know what was typed, and begins anew
  await openGame(page, 60, '重庆时时彩')
  await choosePlay(page, '定位胆', '定位胆')
  await pick(page, { 万: '1' })
  await expect(foot(page)).toContainText('1倍，共2 元')
  await page.getByLabel('投注金额').fill('200')
  await expect(foot(page)).toContainText('100倍，共200 元')
  await openGame(page, XJSSC, '新疆时时彩')
  await pick(page, { 万: '12' })
  await expect(foot(page)).toContainText('您选择了2 注，1倍，共4 元')

  // a multiple of the unit that an amount has chosen would cost more at the player's own
  await page.getByLabel('投注金额').fill('10')
  // 10 yuan for two bets is 5 times at a unit of 1. One step more gives 6 × 2 × 1 = 12; at the
  // player's own unit of 2 it would be 24.
  await page.getByRole('button', { name: '加', exact: true }).tap()
  await expect(foot(page)).toContainText('6倍，共12 元')
  await openGame(page, 60, '重庆时时彩')
  await pick(page, { 万: '1' })
  await expect(foot(page)).toContainText('1倍，共2 元')
})

test('two taps pick what stood there before the first one, and a multiple is what was typed', async ({
  page,
}) => {
  await page.setViewportSize({ width: 375, height: 667 })
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await choosePlay(page, '定位胆', '定位胆')
  const cells = ['0', '1'].map((name) => section(page, '千').getByRole('button', { name, exact: true }))
  // Both places are measured before the first tap. The taps then go to these points and not to the
  // buttons, because a locator would follow a button that has moved and hide the fault a finger
  // would meet.
  const places = await Promise.all(cells.map((cell) => cell.boundingBox()))
  for (const place of places) {
    await page.touchscreen.tap((place?.x ?? 0) + 20, (place?.y ?? 0) + 20)
    await page.waitForTimeout(150)
  }
  for (const cell of cells) await expect(cell).toHaveAttribute('aria-pressed', 'true')
  await section(page, '千').getByRole('button', { name: '清' }).tap()
  await page.waitForTimeout(150)
  // Taking the picks away must not shift the board either.
  expect(await cells[0]?.boundingBox()).toEqual(places[0])

  await cells[0]?.tap()
  const multiple = page.getByLabel('倍数')
  // typed over the 1 that stands there, not beside it
  await multiple.tap()
  await page.keyboard.type('12')
  // back from another app
  await multiple.evaluate((field) => field.dispatchEvent(new FocusEvent('focus')))
  await page.keyboard.type('34')
  // The returning focus has not selected the field again, so it holds 1234. Two steps to the left
  // put the caret between 12 and 34, and 98 typed there makes 129834.
  await page.keyboard.press('ArrowLeft')
  await page.keyboard.press('ArrowLeft')
  await multiple.pressSequentially('98')
  await expect(multiple).toHaveValue('129834')
  await expect(foot(page)).toContainText('129834倍')

  await multiple.fill('')
  await multiple.pressSequentially('1.5')
  await expect(foot(page)).toContainText('0倍，共0 元')
  await page.getByRole('button', { name: '马上投注' }).tap()
  // A broken multiple counts as 0 in the foot, is refused when the bet is made, and stays in the
  // field for the player to correct.
  await expect(dialog(page)).toContainText('倍数必须为正整数')
  await expect(multiple).toHaveValue('1.5')
})

test('plays keep their places while favourites are added, and the way back leads to the board', async ({
  page,
}) => {
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await page.getByRole('button', { name: '添加玩法' }).tap()
  const [first, second] = ['组选120', '组选10'].map((name) => page.getByRole('button', { name, exact: true }))
  const place = await second?.boundingBox()
  await first?.tap()
  // Waits for the new favourite to appear. Measured earlier, the second button would pass simply
  // because nothing had changed yet.
  await expect(page.getByText('五星-组选120')).toBeVisible()
  expect(await second?.boundingBox()).toEqual(place)
  await second?.tap()
  await page.getByRole('button', { name: '完成' }).tap()
  // Favourites follow the order in which they were tapped, after the one that was there before.
  await expect(page.getByLabel('我的玩法').getByRole('button')).toHaveText([
    '五星-直选复式',
    '五星-组选120',
    '五星-组选10',
    '添加玩法',
  ])

  // a play that is added alone opens, unless that would cost picks
  await pick(page, { 万: '1' })
  await choosePlay(page, '定位胆', '定位胆')
  // The pick is still pressed, so the five-star board has stayed open although 定位胆 was added. Once
  // the pick is cleared, the next play added does open.
  await expect(section(page, '万').getByRole('button', { pressed: true })).toHaveText('1')
  await section(page, '万').getByRole('button', { name: '清' }).tap()
  await choosePlay(page, '前三', '组选和值')
  await expect(page.getByRole('heading', { name: /组选和值/ })).toBeVisible()
})

test('typed numbers are sorted out', async ({ page }) => {
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await choosePlay(page, '前三', '直选单式')
  // Three digits make a number here. 123 and 321 count, the second 123 is a repeat, and 4567 and
  // 12 have the wrong length. Several kinds of separators in a row make no empty number.
  await page.getByLabel('号码', { exact: true }).fill('123、321；123，,4567 12')
  await expect(foot(page)).toContainText('您选择了2 注')
  await expect(page.locator('main')).toContainText('以下号码错误，已进行自动过滤12,4567')
  await expect(page.locator('main')).toContainText('以下号码重复，已进行自动过滤123')

  const field = page.getByLabel('号码', { exact: true })
  await field.fill('12 ３21')
  await field.press('Home')
  await field.press('ArrowRight')
  await field.press('ArrowRight')
  // The caret stands after 12. The letter is dropped and the 3 goes in there, which shows that
  // filtering neither throws the caret to the end nor rewrites the wide ３ while the player types.
  await field.pressSequentially('a3')
  await expect(field).toHaveValue('123 ３21')

  // Listens before the tap, as a request that has already left would be missed. The wide ３ is sent
  // as a plain 3.
  const sent = page.waitForRequest('**/api/Bet/Confirm')
  await page.getByRole('button', { name: '马上投注' }).tap()
  expect((await sent).postDataJSON()).toMatchObject({ Bets: [{ Number: '123,321' }] })
  await expect(dialog(page)).toContainText('投注成功')
})

test('a second long paste adds to the first one, and one over the whole field replaces both', async ({
  page,
}) => {
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await choosePlay(page, '五星', '直选单式')
  const field = page.getByLabel('号码', { exact: true })

  // Builds the event by hand, which leaves the system's clipboard alone. Such an event inserts
  // nothing by itself, so any text that arrives was taken from it by the client.
  async function paste(from: number, count: number) {
    const numbers = Array.from({ length: count }, (_, i) => String(from + i)).join(' ')
    await field.evaluate((element, text) => {
      const clipboardData = new DataTransfer()
      clipboardData.setData('text', text)
      element.dispatchEvent(new ClipboardEvent('paste', { clipboardData, cancelable: true }))
    }, numbers)
  }
  await paste(10_000, 10_000)
  await expect(foot(page)).toContainText('您选择了10000 注')
  await paste(20_000, 10_000)
  await expect(foot(page)).toContainText('您选择了20000 注')
  // A short paste after two long ones must join them as well: 20000 + 3.
  await paste(90_000, 3)
  await expect(foot(page)).toContainText('您选择了20003 注')
  await field.evaluate((element) => (element as HTMLTextAreaElement).select())
  await paste(50_000, 10_000)
  await expect(foot(page)).toContainText('您选择了10000 注')

  // a bet before the numbers are counted costs no more than the amount
  await page.getByLabel('投注金额').fill('1000')
  await field.evaluate((element) => (element as HTMLTextAreaElement).select())
  const sent = page.waitForRequest('**/api/Bet/Confirm')
  await paste(50_000, 1000)
  // The event is sent at once, without the checks that a tap waits for, so that it arrives before
  // the new numbers are counted.
  await page.getByRole('button', { name: '马上投注' }).dispatchEvent('click')
  // 1000 numbers at a unit of 1 and one time cost exactly the 1000 typed. The unit reckoned for
  // the 10000 numbers before would not fit them.
  expect((await sent).postDataJSON()).toMatchObject({ Bets: [{ Unit: 1, Multiple: 1 }] })
})

test('a late reply leaves the picks on another game alone, and names its own', async ({ page }) => {
  await page.goto('main.html#/DrawLobby')
  await page.getByRole('link', { name: '立即投注' }).first().tap()
  await pick(page, fiveStar)
  // Keeps the reply back until `answer()` is called. The bet has to be on its way before the page
  // is left, hence the wait for `sent`.
  const answer = await holdReplies(page, '/api/Bet/Confirm')
  const sent = page.waitForRequest('**/api/Bet/Confirm')
  await page.getByRole('button', { name: '马上投注' }).tap()
  await sent
  await page.goBack()
  await openGame(page, XJSSC, '新疆时时彩')
  await pick(page, fiveStar)
  answer()
  // The board on screen is 新疆时时彩 by now, so the message has to name the game that the bet was made
  // on.
  await expect(dialog(page)).toContainText('重庆时时彩:投注成功')
  await dialog(page).getByRole('button').tap()
  await expect(foot(page)).toContainText('您选择了1 注')
})

test('a look at records, draws and trends keeps picks, cart and amount', async ({ page }) => {
  await page.goto(`main.html#/Bet/${XJSSC}`)
  const tab = (name: string) => page.getByLabel('投注页').getByRole('button', { name })
  async function look() {
    for (const name of ['记录', '开奖', '走势']) {
      await tab(name).tap()
      // Shows that the board has really gone from view, so that its state is brought back and not
      // merely left standing.
      await expect(foot(page)).toBeHidden()
    }
    await tab('投注').tap()
  }
  await pick(page, fiveStar)
  await page.getByLabel('投注金额').fill('50')
  await look()
  // 50 yuan for one bet of 2 yuan makes 25 times; the typed amount comes back along with what was
  // reckoned from it.
  await expect(foot(page)).toContainText('25倍，共50 元')
  await expect(page.getByLabel('投注金额')).toHaveValue('50')

  await page.getByRole('button', { name: '官方' }).tap()
  await page.getByRole('button', { name: '信用' }).tap()
  await page.getByRole('button', { name: '总和大 1.94' }).tap()
  await page.getByRole('button', { name: '添加 注单' }).tap()
  await page.getByRole('button', { name: '总和小 1.94' }).tap()
  await look()
  await expect(foot(page)).toContainText('已选1 注')
  // 总和大 lies in the cart for 1 yuan, while 总和小 is still only picked. The two must not be mixed up
  // or counted twice.
  await expect(page.getByRole('button', { name: '一键投注' })).toContainText('共1元')

  // another way of betting begins with nothing, and leaves nothing behind
  await tab('记录').tap()
  // In each pair the first name is the button that shows the present way, the second the one to
  // choose. `last()` takes the later match, should the name stand on the page twice.
  for (const [from, to] of ['信用 官方', '官方 信用'].map((names) => names.split(' '))) {
    await page.getByRole('button', { name: from, exact: true }).tap()
    await page.getByRole('button', { name: to, exact: true }).last().tap()
    await expect(page.getByRole('button', { name: '一键投注' })).toContainText('共0元')
  }
  await expect(foot(page)).toContainText('已选0 注')
})

test('a chase earns its rate in every issue', async ({ page }) => {
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await choosePlay(page, '定位胆', '定位胆')
  await pick(page, { 万: '7' })
  await page.getByRole('button', { name: '追号' }).tap()
  await page.getByRole('button', { name: '利润率追号' }).tap()
  await page.getByRole('button', { name: '生成' }).tap()
  // The multiples below add up to 23, and 23 × 2 yuan is 46.
  await expect(foot(page)).toContainText('追10期，累计投入46元')
  const multiples = await page
    .getByLabel('倍数', { exact: true })
    .evaluateAll((fields) => fields.map((field) => (field as HTMLInputElement).value).filter(Boolean))
  // A multiple rises once a win would earn too little on all that was paid so far. In the fifth
  // issue one time would bring 19.4 for 10 yuan, a gain of 94%; two times bring 38.8 for 12 yuan.
  expect(multiples).toEqual(['1', '1', '1', '1', '2', '2', '3', '3', '4', '5'])

  await page.getByRole('button', { name: '立即追号' }).tap()
  await expect(dialog(page)).toContainText('追号成功')
  await expect(page.getByRole('button', { name: '马上投注' })).toContainText('¥954')
})

test('the issues of a chase stay where they are when one ends, and a wrong multiple stops it', async ({
  page,
  platform,
}) => {
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await pick(page, fiveStar)
  await page.getByRole('button', { name: '追号' }).tap()
  await page.getByRole('button', { name: '生成' }).tap()
  await expect(foot(page)).toContainText('追10期，累计投入20元')
  const second = page.getByLabel('倍数', { exact: true }).nth(1)
  const place = await second.boundingBox()
  await platform.draw(XJSSC)
  await expect(page.locator('main')).toContainText('已截止')
  // Ten issues at 2 yuan were 20. The ended one no longer counts, but its row stays, so the fields
  // below don't slip away from under a finger.
  await expect(foot(page)).toContainText('追9期，累计投入18元')
  expect(await second.boundingBox()).toEqual(place)

  // the bar stands on the keyboard, and covers nothing that is typed
  const fifth = page.getByLabel('倍数', { exact: true }).nth(4)
  await fifth.tap()
  // Makes the window lower after the field has been tapped, as the keyboard does when it comes up.
  await page.setViewportSize({ width: 390, height: 480 })
  await fifth.press('Backspace')
  await fifth.press('2')
  // Eight issues at one time and one at two: 8 × 2 + 4 = 20.
  await expect(foot(page)).toContainText('累计投入20元')
  // Asks the browser what lies on top in the middle of the field. If the bar covered it, the
  // answer would be a part of the bar.
  const isCovered = await fifth.evaluate((field) => {
    const { left, top, width, height } = field.getBoundingClientRect()
    return document.elementFromPoint(left + width / 2, top + height / 2) !== field
  })
  expect(isCovered).toBe(false)
  await page.setViewportSize({ width: 390, height: 844 })

  const start = page.getByLabel('起始倍数')
  await start.fill('')
  await start.pressSequentially('1.5')
  await page.getByRole('button', { name: '生成' }).tap()
  await expect(dialog(page)).toContainText('倍数必须为正整数')
  await dialog(page).getByRole('button').tap()
  await expect(start).toHaveValue('1.5')

  await second.fill('1.5')
  await page.getByRole('button', { name: '立即追号' }).tap()
  await expect(dialog(page)).toContainText('倍数必须为正整数')
})

test('the end of an issue stops nobody who types, and no tap on its message picks what lies below', async ({
  page,
  platform,
}) => {
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await pick(page, fiveStar)
  const amount = page.getByLabel('投注金额')
  await amount.tap()
  await page.keyboard.type('2')
  await platform.draw(XJSSC)
  const confirm = dialog(page).filter({ hasText: '期已截止' }).getByRole('button')
  await expect(confirm).toBeVisible()
  // The rest of the amount still goes into the field, so the message must not take the focus while
  // someone types.
  await page.keyboard.type('00')
  await expect(amount).toHaveValue('200')

  // Nothing taps the button: the promise waits for the message to go by itself. The point is taken
  // while the button is there and tested as soon as it is removed; at that moment the board must
  // not lie open to a late tap. Only the direct children of the body are watched.
  const hitsBoard = await confirm.evaluate((button) => {
    const { left, top } = button.getBoundingClientRect()
    return new Promise((resolve) => {
      new MutationObserver(() => {
        if (!button.isConnected) resolve(!!document.elementFromPoint(left + 20, top + 20)?.closest('main'))
      }).observe(document.body, { childList: true })
    })
  })
  expect(hitsBoard).toBe(false)
})

test('all in takes what the wallet covers', async ({ page, signIn }) => {
  await signIn('littlemoney')
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await choosePlay(page, '定位胆', '定位胆')
  await pick(page, { 万: '123' })
  await page.getByRole('button', { name: '梭哈' }).tap()
  // Three bets cost 6 yuan at one time. 16 times is 96, and 17 times would be 102, more than the
  // wallet's 100.
  await expect(dialog(page)).toContainText('倍数16')
  await expect(dialog(page)).toContainText('购彩金额96')
  await dialog(page).getByRole('button', { name: '确认' }).tap()
  await expect(dialog(page)).toContainText('投注成功')
  await dialog(page).getByRole('button').tap()
  await expect(page.getByRole('button', { name: '马上投注' })).toContainText('¥4')
  await pick(page, { 万: '1' })
  // The 16 times belonged to the bet that was made; the next pick starts again at one.
  await expect(foot(page)).toContainText('1倍')
})

test('a late balance asks about all in on no other game', async ({ page }) => {
  await page.goto('main.html#/DrawLobby')
  await page.getByRole('link', { name: '立即投注' }).first().tap()
  await pick(page, fiveStar)
  const answer = await holdReplies(page, '/api/Wallet/GetWalletAmount')
  const asked = page.waitForRequest('**/api/Wallet/GetWalletAmount')
  await page.getByRole('button', { name: '梭哈' }).tap()
  await asked
  await page.goBack()
  await openGame(page, XJSSC, '新疆时时彩')
  await pick(page, fiveStar)
  const answered = page.waitForResponse('**/api/Wallet/GetWalletAmount')
  answer()
  await answered
  // Gives a wrong question time to appear, because the check for a hidden dialog would pass at
  // once.
  await page.waitForTimeout(300)
  await expect(dialog(page)).toBeHidden()
})

test('all in names each pick that is a bet of its own', async ({ page, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/Bet/20')
  for (const name of ['1 323.333', '2 161.666']) await page.getByRole('button', { name }).tap()
  await page.getByRole('button', { name: '梭哈' }).tap()
  await expect(dialog(page)).toContainText(/购注号码\s*1, 2购注注数/)
})

test('a bet password is asked for once', async ({ page, signIn }) => {
  await signIn('betpassword')
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await pick(page, fiveStar)
  await page.getByRole('button', { name: '马上投注' }).tap()
  await expect(dialog(page)).toContainText('请输入投注密码')
  await page.getByLabel('投注密码').fill('wrong')
  await dialog(page).getByRole('button', { name: '确定' }).tap()
  await expect(dialog(page)).toContainText('密码错误')
  await page.getByLabel('投注密码').fill('bet12345')
  await dialog(page).getByRole('button', { name: '确定' }).tap()
  await expect(dialog(page)).toContainText('投注成功')
  await dialog(page).getByRole('button').tap()
  await pick(page, fiveStar)
  await page.getByRole('button', { name: '马上投注' }).tap()
  // No password is asked for in between: the one accepted with the first bet is used again.
  await expect(dialog(page)).toContainText('投注成功')
})

test('an instant draw is scratched free', async ({ page, platform }) => {
  // The same numbers as `fiveStar`, so the single bet is sure to win.
  await platform.chooseDraw(170, '1,2,3,4,5')
  await page.goto('main.html#/Bet/170')
  await pick(page, fiveStar)
  await page.getByRole('button', { name: '马上投注' }).tap()
  const box = await page.locator('canvas').boundingBox()
  if (!box) throw new Error('nothing to scratch')
  // a new balance would give the result away
  await expect(page.locator('.k-betfoot')).toContainText('¥1000')
  await page.mouse.move(box.x, box.y)
  await page.mouse.down()
  // Rubs in a zigzag, to the right and back, moving 25 pixels down per round, until the whole
  // height has been crossed.
  for (let y = 15; y < box.height; y += 25) {
    await page.mouse.move(box.x + box.width, box.y + y)
    await page.mouse.move(box.x, box.y + y + 10)
  }
  await page.mouse.up()
  await expect(dialog(page)).toContainText('恭喜您中奖！')
  await expect(dialog(page)).toContainText('注数1注，奖金￥194000元')
  await dialog(page).getByRole('button', { name: '结束' }).tap()
  // 1000 - 2 + 194000 = 194998. The prize enters the balance shown only after the scratching.
  await expect(page.getByRole('button', { name: '马上投注' })).toContainText('¥194998')
})

test('a game of sums is bet at one yuan, which holds for no other game', async ({ page }) => {
  await page.goto('main.html#/Bet/20')
  await page.getByRole('button', { name: /^14/ }).tap()
  await expect(foot(page)).toContainText('您选择了1 注，1倍，共1 元')
  await page.getByLabel('倍数').fill('100')

  await page.getByRole('button', { name: /^快速玩法/ }).tap()
  await page.getByRole('button', { name: '开奖' }).tap()
  await page.getByRole('button', { name: '投注', exact: true }).tap()
  // The board chosen last is still open after a look at the draws.
  await expect(page.getByRole('button', { name: /^BIG大/ })).toBeVisible()

  await page.evaluate((id) => window.location.assign(`#/Bet/${id}`), XJSSC)
  await expect(page.getByRole('heading', { name: '五星直选复式' })).toBeVisible()
  await pick(page, fiveStar)
  // Neither the unit of 1 yuan nor the 100 times typed there may follow to this game.
  await expect(foot(page)).toContainText('您选择了1 注，1倍，共2 元')
})

test('a game that can not be loaded leaves the player with the old one and his picks', async ({
  page,
  platform,
}) => {
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await pick(page, fiveStar)
  await page.getByRole('button', { name: '添加 注单' }).tap()
  await pick(page, fiveStar)
  // Fails one request of the new game. The same choice further down goes through, and only then
  // may the picks and the cart be dropped.
  await platform.disturb('/api/Bet/IssueInfo/168', { status: 502 })
  await page.getByRole('button', { name: '新疆时时彩' }).tap()
  await page.getByRole('link', { name: '星澜分分彩' }).first().tap()
  // `last()` takes the later dialog, in case the list of games is still open as one.
  await expect(dialog(page).last()).toContainText('载入失败')
  await dialog(page).last().getByRole('button').tap()
  await expect(page.getByRole('button', { name: '新疆时时彩' })).toBeVisible()
  await expect(page).toHaveURL(/Bet\/1$/)
  await expect(foot(page)).toContainText('您选择了1 注')
  await expect(page.getByRole('button', { name: '一键投注' })).toContainText('共2元')

  await page.getByRole('button', { name: '新疆时时彩' }).tap()
  await page.getByRole('link', { name: '星澜分分彩' }).first().tap()
  await expect(page).toHaveURL(/Bet\/168$/)
  await expect(page.getByRole('button', { name: '一键投注' })).toContainText('共0元')
  await expect(page.locator('main [aria-pressed=true]')).toHaveCount(0)
})

test('only a change of the chosen play itself takes the picks away, and the player is told', async ({
  page,
  platform,
}) => {
  const [fiveStarDouble, fourStarDouble] = [1, 3]
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await pick(page, fiveStar)
  await platform.switchPlay(XJSSC, fourStarDouble, false)
  await platform.changeOffer(XJSSC, { FloorOdds: 1700 })
  await platform.dropHub()
  // Another play was switched off and the odds were changed: the return falls from 194000 to
  // 184000, but the picks stay. Below, a change to the chosen play itself clears them.
  await expect(foot(page)).toContainText('您选择了1 注，1倍，共2 元 中奖返还184000元')

  await platform.discountPlay(XJSSC, fiveStarDouble, 100)
  await platform.dropHub()
  await expect(dialog(page)).toContainText('当前玩法有更新，请重新选号')
  await expect(page.locator('main [aria-pressed=true]')).toHaveCount(0)
})

test('a game without plays says so, whatever was bet on before', async ({ page }) => {
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await page.getByRole('button', { name: '官方' }).tap()
  await page.getByRole('button', { name: '路珠' }).tap()
  await expect(page.getByRole('button', { name: '路珠' })).toBeVisible()
  await page.evaluate(() => window.location.assign('#/Bet/9'))
  await expect(page.locator('main')).toContainText('暂无玩法')
})

test("the phone's own back button closes what covers the board before it leaves the page", async ({
  page,
}) => {
  await page.goto('main.html#/DrawLobby')
  await page.getByRole('link', { name: '立即投注' }).first().tap()
  await pick(page, fiveStar)
  await page.getByRole('button', { name: '添加 注单' }).tap()
  await page.getByRole('button', { name: '号码篮' }).tap()
  await page.getByRole('button', { name: '追号' }).tap()
  await expect(page.getByRole('heading', { name: '追号' })).toBeVisible()
  // The chase lies over the cart, and the cart over the board. One step back closes one layer, and
  // the address stays that of the game.
  await page.goBack()
  await expect(page.getByRole('heading', { name: '购彩车' })).toBeVisible()
  await expect(page).toHaveURL(/Bet\/60$/)
  await page.goBack()
  await expect(page.getByRole('button', { name: '号码篮' })).toContainText('1')
  for (const name of ['开奖', '走势', '记录']) {
    await page.getByLabel('投注页').getByRole('button', { name }).tap()
    await expect(page.getByRole('button', { name: '号码篮' })).toBeHidden()
    await page.goBack()
    await expect(page.getByRole('button', { name: '号码篮' })).toContainText('1')
  }
  await expect(page).toHaveURL(/Bet\/60$/)
  // With everything closed, the next step is the one that leaves. Coming in through the lobby has
  // put the page there to go back to.
  await page.goBack()
  await expect(page).toHaveURL(/DrawLobby$/)
})

test("on a slow phone its back button keeps the cart's page, too", async ({ page }) => {
  // steps through the history take a while
  await page.addInitScript(() => {
    // Puts a wrapper with a delay of 60 ms around the method. `bind` is needed because the
    // browser's own methods fail when called without their object.
    const slow = (target: object, name: string) => {
      const step = Reflect.get(target, name).bind(target)
      Reflect.set(target, name, (goal: unknown) => setTimeout(step, 60, goal))
    }
    slow(window.history, 'go')
    slow(window.navigation, 'traverseTo')
  })
  await page.goto('main.html#/DrawLobby')
  await page.getByRole('link', { name: '立即投注' }).first().tap()
  await page.getByRole('button', { name: '重庆时时彩' }).tap()
  await page.getByRole('link', { name: '新疆时时彩' }).first().tap()
  await expect(page.getByRole('button', { name: '新疆时时彩' })).toBeVisible()
  await page.goBack()
  await pick(page, fiveStar)
  await page.getByRole('button', { name: '添加 注单' }).tap()
  await page.getByRole('button', { name: '号码篮' }).tap()
  await expect(page.getByRole('heading', { name: '购彩车' })).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('button', { name: '号码篮' })).toContainText('1')
  // a repeated step would lead to the next page only now
  await page.waitForTimeout(300)
  await expect(page).toHaveURL(/Bet\/60$/)
})

test('a game that never comes holds nobody who leaves', async ({ page, platform }) => {
  await page.goto('main.html#/DrawLobby')
  await page.getByRole('link', { name: '立即投注' }).first().tap()
  // A minute is far longer than the test waits, so the game counts as never arriving. Leaving and
  // opening another one must not depend on that reply.
  await platform.disturb(`/api/Bet/GameInfo/${XJSSC}`, { delay: 60_000 })
  await page.getByRole('button', { name: '重庆时时彩' }).tap()
  await page.getByRole('link', { name: '新疆时时彩' }).first().tap()
  await expect(page.getByRole('status', { name: '载入中' })).toBeVisible()
  await page.goBack()
  await page.getByRole('link', { name: '立即投注' }).first().tap()
  await expect(page).toHaveURL(/Bet\/60$/)
})

test('a phone on its side leaves room for the board', async ({ page }) => {
  await page.setViewportSize({ width: 740, height: 360 })
  await page.goto(`main.html#/Bet/${XJSSC}`)
  // A tap goes through only if nothing else lies over the button, so picking in all five places
  // shows that head and foot leave them reachable.
  await pick(page, fiveStar)
  await expect(foot(page)).toContainText('您选择了1 注')
})

test('the first whole pick leaves its row in view', async ({ page }) => {
  await page.goto(`main.html#/Bet/${XJSSC}`)
  const { 个: last, ...others } = fiveStar
  await pick(page, others)
  // The last pick is made from the very bottom, where the foot bar, once it has more to tell,
  // could grow over the row.
  await page.evaluate(() => window.scrollTo(0, document.body.scrollHeight))
  await pick(page, { 个: last })
  await expect(foot(page)).toContainText('您选择了1 注')
  const bottom = () => section(page, '个').evaluate((row) => row.getBoundingClientRect().bottom)
  const bar = await foot(page).boundingBox()
  // Asked repeatedly, since the page may still be scrolling. The row has to end where the bar
  // begins; rounding up allows for fractions of a pixel, and a missing bar gives 0 and fails.
  await expect.poll(bottom).toBeLessThanOrEqual(Math.ceil(bar?.y ?? 0))
})

test('with a system font at 135 % nothing of head and foot is cut off on narrow phones', async ({ page }) => {
  // enlarges all text as the phone's own setting does
  await page.addInitScript(() => {
    // Waits for the first change of the ready state, as the head may not exist yet when the script
    // is run.
    const enlarge = () => {
      const style = document.createElement('style')
      style.textContent = 'html { -webkit-text-size-adjust: 135% !important }'
      document.head.append(style)
    }
    // before the client measures it
    document.addEventListener('readystatechange', enlarge, { once: true })
  })
  await page.setViewportSize({ width: 360, height: 640 })
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await pick(page, fiveStar)
  await expect(foot(page)).toContainText('共2 元')
  for (const width of [360, 320]) {
    await page.setViewportSize({ width, height: 640 })
    // Lists what reaches beyond the right edge. Handing back the start of the markup instead of a
    // count lets a failure name the element.
    const cut = await page.evaluate(() =>
      [...document.querySelectorAll('.k-bethead *, .k-betfoot *')]
        .filter((element) => element.getBoundingClientRect().right > window.innerWidth)
        .map((element) => element.outerHTML.slice(0, 80)),
    )
    expect(cut).toEqual([])
  }
  await expect(page.getByRole('combobox', { name: '模式' })).toBeInViewport()
})

test('a second tap on the cart does not bet what it holds', async ({ page, platform }) => {
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await pick(page, fiveStar)
  await page.getByRole('button', { name: '添加 注单' }).tap()
  const basket = page.getByRole('button', { name: '号码篮' })
  const { x = 0, width = 0 } = (await basket.boundingBox()) ?? {}
  // its files have loaded, so the cart opens before the second tap
  await basket.tap()
  await expect(page.getByRole('heading', { name: '购彩车' })).toBeVisible()
  // however slow that one is, it doesn't meet the bet
  const bet = await page.getByRole('button', { name: '马上投注' }).boundingBox()
  // A tap lands in the middle of the basket's button, at x + width / 2. The bet button of the cart
  // has to begin to the right of that point.
  expect(bet?.x).toBeGreaterThan(x + width / 2)
  await page.getByRole('button', { name: '继续添加注单' }).tap()
  await doubleTap(basket)
  // a bet, or the question before it, would take a moment
  await page.waitForTimeout(500)
  await expect(foot(page)).toContainText('已选1注，共2元')
  await expect(page.getByRole('button', { name: '马上投注' })).toBeEnabled()
  await expect(dialog(page)).toBeHidden()
  // Asks the platform itself, so a bet that went through without any message would be found too.
  expect(await platform.booked('playerone')).toEqual([])
})

test('double taps add one bet to the cart and remove one, and the way back leads to the same numbers', async ({
  page,
}) => {
  const place = () => page.evaluate(() => window.scrollY)

  await page.setViewportSize({ width: 360, height: 640 })
  await page.goto(`main.html#/Bet/${XJSSC}`)
  await choosePlay(page, '定位胆', '定位胆')
  for (const digit of '12') {
    await pick(page, { 个: digit })
    await page.getByRole('button', { name: '添加 注单' }).tap()
  }
  await pick(page, { 个: '3' })
  await doubleTap(page.getByRole('button', { name: '添加 注单' }))
  const before = await place()
  // The place must differ clearly from the top, or finding it again later would prove nothing.
  expect(before).toBeGreaterThan(100)
  await page.getByRole('button', { name: '号码篮 3' }).tap()
  await expect(page.getByRole('heading', { name: '购彩车' })).toBeInViewport()
  const remove = page.getByRole('button', { name: '删除' }).first()
  await doubleTap(remove)
  // Three bets less one: the second tap of the pair must not remove the bet that has moved up into
  // the same place.
  await expect(foot(page)).toContainText('已选2注，共4元')
  // who taps on and on means it
  await tapOften(remove, 6, 300)
  await expect(foot(page)).toContainText('已选0注')
  await expect(page.getByText('购彩车里还没有注单')).toBeVisible()

  await page.getByRole('button', { name: '继续添加注单' }).tap()
  await expect.poll(place).toBe(before)
  await page.locator('.k-kind').tap()
  await page.getByRole('button', { name: '信用' }).tap()
  await expect(page.getByRole('heading', { name: '总和-龙虎和' })).toBeInViewport()
  // Another way of betting starts at the top; the place kept for the earlier board doesn't apply
  // to it.
  expect(await place()).toBe(0)
})
