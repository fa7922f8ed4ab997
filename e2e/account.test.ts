import type { Page } from '@playwright/test'
import { expect, test } from './client'
import { dialog, section } from './places'

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' })

/** Closes a message that has this text. */
async function read(page: Page, text: string) {
  await expect(dialog(page).last()).toContainText(text)
  await button(page, /^确认\(/).click()
}

test.describe('the account page', () => {
  test('leads an agent to his players, and has his new name and picture', async ({ page, signIn }) => {
    await signIn('agentone')
    await page.goto('main.html#/MyAccountCenter')
    await expect(section(page, '报表中心').getByText('团队报表')).toBeVisible()
    await expect(section(page, '用户管理').getByRole('link')).toHaveText([
      '用户管理',
      '新增用户',
      '推广链接',
      '工资管理',
      '半月分红管理',
    ])

    await button(page, '修改昵称').click()
    await page.getByPlaceholder('我的昵称').fill('')
    await button(page, '确认').click()
    await expect(page.getByRole('alert')).toHaveText('昵称栏位必须输入')
    await page.getByPlaceholder('我的昵称').fill('<b>星河')
    await button(page, '确认').click()
    await read(page, '昵称:<b>星河 修改成功!')
    await expect(page.getByRole('heading', { level: 1 })).toHaveText('<b>星河')

    await button(page, '更换头像').click()
    await button(page, '头像6').click()
    await button(page, '确认').click()
    await read(page, '头像修改成功!')
    await button(page, '取消').click()
    await page.reload()
    await expect(page.getByRole('heading', { level: 1 })).toHaveText('<b>星河')
    await button(page, '更换头像').click()
    await expect(button(page, '头像6')).toHaveAttribute('aria-pressed', 'true')
  })

  test('is of use even when nothing is known of the account', async ({ page, signIn, platform }) => {
    await signIn('playerone')
    await platform.disturb('/api/AccountCenter/GetSecurityCenterData', { status: 500 })
    await page.goto('main.html#/MyAccountCenter')
    await read(page, '页面载入失败，请稍后重试!')
    await expect(page.getByText('¥1000')).toBeVisible()
    await expect(page.getByText('团队报表')).toBeHidden()
    await expect(page.getByText('用户管理')).toBeHidden()
    await page.getByText('银行卡管理').click()
    await expect(page).toHaveURL(/#\/BankCard$/)
    await page.goBack()
    await button(page, '退出登陆').click()
    await button(page, '确认').click()
    await expect(page).toHaveURL(/#\/Login$/)
  })
})
