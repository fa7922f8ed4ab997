/*
 * Defines the store module for the player and the app's switches, from the shape of its state to
 * the requests that fill it. Loading actions fetch through `quietly` or `forPlayer` and then
 * commit, so a failed request is logged and the state stays. Plain setters are generated from two
 * tables, `copied` for mutations and `forwarded` for actions, and spread in beside the handwritten
 * ones. Codes and the last bonus privileges are also kept on the device. `USER_INFO_INIT` has to
 * run before the bonus privileges are loaded, as these are stored under the user name it sets.
 */
import type { DailyPayType, LoginType } from '../constants'
import { deviceCache } from '../device/deviceCache'
import { AppStorage } from '../device/storage'
import { postForm, postJSON } from '../server/request'
import { getAccessToken, storedLogin } from '../server/session'
import type { StoreModule } from './index'

const { local, session, keys } = AppStorage

export interface SpeedTestLine {
  ID: string | number
  WebSiteUrl: string
  DisplayUrl?: string
}

/**
 * The form in which the settings are dispatched and stored for the session. The state holds them
 * under other names, beside the list of lines.
 */
export interface SpeedTestConfig {
  /** 0 for no automatic re-test. */
  SpeedTestIntervalInMinute: number
  /** Whether the client may switch to a faster line by itself. */
  EnableSwitchURL: boolean
}

/**
 * Filled by two separate requests, one for the two transfer flags and one for the rest. A flag
 * that is missing has not been granted by any reply so far; only the list is always there, so it
 * can be read without a check.
 */
interface UserPrivileges {
  isTransferPointEnabled?: boolean
  isSuperTransferPointEnabled?: boolean
  contractCreationAllowed?: boolean
  dailyPayCreationAllowed?: boolean
  haveContract?: boolean
  haveDailyPay?: boolean
  haveExternalGameDailyPay?: boolean
  haveTGDailyPay?: boolean
  /** The kinds of pay that the player may set for his subordinates. */
  dailyPayPermission: DailyPayType[]
  haveBonusWallet?: boolean
  haveExternalGameContract?: boolean
  haveSportGameDailyPay?: boolean
  haveProportionalDividend?: boolean
  externalGameContractCreationAllowed?: boolean
  externalGameDailyPayCreationAllowed?: boolean
  tgDailyPayCreationAllowed?: boolean
  sportDailyPayCreationAllowed?: boolean
}

/**
 * An alert is missing until a reply or a commit has given it a value.
 */
interface PlayerAlerts {
  isChatEnabled?: boolean
  isFengDanEnabled?: boolean
  isDrawEnabled?: boolean
  isWinningEnabled?: boolean
}

/**
 * A function, so that each module gets objects of its own: mutations write into the nested ones,
 * and a shared object would carry values over to the next module. Where `undefined` is the initial
 * value, nothing is known yet, which differs from `false`.
 */
const initialState = () => ({
  isLogin: false,
  isAgent: false,
  userName: '',
  nickName: '',
  walletAmount: 0,
  /** False until the balance has been loaded; `walletAmount` means nothing before. */
  isWalletKnown: false,
  /** Minutes for which the register link code and the demo link stay cached. */
  effectiveTime: 10,
  privileges: { dailyPayPermission: [] } as UserPrivileges,
  registerLinkCode: '',
  merchantCode: '',
  loginType: 0 as LoginType,
  hideWalletAmount: false,
  audioMuted: false,
  DemoLink: '',
  unreadAnnouncement: 0,
  unreadActivityCount: 0,
  agentActivityNotice: { teamActivityUnreadCount: 0, teamRedPackRainCount: 0 },
  hasChatExternalLink: undefined as boolean | undefined,
  SecurityScore: 0,
  IsDemoSite: false,
  skinClass: '',
  isWeChatEnabled: false,
  show_download_shortcut: undefined as boolean | undefined,
  speedTestConfig: {
    URLList: [] as SpeedTestLine[],
    IntervalInMinute: 0,
    EnableSwitchURL: undefined as boolean | undefined,
  },
  IsEnableCheckIP: false,
  IsEnableGoogleAuthenticator: false,
  Email: '',
  haveAuthQuestion: false,
  afkUrlSet: {} as Record<string, string>,
  playerBaseData: undefined as Record<string, unknown> | undefined,
  Announcements: [] as unknown[],
  selected_announcement_ID: -1,
  IsLoginWithGoogleAuth: false,
  alerts: {} as PlayerAlerts,
  vipinfo: { Level: 0 } as { Level: number } & Record<string, unknown>,
})

/**
 * Derived from the initial values, which is why some of them are cast: a bare `undefined` or `[]`
 * would give the field a type too narrow for later values.
 */
export type UserInfoState = ReturnType<typeof initialState>

/** Mutations that only copy one field of their payload. */
const copied = {
  USER_INFO_NICK_NAME: 'nickName',
  USER_INFO_REGISTER_LINK_CODE: 'registerLinkCode',
  USER_INFO_IS_WECHAT_ENABLED: 'isWeChatEnabled',
  USER_INFO_MERCHANT_CODE: 'merchantCode',
  USER_INFO_HIDE_WALLET_AMOUNT: 'hideWalletAmount',
  USER_INFO_AUDIO_MUTED: 'audioMuted',
  USER_INFO_DEMO_LINK: 'DemoLink',
  UNREAD_ANNOUNCEMENT: 'unreadAnnouncement',
  UNREAD_ACTIVITY_COUNT: 'unreadActivityCount',
  SECURITY_SCORE: 'SecurityScore',
  USER_INFO_DEMO_SITE: 'IsDemoSite',
  USER_INFO_SKIN_COLOR: 'skinClass',
  DOWNLOAD_SHORTCUT: 'show_download_shortcut',
  IS_ENABLE_CHECKIP: 'IsEnableCheckIP',
  IS_ENABLE_GOOGLEAUTHENTICATOR: 'IsEnableGoogleAuthenticator',
  EMAIL: 'Email',
  HAVE_AUTH_QUESTION: 'haveAuthQuestion',
  AFK_URL_SET: 'afkUrlSet',
  USER_INFO_GET_BASE_DATA: 'playerBaseData',
  ANNOUNCEMENTS: 'Announcements',
  SELECTED_ANNOUNCEMENT_ID: 'selected_announcement_ID',
  IS_LOGIN_WITH_GOOGLEAUTH: 'IsLoginWithGoogleAuth',
  CHAT_HAS_EXTERNAL_LINK: 'hasChatExternalLink',
  VIP_INFO: 'vipinfo',
} as const satisfies Record<string, keyof UserInfoState>

type Copied = typeof copied
type TransferPrivileges = Pick<UserPrivileges, 'isTransferPointEnabled' | 'isSuperTransferPointEnabled'>
/**
 * Whatever is not a transfer flag belongs here, so a new field of `UserPrivileges` is expected
 * from the bonus request unless it is added to the other type.
 */
type BonusPrivileges = Omit<UserPrivileges, keyof TransferPrivileges>

/**
 * The mapped part gives each copied mutation a payload of just its own field: `EMAIL` takes `{
 * Email: string }`.
 */
type Mutations = { [N in keyof Copied]: (payload: Pick<UserInfoState, Copied[N]>) => void } & {
  USER_INFO_INIT(login: ReturnType<typeof storedLogin>): void
  USER_INFO_WALLET_AMOUNT(payload: { walletAmount: number }): void
  USER_INFO_PRIVILEGES(privileges: TransferPrivileges): void
  USER_INFO_PRIVILEGES_BONUS(privileges: BonusPrivileges): void
  /**
   * `null` stands for an alert about which the reply says nothing.
   */
  USER_INFO_ALERTS(alerts: { [K in keyof PlayerAlerts]: PlayerAlerts[K] | null }): void
  SPEED_TEST_URL_LIST(payload: { urlList: SpeedTestLine[] }): void
  SPEED_TEST_CONFIG(payload: { speedTestConfig: SpeedTestConfig }): void
  AGENTACTIVITY_NOTICE_TEAMACTIVITY_UNREAD_COUNT(payload: { teamActivityUnreadCount: number }): void
  AGENTACTIVITY_NOTICE_TEAMREDPACKRAIN_COUNT(payload: { teamRedPackRainCount: number }): void
}

/** Actions that only commit the mutation of the same name. */
const forwarded = [
  'USER_INFO_NICK_NAME',
  'USER_INFO_HIDE_WALLET_AMOUNT',
  'USER_INFO_AUDIO_MUTED',
  'UNREAD_ACTIVITY_COUNT',
  'AGENTACTIVITY_NOTICE_TEAMACTIVITY_UNREAD_COUNT',
  'AGENTACTIVITY_NOTICE_TEAMREDPACKRAIN_COUNT',
  'SECURITY_SCORE',
  'USER_INFO_SKIN_COLOR',
  'DOWNLOAD_SHORTCUT',
  'IS_ENABLE_CHECKIP',
  'IS_ENABLE_GOOGLEAUTHENTICATOR',
  'EMAIL',
  'HAVE_AUTH_QUESTION',
  'AFK_URL_SET',
  'ANNOUNCEMENTS',
  'SELECTED_ANNOUNCEMENT_ID',
  'IS_LOGIN_WITH_GOOGLEAUTH',
] as const satisfies (keyof Mutations)[]

/**
 * Forwarded actions take the payload of their mutation. The others are listed because they load
 * something, or take another payload than the mutation of the same name.
 */
type Actions = Pick<Mutations, (typeof forwarded)[number]> & {
  USER_INFO_INIT(): void
  /** Gives the balance, unless none has come. */
  USER_INFO_WALLET_AMOUNT(): Promise<number | undefined>
  USER_INFO_RECYCLE_ALL(): Promise<void>
  USER_INFO_PRIVILEGES(): Promise<void>
  USER_INFO_PRIVILEGES_BONUS(): Promise<void>
  USER_INFO_MERCHANT_CODE(): Promise<void>
  USER_INFO_REGISTER_LINK_CODE(): Promise<void>
  USER_INFO_DEMO_LINK(): Promise<void>
  USER_INFO_IS_WECHAT_ENABLED(): Promise<void>
  USER_INFO_GET_BASE_DATA(): Promise<void>
  USER_INFO_ALERTS(): Promise<void>
  USER_INFO_DEMO_SITE(payload: { isDemoSite: boolean }): void
  VIP_INFO(): Promise<void>
  CHAT_HAS_EXTERNAL_LINK(): Promise<void>
  /**
   * With a payload the count is set directly; without one it is loaded.
   */
  UNREAD_ANNOUNCEMENT(payload?: { unreadAnnouncement: number }): Promise<void>
  SPEED_TEST_CONFIG(config: SpeedTestConfig): void
  SPEED_TEST_URL_LIST(lines: SpeedTestLine[]): void
}

declare module './index' {
  interface StoreModules {
    /**
     * Not optional, unlike modules that come and go, so the state is read without `?.`.
     */
    userinfo: { state: UserInfoState; mutations: Mutations; actions: Actions }
  }
}

type Definition = StoreModule<'userinfo'>

/**
 * Builds one mutation per entry of `copied`. `EMAIL` with `{ Email: 'x' }` sets `state.Email` and
 * ignores other fields of the payload; if the field itself is missing, the state gets `undefined`.
 * The cast is needed because `Object.fromEntries` loses the names.
 */
const copying = Object.fromEntries(
  Object.entries(copied).map(([name, field]) => [
    name,
    (state: UserInfoState, payload: Partial<UserInfoState>) =>
      void Object.assign(state, { [field]: payload[field] }),
  ]),
) as Pick<NonNullable<Definition['mutations']>, keyof Copied>

/**
 * Builds one action per name, handing its single payload to the mutation unchanged. The
 * `satisfies` on the list makes sure that such a mutation exists.
 */
const forwarding = Object.fromEntries(
  forwarded.map((name) => [
    name,
    ({ commit }: { commit(name: string, payload: unknown): void }, payload: unknown) => commit(name, payload),
  ]),
) as unknown as Pick<NonNullable<Definition['actions']>, (typeof forwarded)[number]>

/**
 * In milliseconds, to be added to `Date.now()`.
 */
const HOUR = 3_600_000

/** Leaves the state as it is when a load fails. Pages that depend on a reply load it themselves. */
async function quietly<T>(load: () => Promise<T>) {
  try {
    // Without the `await`, a rejection would pass this `try` by and reach the caller.
    return await load()
  } catch (error) {
    // The dispatch still resolves, so callers notice a failure only by the missing result.
    console.error(error)
    return undefined
  }
}

/** Loads only for players who are logged in. */
async function forPlayer<T>(load: () => Promise<T>) {
  // A visitor gets `undefined` without a request, the same result as after a failed load.
  return getAccessToken() ? quietly(load) : undefined
}

/** Accepts codes and addresses, but no markup. */
const isCode = (answer: unknown): answer is string => typeof answer === 'string' && /^[^\s<>]+$/.test(answer)

/** Reads a code from the device, and asks the server only if there is none. */
async function kept(key: string, path: string, minutes: number | undefined, use: (code: string) => void) {
  // The same check applies to the stored value and to the reply, so a damaged entry on the device
  // counts as none.
  const { read, keep } = deviceCache(key, isCode, minutes)
  const known = read()
  if (known) return use(known)
  await quietly(async () => {
    const code = await postForm<string>(path)
    // An empty answer is neither kept nor used, so the next call asks the server again.
    if (code) use(keep(code))
  })
}

/** The player: login, wallet, privileges and the switches of the app. */
export function userInfoModule(): Definition {
  // keeps a balance that was requested earlier from replacing a newer one
  let moment = 0
  // The moment that the current balance stands for: when it was requested, if a poll brought it,
  // or else when it was committed. `moment` counts polls and commits together, which makes the two
  // comparable.
  let balanceSetAt = 0

  return {
    state: initialState(),

    mutations: {
      ...copying,
      // Serves visitors as well as players, and takes over these five fields only.
      USER_INFO_INIT(state, { isLogin, isAgent, userName, nickName, loginType }) {
        Object.assign(state, { isLogin, isAgent, userName, nickName, loginType })
      },
      USER_INFO_WALLET_AMOUNT(state, { walletAmount }) {
        // A balance committed directly is newer than any poll still on its way. If a poll was
        // asked at moment 3 and a bet commits at 4, the poll's answer is dropped because 3 is less
        // than 4.
        balanceSetAt = ++moment
        state.walletAmount = walletAmount
        state.isWalletKnown = true
      },
      USER_INFO_PRIVILEGES({ privileges }, { isTransferPointEnabled, isSuperTransferPointEnabled }) {
        // Writes into the existing object, so the bonus privileges beside these two flags stay.
        Object.assign(privileges, { isTransferPointEnabled, isSuperTransferPointEnabled })
      },
      USER_INFO_PRIVILEGES_BONUS(state, bonus) {
        const { isTransferPointEnabled, isSuperTransferPointEnabled } = state.privileges
        // A new object rather than a merge, so that flags missing from the latest reply disappear.
        // The transfer flags come last and thus win over any of the same name in `bonus`.
        state.privileges = { ...bonus, isTransferPointEnabled, isSuperTransferPointEnabled }
      },
      USER_INFO_ALERTS({ alerts }, changed) {
        // The loose comparison drops `undefined` as well as `null` but keeps `false`: of `{
        // isDrawEnabled: null, isChatEnabled: false }` only the chat alert is changed.
        const given = Object.entries(changed).filter(([, on]) => on != null)
        Object.assign(alerts, Object.fromEntries(given))
      },
      SPEED_TEST_URL_LIST({ speedTestConfig }, { urlList }) {
        speedTestConfig.URLList = urlList
      },
      SPEED_TEST_CONFIG(state, { speedTestConfig }) {
        // Set field by field, so the list of lines in the same object stays, whichever of the two
        // arrives first.
        state.speedTestConfig.IntervalInMinute = speedTestConfig.SpeedTestIntervalInMinute
        state.speedTestConfig.EnableSwitchURL = speedTestConfig.EnableSwitchURL
      },
      AGENTACTIVITY_NOTICE_TEAMACTIVITY_UNREAD_COUNT({ agentActivityNotice }, { teamActivityUnreadCount }) {
        // Changes its own count only; the one for red packets shares the object.
        agentActivityNotice.teamActivityUnreadCount = teamActivityUnreadCount
      },
      AGENTACTIVITY_NOTICE_TEAMREDPACKRAIN_COUNT({ agentActivityNotice }, { teamRedPackRainCount }) {
        agentActivityNotice.teamRedPackRainCount = teamRedPackRainCount
      },
    },

    actions: {
      ...forwarding,
      USER_INFO_INIT({ commit }) {
        const login = storedLogin()
        // Comes first, so that the privileges below are shown for the player they belong to.
        commit('USER_INFO_INIT', login)
        // menus that depend on the privileges do not shift when the reply arrives
        const privileges = login.isLogin && local.get<BonusPrivileges>(keys.LAST_PRIVILEGES + login.userName)
        // A player without stored privileges keeps those in the state until a reply comes.
        if (privileges) commit('USER_INFO_PRIVILEGES_BONUS', privileges)
      },
      USER_INFO_WALLET_AMOUNT: ({ commit }) =>
        forPlayer(async () => {
          // Taken before the request is sent, because the answer can be no newer than the
          // question.
          const askedAt = ++moment
          const walletAmount = await postForm<number>('/api/Wallet/GetWalletAmount')
          // Callers can tell this from a balance of 0; `loadBalance` turns it into NaN.
          if (typeof walletAmount !== 'number') return undefined
          if (askedAt >= balanceSetAt) {
            commit('USER_INFO_WALLET_AMOUNT', { walletAmount })
            // The commit has just counted itself as the newest moment, so this must follow it.
            // With polls asked at 1 and 2, the first answer commits at moment 3; set back to 1, it
            // lets the second answer in, which would otherwise be dropped as 2 is less than 3.
            balanceSetAt = askedAt
          }
          // Returned even if a newer balance kept it out of the state.
          return walletAmount
        }),
      // Commits directly, so the balance it brings outranks polls that were sent before the reply
      // came.
      USER_INFO_RECYCLE_ALL: ({ commit }) =>
        forPlayer(async () => {
          const { WalletAmount: walletAmount } = await postJSON<{ WalletAmount?: number }>(
            '/api/ExternalGameTrans/Recycle',
            {},
            { mustFinish: true },
          )
          // a refusal has none
          if (typeof walletAmount === 'number') commit('USER_INFO_WALLET_AMOUNT', { walletAmount })
        }),
      USER_INFO_PRIVILEGES: ({ commit }) =>
        forPlayer(async () => commit('USER_INFO_PRIVILEGES', await postForm('/api/Privileges/Get'))),
      USER_INFO_PRIVILEGES_BONUS: ({ commit, state }) =>
        forPlayer(async () => {
          const reply = await postForm<BonusPrivileges>('/api/BonusPrivileges/Get')
          // The list may be missing or `null` in the reply. It is filled in before storing, so
          // `USER_INFO_INIT` can commit the stored copy as it is.
          const privileges = { ...reply, dailyPayPermission: reply.dailyPayPermission ?? [] }
          commit('USER_INFO_PRIVILEGES_BONUS', privileges)
          // Stored per player, so another one on the same device doesn't start with these.
          local.set(keys.LAST_PRIVILEGES + state.userName, privileges)
        }),
      // Passes no lifetime, whereas the two codes below are kept for `effectiveTime` minutes.
      USER_INFO_MERCHANT_CODE: ({ commit }) =>
        kept(keys.MERCHANT_CODE, '/api/Merchant/GetMerchantCode', undefined, (merchantCode) =>
          commit('USER_INFO_MERCHANT_CODE', { merchantCode }),
        ),
      USER_INFO_REGISTER_LINK_CODE: ({ commit, state }) =>
        kept(
          keys.REGISTER_LINK_CODE,
          '/api/Register/GetRegisterLinkCode',
          state.effectiveTime,
          (registerLinkCode) => commit('USER_INFO_REGISTER_LINK_CODE', { registerLinkCode }),
        ),
      USER_INFO_DEMO_LINK: ({ commit, state }) =>
        kept(keys.DEMO_LINK, '/api/Register/GetDemoLink', state.effectiveTime, (DemoLink) =>
          commit('USER_INFO_DEMO_LINK', { DemoLink }),
        ),
      USER_INFO_IS_WECHAT_ENABLED: ({ commit }) =>
        forPlayer(async () => {
          commit('USER_INFO_IS_WECHAT_ENABLED', { isWeChatEnabled: await postForm('/api/Wechat/Enabled') })
        }),
      USER_INFO_GET_BASE_DATA: ({ commit }) =>
        forPlayer(async () => {
          const { playerData } = await postForm<{ playerData: UserInfoState['playerBaseData'] }>(
            '/api/AccountCenter/GetPlayerBaseData',
          )
          commit('USER_INFO_GET_BASE_DATA', { playerBaseData: playerData })
        }),
      USER_INFO_ALERTS: ({ commit }) =>
        forPlayer(async () => {
          const reply = await postForm<Record<string, boolean | null>>('/api/AccountCenter/GetAlertInfo')
          // Translates the server's names. A `null` is passed on and left out by the mutation.
          commit('USER_INFO_ALERTS', {
            isFengDanEnabled: reply.IsFengDanEnabled,
            isDrawEnabled: reply.IsDrawEnabled,
            isWinningEnabled: reply.IsWinningEnabled,
            isChatEnabled: reply.IsChatEnabled,
          })
        }),
      // Not among the forwarded actions because the field is spelled differently in the payload
      // and in the state.
      USER_INFO_DEMO_SITE: ({ commit }, { isDemoSite }) =>
        commit('USER_INFO_DEMO_SITE', { IsDemoSite: isDemoSite }),
      VIP_INFO: ({ commit }) =>
        forPlayer(async () => {
          const { vipinfo } = await postForm<Partial<UserInfoState>>('/api/vip/GetPlayerVIPInfo')
          // Without this check, a reply that lacks the field would replace the object, and reading
          // `Level` would fail.
          if (vipinfo) commit('VIP_INFO', { vipinfo })
        }),
      // Uses `quietly` rather than `forPlayer`, so visitors ask for it too.
      CHAT_HAS_EXTERNAL_LINK: ({ commit }) =>
        quietly(async () => {
          const reply = await postForm<{ IsEnable: boolean } | ''>('/api/Chat/HasExternalLink')
          // An empty reply leaves the value as it was, at first `undefined`.
          if (reply) commit('CHAT_HAS_EXTERNAL_LINK', { hasChatExternalLink: reply.IsEnable })
        }),
      async UNREAD_ANNOUNCEMENT({ commit }, payload) {
        // A given count needs neither a request nor a login.
        if (payload) return commit('UNREAD_ANNOUNCEMENT', payload)
        await forPlayer(async () => {
          const unreadAnnouncement = await postForm<number>('/api/Annoucement/GetUnreadAnnouncementCount')
          commit('UNREAD_ANNOUNCEMENT', { unreadAnnouncement })
        })
      },
      SPEED_TEST_CONFIG({ commit }, speedTestConfig) {
        // Kept for the session with an absolute time of expiry, one hour from now. The settings
        // are stored bare and wrapped only for the mutation.
        session.set(keys.SPEED_TEST_CONFIG, speedTestConfig, Date.now() + HOUR)
        commit('SPEED_TEST_CONFIG', { speedTestConfig })
      },
      SPEED_TEST_URL_LIST({ commit }, urlList) {
        session.set(keys.SPEED_TEST_URL_LIST, urlList, Date.now() + HOUR)
        commit('SPEED_TEST_URL_LIST', { urlList })
      },
    },
  }
}
