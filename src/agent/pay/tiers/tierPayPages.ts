/*
 * Leads six routes to two pages, one for setting the pay of others and one for seeing one's own,
 * each with its kind of pay.
 */
import { pageByRoute } from '@/ui/pageByRoute'
import { outsidePay, sportPay, tgPay } from './kinds'
import MyTierPay from './MyTierPay.vue'
import TierPayManagement from './TierPayManagement.vue'

export default pageByRoute({
  DailyRebateManagement: [TierPayManagement, { kind: outsidePay }],
  DailyRebateTGManagement: [TierPayManagement, { kind: tgPay }],
  DailyRebateSportManagement: [TierPayManagement, { kind: sportPay }],
  MyDailyRebate: [MyTierPay, { kind: outsidePay }],
  MyDailyRebateTG: [MyTierPay, { kind: tgPay }],
  MyDailyRebateSport: [MyTierPay, { kind: sportPay }],
})
