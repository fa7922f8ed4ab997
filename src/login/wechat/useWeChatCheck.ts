/*
 * Takes the query of the WeChat redirect to the server and turns the outcome into a login, a
 * message page or the invalid-link page. With a registerCode, openForm first asks whether the
 * player has to choose an account; if so, the form appears and submit runs check, otherwise check
 * follows directly. Both requests share one guard for late replies, and both start under one lock.
 * A SUCCESS code is only half the answer: succeed still looks at the type and the login data.
 */
import { computed, onMounted, reactive, ref } from 'vue'
import { useRoute, useRouter } from 'vue-router'
import { type LoginType, WechatAuth, WechatType } from '@/core/constants'
import { refreshTo } from '@/core/device/fullLoad'
import { StorageRefused } from '@/core/device/storage'
import { latest, postJSON } from '@/core/server/request'
import { type LoginToken, setLoginSession } from '@/core/server/session'
import { store } from '@/core/store'
import {
  type AccountLimits,
  accountRules,
  newPasswordError,
  noRules,
  type PasswordRuleReply,
  ruleError,
} from '@/credentials/accountRules'
import { $dialog } from '@/ui/dialogs'
import { tellFailure } from '@/ui/forms/tellFailure'
import { useLock } from '@/ui/forms/useLock'

/**
 * The limits for the login id are nested in accountConfig, while the password rule lies in the
 * reply itself; accountRules therefore gets both.
 */
interface AccountFormReply extends PasswordRuleReply {
  /** False if the invitation is invalid. */
  result: boolean
  /** The player must choose a login id and a password. */
  State: boolean
  accountConfig: AccountLimits
}

interface WeChatLogin {
  IsSuccess: boolean
  token: LoginToken
  UserName: string
  NickName: string
  LoginType: LoginType
  IsFirstWechatLogin: boolean
}

/**
 * The type tells which flow was completed. Data can still carry IsSuccess false under a SUCCESS
 * code.
 */
interface CheckReply {
  code: WechatAuth
  type?: WechatType
  Data?: WeChatLogin
}

const AUTH_FAILED = '微信授权失败，请关闭网页重新操作!'

/**
 * Codes without an entry give undefined and end in tellFailure. Success, a bad registration link
 * and OTHER_ERROR are handled before the lookup.
 */
const refusals: { [Code in number]?: string } = {
  [WechatAuth.WECHAT_AUTH_FAIL]: AUTH_FAILED,
  [WechatAuth.WECHAT_NOT_FOUND]: '查无帐号',
  [WechatAuth.DISABLED]: '帐号已封锁',
  [WechatAuth.EXIST_LOGINID]: '帐号已存在',
  [WechatAuth.SIMPLE_PASSWORD]: '密码过于简单',
}

/** Completes a login, registration or binding after WeChat has redirected back with its query. */
export function useWeChatCheck() {
  const router = useRouter()
  // Read once during setup; a later change of the query is not noticed.
  const { code, type, uid, registerCode, connectionId } = useRoute().query
  const { isLocked, run } = useLock()
  // ignores replies after the page was left
  const newest = latest()

  const account = reactive({ LoginID: '', NewPassword: '', ConfirmPassword: '' })
  /** Shows the form for a new account. */
  const IsWeChatNeedInputLoginID = ref(false)
  const rules = ref(noRules)

  const errors = computed(() => {
    const { LoginID, NewPassword, ConfirmPassword } = account
    // A blank confirmation is not marked as wrong while the player is still typing; submit refuses
    // blank fields separately.
    const isOther = ConfirmPassword !== '' && ConfirmPassword !== NewPassword
    return {
      LoginID: ruleError(LoginID, rules.value.LoginRule),
      NewPassword: newPasswordError(NewPassword, rules.value, '不可与预设密码相同'),
      ConfirmPassword: isOther ? '新密码和确认密码必须相同' : '',
    }
  })

  async function openForm() {
    const reply = await newest(
      postJSON<AccountFormReply | null>(
        '/api/Wechat/IsWeChatNeedInputLoginID/',
        { registerCode, code },
        { errorPage: true },
      ),
    )
    // Undefined means that the reply no longer matters, so nothing may happen. Null is a real
    // reply without content and leads to the invalid-link page below.
    if (reply === undefined) return
    if (!reply?.result) return router.replace('/LinkFailure')
    // No account to choose: check goes on with blank LoginID and NewPassword, inside the run that
    // openForm was started with.
    if (!reply.State) return check()
    rules.value = accountRules(reply.accountConfig, reply)
    IsWeChatNeedInputLoginID.value = true
  }

  // Serves both the direct way and the submitted form; the account fields are simply blank in the
  // first case.
  async function check() {
    const { LoginID, NewPassword } = account
    const reply = await newest(
      postJSON<CheckReply | null>(
        '/api/Wechat/CheckWeChatUserInfo',
        {
          code,
          type,
          uid,
          registerCode,
          connectionId,
          LoginID,
          NewPassword,
        },
        { errorPage: true },
      ),
    )
    if (reply === undefined) return
    if (!reply) return showMessage(AUTH_FAILED)
    if (reply.code === WechatAuth.SUCCESS) return succeed(reply)
    if (reply.code === WechatAuth.REGISTER_LINK_FAILURE) return router.replace('/LinkFailure')
    if (reply.code === WechatAuth.OTHER_ERROR) return showMessage(`其他错误, type=${reply.type}`)
    const refusal = refusals[reply.code]
    return refusal ? showMessage(refusal) : tellFailure(`WeChat check ${reply.code}`)
  }

  // The first four types log in on this page. The others only report the outcome and store no
  // session here.
  function succeed({ type, Data }: CheckReply) {
    switch (type) {
      case WechatType.MobileLogin:
      case WechatType.APPLogin:
      case WechatType.Register:
      case WechatType.APPRegister:
        return Data?.IsSuccess ? logIn(Data) : showMessage('查无帐号或授权失败')
      case WechatType.ChangePassword:
        return showMessage(Data?.IsSuccess ? '授权成功, 网页将自动转跳到密码变更页面' : '查无帐号或授权失败!')
      case WechatType.PCQRCodeLogin:
        return showMessage(Data?.IsSuccess ? '授权成功, 网页将自动登录' : '查无帐号或授权失败!')
      case WechatType.PCQRCodeLoginByCheck:
        return showMessage('授权成功, 网页将自动登录')
      // newer types have a page of their own elsewhere
      default:
        // Only an explicit false counts as a refusal, so a reply with Data null reads as success.
        // The cases above demand a true IsSuccess instead, except PCQRCodeLoginByCheck, which does
        // not look at Data.
        return showMessage(Data?.IsSuccess === false ? '查无帐号或授权失败' : '授权成功，请返回原页面')
    }
  }

  function logIn({ token, UserName, NickName, LoginType, IsFirstWechatLogin }: WeChatLogin) {
    // Storing the session can throw. Returning here keeps the home page from being opened without
    // a login; a StorageRefused error brings its own text for the player.
    try {
      setLoginSession(token, UserName, NickName, LoginType)
    } catch (error) {
      console.error(error)
      return showMessage(error instanceof StorageRefused ? error.message : AUTH_FAILED)
    }
    store.dispatch('USER_INFO_INIT')
    return refreshTo(IsFirstWechatLogin ? '/?wechat=defaultPwd' : '/')
  }

  /** Without a form there is nothing to go back to: the check would run again and fail, as its code is used up. */
  function showMessage(Msg: string) {
    const query = { Msg, HideBackBtn: '1', Title: '微信授权' }
    return router.push({ name: 'ErrorMsg', query, replace: !IsWeChatNeedInputLoginID.value })
  }

  function submit() {
    // Covers all three fields, including the confirmation that errors lets pass while blank.
    if (Object.values(account).includes('')) return $dialog.warning('账号或密码不可空白！')
    if (Object.values(errors.value).some(Boolean)) return $dialog.warning('账号或密码格式错误！')
    return run(check)
  }

  // Starting through run makes isLocked cover the first request as well.
  onMounted(() => run(registerCode ? openForm : check))

  return { account, errors, rules, IsWeChatNeedInputLoginID, isLocked, submit }
}
