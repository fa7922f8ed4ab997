/*
 * Logs players in, registers them and binds their accounts through a simulated WeChat. An
 * authorisation answers with a redirect that carries a fixed code and a type; the client sends
 * both back to `CheckWeChatUserInfo`, where the type decides between registering, logging in and
 * merely confirming. Binding takes another path, with a key issued to the player and redeemed by
 * `BindingWeChatResult`. Both paths share the list of bound players, whose latest member still
 * bound is the one that gets logged in.
 */
import { LoginType, UnBindWeChatResult, WechatAuth, WechatType } from '@/core/constants'
import { Passes } from '../passes'
import { DEFAULT_PASSWORD, isLoginId, isStrongPassword, LOGIN_ID_LIMITS, passwordRule } from '../passwords'
import type { Player } from '../players'
import type { Area, Call, World } from '../world'

/**
 * Put into each redirect by `comeBack` and demanded again on return; any other code counts as a
 * failed authorisation.
 */
const LOGIN_CODE = 'wechat-login'

/**
 * `type` is text because it travelled in a URL. The fields after it matter only for registering.
 */
interface Return {
  code: string
  type: string
  registerCode: string
  LoginID: string
  NewPassword: string
}

/** Stands in for WeChat as well: its authorisation always succeeds and comes straight back. */
export function wechat({ clock, players, invitations }: World): Area {
  /** Players whose code is waiting to be scanned. */
  const binding = new Passes<Player>(clock, 10)
  /** Whoever was bound to the one WeChat of the stand-in, the latest last. */
  const bound = players.all().filter(({ hasWeChat }) => hasWeChat)
  /** The player whom WeChat logs in. */
  const owner = () => bound.filter(({ hasWeChat }) => hasWeChat).pop()

  // Binding again adds the player once more, which moves them to the end and makes them the owner.
  // With A and then B bound, B is logged in; once B unbinds, it is A again.
  function bind(player: Player) {
    player.hasWeChat = true
    bound.push(player)
  }

  const comeBack = (type: WechatType, more: Record<string, string> = {}) => ({
    code: WechatAuth.SUCCESS,
    RedirectUrl: `/CheckWeChatUserInfo?${new URLSearchParams({ code: LOGIN_CODE, type: `${type}`, ...more })}`,
  })
  // Gives something falsy without a valid token, so callers can continue with `||` to the
  // redirect.
  const alreadyLoggedIn = ({ token }: Call) =>
    players.tryToken(token) && { code: WechatAuth.ALREADY_LOGIN, RedirectUrl: '' }

  function logIn(player: Player | undefined, isFirst = false) {
    // Happens when nobody is bound to WeChat at the moment.
    if (!player) return { IsSuccess: false }
    const { Token: token, ...names } = players.login(player, LoginType.WECHAT)
    return { IsSuccess: true, token, ...names, IsFirstWechatLogin: isFirst }
  }

  function register({ LoginID, NewPassword, registerCode }: Return) {
    const invitation = invitations.get(registerCode)
    if (!invitation) return { code: WechatAuth.REGISTER_LINK_FAILURE }
    // A malformed name and a taken one share this answer.
    if (!isLoginId(LoginID) || players.find(LoginID)) return { code: WechatAuth.EXIST_LOGINID }
    if (!isStrongPassword(NewPassword)) return { code: WechatAuth.SIMPLE_PASSWORD }
    const player = players.create({ userName: LoginID, password: NewPassword, agent: invitation.agent })
    // Makes the new player the latest one bound, so the next mobile login through WeChat is
    // theirs.
    bind(player)
    return { code: WechatAuth.SUCCESS, Data: logIn(player, true) }
  }

  return {
    open: {
      'POST /api/Wechat/Auth': (call) => alreadyLoggedIn(call) || comeBack(WechatType.MobileLogin),

      'POST /api/Wechat/Register/:code': (call) => {
        const registerCode = call.path.code ?? ''
        // An unknown code ends here, before any redirect. A known one rides along in the URL, so
        // that `register` can find the agent after the return.
        if (!invitations.has(registerCode)) return { code: WechatAuth.REGISTER_LINK_FAILURE, RedirectUrl: '' }
        return alreadyLoggedIn(call) || comeBack(WechatType.Register, { registerCode })
      },

      'POST /api/Wechat/PCQrCodeLogin/:code': ({ path }) =>
        comeBack(WechatType.PCQRCodeLogin, { connectionId: path.code ?? '' }),

      'POST /api/Wechat/IsWeChatNeedInputLoginID/': ({ json }) => {
        const result = invitations.has(json<Return>().registerCode)
        return {
          result,
          State: result,
          accountConfig: { DefaultPassword: DEFAULT_PASSWORD, ...LOGIN_ID_LIMITS },
          ...passwordRule,
        }
      },

      'POST /api/Wechat/CheckWeChatUserInfo': ({ json }) => {
        const back = json<Return>()
        // The enum is numeric, so the text from the URL must be converted; a missing type becomes
        // NaN and matches none.
        const type = Number(back.type)
        if (back.code !== LOGIN_CODE) return { code: WechatAuth.WECHAT_AUTH_FAIL, type }
        if (type === WechatType.Register) return { type, ...register(back) }
        // Only a mobile login yields a token here. Without an owner the outer code is still
        // SUCCESS, and `Data.IsSuccess` is what tells of the failure.
        const Data = type === WechatType.MobileLogin ? logIn(owner()) : { IsSuccess: true }
        return { code: WechatAuth.SUCCESS, type, Data }
      },

      'POST /api/Wechat/BindingWeChatResult': ({ json }) => {
        const { code, bindingkey } = json<{ code: string; bindingkey: string }>()
        // The key comes from `GetWeChatBindingData`, which puts it into the link together with the
        // code. An unknown key or a wrong code leaves no player, and nothing is bound.
        const player = code === LOGIN_CODE ? binding.get(bindingkey) : undefined
        if (player) bind(player)
        const Success = !!player
        return { Success, ErrMsg: Success ? '' : '微信授权失败，请重新绑定' }
      },
    },

    player: {
      'POST /api/Wechat/GetWeChatBindingData': ({ host, player }) => ({
        IsBindingWeChat: player.hasWeChat,
        WeChatUrlList: [`http://${host}/`],
        WechatBindingURL: `http://${host}/main.html#/BindingWeChatResult?bindingkey=${binding.issue(player)}&code=${LOGIN_CODE}`,
      }),

      'POST /api/WeChat/UnBindWeChat/': ({ json, player }) => {
        const isRight = json<{ drawPassword: string }>().drawPassword === player.fundPassword
        // Clears only the flag. The player stays in `bound`, which is why `owner` filters by the
        // flag on each call.
        if (isRight) player.hasWeChat = false
        const resultStr = isRight ? 'SUCCESS' : 'WRONG_DRAWPASSWORD'
        return { result: UnBindWeChatResult[resultStr], resultStr }
      },
    },
  }
}
