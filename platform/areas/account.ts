import { DailyPayType } from '@/core/constants'
import { fromMilli } from '@/core/values/money'
import { lastLoginDate, openingDate } from '../players'
import type { Area } from '../world'

/** What the app loads about the player at its start. */
export const account = (): Area => ({
  open: {
    'POST /api/Merchant/GetMerchantCode': () => 'XL',
    'POST /api/Register/GetRegisterLinkCode': () => 'XINGLAN',
    'POST /api/Register/GetDemoLink': ({ host }) => `http://${host}/`,
    'GET /api/Report/GetFinancialDelimitation': () => 7,
  },
  player: {
    'POST /api/Wechat/Enabled': () => true,
    'POST /api/Privileges/Get': ({ player }) => ({
      isTransferPointEnabled: player.isAgent,
      isSuperTransferPointEnabled: false,
    }),
    'POST /api/BonusPrivileges/Get': ({ player }) => ({
      contractCreationAllowed: player.isAgent,
      externalGameContractCreationAllowed: player.isAgent,
      haveContract: player.isAgent,
      haveExternalGameContract: player.isAgent,
      haveDailyPay: player.isAgent,
      haveExternalGameDailyPay: player.isAgent,
      haveTGDailyPay: player.isAgent,
      haveSportGameDailyPay: player.isAgent,
      haveProportionalDividend: player.isAgent,
      dailyPayPermission: player.isAgent ? Object.values(DailyPayType) : [],
      haveBonusWallet: true,
    }),
    'POST /api/Wallet/GetWalletAmount': ({ player }) => fromMilli(player.wallet),
    'POST /api/AccountCenter/GetPlayerBaseData': ({ player }) => ({
      playerData: {
        LoginID: player.userName,
        NickName: player.nickName,
        Email: player.email ?? '',
        CreateTime: openingDate(player),
        LastLoginDate: lastLoginDate(player),
      },
    }),
    'POST /api/AccountCenter/GetAlertInfo': () => ({
      IsFengDanEnabled: true,
      IsDrawEnabled: true,
      IsWinningEnabled: true,
      IsChatEnabled: true,
    }),
    'POST /api/vip/GetPlayerVIPInfo': () => ({ vipinfo: { Level: 1 } }),
  },
})
