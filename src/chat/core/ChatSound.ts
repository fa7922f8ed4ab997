/** Plays a sound for new messages. Silent on pages without an audio element "chatSound". */
export const ChatSound = {
  async sound(isEnabled?: boolean) {
    const player = document.getElementById('chatSound')
    if (!isEnabled || !(player instanceof HTMLAudioElement) || !player.paused) return
    player.currentTime = 0
    await player.play().catch(console.error)
  },
}
