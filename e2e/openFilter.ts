import type { Page } from '@playwright/test'
import { section } from './places'

/** Opens a play of the number filter by way of the player's favourites, of which there are none yet. */
export async function openFilter(page: Page, gameId: number, group: string, subGroup: string, play: string) {
  await page.goto(`main.html#/Bet/${gameId}`)
  await page.getByRole('button', { name: '官方' }).click()
  await page.getByRole('button', { name: '做号' }).click()
  await page.getByRole('button', { name: '添加玩法' }).click()
  await page.getByRole('button', { name: group, exact: true }).click()
  await section(page, subGroup).getByRole('button', { name: play }).click()
  await page.getByRole('button', { name: '完成' }).click()
  await page.getByRole('button', { name: '生成号码' }).waitFor()
}
