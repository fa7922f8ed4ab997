/*
 * Shared steps for logging in by hand. They have to run in the order of the page: name and
 * captcha, then the greeting, then the password; a test can stop after the greeting to take
 * another way. None of them waits for the home page, so a caller that expects to get in checks
 * that separately.
 */
import type { Locator, Page } from '@playwright/test'
import { expect } from './client'

type Platform = { captchaCode(image: string): Promise<string | undefined> }

export const PASSWORD = 'Xinglan2024'
export const CODE = '246810'

export const button = (place: Page | Locator, name: string | RegExp) =>
  place.getByRole('button', { name, exact: typeof name === 'string' })
export const wholeLogin = /^已确认问候语正确 +确定登录$/

export async function typeCaptcha(place: Page | Locator, platform: Platform) {
  // The captcha is solved from the address of its image, so it has to be read anew for each form.
  // An unknown image leaves the field empty.
  const image = await place.getByAltText('验证码').getAttribute('src')
  await place.getByPlaceholder('请输入验证码').fill((await platform.captchaCode(image ?? '')) ?? '')
}

/** Passes the first steps of the login page, up to the question for the secret. */
export async function passGreeting(page: Page, platform: Platform, loginId: string, next = '登录') {
  await page.getByPlaceholder('请输入用户名').fill(loginId)
  await typeCaptcha(page, platform)
  await button(page, next).click()
  await button(page, '相符').click()
}

export async function logIn(page: Page, platform: Platform, loginId: string, password = PASSWORD) {
  await passGreeting(page, platform, loginId)
  await page.getByPlaceholder('请输入您的密码').fill(password)
  await button(page, wholeLogin).click()
}

export const expectHome = async (page: Page) => {
  await expect(page).toHaveURL(/main\.html#\/$/)
  // The address alone could match before anything is drawn; the five tabs show that the page is
  // there.
  await expect(page.locator('.k-tabbar > *')).toHaveCount(5)
}
