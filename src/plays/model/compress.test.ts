/*
 * Checks compression end to end: a play's text goes through the real lzma compressor script, and
 * the result is decompressed again and compared with the text. ScriptWorker stands in for the
 * browser's Worker and runs the script in a vm context. The later cases cover timing: edits during
 * a run, several callers at once, and a Worker that can't be created.
 */
import { readFileSync } from 'node:fs'
import { createContext, runInContext } from 'node:vm'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { ShiShiCai } from '../official/shiShiCai'
import { openPlay, testStake, type } from '../testing'
import { compressNumberText } from './compress'
import { crc16 } from './crc16'

/** Runs the script of a worker in the test's own thread. */
class ScriptWorker {
  onmessage?: (event: { data: { action: number; result?: unknown } }) => void
  /**
   * These are the globals the script sees. A fresh vm context has no timers, so setTimeout is
   * passed in, and `onmessage` must be replaced by the script before postMessage calls it.
   */
  private readonly scope = createContext({
    onmessage: null,
    setTimeout,
    postMessage: (data: { action: number }) => this.onmessage?.({ data }),
  })

  static started = 0

  constructor(url: string) {
    // Counts runs across instances, so a test that reads it has to reset it first.
    ScriptWorker.started++
    runInContext(readFileSync(`.${url}`, 'utf8'), this.scope)
  }

  postMessage(data: object) {
    this.scope.onmessage({ data })
  }

  terminate() {}
}

function decompress(bytes: Uint8Array) {
  const action = 2
  return new Promise((resolve) => {
    const worker = new ScriptWorker('/node_modules/lzma/src/lzma-d.js')
    // Messages with another action are ignored, so the promise settles on the decompressed result
    // alone.
    worker.onmessage = ({ data }) => data.action === action && resolve(data.result)
    worker.postMessage({ action, cbn: 1, data: bytes })
  })
}

beforeEach(() => vi.stubGlobal('Worker', ScriptWorker))
afterEach(() => vi.unstubAllGlobals())

/**
 * Distinct, ascending numbers from 10000 to 87469. Joined by commas they take 2500 * 5 + 2499 =
 * 14,999 characters, one short of the limit for level 5, so a single further entry crosses it.
 */
const numbers = Array.from({ length: 2500 }, (_, i) => String(10_000 + i * 31))

it.each([
  [4, 2 ** 20],
  [5, 2 ** 21],
] as const)('level %i uses a dictionary of %i bytes', async (level, dictionary) => {
  const text = numbers.join(',')
  const bytes = Buffer.from((await compressNumberText(text, level)) ?? '', 'base64')
  // An LZMA header starts with a properties byte, followed by the dictionary size as four
  // little-endian bytes.
  expect(bytes[0]).toBe(0x5d)
  expect(bytes.readUInt32LE(1)).toBe(dictionary)
  expect(await decompress(bytes)).toBe(text)
})

it('compresses a five-star text from 15,000 characters on', async () => {
  const play = type(openPlay(ShiShiCai, 'NumberPositionMatchFor5StarSingle'), numbers.join(','))
  expect(play.number).toHaveLength(14_999)
  await play.compressNumbers()
  expect(play.createTickets(testStake)).toMatchObject([{ compressedNumber: null, compressedNumberCrc: null }])

  // nothing is left of the numbers before an edit
  for (const last of ['99999', '99998']) {
    type(play, `${numbers.join(',')},${last}`)
    await play.compressNumbers()
    const [ticket] = play.createTickets(testStake)
    expect(await decompress(Buffer.from(ticket?.compressedNumber ?? '', 'base64'))).toBe(play.number)
    expect(ticket?.compressedNumberCrc).toBe(crc16(play.number).toString(16))
  }
})

it('bets what is typed when the tickets are made, whatever was being compressed', async () => {
  const play = type(openPlay(ShiShiCai, 'NumberPositionMatchFor5StarSingle'), `${numbers.join(',')},99999`)
  const compressing = play.compressNumbers()
  // The short text replaces the long one while its run is still pending, so the late result must
  // not end up in the ticket.
  if (play.textNumber) play.textNumber.input = '12345'
  play.checkTextNumber()
  play.recount()
  await compressing
  expect(play.createTickets(testStake)).toMatchObject([{ number: '12345', count: 1, compressedNumber: null }])
})

it('works on the newest text only, and once for all who ask', async () => {
  ScriptWorker.started = 0
  const play = openPlay(ShiShiCai, 'NumberPositionMatchFor5StarSingle')
  type(play, `${numbers.join(',')},99999`)
  const older = play.compressNumbers()
  type(play, `${numbers.join(',')},99998`)
  const whenTypingRests = play.compressNumbers()
  await Promise.all([older, whenTypingRests, play.compressNumbers()])
  await play.compressNumbers()
  // One run for each of the two texts. The second call replaces the first run and the third joins
  // the second. The last comes after compressNumberText has dropped its finished run, so the play
  // itself must remember the result.
  expect(ScriptWorker.started).toBe(2)
  expect(play.createTickets(testStake)[0]?.compressedNumberCrc).toBe(crc16(play.number).toString(16))
})

it('leaves the text plain where no worker may run', async () => {
  // A throw inside the promise's executor becomes a rejection, which startRun turns into null.
  vi.stubGlobal('Worker', () => {
    throw new Error('refused')
  })
  expect(await compressNumberText('12345', 5)).toBeNull()
})
