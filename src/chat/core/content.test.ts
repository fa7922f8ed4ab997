/*
 * Checks how `readContent` turns a message's type and raw content into something to show: the
 * links of a text, the addresses of a picture, and records sent as JSON. The cases go through the
 * helper `read`, and bad input is expected to come back as the kind `unreadable`, not as an
 * exception. The picture tests first store the server line that addresses are resolved against,
 * and local storage is cleared after each of them.
 */
import { afterEach, describe, expect, it } from 'vitest'
import { AppStorage } from '@/core/device/storage'
import { ChatConstants } from './constants'
import { readContent } from './content'

const { IMAGE, EMOTION, BET, BET_PLAN, RED_PACK_ACTIVITY, TEXT } = ChatConstants.messageType

/**
 * Strings pass through unchanged, so that a case can hold broken JSON. Other values are serialized
 * first: null arrives as the text `null`, which parses well but has no fields to read.
 */
const read = (type: number, content: unknown) =>
  readContent({ type, content: typeof content === 'string' ? content : JSON.stringify(content) })

describe('the links of a text', () => {
  it.each([
    ['看 https://star.example/a?b=1。好', 'https://star.example/a?b=1', 'https://star.example/a?b=1'],
    ['http://www.star.example', 'http://www.star.example', 'http://www.star.example'],
    ['走势www.star.example看看', 'www.star.example', 'http://www.star.example'],
    ['ftp://star.example/x', 'ftp://star.example/x', 'ftp://star.example/x'],
    ['请写信到 tom.li@star.com.cn', 'tom.li@star.com.cn', 'mailto:tom.li@star.com.cn'],
  ])('%s', (content, text, href) => {
    const message = read(TEXT, content)
    const parts = message.kind === 'text' ? message.parts : []
    // Joined together, the parts must give the content again, so splitting may neither lose nor
    // add a character.
    expect(parts.map((part) => part.text).join('')).toBe(content)
    expect(parts.filter((part) => part.href)).toEqual([{ text, href }])
  })

  it('are none in what only looks like markup or a script', () => {
    const content = '<a href="javascript:alert(1)">javascript:alert(1)</a>'
    expect(read(TEXT, content)).toEqual({ kind: 'text', parts: [{ text: content }] })
  })
})

describe('a picture', () => {
  afterEach(() => localStorage.clear())

  it('is shown small, and whole behind it', () => {
    AppStorage.local.set(AppStorage.keys.API_PROXY, 'https://line.test')
    // The "d" goes before the last point only, hence `a.bd.jpg` and not `ad.b.jpg`.
    expect(read(IMAGE, '/files/a.b.jpg')).toEqual({
      kind: 'image',
      url: 'https://line.test/files/a.b.jpg',
      preview: 'https://line.test/files/a.bd.jpg',
    })
  })

  // Backslashes count as slashes in web addresses, so the third case names another host just like
  // the second.
  it.each([
    'https://evil.test/a.png',
    '//evil.test/a.png',
    '\\\\evil.test/a.png',
    'javascript:alert(1)',
    'data:,x',
  ])('never comes from elsewhere: %s', (content) => {
    AppStorage.local.set(AppStorage.keys.API_PROXY, 'https://line.test')
    expect(read(IMAGE, content)).toEqual({ kind: 'unreadable' })
  })

  it('stays on the host when the path tries to become one', () => {
    AppStorage.local.set(AppStorage.keys.API_PROXY, 'https://line.test')
    // Appended to the line as mere text, the first would give the host `line.test.evil.test`, and
    // the second would turn `line.test` into a user name. The third has the path
    // `//evil.test/a.png`, which would name a host if it were resolved once more.
    for (const content of ['.evil.test/a.png', '@evil.test/a.png', '/.//evil.test/a.png']) {
      const { url, preview } = read(IMAGE, content) as { url: string; preview: string }
      expect([new URL(url).host, new URL(preview).host]).toEqual(['line.test', 'line.test'])
    }
  })
})

describe('a record', () => {
  const bet = {
    gameName: '时时彩',
    lotteryGameID: 60,
    betTypeName: '前三',
    betTypeCode: '21',
    multiple: 5,
    count: 27,
    betNumber: '1,2,3',
  }

  it('holds its checked fields and no others', () => {
    // The code arrives as the text "21" and comes out as a number, while `onclick` is dropped
    // because only named fields are copied.
    expect(read(BET, { ...bet, onclick: 'x' })).toEqual({ kind: 'bet', bet: { ...bet, betTypeCode: 21 } })
    const plan = { ...bet, betTypeCode: 21, planID: 7, planName: 'ZQ1234567', history: ['1-5-5-2-中'] }
    expect(read(BET_PLAN, plan)).toEqual({ kind: 'plan', plan })
    const packet = { activityID: 'ab12', title: '好运' }
    expect(read(RED_PACK_ACTIVITY, packet)).toEqual({ kind: 'redPacket', packet })
  })

  it.each([
    [BET, 'no JSON'],
    [BET, null],
    [BET, { ...bet, lotteryGameID: '../../Contract/Accept' }],
    [BET, { ...bet, count: 1.5 }],
    [BET, { ...bet, gameName: { toString: 'x' } }],
    [BET_PLAN, bet],
    [RED_PACK_ACTIVITY, { title: '好运' }],
    [EMOTION, 'chat-emotion-img16'],
    [EMOTION, 'x'],
  ])('of type %i is unreadable as %j', (type, content) => {
    expect(read(type, content)).toEqual({ kind: 'unreadable' })
  })

  it('may be an emotion by its number', () => {
    expect(read(EMOTION, 'chat-emotion-img12')).toEqual({ kind: 'emotion', n: 12 })
  })
})
