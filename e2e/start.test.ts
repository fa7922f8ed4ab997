import { expect, test } from './client'

test('a player starts the client, sees the lines and enters the app through one', async ({ page }) => {
  await page.goto('')
  await expect(page.getByText('线路1')).toBeVisible()
  await expect(page.getByText('线路2')).toBeVisible()
  await expect(page.locator('.line').first()).toContainText(/\d+ms/)

  await page.getByRole('button', { name: '进入' }).first().click()
  await expect(page).toHaveURL(/main\.html#\/Login$/)
})
