import type { BetTypeConfig } from '../../model/types'

/** The family has plays but offers none of them yet. */
export const configQiXingCai: BetTypeConfig = { menu: [] }
