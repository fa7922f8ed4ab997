import type { Controls } from './control'
import { reply } from './http'
import { lotteries } from './lotteries'
import type { World } from './world'

/** The server's side of `platformControl`: runs one control by its name. */
export function makeControls(world: () => World, reset: () => void) {
  const controls: Controls = {
    reset,
    now: () => world().clock.now(),
    setClock: (time) => world().clock.set(time),
    moveClock: (milliseconds) => world().clock.move(milliseconds),
    push: (method, payload, audience) => world().hub.push(method, payload, audience),
    dropHub: () => world().hub.disconnect(),
    disturb: (path, disturbance) => world().disturb(path, disturbance),
    captchaCode: (image) => world().captchas.codeOf(image),
    draw(gameId, winningNumber) {
      const { clock, draws } = world()
      const game = lotteries.get(gameId)
      if (!game?.period) throw reply(400, `No game ${gameId} with issues`)
      clock.set(draws.settleNext(game, winningNumber))
      return draws.last(game)
    },
    signIn(userName, seconds) {
      const player = world().players.find(userName)
      if (!player) throw reply(400, `No account '${userName}'`)
      return world().players.login(player, undefined, seconds)
    },
  }

  return (name: string, args: unknown[]) => {
    const control = controls[name as keyof Controls] as ((...args: unknown[]) => unknown) | undefined
    if (!control) throw reply(404, `No control '${name}'`)
    return { value: reply(200, { result: control(...args) }) }
  }
}
