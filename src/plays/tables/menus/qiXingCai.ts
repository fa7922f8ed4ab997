import type { BetTypeConfig } from '../../model/types'

/** Empty, because the family has plays but offers none of them yet. */
export const configQiXingCai: BetTypeConfig = { menu: [] }
