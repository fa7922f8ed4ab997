import { cellsOf, sameAward } from '../model/spec'
import { betTypeDataKuaiKai } from '../tables/kuaiKai'
import { balls, defineRoadBeads, twoSides } from './defineRoadBeads'

export const KuaiKaiRoadBeads = defineRoadBeads('Luzhu_PK10', betTypeDataKuaiKai, {
  ...twoSides(balls(10, '10Star', '7,7,7,7,7,7,7,7,7,7', cellsOf('OddEvenFor10Star', '大 小 单 双'))),
  // compares each of the first five places with the same place from the end
  龙虎: ['冠军', '亚军', '季军', '第四名', '第五名'].map((leaf, i) => ({
    leaf,
    key: `LongHuFor10StarPos${i + 1}${10 - i}`,
    road: `LH_${i}${9 - i}`,
    cells: cellsOf(`LongHuNum${i + 1}`, sameAward('LongHu', '龙 虎')),
    draw: '10,09,08,07,06,05,04,03,02,01',
    name: `龙虎${leaf}`,
  })),
})
