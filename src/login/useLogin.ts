import { computed, ref, watch } from 'vue'
import { LoginResult } from '@/core/constants'
import { refreshTo } from '@/core/device/fullLoad'
import { type FailedRequest, latest, postJSON } from '@/core/server/request'
import { clearLoginSession, setLoginSession } from '@/core/server/session'
import { store } from '@/core/store'
import { type GesturePoint, passText } from '@/credentials/useGestureLock'
import { graphicsCaptchaResult, useGraphicsCaptcha } from '@/credentials/useGraphicsCaptcha'
import { useRememberMe } from '@/credentials/useRememberMe'
import { $dialog } from '@/ui/dialogs'
import { tellFailure } from '@/ui/forms/tellFailure'
import { useLock } from '@/ui/forms/useLock'
import { type AuthQuestion, type LoginReply, loginResultText, WRONG_LOGIN } from './loginResult'

const NoSetGreetingsMsg = '（尚未设置  登录后请立即设置）'
const WRONG_ANSWER = '异地校验输入资料错误!'

interface GreetingsReply {
  GraphicsResult?: number
  /** Whether the login can continue with this id. */
  Result: boolean
  Greetings?: string
}

/** What the login page provides. */
interface Host {
  /** Asks for a new password after the server has rejected the old one as outdated. */
  changePasswordInit(reply: LoginReply): void
  /** Redraws the pattern in the colour of an error. */
  repaintGesture(colour: string): void
  /** Opens the form for the first greeting. */
  SettingClickEvent(): void
}

/** The steps of the login, from the user name to the stored session. */
export function useLogin({ changePasswordInit, repaintGesture, SettingClickEvent }: Host) {
  const captcha = useGraphicsCaptcha()
  const { graphicsCaptcha, updateGraphicsCaptcha } = captcha

  const loginId = ref('')
  const password = ref('')
  /** The account's greeting, which proves that the site is genuine; empty until the user name is accepted. */
  const Greetings = ref('')
  const CheckGreetings = ref(false)
  const isGestureLogin = ref(false)
  const UseGoogleLogin = ref(false)
  const GoogleAuthPassword = ref('')
  const AuthQuestions = ref<AuthQuestion[]>([])
  let AuthToken = ''

  const { rememberMe, remember, refill } = useRememberMe(loginId, password)
  const { isLocked: LoginLock, run: locked } = useLock(requestFailed)
  const newest = latest()

  const Page = computed(() => {
    if (AuthQuestions.value.length) return 'DifferentIP'
    if (UseGoogleLogin.value) return 'Google'
    if (!Greetings.value) return ''
    if (!CheckGreetings.value) return 'CheckGreetings'
    return isGestureLogin.value ? 'GesturePassword' : 'Password'
  })

  /** Sends a step; resolves with undefined if the player has moved on in the meantime. */
  function ask<Reply = LoginReply>(step: string, body: object) {
    return newest(postJSON<Reply>(`/api/Token/${step}`, body, { errorPage: true }))
  }

  function dropReplies() {
    newest(Promise.resolve())
  }

  // a late greeting must not appear next to another user name
  watch(loginId, dropReplies)

  function toIdStep() {
    dropReplies()
    Greetings.value = ''
    CheckGreetings.value = false
    return updateGraphicsCaptcha()
  }

  function backToInputLoginId() {
    loginId.value = ''
    password.value = ''
    return toIdStep()
  }

  /** Returns to the first step after a failure. Players who rely on the kept password may not know it. */
  function startOver() {
    const isReady = backToInputLoginId()
    refill()
    return isReady
  }

  function clearInputData() {
    UseGoogleLogin.value = false
    AuthToken = ''
    GoogleAuthPassword.value = ''
    AuthQuestions.value = []
    isGestureLogin.value = false
    return startOver()
  }

  function useGestureLogin(on: boolean) {
    isGestureLogin.value = on
    return toIdStep()
  }

  async function captchaFailed(result: number) {
    if (!Page.value) return captcha.graphicsCaptchaResultError(result)
    await $dialog.warning(Page.value === 'Password' ? '登入超时' : graphicsCaptchaResult(result))
    startOver()
  }

  /** Some refusals have an error status; their body has the reason as usual. */
  function requestFailed(failure: FailedRequest) {
    const { status, responseJSON } = failure
    if (!responseJSON || (status !== 400 && status !== 429)) return tellFailure(failure)
    updateGraphicsCaptcha()
    $dialog.warning(loginResultText(responseJSON))
  }

  function GetGreetings() {
    return locked(async () => {
      captcha.graphicsCaptchaClearError()
      const { Data } = graphicsCaptcha
      const reply = await ask<GreetingsReply>('GetGreetins', {
        LoginId: loginId.value,
        GraphicsCaptcha: graphicsCaptcha,
        IsGestureLogin: isGestureLogin.value,
      })
      // the user name was edited in the meantime, and the server accepts a captcha only once
      if (!reply && Data === graphicsCaptcha.Data) return updateGraphicsCaptcha()
      if (reply?.GraphicsResult) captchaFailed(reply.GraphicsResult)
      else if (reply?.Result) Greetings.value = reply.Greetings || NoSetGreetingsMsg
    })
  }

  function GreetingsMatch() {
    CheckGreetings.value = true
    if (isGestureLogin.value) checkGestureLogin()
  }

  async function checkGestureLogin() {
    captcha.graphicsCaptchaClearError()
    try {
      const reply = await ask('CheckGestureLogin', {
        LoginId: loginId.value,
        GraphicsCaptcha: graphicsCaptcha,
      })
      if (reply?.GraphicsResult) return captchaFailed(reply.GraphicsResult)
      if (!reply || reply.Result === LoginResult.GESTURE_LOGIN) return
      await $dialog.warning(loginResultText(reply, '账号错误,请重新输入!'))
      useGestureLogin(false)
    } catch (error) {
      console.error(error)
    }
  }

  async function Login() {
    if (!loginId.value || !password.value) return $dialog.warning(WRONG_LOGIN)
    await locked(async () => {
      captcha.graphicsCaptchaClearError()
      const reply = await ask('Login', {
        LoginId: loginId.value,
        Password: password.value,
        GraphicsCaptcha: graphicsCaptcha,
      })
      if (!reply) return
      if (reply.GraphicsResult) return void captchaFailed(reply.GraphicsResult)
      if (reply.Result === LoginResult.SUCCESS) return loginSuccess(reply)
      await updateGraphicsCaptcha()
      // the player may have moved on in the meantime
      if (Page.value !== 'Password') return
      if (reply.Result === LoginResult.DEFAULT_PASSWORD || reply.Result === LoginResult.SIMPLE_PASSWORD) {
        password.value = ''
        $dialog.warning(loginResultText(reply)).then(() => changePasswordInit(reply))
      } else if (!asksForMore(reply)) {
        $dialog.warning(loginResultText(reply))
      }
    })
  }

  /** Logs in with a drawn pattern. */
  function storePass(points: GesturePoint[]) {
    return locked(async () => {
      const reply = await ask('GestureLogin', { LoginID: loginId.value, GesturePassword: passText(points) })
      if (!reply) return
      if (reply.Result === LoginResult.GESTURE_LOGIN) return loginSuccess(reply)
      if (asksForMore(reply)) return
      repaintGesture('red')
      $dialog.warning(loginResultText(reply))
    })
  }

  /** Opens the next step if the account requires another proof. */
  function asksForMore(reply: LoginReply) {
    if (reply.Result === LoginResult.GOOGLE_AUTH_LOGIN) UseGoogleLogin.value = true
    else if (reply.Result === LoginResult.CHECK_LOGIN_IP) AuthQuestions.value = reply.AuthQuestions ?? []
    else return false
    AuthToken = reply.AuthToken
    return true
  }

  async function GoogleAuthLogin() {
    if (!GoogleAuthPassword.value) return $dialog.warning('请输入谷歌验证码')
    await locked(async () => {
      try {
        const reply = await ask('GoogleAuth', { AuthToken, GooglePassword: GoogleAuthPassword.value })
        if (!reply) return
        if (reply.Result === LoginResult.SUCCESS) return await loginSuccess(reply)
        $dialog.warning(loginResultText(reply))
      } catch (error) {
        requestFailed(error as FailedRequest)
      }
      clearInputData()
    })
  }

  async function CheckAuthQuestion() {
    if (!AuthQuestions.value[0]?.AuthAnswer) return wrongAnswer()
    await locked(async () => {
      const Answers = AuthQuestions.value.map(({ AuthQuestion, AuthAnswer }) => ({
        AuthQuestion,
        AuthAnswer,
      }))
      const reply = await ask('VerifyQuestions', { AuthToken, Answers })
      if (reply?.Result === LoginResult.SUCCESS) return loginSuccess(reply)
      if (reply) wrongAnswer()
    })
  }

  async function wrongAnswer() {
    await $dialog.warning(WRONG_ANSWER)
    clearInputData()
  }

  async function loginSuccess({ Token, UserName, NickName, LoginType }: LoginReply) {
    // a pattern login has no password to remember
    if (!isGestureLogin.value) await remember().catch(console.error)
    setLoginSession(Token, UserName, NickName, LoginType)
    store.dispatch('USER_INFO_INIT')
    if (Greetings.value === NoSetGreetingsMsg) return SettingClickEvent()
    // keeps the form locked, because a second login would end this one
    await refreshTo('/')
  }

  // opening the login page logs out
  clearLoginSession()
  store.dispatch('USER_INFO_INIT')

  return {
    Page,
    loginId,
    password,
    Greetings,
    isGestureLogin,
    GoogleAuthPassword,
    AuthQuestions,
    rememberMe,
    LoginLock,
    graphicsCaptcha,
    updateGraphicsCaptcha,
    backToInputLoginId,
    clearInputData,
    useGestureLogin,
    GetGreetings,
    GreetingsMatch,
    Login,
    storePass,
    GoogleAuthLogin,
    CheckAuthQuestion,
  }
}
