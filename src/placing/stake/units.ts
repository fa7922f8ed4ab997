import { AppStorage } from '@/core/device/storage'

const { local, keys } = AppStorage

/** The costs of one bet at multiple 1 that a player can choose from. */
export const units = [
  { text: '2元', value: 2 },
  { text: '1元', value: 1 },
  { text: '2角', value: 0.2 },
  { text: '1角', value: 0.1 },
  { text: '2分', value: 0.02 },
  { text: '1分', value: 0.01 },
  { text: '2厘', value: 0.002 },
  { text: '1厘', value: 0.001 },
] as const

export function unitName(unit: number) {
  return units.find(({ value }) => value === unit)?.text ?? ''
}

/** The unit that the player chose last on the bet page. */
export const lastUnit = () => local.get<number>(keys.BET_BETTYPE_UNIT) ?? 2
export const keepUnit = (unit: number) => local.set(keys.BET_BETTYPE_UNIT, unit)
