import { definePlaySet } from '../model/playSet'
import { betTypeDataKuai3 } from '../tables/kuai3'
import { configKuai3 } from '../tables/menus/kuai3'

export const Kuai3 = definePlaySet({
  name: 'Kuai3',
  config: configKuai3,
  betTypeDatas: betTypeDataKuai3,
  plays: {},
})
