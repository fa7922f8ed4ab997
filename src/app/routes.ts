/*
 * Builds the route table of the client from three maps of paths to page loaders. toRecords turns
 * each entry into a record and names it after the first part of its path. The map an entry stands
 * in decides two things: whether the guard in router.ts lets visitors in, through meta.ignoreAuth,
 * and whether the page is shown inside MainLayout. A page's code is imported only when it is
 * needed, which keeps it out of the first load.
 */
import type { RouteComponent, RouteRecordRaw } from 'vue-router'

/**
 * The keys are route patterns that may hold parameters such as :id. The values are functions, not
 * promises, because a promise would start its import as soon as the table is built.
 */
type Pages = Record<string, () => Promise<RouteComponent>>

/**
 * Five paths share this one component, and toRecords passes no props, so the records themselves
 * tell it apart only by path and name.
 */
const status = () => import('./status/StatusPage.vue')
const wechatStart = () => import('@/login/wechat/WeChatStart.vue')
/**
 * Seven paths of the tabbed map use this loader. The import leads to a module instead of a .vue
 * file, and the router takes the module's default export as the page. As with the other shared
 * loaders, the module is fetched once, however many of its paths are visited.
 */
const records = () => import('@/records/recordPages')
const gameList = () => import('@/outsideGames/GameList.vue')
/**
 * Serves six paths, three for management and three for the player's own rebates, so a change to
 * the module's default export reaches all of them.
 */
const tierPay = () => import('@/agent/pay/tiers/tierPayPages')
const dividends = () => import('@/agent/dividends/dividendPages')

/** Pages that need no login. */
const forVisitors: Pages = {
  '/WeChatLogin': wechatStart,
  '/CheckWeChatUserInfo': () => import('@/login/wechat/CheckWeChatUserInfo.vue'),
  '/WeChatRegister/:code': wechatStart,
  '/PCQrCodeLogin/:code': wechatStart,
  '/Timeout': status,
  '/Offline': status,
  '/LinkFailure': status,
  '/ErrorMsg': status,
  '/IPRestricted': status,
  '/ChatAnonymity': () => import('@/chat/visitor/ChatAnonymityPage.vue'),
  '/Login': () => import('@/login/LoginPage.vue'),
  '/Register/:code': () => import('@/login/RegisterPage.vue'),
  '/BindingWeChatResult': () => import('@/login/wechat/BindingWeChatResult.vue'),
}

/** Pages without the bottom tabs. */
const fullScreen: Pages = {
  '/Bet/:id': () => import('@/betting/BetPage.vue'),
  '/ComboBet': () => import('@/betting/several/comboBet/ComboBetPage.vue'),
  '/MultiBet/:type': () => import('@/betting/several/multiBet/MultiBetPage.vue'),
  '/Chat': () => import('@/chat/ChatPage.vue'),
  '/DrawHistory/:id': () => import('@/draw/DrawHistoryPage.vue'),
  '/DailyPayManagement': () => import('@/agent/pay/lottery/DailyPayManagement.vue'),
  '/DailyRebateManagement': tierPay,
  '/DailyRebateTGManagement': tierPay,
  '/DailyRebateSportManagement': tierPay,
  '/DividendManagement': dividends,
  '/DividendExternalGameManagement': dividends,
  '/MyDailyPay': () => import('@/agent/pay/lottery/MyDailyPay.vue'),
  '/MyDailyRebate': tierPay,
  '/MyDailyRebateTG': tierPay,
  '/MyDailyRebateSport': tierPay,
  '/MyContract': dividends,
  '/MyContractExternalGame': dividends,
  '/BetPlan': () => import('@/plans/room/PlanRoomPage.vue'),
  '/BlockChainHash': () => import('@/hashgame/BlockChainHash.vue'),
  '/ExternalGameCardSubItem/:gameType': gameList,
  '/ExternalGameFishSubItem/:gameType': gameList,
  '/ExternalGameSlotSubItem/:gameType': gameList,
  '/IFrame': () => import('@/outsideGames/GameFrame.vue'),
}

/** Pages with the bottom tabs. */
const tabbed: Pages = {
  '/': () => import('@/home/HomePage.vue'),
  '/MyAccountCenter': () => import('@/account/center/MyAccountCenter.vue'),
  '/CreatePlayer': () => import('@/agent/players/CreatePlayer.vue'),
  '/RegisterLink': () => import('@/agent/links/RegisterLinkPage.vue'),
  '/Player': () => import('@/agent/players/PlayerPage.vue'),
  '/ProportionalDividend': () => import('@/agent/dividends/proportional/ProportionalDividend.vue'),
  '/WithdrawRequest': () => import('@/funds/withdrawal/WithdrawRequest.vue'),
  '/AwardDetail': () => import('@/plays/awards/AwardDetail.vue'),
  '/TradeAgreement': () => import('@/funds/agreement/TradeAgreement.vue'),
  '/TradeAgreementCurrency': () => import('@/funds/agreement/TradeAgreementCurrency.vue'),
  '/AccountSecurity': () => import('@/account/security/AccountSecurity.vue'),
  '/BonusWallet': records,
  '/WeChatBinding': () => import('@/account/wechat/WeChatBinding.vue'),
  '/BankCard': () => import('@/funds/accounts/BankCard.vue'),
  '/CreateBankCard': () => import('@/funds/accounts/CreateBankCard.vue'),
  '/CreateUSDTAddress/:currencyType': () => import('@/funds/accounts/CreateUSDTAddress.vue'),
  '/BetRecord': records,
  '/Deposit': () => import('@/funds/deposit/Deposit.vue'),
  '/DepositQrcode': () => import('@/funds/deposit/DepositQrcode.vue'),
  '/ScheduleRecord': records,
  '/CashFlowRecord': records,
  '/ActiveAccount': () => import('@/agent/activeAccounts/ActiveAccount.vue'),
  '/AccountPassword': () => import('@/account/passwords/AccountPassword.vue'),
  '/ExternalGameIndex': () => import('@/outsideGames/GameHall.vue'),
  '/ExternalGameTrans': () => import('@/outsideGames/FundTransfer.vue'),
  '/DrawLobby': () => import('@/lottery/lobby/DrawLobby.vue'),
  '/ProfitReport': () => import('@/records/profit/ProfitReport.vue'),
  '/TeamProfitReport': () => import('@/records/profit/TeamProfitReport.vue'),
  '/Annoncement': () => import('@/announcements/AnnouncementPage.vue'),
  '/TeamBetRecord': records,
  '/TeamScheduleRecord': records,
  '/Collection': () => import('@/lottery/favourites/Collection.vue'),
  '/LinkCollections': () => import('@/account/shortcuts/LinkCollections.vue'),
  '/DrawLobbyCollection': () => import('@/lottery/favourites/Collection.vue'),
  '/Activity': () => import('@/promotions/PromotionLobby.vue'),
  '/OneDollarActivity': () => import('@/promotions/oneDollar/OneDollarActivity.vue'),
  '/RouletteActivity': () => import('@/promotions/roulette/RouletteActivity.vue'),
  '/NewbieQuestActivity': () => import('@/promotions/quest/NewbieQuestActivity.vue'),
  '/Coupon': () => import('@/promotions/coupon/CouPon.vue'),
  '/DailyInterestActivity': () => import('@/promotions/interest/DailyInterestActivity.vue'),
  '/FirstDepositByCategoryActivity': () => import('@/promotions/deposits/FirstDepositByCategoryActivity.vue'),
  '/DepositConsumeKENO2Activity/:id': () => import('@/promotions/deposits/DepositConsumeKENO2Activity.vue'),
  '/DailySigninRedPackActivity': () => import('@/promotions/signIn/DailySigninRedPackActivity.vue'),
  '/RedPacketSolitaire': () => import('@/promotions/solitaire/RedPacketSolitaire.vue'),
  '/LionKingContest': () => import('@/promotions/contest/LionKingContest.vue'),
  '/DepositAndWithdrawRecord': records,
}

/**
 * Gives /Bet/:id the name Bet, since the split yields an empty string, Bet and :id. For / the
 * second part is empty, hence Home. The guard compares with the names Login and Home, and page
 * views are reported by name, so renaming a path changes these too. Two paths with the same first
 * part would get the same name, and the router would drop the earlier record, as names must be
 * unique.
 */
const firstSegment = (path: string) => path.split('/')[1] || 'Home'

/**
 * Without a second argument the meta is empty, so the guard asks for a login: a new page is
 * protected unless it is put among those for visitors. The records of one call share the same meta
 * object, and a change to it would affect all of them.
 */
function toRecords(pages: Pages, meta = {}): RouteRecordRaw[] {
  return Object.entries(pages).map(([path, component]) => ({
    path,
    name: firstSegment(path),
    component,
    meta,
  }))
}

/**
 * The children's paths start with a slash, so the router takes them as they are and doesn't append
 * them to the parent's; they are nested only to be shown inside MainLayout. The parent has no
 * name, and / resolves to its child Home. The last record catches what nothing else matches, for
 * example /Foo/bar, and sends it to /, where the guard then checks the login as usual. The router
 * ranks patterns by how specific they are, so this record doesn't win over the others.
 */
export const routes: RouteRecordRaw[] = [
  ...toRecords(forVisitors, { ignoreAuth: true }),
  ...toRecords(fullScreen),
  { path: '/', component: () => import('./MainLayout.vue'), children: toRecords(tabbed) },
  { path: '/:unknown(.*)', redirect: '/' },
]
