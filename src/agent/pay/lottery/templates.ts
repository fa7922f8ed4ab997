import { askServer } from '../../askServer'
import { type LotteryPay, unpackPay } from './lotteryPay'

/** A named pair of rates for many members. One without a name is not set up yet. */
export interface PayTemplate {
  ID: number
  Name: string
  DailyPay: LotteryPay
}

/** Stands for no template. */
export const NO_TEMPLATE = -1

/** The id as it is sent. New groups and templates have negative ids here, and none on the server. */
export const storedId = (id: number) => (id >= 0 ? id : '')

export async function askTemplates() {
  const { Templates } = await askServer<{
    Templates?: { ID: number; Name: string; DailyPay: string }[] | null
  }>('/api/ZQDailyPayGroup/TemplatesInit')
  return (Templates ?? []).map(
    (template): PayTemplate => ({ ...template, DailyPay: unpackPay(template.DailyPay) }),
  )
}
