/** The number of decimal places that money amounts keep throughout the client. */
export const DecimalPrecision = 3

export const MerchantReportName = 'MERCHANT_REPORT'

// the platform's own enumerations, complete with those that this client doesn't use
export * from './accounts'
export * from './agents'
export * from './bets'
export * from './cashflow'
export * from './deposits'
export * from './games'
export * from './gameTypes'
export * from './logins'
export * from './operator'
export * from './promotions'
export * from './wallets'
