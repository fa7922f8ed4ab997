import { definePlaySet } from '../model/playSet'
import { betTypeDataKuaiKai } from '../tables/kuaiKai'
import { configKuaiKai } from '../tables/menus/kuaiKai'

export const KuaiKai = definePlaySet({
  name: 'KuaiKai',
  config: configKuaiKai,
  betTypeDatas: betTypeDataKuaiKai,
  plays: {},
})
