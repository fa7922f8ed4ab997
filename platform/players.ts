import { randomUUID } from 'node:crypto'
import { type CurrencyType, LoginType, TokenVerifyResult } from '@/core/constants'
import { accounts, newAccount } from './accounts'
import type { Clock } from './clock'
import { reply } from './http'

/** Where withdrawals go. */
export interface BankCard {
  /** The bank's code. */
  bank: string
  holder: string
  number: string
}

/** An account and its settings. Changes take effect at the next login. */
export interface Player {
  userName: string
  nickName: string
  password: string
  isAgent: boolean
  /** The user name of the agent directly above. */
  agent?: string
  /** When the account was opened. The ready ones have no date, as their records are older than the stand-in. */
  opened?: number
  lastLogin?: number
  /** In thousandths of a yuan; only `Wallets` changes it. */
  readonly wallet: number
  /** The greeting that the login page shows; empty when none is set. */
  greetings: string
  /** The number of the head picture. */
  headPicture: string
  email?: string
  /** The code that the account's authenticator app always shows. */
  googleCode?: string
  /** The steps that ask for that code, as a sum of `GoogleAuthenticatorItem`s. */
  googleItems: number
  questions?: { code: number; text: string; answer: string }[]
  /** One of the questions is asked at every login, as if each came from another address. */
  asksQuestions: boolean
  /** The numbers 1 to 9 of the pattern's points in drawing order. */
  pattern?: string
  /** The pattern may be drawn in place of the login password. */
  patternLogin: boolean
  hasWeChat: boolean
  /** Asked for when the player moves money; empty when none is set. */
  fundPassword: string
  /** Asked for before the first bet of every login, as if the player had moved to another address. */
  betPassword?: string
  /** The bet password is set but not asked for. */
  betPasswordOff?: boolean
  /** The first one bound comes first. */
  bankCards: readonly BankCard[]
  /** For withdrawals, by the key of the chain. */
  usdtAddresses: Partial<Record<CurrencyType, string>>
  /** How much the player has to bet before a withdrawal, in yuan. */
  drawLimit?: number
  /** The currency of the one-dollar promotion. */
  luckyShares: number
  /** The account at the electronic purse. */
  purse?: string
  disabledNote?: string
}

/** The ready accounts were opened long ago. */
const LONG_AGO = Date.parse('2024-03-18T10:00:00+08:00')

export const openingDate = ({ opened = LONG_AGO }: Player) => new Date(opened)
export const lastLoginDate = (player: Player) => new Date(player.lastLogin ?? openingDate(player))

interface Login {
  player: Player
  type: LoginType
  expires: number
  ended?: TokenVerifyResult
}

const TOKEN_SECONDS = 3600

/** The accounts and their tokens. */
export class Players {
  private readonly byName = new Map<string, Player>()
  private readonly logins = new Map<string, Login>()

  constructor(private readonly clock: Clock) {
    for (const account of accounts) this.add({ ...account })
  }

  /** Opens an account without money, greeting, fund password or bank card. */
  create(details: Partial<Player> & Pick<Player, 'userName'>) {
    return this.add({
      ...newAccount,
      nickName: '',
      wallet: 0,
      greetings: '',
      fundPassword: '',
      bankCards: [],
      opened: this.clock.now(),
      ...details,
    })
  }

  all() {
    return [...this.byName.values()]
  }

  find(userName: string) {
    return this.byName.get(userName.toLowerCase())
  }

  /** Logs the player in; whoever was logged in as the same player is logged out. */
  login(player: Player, type: LoginType = LoginType.ACCOUNT_PASSWORD, seconds = TOKEN_SECONDS) {
    this.end(player, TokenVerifyResult.DIFFERENT_USER)
    player.lastLogin = this.clock.now()
    return {
      Token: this.issueToken(player, type, seconds),
      UserName: player.userName,
      NickName: player.nickName,
      LoginType: type,
    }
  }

  /** Gives the player a new token. The old one stays valid until it lapses, as requests with it may be on their way. */
  refresh(token: string) {
    const { player, type } = this.verified(token)
    return this.issueToken(player, type, TOKEN_SECONDS)
  }

  /** Ends every login of the player; requests with the old tokens are refused with the reason. */
  end(player: Player, reason: TokenVerifyResult) {
    for (const login of this.logins.values()) if (login.player === player) login.ended ??= reason
  }

  /** Finds a player by token. Any other token is refused, with the reason as the reply's text. */
  byToken(token: string) {
    return this.verified(token).player
  }

  /** The same, but gives undefined in place of a refusal. */
  tryToken(token: string) {
    const login = this.logins.get(token)
    return login && this.reasonAgainst(login) === undefined ? login.player : undefined
  }

  private add(player: Player) {
    this.byName.set(player.userName.toLowerCase(), player)
    return player
  }

  private issueToken(player: Player, type: LoginType, seconds: number) {
    const token = randomUUID()
    this.logins.set(token, { player, type, expires: this.clock.now() + seconds * 1000 })
    return { access_token: token, expires_in: seconds, isAgent: player.isAgent }
  }

  private verified(token: string) {
    const login = this.logins.get(token)
    const reason = login ? this.reasonAgainst(login) : TokenVerifyResult.BLACKLIST
    if (!login || reason !== undefined) throw reply(401, `${reason}`)
    return login
  }

  private reasonAgainst({ ended, expires }: Login) {
    return ended ?? (expires <= this.clock.now() ? TokenVerifyResult.BLACKLIST : undefined)
  }
}
