import { toMilli } from '@/core/money'
import type { Controls } from './control'
import { reply } from './http'
import { gameOf } from './lotteries'
import type { World } from './world'

/** The server's side of `platformControl`: runs one control by its name. */
export function makeControls(world: () => World, reset: () => void) {
  function account(userName: string) {
    const player = world().players.find(userName)
    if (!player) throw reply(400, `No account '${userName}'`)
    return player
  }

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
      const game = gameOf(gameId)
      if (!game.period) throw reply(400, `Game ${gameId} has no issues`)
      if (winningNumber) draws.choose(game, winningNumber)
      clock.set(draws.nextDrawTime(game))
      return draws.last(game)
    },
    chooseDraw: (gameId, winningNumber) => world().draws.choose(gameOf(gameId), winningNumber),
    changeOffer: (gameId, changes) => world().offers.change(gameId, changes),
    switchPlay: (gameId, code, isOpen) => world().offers.switchPlay(gameId, code, isOpen),
    discountPlay: (gameId, code, points) => world().offers.discountPlay(gameId, code, points),
    setWallet: (userName, amount) => {
      account(userName).wallet = toMilli(amount)
    },
    signIn: (userName, seconds) => world().players.login(account(userName), undefined, seconds),
  }

  return (name: string, args: unknown[]) => {
    const control = controls[name as keyof Controls] as ((...args: unknown[]) => unknown) | undefined
    if (!control) throw reply(404, `No control '${name}'`)
    return { value: reply(200, { result: control(...args) }) }
  }
}
