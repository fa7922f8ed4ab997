import { askServer } from '../../askServer'
import { type LotteryPay, unpackPay } from './lotteryPay'

/** Two rates under a name, for many members at once; without one it is still to be set up. */
export interface PayTemplate {
  ID: number
  Name: string
  DailyPay: LotteryPay
}

/** In place of the number of a template. */
export const NO_TEMPLATE = -1

/** What is still to be made has a number below 0 in its place. */
export const storedId = (id: number) => (id >= 0 ? id : '')

export async function askTemplates() {
  const { Templates } = await askServer<{
    Templates?: { ID: number; Name: string; DailyPay: string }[] | null
  }>('/api/ZQDailyPayGroup/TemplatesInit')
  return (Templates ?? []).map(
    (template): PayTemplate => ({ ...template, DailyPay: unpackPay(template.DailyPay) }),
  )
}
