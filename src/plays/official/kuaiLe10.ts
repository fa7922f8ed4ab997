import { definePlaySet } from '../model/playSet'
import { betTypeDataKuaiLe10 } from '../tables/kuaiLe10'
import { configKuaiLe10 } from '../tables/menus/kuaiLe10'

export const KuaiLe10 = definePlaySet({
  name: 'KuaiLe10',
  config: configKuaiLe10,
  betTypeDatas: betTypeDataKuaiLe10,
  plays: {},
})
