/*
 * Builds the route table from maps of path to page loader. The maps differ in their frame and in
 * whether a login is needed; records turns them into routes. Pages are imported when first
 * visited.
 */
import type { RouteComponent, RouteRecordRaw } from 'vue-router'

type Pages = Record<string, () => Promise<RouteComponent>>

const status = () => import('./status/StatusPage.vue')
const later = () => import('./frame/LaterPage.vue')

/** Pages that open without a login. */
const forVisitors: Pages = {
  '/Timeout': status,
  '/Offline': status,
  '/LinkFailure': status,
  '/ErrorMsg': status,
  '/IPRestricted': status,
}

/** Pages with the whole screen to themselves. */
const fullScreen: Pages = {
  '/DailyPayManagement': later,
  '/DailyRebateManagement': later,
  '/DailyRebateTGManagement': later,
  '/DailyRebateSportManagement': later,
  '/DividendManagement': later,
  '/DividendExternalGameManagement': later,
  '/MyDailyPay': later,
  '/MyDailyRebate': later,
  '/MyDailyRebateTG': later,
  '/MyDailyRebateSport': later,
  '/MyContract': later,
  '/MyContractExternalGame': later,
}

/** Pages above the bottom tabs. */
const tabbed: Pages = {
  '/MyAccountCenter': later,
  '/CreatePlayer': later,
  '/RegisterLink': later,
  '/Player': later,
  '/ProportionalDividend': later,
  '/WithdrawRequest': later,
  '/AwardDetail': later,
  '/TradeAgreement': later,
  '/TradeAgreementCurrency': later,
  '/AccountSecurity': later,
  '/BonusWallet': later,
  '/WeChatBinding': later,
}

/**
 * Route names come from the first segment, as CreatePlayer from /CreatePlayer. Two paths that
 * share it would clash, since the router keeps one record per name.
 */
const firstSegment = (path: string) => path.split('/')[1] || 'Home'

function records(pages: Pages, meta = {}): RouteRecordRaw[] {
  return Object.entries(pages).map(([path, component]) => ({
    path,
    name: firstSegment(path),
    component,
    meta,
  }))
}

/**
 * Child paths begin with a slash and so are absolute, though they show inside MainLayout. Any path
 * without a page of its own leads to the home path.
 */
export const routes: RouteRecordRaw[] = [
  ...records(forVisitors, { ignoreAuth: true }),
  ...records(fullScreen),
  { path: '/', component: () => import('./frame/MainLayout.vue'), children: records(tabbed) },
  { path: '/:unknown(.*)', redirect: '/' },
]
