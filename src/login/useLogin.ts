import { computed, ref, watch } from 'vue'
import { LoginResult } from '@/core/constants'
import { refreshTo } from '@/core/device/fullLoad'
import { type FailedRequest, latest, postJSON } from '@/core/server/request'
import { clearLoginSession, setLoginSession } from '@/core/server/session'
import { store } from '@/core/store'
import { type GesturePoint, passText } from '@/credentials/useGestureLock'
import { graphicsCaptchaResult, useGraphicsCaptcha } from '@/credentials/useGraphicsCaptcha'
import { $dialog } from '@/ui/dialogs'
import { tellFailure } from '@/ui/forms/tellFailure'
import { useLock } from '@/ui/forms/useLock'
import { type AuthQuestion, type LoginReply, loginResultText, WRONG_LOGIN } from './loginResult'
import { useRememberMe } from './useRememberMe'

const NoSetGreetingsMsg = '（尚未设置  登录后请立即设置）'
const WRONG_ANSWER = '异地校验输入资料错误!'

interface GreetingsReply {
  GraphicsResult?: number
  /** The login may go on with this id. */
  Result: boolean
  Greetings?: string
}

/** What the login page has beside the steps themselves. */
interface Host {
  /** Asks for a new password in place of one that the server no longer takes. */
  changePasswordInit(reply: LoginReply): void
  /** Shows the drawn pattern as refused. */
  repaintGesture(colour: string): void
  /** Opens the setting of a first greeting. */
  SettingClickEvent(): void
}

/** The way from a login id to a stored login. */
export function useLogin({ changePasswordInit, repaintGesture, SettingClickEvent }: Host) {
  const captcha = useGraphicsCaptcha()
  const { graphicsCaptcha, updateGraphicsCaptcha } = captcha

  const loginId = ref('')
  const password = ref('')
  /** The account's own words, by which the player knows the genuine site; empty until the id is accepted. */
  const Greetings = ref('')
  const CheckGreetings = ref(false)
  const isGestureLogin = ref(false)
  const UseGoogleLogin = ref(false)
  const GoogleAuthPassword = ref('')
  const AuthQuestions = ref<AuthQuestion[]>([])
  let AuthToken = ''

  const { rememberMe, remember } = useRememberMe(loginId, password)
  const { isLocked: LoginLock, run: locked } = useLock(requestFailed)
  const newest = latest()

  const Page = computed(() => {
    if (AuthQuestions.value.length) return 'DifferentIP'
    if (UseGoogleLogin.value) return 'Google'
    if (!Greetings.value) return ''
    if (!CheckGreetings.value) return 'CheckGreetings'
    return isGestureLogin.value ? 'GesturePassword' : 'Password'
  })

  /** Sends a step; nothing comes back when the player has meanwhile turned to something else. */
  function ask<Reply = LoginReply>(step: string, body: object) {
    return newest(postJSON<Reply>(`/api/Token/${step}`, body, { errorPage: true }))
  }

  function dropReplies() {
    newest(Promise.resolve())
  }

  // one account's greeting must not appear beside the id of another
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

  function clearInputData() {
    UseGoogleLogin.value = false
    AuthToken = ''
    GoogleAuthPassword.value = ''
    AuthQuestions.value = []
    isGestureLogin.value = false
    return backToInputLoginId()
  }

  function useGestureLogin(on: boolean) {
    isGestureLogin.value = on
    return toIdStep()
  }

  async function captchaFailed(result: number) {
    if (!Page.value) return captcha.graphicsCaptchaResultError(result)
    await $dialog.warning(Page.value === 'Password' ? '登入超时' : graphicsCaptchaResult(result))
    backToInputLoginId()
  }

  /** A refusal may come with an error status, and then says its reason as any other does. */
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
      // asked for an id that has been corrected since; the server takes no captcha twice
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
      // the player may have turned to something else meanwhile
      if (Page.value !== 'Password') return
      if (reply.Result === LoginResult.DEFAULT_PASSWORD || reply.Result === LoginResult.SIMPLE_PASSWORD) {
        password.value = ''
        $dialog.warning(loginResultText(reply)).then(() => changePasswordInit(reply))
      } else if (!asksForMore(reply)) {
        $dialog.warning(loginResultText(reply))
      }
    })
  }

  /** Logs in by a drawn pattern. */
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

  /** The secret was right, but the account wants one more proof. */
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
    // a login by pattern knows no password that could be kept
    if (!isGestureLogin.value) await remember().catch(console.error)
    setLoginSession(Token, UserName, NickName, LoginType)
    store.dispatch('USER_INFO_INIT')
    if (Greetings.value === NoSetGreetingsMsg) return SettingClickEvent()
    // waited for, because a second login would end this one
    await refreshTo('/')
  }

  // who comes here is logged out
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
