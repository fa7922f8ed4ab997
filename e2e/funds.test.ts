import { expect, test } from './client'

const fundPassword = 'Zijinmima2024'

test('the first bank card comes with the fund password', async ({ page, signIn }) => {
  await signIn('nofundpwd')
  await page.goto('main.html#/BankCard')
  await expect(page.getByText('您还可以绑定 5 张银行卡')).toBeVisible()
  await page.getByRole('link', { name: '继续绑定银行卡' }).tap()

  await page.getByLabel('开户银行').selectOption('农业银行')
  await page.getByLabel('开户地省份').selectOption('浙江')
  await page.getByLabel('开户地城市').selectOption('杭州')
  await page.getByLabel('开户地省份').selectOption('海南')
  await page.getByLabel('支行名称').fill('城西支行')
  await page.getByLabel('持卡人姓名').fill('陈星河')
  await page.getByLabel('银行账号').fill('6228480010011167890')
  await page.getByLabel('确认账号').fill('6228480010011167809')
  await page.getByLabel('设置资金密码').fill(fundPassword)
  await page.getByLabel('确认资金密码').fill(fundPassword)
  await page.getByRole('button', { name: '确认绑定银行卡' }).tap()
  await expect(page.getByRole('alert')).toHaveText(['请选择城市', '两次输入的银行账号不一致'])

  await page.getByLabel('开户地城市').selectOption('三亚')
  await page.getByLabel('确认账号').fill('6228480010011167890')
  await page.getByRole('button', { name: '确认绑定银行卡' }).tap()
  const dialog = page.getByRole('dialog')
  await expect(dialog).toContainText('绑定成功!!')
  await dialog.getByRole('button').tap()
  await expect(page.getByText('**** **** 7890')).toBeVisible()
  await expect(page.getByText('您还可以绑定 4 张银行卡')).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('heading', { name: '绑定银行卡' })).toBeVisible()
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
  await expect(page.getByRole('alert')).toHaveCount(4)
  await page.getByLabel('USDT地址').fill(`0x${'9'.repeat(40)}`)
  await page.getByLabel('银行卡姓名').fill('陈星河')
  await page.getByLabel('第一张银行卡号').fill('6222021001116245702')
  await page.getByLabel('资金密码').fill('wrong')
  await add.tap()
  const dialog = page.getByRole('dialog')
  await expect(dialog).toContainText('资金密码错误')
  await dialog.getByRole('button').tap()
  await page.getByLabel('资金密码').fill(fundPassword)
  await add.tap()
  await expect(dialog).toContainText('绑定成功!!')
  await dialog.getByRole('button').tap()
  await expect(page.getByText('USDT ERC20')).toBeVisible()

  await page.getByRole('button', { name: '绑定购宝钱包' }).tap()
  await expect(dialog.getByRole('img', { name: '绑定购宝钱包' })).toBeVisible()
  await platform.moveClock(10_000)
  await expect(dialog).toBeHidden()
  await expect(page.getByText('GBplayerone')).toBeVisible()
})
