import { useRouter } from 'vue-router'
import { DeviceInfo } from '@/core/device/deviceInfo'
import { path } from '@/core/server/address'
import { latest, postJSON } from '@/core/server/request'
import { $dialog, plainText } from '@/ui/dialogs'
import { tellStatus } from '@/ui/forms/tellFailure'
import { withLoading } from '@/ui/loading'
import { openOutside } from '@/ui/openOutside'
import { gameTypeConfig, noFrameOnIOS, type OutsideGame } from './platforms'

interface LoginReply {
  Success: boolean
  /** Opens the game with the player logged in. */
  LoginUrl?: string | null
  ErrMsg?: string | null
}

const FAILED = '发生错误'

/** Logs the player in on a platform. Gives the game's address, or the reason for a refusal. */
export async function logInTo({ platform, ...game }: OutsideGame) {
  const body = { ...game, gameType: platform }
  const path = '/api/ExternalGame/CreateOrLogin'
  const reply = await postJSON<LoginReply | null>(path, body)
  return { url: reply?.Success ? reply.LoginUrl : undefined, reason: plainText(reply?.ErrMsg, FAILED) }
}

/** Opens an outside game in our own frame or in another window. Of several taps, the last one counts. */
export function useEnterGame() {
  const router = useRouter()
  const newest = latest()

  return async (game: OutsideGame) => {
    const { platform, ...params } = game
    if (!gameTypeConfig.has(platform)) return void $dialog.warning(FAILED)
    try {
      const request = postJSON<{ IsMaintain?: boolean; IFrame?: boolean } | null>(
        path`/api/ExternalGame/GetGameConfig/${platform}`,
      )
      const config = await newest(withLoading(request))
      if (config === undefined) return
      const { IsMaintain, IFrame } = config ?? {}
      if (IsMaintain) return void $dialog.warning('维护中')
      const isKeptOut = DeviceInfo.isApple && noFrameOnIOS.has(platform)
      if (IFrame && !isKeptOut) {
        const query = { Id: platform, params: encodeURIComponent(JSON.stringify(params)) }
        return void router.push({ name: 'IFrame', query })
      }
      const login = await newest(withLoading(logInTo(game)))
      if (!login) return
      if (!login.url) return void $dialog.warning(login.reason)
      await openOutside(login.url, '游戏', IFrame ? window.OpenInAppBrowser : window.PresentAlertConfirm)
    } catch (error) {
      tellStatus(error, FAILED)
    }
  }
}
