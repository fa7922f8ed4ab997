import { computed, onScopeDispose, watch } from 'vue'
import { AppStorage } from '@/core/device/storage'
import { usePageHub } from '@/core/hub'
import { store } from '@/core/store'
import { isCovered } from '../instantDraw/instantDraw'
import awardSound from './sounds/award.mp3?no-inline'
import closeIssueSound from './sounds/closeIssue.mp3?no-inline'
import winSound from './sounds/win.mp3?no-inline'

declare module '@/core/hub/adapters' {
  interface HubPushes {
    /** Pushed when one of the player's bets has won. */
    BetAwardNotify: unknown
  }
}

const { local, keys } = AppStorage

function createPlayer(sound: string) {
  const player = new Audio()
  player.preload = 'none'
  player.src = sound
  return player
}

/** Plays a sound when an issue closes, when it is drawn, and when the player has won. */
export function useBetSound() {
  const closeIssue = createPlayer(closeIssueSound)
  const award = createPlayer(awardSound)
  const win = createPlayer(winSound)
  const players = [closeIssue, award, win]

  const betSound_audioMuted = computed(() => store.state.userinfo.audioMuted)
  if (local.get(keys.BET_AUDIO_MUTED)) store.dispatch('USER_INFO_AUDIO_MUTED', { audioMuted: true })

  function betSound_switchAudioMuted() {
    const audioMuted = !betSound_audioMuted.value
    local.set(keys.BET_AUDIO_MUTED, audioMuted)
    store.dispatch('USER_INFO_AUDIO_MUTED', { audioMuted })
  }

  function play(player: HTMLAudioElement) {
    if (betSound_audioMuted.value || document.hidden) return
    if (player.error) player.load()
    // a browser may refuse now and allow the next one
    player.play().catch(console.warn)
  }

  function silence() {
    for (const player of players) {
      if (player.paused) continue
      player.pause()
      player.currentTime = 0
    }
  }

  /** Loads the sounds with the first tap, because iPhones only play sounds that a tap has loaded. */
  function loadWithTap() {
    if (betSound_audioMuted.value) return
    document.removeEventListener('click', loadWithTap)
    for (const player of players) {
      if (player.paused) player.load()
      // set after loading, as the file would load twice otherwise
      player.preload = 'auto'
    }
  }

  const silenceHidden = () => document.hidden && silence()
  document.addEventListener('click', loadWithTap)
  document.addEventListener('visibilitychange', silenceHidden)
  watch([betSound_audioMuted, () => store.state.bet?.gameId], silence)
  onScopeDispose(() => {
    document.removeEventListener('click', loadWithTap)
    document.removeEventListener('visibilitychange', silenceHidden)
    silence()
  })

  /** Set when a bet has won whose card is not scratched yet. */
  let hasWon = false
  watch(isCovered, () => {
    if (hasWon) play(win)
    hasWon = false
  })

  let lastDraw = ''
  usePageHub({
    on: {
      ReceiveWinningNumber({ LotteryID, SerialNumber, WinningNumber }) {
        const { gameId, isMaintain } = store.state.bet ?? {}
        const draw = [LotteryID, SerialNumber, WinningNumber].join()
        if (LotteryID !== gameId || isMaintain || draw === lastDraw) return
        lastDraw = draw
        play(award)
      },
      BetAwardNotify() {
        if (isCovered.value) hasWon = true
        else play(win)
      },
    },
  })

  return { betSound_audioMuted, betSound_switchAudioMuted, betSound_eventCloseIssue: () => play(closeIssue) }
}
