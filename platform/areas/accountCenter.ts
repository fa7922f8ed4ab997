/*
 * Answers the requests by which a logged-in player reads and changes his own name, picture,
 * passwords and pattern. The handlers share the player object: what one of them stores,
 * GetSecurityCenterData shows at the next call, with fund password, bet password and pattern
 * reduced to whether they are set. Changes of name and passwords hand their faults to refuse and
 * store only after it; picture and pattern answer a bad value with state false and keep the old
 * one.
 */
import {
  AccountCenterCheckItem,
  AccountCenterCheckResult,
  GoogleAuthenticatorItem,
  HeadImage_type,
  TokenVerifyResult,
} from '@/core/constants'
import { refuse } from '../http'
import { DEFAULT_PASSWORD, fundPasswordFault, isStrongPassword, passwordRule } from '../passwords'
import type { Player } from '../players'
import type { Area, World } from '../world'
import { questions } from './protections'

const NICK_NAME_LENGTH = 12
/**
 * Six to nine digits from 1 to 9, none of them twice: after each digit the lookahead searches the
 * rest for the same one. 147896 passes, 147891 fails at its first 1, and 14725 is too short.
 */
const PATTERN = /^(?:([1-9])(?!.*\1)){6,9}$/

/**
 * True only if a code is bound and the bit of this item is set. newAccount has the Login bit but
 * no code, so it guards nothing until googleCode is given.
 */
const guards = (player: Player, item: GoogleAuthenticatorItem) =>
  !!player.googleCode && (player.googleItems & item) > 0

/** The player's name, head picture and means of identification. */
export const accountCenter = ({ players }: World): Area => ({
  player: {
    'POST /api/AccountCenter/GetSecurityCenterData': ({ player }) => ({
      LoginID: player.userName,
      NickName: player.nickName,
      HeadImgUrl: player.headPicture,
      HeadImage_type: HeadImage_type.SYSTEM_PROFILE,
      Email: player.email,
      Greetings: player.greetings,
      LoginRecord: { LoginIPAddress: '203.0.113.7', Country: '中国', County: '杭州', Province: 'N/A' },
      LastLoginTime: '2024/05/06 07:08:09',
      BankCardCount: player.bankCards.length,
      IsDrawPasswordSet: !!player.fundPassword,
      IsBindingWeChat: player.hasWeChat,
      AuthQuestionList: questions.map((Text, index) => ({ Value: index + 1, Text })),
      AuthQuestionCount: 1,
      AuthAnswers: (player.questions ?? []).map(({ text }) => ({ AuthQuestionStr: text })),
      IsEnableCheckIP: !!player.questions && player.asksQuestions,
      IsEnableGoogleAuthenticator: !!player.googleCode,
      googleAuthModel: {
        SecretKey: 'K7QX2MNB4RTD9WPC',
        BarcodeUrl: `otpauth://totp/${player.userName}?secret=K7QX2MNB4RTD9WPC&issuer=XINGLAN`,
      },
      GoogleAuthenticatorItem: player.googleItems,
      UserDefinedGoogleAuthItems: {
        IsGoogleAuthLogin: guards(player, GoogleAuthenticatorItem.Login),
        IsGoogleAuthTransfer: guards(player, GoogleAuthenticatorItem.TransferPoint),
      },
      IsBetPasswordSet: !!player.betPassword,
      IsBetPwdDisable: player.betPasswordOff,
      IsGesturePasswordExists: !!player.pattern,
      IsLoginWithGesture: !!player.pattern && player.patternLogin,
      SecurityCenterConfig: {
        SecurityNickName: true,
        SecurityPassword: true,
        SecurityDrawPassword: true,
        SecurityAuthQuestion: true,
        SecurityWechatBinding: true,
        SecurityEmail: true,
        SecurityGoogleAuth: true,
        SecurityBetPassword: true,
      },
    }),

    'POST /api/AccountCenter/GetHeadImage': ({ player }) => ({ state: true, HeadImage: player.headPicture }),

    'POST /api/AccountCenter/UploadHeadImage': ({ fields, player }) => {
      const code = `${fields.get('Image_code') ?? ''}`
      const state = /^\d+$/.test(code)
      if (state) player.headPicture = code
      return { state, HeadImgUrl: player.headPicture, IsBindingWeChat: player.hasWeChat }
    },

    'POST /api/AccountCenter/ChangeNickName': ({ json, player }) => {
      const { NickName } = json<{ NickName: string }>()
      // A false entry means no fault. The store below has no check of its own and relies on refuse
      // not returning when an entry holds a text. Twelve characters pass, thirteen do not, and a
      // name of spaces alone counts as empty.
      refuse({
        NickName:
          (!NickName.trim() && '昵称栏位必须输入') ||
          (NickName.length > NICK_NAME_LENGTH && `昵称上限${NICK_NAME_LENGTH}字`),
      })
      player.nickName = NickName
      return { state: true, NickName }
    },

    'POST /api/AccountCenter/ChangePassword': ({ json, player }) => {
      const { OldPassword, NewPassword, ConfirmPassword } = json<Record<string, string>>()
      // The first fault found for NewPassword wins, so strength comes before sameness. The
      // comparison needs the old password and so must precede the store.
      refuse({
        OldPassword: OldPassword !== player.password && '原密码错误',
        NewPassword:
          (!isStrongPassword(NewPassword ?? '') && passwordRule.PlayerPasswordErrorMsg) ||
          (NewPassword === DEFAULT_PASSWORD && '新密码与预设密码相同') ||
          (NewPassword === player.password && '新密码与旧密码相同'),
        ConfirmPassword: ConfirmPassword !== NewPassword && '确认密码需与密码相同',
      })
      player.password = NewPassword ?? ''
      players.end(player, TokenVerifyResult.CHANGE_PASSWORD)
      return { state: true }
    },

    'POST /api/AccountCenter/ChangeDrawPassword': ({ json, player }) => {
      const form = json<Record<string, string | undefined>>()
      // Decides which proof is asked for: with the guard set the code is compared and the old
      // password ignored, otherwise the reverse.
      const byCode = guards(player, GoogleAuthenticatorItem.ChangeDrawPassword)
      refuse({
        GooglePassword: byCode && form.GooglePassword !== player.googleCode && '谷歌验证码错误',
        OldDrawPassword: !byCode && form.OldDrawPassword !== player.fundPassword && '原资金密码错误',
        DrawPassword:
          fundPasswordFault(form.DrawPassword) ||
          (form.DrawPassword === player.password && '资金密码不可与登录密码相同'),
        ConfirmDrawPassword: form.ConfirmDrawPassword !== form.DrawPassword && '确认密码需与密码相同',
      })
      player.fundPassword = form.DrawPassword ?? ''
      return { state: true }
    },

    'POST /api/AccountCenter/CheckPassword/:password': ({ path, player }) => ({
      state: path.password === player.password,
    }),

    'POST /api/AccountCenter/AccountCenterValidation/': ({ json, player }) => {
      const { CheckItems, ...given } = json<{ CheckItems: number } & Record<string, unknown>>()
      const { DRAWPASSWORD, GOOGLEPASSWORD, BANKCARDNAME } = AccountCenterCheckItem
      // Order matters, as the first fault is the one reported. The row for a code that is not
      // bound must precede the comparison: with no code on either side undefined equals undefined,
      // and the check would pass.
      const faults: [number, boolean, keyof typeof AccountCenterCheckResult][] = [
        [DRAWPASSWORD, given.DrawPassword !== player.fundPassword, 'WRONG_DRAWPASSWORD'],
        [GOOGLEPASSWORD, !player.googleCode, 'GOOGLE_AUTH_NOT_BIND'],
        [GOOGLEPASSWORD, given.GooglePassword !== player.googleCode, 'GOOGLE_AUTH_PASSWORD_ERROR'],
        [BANKCARDNAME, given.BankCardName !== player.bankCards[0]?.holder, 'WRONG_BANKCARD_NAME'],
      ]
      // CheckItems is a set of bits, and rows whose bit is missing are skipped even if wrong. With
      // 0 nothing is checked and the result is SUCCESS.
      const Result = faults.find(([item, isWrong]) => CheckItems & item && isWrong)?.[2] ?? 'SUCCESS'
      return { ResultNumber: AccountCenterCheckResult[Result].key, Result }
    },

    'POST /api/AccountCenter/ChangeGesturePassword': ({ json, player }) => {
      const { GesturePassword } = json<{ GesturePassword: string }>()
      const state = PATTERN.test(GesturePassword)
      if (state) player.pattern = GesturePassword
      return { state }
    },

    'POST /api/AccountCenter/SetGestureLogin/': ({ json, player }) => {
      // Stored even without a pattern; IsLoginWithGesture stays false until there is one.
      player.patternLogin = json<{ LoginWithGesture: boolean }>().LoginWithGesture
      return { state: true }
    },
  },
})
