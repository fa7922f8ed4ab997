import type { Page } from '@playwright/test'

/** The board of the pattern lock, where its points are, and how to draw on it. */
export async function patternBoard(page: Page) {
  const board = page.getByLabel('手势密码', { exact: true })
  const { x, y, width } = (await board.boundingBox()) ?? { x: 0, y: 0, width: 0 }
  const middleOf = (point: number) => ({
    x: x + (width / 14) * (3 + 4 * ((point - 1) % 3)),
    y: y + (width / 14) * (3 + 4 * Math.floor((point - 1) / 3)),
  })

  async function draw(...points: number[]) {
    for (const [index, point] of points.entries()) {
      const { x, y } = middleOf(point)
      await page.mouse.move(x, y)
      if (!index) await page.mouse.down()
    }
    await page.mouse.up()
  }

  return { board, middleOf, draw }
}
