/*
 * Builds a table of controls over the running world and returns a function that runs one by its
 * name and wraps its result in a reply. The controls that need the world ask `world()` on each
 * call instead of keeping it, so they follow it when it is replaced. Unknown accounts, rooms and
 * control names are thrown as ready replies with an error status.
 */
import { CashFlowType } from '@/core/constants'
import { fromMilli, toMilli } from '@/core/values/money'
import { HOUR } from './clock'
import type { Controls } from './control'
import { reply } from './http'
import { gameOf, gameWithIssues } from './lotteries'
import type { World } from './world'

/** The server's side of `platformControl`: runs one control by its name. */
export function makeControls(world: () => World, reset: Controls['reset']) {
  function account(userName: string) {
    const player = world().players.find(userName)
    if (!player) throw reply(400, `No account '${userName}'`)
    return player
  }

  const controls: Controls = {
    reset,
    setClock: (time) => world().clock.set(time),
    moveClock: (milliseconds) => world().clock.move(milliseconds),
    setMinute(minute, second = 0) {
      const { clock } = world()
      // Goes back to the full hour, then adds the wanted minutes and seconds. At 14:37:20,
      // `setMinute(5, 30)` sets 14:05:30. The clock tells its listeners nothing about such a step
      // back.
      clock.set(clock.now() - (clock.now() % HOUR) + (60 * minute + second) * 1000)
    },
    push: (method, payload, audience) => world().hub.push(method, payload, audience),
    dropHub: (at) => world().hub.disconnect(at),
    disturb: (path, disturbance) => world().disturb(path, disturbance),
    captchaCode: (image) => world().captchas.codeOf(image),
    draw(gameId, winningNumber) {
      const { clock, draws } = world()
      const game = gameWithIssues(gameId)
      // The number must be chosen before the clock moves: `clock.set` runs the clock's listeners
      // before it returns, and the draw happens then.
      if (winningNumber) draws.choose(game, winningNumber)
      clock.set(draws.nextDrawTime(game))
      return draws.last(game)
    },
    chooseDraw: (gameId, winningNumber) => world().draws.choose(gameOf(gameId), winningNumber),
    changeOffer: (gameId, changes) => world().offers.change(gameId, changes),
    switchPlay: (gameId, code, isOpen) => world().offers.switchPlay(gameId, code, isOpen),
    discountPlay: (gameId, code, points) => world().offers.discountPlay(gameId, code, points),
    setWallet(userName, amount) {
      const player = account(userName)
      // The wallet is changed by a booking of the difference, so that the records add up. Going
      // from 80 to 100 yuan books 20 as a deposit, and from 80 to 50 books -30 as a withdrawal. An
      // equal amount books 0, as a withdrawal.
      const missing = toMilli(amount) - player.wallet
      const type = missing > 0 ? CashFlowType.MANAUALDEPOSIT : CashFlowType.MANAUALWITHDRAW
      world().wallets.book(player, type, missing)
    },
    booked(userName) {
      const player = account(userName)
      // Flows are matched by the player object itself, not by the user name.
      return world()
        .wallets.cashFlows.filter((flow) => flow.player === player)
        .map(({ amount }) => fromMilli(amount))
    },
    pay: (userName, type, amount, note) =>
      world().wallets.book(account(userName), type, toMilli(amount), { note }),
    settleMoney(userName, isAccepted) {
      const { cashier, hub } = world()
      for (const request of cashier.waiting(account(userName))) cashier.settle(request, isAccepted)
      // Sent once, after all requests are settled, and also when none was waiting.
      if (!isAccepted) hub.push('CancelDepositNotify', null, { userName })
    },
    openAccount: (details) => world().players.create(details),
    changeAccount: (userName, changes) => {
      // The braces keep `Object.assign` from handing the whole player back as the control's
      // result.
      Object.assign(account(userName), changes)
    },
    say(userName, to, content, type) {
      const { chatRooms } = world()
      const player = account(userName)
      const room = chatRooms.named(player, to)
      if (!room) throw reply(400, `${userName} has no room '${to}'`)
      chatRooms.sayAs(player, room, content, type)
    },
    signIn: (userName, seconds) => world().players.login(account(userName), undefined, seconds),
  }

  return (name: string, args: unknown[]) => {
    const control = controls[name as keyof Controls] as ((...args: unknown[]) => unknown) | undefined
    if (!control) throw reply(404, `No control '${name}'`)
    // The arguments arrive as a list in the order of the control's parameters. A control that
    // returns nothing leaves `result` undefined, which JSON drops.
    return { value: reply(200, { result: control(...args) }) }
  }
}
