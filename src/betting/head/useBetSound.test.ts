/*
 * Runs useBetSound without a browser's audio or a real hub. A fake Audio class lists in `playing`
 * what sounds at the moment, and pushes go straight to the handlers that useBetSound handed to the
 * mocked usePageHub. Before each test a page opens in its own effect scope, and the returned
 * function stops it afterwards.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope, nextTick } from 'vue'
import { usePageHub } from '@/core/hub'
import { store, useStoreModule } from '@/core/store'
import { openUserInfo } from '@/testing/userInfo'
import { betModule } from '../game/betModule'
import { cover, revealed } from '../instantDraw/instantDraw'
import { useBetSound } from './useBetSound'

// Vitest hoists this above the imports, so useBetSound already gets the mock, whose recorded
// arguments `push` reads.
vi.mock('@/core/hub')

/** The file names of the sounds that are playing. */
let playing: string[]
/**
 * While set, play() rejects with it.
 */
let refusal: Error | undefined

class Player {
  src = ''
  paused = true
  load() {}
  /**
   * Nothing is awaited here, so the name is listed before `push` returns and the tests can check
   * it at once.
   */
  async play() {
    if (refusal) throw refusal
    this.paused = false
    playing.push(this.name)
  }
  pause() {
    this.paused = true
    playing = playing.filter((name) => name !== this.name)
  }
  private get name() {
    return /(\w+)\.mp3/.exec(this.src)?.[1] ?? ''
  }
}

/**
 * Reaches only the page opened last. The serial number stays the same, so a different winning
 * number makes a new draw.
 */
const push = (WinningNumber: string, more = {}) =>
  vi.mocked(usePageHub).mock.lastCall?.[0].on?.ReceiveWinningNumber?.({
    LotteryID: 1,
    SerialNumber: '1001',
    WinningNumber,
    ...more,
  })

/** Forgets the sounds so far and pushes a new draw. */
function drawAnew(WinningNumber: string) {
  playing = []
  push(WinningNumber)
  return playing
}

let sound: ReturnType<typeof useBetSound>

function openPage() {
  const page = effectScope()
  sound = page.run(useBetSound) as typeof sound
  return page
}

beforeEach(() => {
  vi.stubGlobal('Audio', Player)
  playing = []
  refusal = undefined
  localStorage.clear()
  const closeStore = openUserInfo()
  const modules = effectScope()
  // Game 1 is the one that `push` sends draws for by default.
  modules.run(() => useStoreModule('bet', { ...betModule(), state: { ...betModule().state, gameId: 1 } }))
  const page = openPage()
  return () => {
    page.stop()
    modules.stop()
    closeStore()
  }
})

test('a draw of the open game is heard once', () => {
  push('1,2,3,4,5', { LotteryID: 2 })
  expect(playing).toEqual([])
  push('1,2,3,4,5')
  push('1,2,3,4,5')
  expect(playing).toEqual(['award'])
})

test('a sound that the browser refused can play at the next occasion', () => {
  refusal = new DOMException('the player has not touched the page', 'NotAllowedError')
  expect(drawAnew('1')).toEqual([])
  refusal = undefined
  // Needs another number, because the refused draw is already remembered and would be skipped as a
  // repeat.
  expect(drawAnew('2')).toEqual(['award'])
})

test('switching the sounds off ends them at once, and for the next start too', async () => {
  push('1')
  sound.betSound_switchAudioMuted()
  await nextTick()
  expect(playing).toEqual([])

  // Unmutes only the store, so the silence of the reopened page comes from the stored choice.
  store.dispatch('USER_INFO_AUDIO_MUTED', { audioMuted: false })
  const reopened = openPage()
  expect(drawAnew('2')).toEqual([])
  reopened.stop()
})

test('a win under a card is heard when the card is scratched', async () => {
  const win = () => vi.mocked(usePageHub).mock.lastCall?.[0].on?.BetAwardNotify?.(undefined)
  cover()
  // Lets the watcher handle the covering first. It would otherwise run after the win and play it
  // under the card.
  await nextTick()
  win()
  expect(playing).toEqual([])
  revealed()
  await nextTick()
  expect(playing).toEqual(['win'])
})

test('a hidden page is silent', () => {
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  push('1')
  hidden.mockReturnValue(false)
  sound.betSound_eventCloseIssue()
  // The draw pushed while hidden is dropped, not played late.
  expect(playing).toEqual(['closeIssue'])
  hidden.mockReturnValue(true)
  document.dispatchEvent(new Event('visibilitychange'))
  expect(playing).toEqual([])
  hidden.mockRestore()
})
