/** Build-time settings of the platform. Without any of them the client talks to its own origin. */
const env = import.meta.env

export const settings = {
  /** The origins that the very first start tests for the fastest line. */
  lines: (env.VITE_LINES || window.location.origin).split(',').filter(Boolean),
  /** Without a key no telemetry is loaded or sent. */
  instrumentationKey: env.VITE_INSTRUMENTATION_KEY ?? '',
  /** Names the kind of phone shell in telemetry. */
  shellTag: env.VITE_SHELL_TAG || 'Web',
  /** A published build of the client files that is never offered as an update. */
  withdrawnBuild: Number(env.VITE_WITHDRAWN_BUILD || 8251554),
  /** Where the authorities announce that they have stopped a lottery. */
  offlineNotice: env.VITE_OFFLINE_NOTICE ?? '',
  /** The website of the electronic purse. */
  purseSite: env.VITE_PURSE_SITE || window.location.origin,
  /** Where players log in to Alipay for a transfer. */
  alipayPage:
    env.VITE_ALIPAY_PAGE ||
    'https://auth.alipay.com/login/index.htm?goto=https%3A%2F%2Fmy.alipay.com%2Fportal%2Fi.htm',
  /** Where players open an account to buy USDT. */
  exchangePage: env.VITE_EXCHANGE_PAGE || 'https://www.binance.com/zh-CN/register',
}

declare global {
  interface ImportMetaEnv {
    readonly VITE_LINES?: string
    readonly VITE_INSTRUMENTATION_KEY?: string
    readonly VITE_SHELL_TAG?: string
    readonly VITE_WITHDRAWN_BUILD?: string
    readonly VITE_OFFLINE_NOTICE?: string
    readonly VITE_PURSE_SITE?: string
    readonly VITE_ALIPAY_PAGE?: string
    readonly VITE_EXCHANGE_PAGE?: string
  }
}
