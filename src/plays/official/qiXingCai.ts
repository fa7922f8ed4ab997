import { definePlaySet } from '../model/playSet'
import { configQiXingCai } from '../tables/menus/qiXingCai'
import { betTypeDataQiXingCai } from '../tables/qiXingCai'

export const QiXingCai = definePlaySet({
  name: 'QiXingCai',
  config: configQiXingCai,
  betTypeDatas: betTypeDataQiXingCai,
  plays: {},
})
