/*
 * Makes pictures of four random digits and judges the answers that forms send back. A code is kept
 * in memory under a random id, and the form gets that id with the picture. Checking only reads
 * this store, so a right answer can be checked again until the picture is marked as spent.
 */
import { randomInt, randomUUID } from 'node:crypto'
import { GraphicsCaptchaResult } from '@/core/constants'
import type { Clock } from './clock'

const LENGTH = 4
const LIFETIME = 5 * 60_000

/** The answer to a captcha picture, as forms send it. */
export interface CaptchaAnswer {
  Data: string
  Code: string
}

export class Captchas {
  private readonly pictures = new Map<
    string,
    { code: string; image: string; expires: number; spent: boolean }
  >()

  constructor(private readonly clock: Clock) {}

  create() {
    // Joined as text, so leading zeros count: 0427 is not the same answer as 427.
    const code = Array.from({ length: LENGTH }, () => randomInt(10)).join('')
    const image = `data:image/svg+xml;base64,${Buffer.from(draw(code)).toString('base64')}`
    const data = randomUUID()
    this.pictures.set(data, { code, image, expires: this.clock.now() + LIFETIME, spent: false })
    return { Data: data, ImageBase64Str: image }
  }

  /**
   * The order of the tests decides the result: a spent picture gives REUSE even once its time is
   * up. One made at 0 ms still passes at 299,999 and is EXPIRED at 300,000.
   */
  check({ Data, Code }: Partial<CaptchaAnswer> = {}) {
    if (!Data || !Code) return GraphicsCaptchaResult.DATA_EMPTY
    const picture = this.pictures.get(Data)
    if (!picture) return GraphicsCaptchaResult.DECRYPT_ERROR
    if (picture.spent) return GraphicsCaptchaResult.REUSE
    if (picture.expires <= this.clock.now()) return GraphicsCaptchaResult.EXPIRED
    return picture.code === Code.trim() ? GraphicsCaptchaResult.SUCCESS : GraphicsCaptchaResult.FAIL
  }

  /** Uses up a picture. It stays valid until a request with it has been granted. */
  spend({ Data }: CaptchaAnswer) {
    const picture = this.pictures.get(Data)
    if (picture) picture.spent = true
  }

  /** What a picture shows, for tests that can't read it. */
  codeOf(image: string) {
    return [...this.pictures.values()].find((picture) => picture.image === image)?.code
  }
}

function draw(code: string) {
  const digits = [...code].map((digit, i) => {
    // randomInt leaves out its upper bound, so the last digit lands at x 93 to 99, inside the
    // width of 120.
    const [x, y] = [18 + i * 26 + randomInt(-3, 4), 30 + randomInt(-4, 5)]
    return `<text x="${x}" y="${y}" transform="rotate(${randomInt(-25, 26)} ${x} ${y - 9})" fill="hsl(${randomInt(360)} 60% 32%)">${digit}</text>`
  })
  const strokes = Array.from(
    { length: 5 },
    () =>
      `<path d="M0 ${randomInt(40)}Q60 ${randomInt(40)} 120 ${randomInt(40)}" fill="none" stroke="hsl(${randomInt(360)} 50% 55%)"/>`,
  )
  return `<svg xmlns="http://www.w3.org/2000/svg" width="120" height="40" viewBox="0 0 120 40" font-family="sans-serif" font-size="27" font-weight="700" text-anchor="middle"><rect width="120" height="40" fill="#f2f4f8"/>${strokes.join('')}${digits.join('')}</svg>`
}
