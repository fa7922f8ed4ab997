/*
 * Leads a player from a login id to a token through steps that are linked by short-lived passes.
 * The greeting step checks the captcha and marks the id as greeted, which the password and pattern
 * steps rely on. A right secret leads to proceed, which logs in at once or hands out a pending
 * AuthToken; finish then redeems that token against an authenticator code or an answer. A right
 * but weak password earns a ticket instead of a login.
 */
import {
  GoogleAuthenticatorItem,
  GraphicsCaptchaResult,
  LoginResult,
  LoginType,
  TokenVerifyResult,
} from '@/core/constants'
import type { CaptchaAnswer } from '../captchas'
import { invalid, reply } from '../http'
import { Passes } from '../passes'
import { DEFAULT_PASSWORD, isStrongPassword, passwordRule } from '../passwords'
import type { Player } from '../players'
import type { Area, World } from '../world'

const TRIES = 5
const GREETING_LENGTH = 20

interface Identity {
  LoginId: string
  GraphicsCaptcha: CaptchaAnswer
}

/** The steps from a login id to a token, and the token's end. */
export function login({ clock, players, captchas, passwordTickets }: World): Area {
  /** Login ids whose captcha and greeting step was passed; the later steps need no new captcha. */
  const greeted = new Passes<true>(clock, 10)
  /** Logins that still owe an authenticator code or an answer. */
  const pending = new Passes<{ player: Player; type: LoginType }>(clock, 10)
  // Keys begin with "password" or "pattern", so the two ways to log in are counted and locked
  // apart from each other.
  const wrongTries = new Passes<number>(clock, 5)

  // The 0 tells the client that the captcha is not at fault, so the outcome is in Result.
  const answer = (Result: LoginResult, more = {}) => ({ GraphicsResult: 0, Result, ...more })

  // Callers treat a truthy result as a fault, so SUCCESS has to be falsy. Ids are compared in
  // lower case, as they were stored by the greeting step.
  function captchaFault({ LoginId, GraphicsCaptcha }: Identity) {
    if (greeted.get(LoginId.toLowerCase())) return GraphicsCaptchaResult.SUCCESS
    // A captcha that passes the check gives a falsy value and so turns into EXPIRED: without a
    // valid greeting pass a right captcha is not enough, and the client has to begin again.
    return captchas.check(GraphicsCaptcha) || GraphicsCaptchaResult.EXPIRED
  }

  function locked(key: string) {
    return (wrongTries.get(key) ?? 0) >= TRIES
  }

  // The fifth wrong try still gets the ordinary result. It brings the count to 5, so the next try
  // meets the lock.
  function countWrong(key: string, result: LoginResult) {
    wrongTries.set(key, (wrongTries.get(key) ?? 0) + 1)
    return answer(result)
  }

  // Falsy for a player without a note, so that callers can chain the next step with ||.
  const disabled = (player: Player) =>
    player.disabledNote && answer(LoginResult.DISABLED, { DisableAccountNote: player.disabledNote })

  /** The secret was right: asks for what else the account demands, or logs in. */
  function proceed(player: Player, type: LoginType, success: LoginResult) {
    // googleItems is a set of bits, and both a code and the Login bit are needed. This comes
    // before the questions, and finish does not return here, so a player with both is asked for
    // the code only.
    if (player.googleCode && player.googleItems & GoogleAuthenticatorItem.Login) {
      return answer(LoginResult.GOOGLE_AUTH_LOGIN, { AuthToken: pending.issue({ player, type }) })
    }
    if (player.questions && player.asksQuestions) {
      return answer(LoginResult.CHECK_LOGIN_IP, {
        AuthToken: pending.issue({ player, type }),
        AuthQuestions: player.questions.map(({ code, text }) => ({
          AuthQuestion: code,
          AuthQuestionStr: text,
          AuthAnswer: '',
        })),
      })
    }
    // The result of players.login is merged into the reply; success differs by caller, as a
    // pattern login reports GESTURE_LOGIN.
    return answer(success, players.login(player, type))
  }

  function finish(AuthToken: string, isRight: (player: Player) => boolean, fault: LoginResult) {
    const owed = pending.get(AuthToken)
    if (!owed) return answer(LoginResult.TOKEN_ERROR)
    // Deleted before the answer is judged, so each token allows one attempt. After a wrong code
    // the player must give the password or pattern again.
    pending.delete(AuthToken)
    return isRight(owed.player)
      ? answer(LoginResult.SUCCESS, players.login(owed.player, owed.type))
      : answer(fault)
  }

  return {
    open: {
      'POST /api/GraphicsCaptcha/Create': () => captchas.create(),

      'POST /api/Token/GetGreetins': ({ json }) => {
        const { LoginId, GraphicsCaptcha } = json<Identity>()
        const GraphicsResult = captchas.check(GraphicsCaptcha)
        if (GraphicsResult) return { GraphicsResult }
        const player = players.find(LoginId)
        if (!player) return { GraphicsResult, Result: false }
        // Spent only once the player is found, so a mistyped id does not use up the captcha.
        captchas.spend(GraphicsCaptcha)
        greeted.set(LoginId.toLowerCase(), true)
        return { GraphicsResult, Result: true, Greetings: player.greetings }
      },

      'POST /api/Token/CheckGestureLogin': ({ json }) => {
        const identity = json<Identity>()
        const GraphicsResult = captchaFault(identity)
        if (GraphicsResult) return { GraphicsResult }
        const player = players.find(identity.LoginId)
        if (!player) return answer(LoginResult.FAIL)
        if (!player.pattern) return disabled(player) || answer(LoginResult.GESTURE_PASSWORD_UNSET)
        return (
          disabled(player) ||
          answer(player.patternLogin ? LoginResult.GESTURE_LOGIN : LoginResult.UNABLE_GESTURE_LOGIN)
        )
      },

      'POST /api/Token/GestureLogin': ({ json }) => {
        const { LoginID, GesturePassword } = json<{ LoginID: string; GesturePassword: string }>()
        const player = players.find(LoginID)
        const key = `pattern ${LoginID.toLowerCase()}`
        // These cases share one answer and are not counted as wrong tries.
        if (!player?.pattern || !player.patternLogin || !greeted.get(LoginID.toLowerCase()))
          return answer(LoginResult.FAIL)
        // Tested before the pattern is compared, so even the right pattern is refused while the
        // lock lasts.
        if (locked(key)) return answer(LoginResult.LOCK_GESTURE_LOGIN)
        if (player.pattern !== GesturePassword) return countWrong(key, LoginResult.GESTURE_LOGIN_ERROE)
        wrongTries.delete(key)
        return disabled(player) || proceed(player, LoginType.GESTUREPASSWORD, LoginResult.GESTURE_LOGIN)
      },

      'POST /api/Token/Login': ({ json }) => {
        const identity = json<Identity & { Password: string }>()
        const GraphicsResult = captchaFault(identity)
        if (GraphicsResult) return { GraphicsResult }
        const player = players.find(identity.LoginId)
        const key = `password ${identity.LoginId.toLowerCase()}`
        if (locked(key)) throw reply(429, answer(LoginResult.LOCK_LOGINID))
        // An unknown id has no password to match, so it is counted and answered just like a wrong
        // password.
        if (player?.password !== identity.Password) return countWrong(key, LoginResult.FAIL)
        wrongTries.delete(key)
        if (isStrongPassword(player.password)) {
          return disabled(player) || proceed(player, LoginType.ACCOUNT_PASSWORD, LoginResult.SUCCESS)
        }
        // No login happens here. The ticket stands for the player in the change of password, and
        // the rule is sent along for the form.
        return answer(
          player.password === DEFAULT_PASSWORD ? LoginResult.DEFAULT_PASSWORD : LoginResult.SIMPLE_PASSWORD,
          { AuthToken: passwordTickets.issue(player), ...passwordRule },
        )
      },

      'POST /api/Token/GoogleAuth': ({ json }) => {
        const { AuthToken, GooglePassword } = json<{ AuthToken: string; GooglePassword: string }>()
        return finish(
          AuthToken,
          ({ googleCode }) => googleCode === GooglePassword,
          LoginResult.GOOGLE_AUTH_LOGIN_ERROR,
        )
      },

      'POST /api/Token/VerifyQuestions': ({ json }) => {
        // Missing answers become an empty list, which matches nothing: the result is FAIL and the
        // token is used up.
        const { AuthToken, Answers = [] } = json<{
          AuthToken: string
          Answers?: { AuthQuestion: number; AuthAnswer: string }[]
        }>()
        // One right answer is enough: the login page lets the player answer the first question only.
        return finish(
          AuthToken,
          ({ questions = [] }) =>
            questions.some(({ code, answer }) =>
              Answers.some(
                ({ AuthQuestion, AuthAnswer }) => AuthQuestion === code && AuthAnswer.trim() === answer,
              ),
            ),
          LoginResult.FAIL,
        )
      },
    },

    player: {
      'GET /api/Token/Refresh': ({ token }) => players.refresh(token),
      'POST /api/Token/Logout': ({ player }) => players.end(player, TokenVerifyResult.BLACKLIST),
      'POST /api/AccountCenter/ChangeGreetings': ({ json, player }) => {
        const greetings = json<{ Greetings: string }>().Greetings?.trim() ?? ''
        if (!greetings) throw invalid({ Greetings: '问候语栏位必须输入' })
        // Measured after trimming, so spaces at the ends do not count; 20 characters pass and 21
        // do not.
        if (greetings.length > GREETING_LENGTH) throw invalid({ Greetings: '问候语上限20字' })
        player.greetings = greetings
        return { state: true }
      },
    },
  }
}
