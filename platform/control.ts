import type { CashFlowType } from '@/core/constants'
import type { Offer } from './betting/offers'
import type { Issue } from './draws'
import type { Audience } from './hub'
import type { Player, Players } from './players'
import type { Disturbance } from './world'

/** What tests can do to the running stand-in, apart from using it as a client. */
export interface Controls {
  /**
   * Starts afresh, now or at the given time: accounts, tokens, clock and everything that players did; hub connections
   * drop.
   */
  reset(time?: number): void
  setClock(time: number): void
  moveClock(milliseconds: number): void
  /** Goes to a time within the running hour, so that tests meet the same issues whenever they run. */
  setMinute(minute: number, second?: number): void
  /** Sends a hub push to everybody, or to one group or player. */
  push(method: string, payload: unknown, audience?: Audience): void
  /**
   * Drops all hub connections, now or at the next call of a hub method such as `AddMessage`, whose answer is then
   * lost.
   */
  dropHub(at?: string): void
  /**
   * Makes the next replies of a route late or false, e.g. `disturb('/api/Bet/Confirm', { status: 500 })`, which bets
   * nothing. With `works: true` the bet is placed, and only its reply is lost.
   */
  disturb(path: string, disturbance: Disturbance): void
  /** What a captcha picture shows; `image` is the source of its `img` element. */
  captchaCode(image: string): string | undefined
  /** Moves the clock on to the game's next draw and returns the drawn issue; the number may be chosen. */
  draw(gameId: number, winningNumber?: string): Issue
  /** Chooses what a game draws next, at its time; for an instant game, the result of the next order. */
  chooseDraw(gameId: number, winningNumber: string): void
  /** Changes the terms of a game, e.g. `changeOffer(1, { FloorOdds: 1960 })`. `IsOfficialOffline` takes it offline. */
  changeOffer(gameId: number, changes: Partial<Offer>): void
  /** Closes or opens one bet-type code of a game. */
  switchPlay(gameId: number, code: number, isOpen: boolean): void
  /** Takes points off the payout rate of one bet-type code of a game. */
  discountPlay(gameId: number, code: number, points: number): void
  /** Sets a balance in yuan. The difference is booked as paid in or out by hand. */
  setWallet(userName: string, amount: number): void
  /** All changes of a player's wallet since the start, in yuan, oldest first. Payments are negative. */
  booked(userName: string): number[]
  /**
   * Adds an amount in yuan to a player's wallet, or takes it if it is negative. The records show it like any other
   * change.
   */
  pay(userName: string, type: CashFlowType, amount: number, note?: string): void
  /**
   * Accepts or refuses a player's open deposits and withdrawals, as the platform's staff do. A player who waits on
   * the deposit page is told that the order is gone.
   */
  settleMoney(userName: string, isAccepted: boolean): void
  /** Opens an account as an invitation link does, e.g. `openAccount({ userName: 'tomcat1', agent: 'agentone' })`. */
  openAccount(details: Partial<Player> & Pick<Player, 'userName'>): void
  /** Changes what the owner of an account, or the platform, has set. */
  changeAccount(userName: string, changes: Partial<Omit<Player, 'userName' | 'wallet'>>): void
  /** Writes in the chat: to the player's agent, to a player directly below, or to a group by its name. */
  say(userName: string, to: string, content: string, type?: number): void
  /** Logs a ready account in without the login page; `seconds` is the token's lifetime. */
  signIn(userName: string, seconds?: number): ReturnType<Players['login']>
}

type Remote = {
  [Name in keyof Controls]: (...args: Parameters<Controls[Name]>) => Promise<ReturnType<Controls[Name]>>
}

/** Drives the stand-in behind an origin: `await platformControl('http://localhost:5173').moveClock(60_000)`. */
export function platformControl(origin: string) {
  return new Proxy({} as Remote, {
    get:
      (_, name) =>
      async (...args: unknown[]) => {
        const response = await fetch(`${origin}/platform/${String(name)}`, {
          method: 'POST',
          body: JSON.stringify(args),
        })
        if (!response.ok) throw new Error(`${String(name)}: ${await response.text()}`)
        return (await response.json()).result
      },
  })
}
