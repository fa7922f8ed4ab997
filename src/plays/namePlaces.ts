import { playFamily } from './loadPlaySet'

const ordinals = Array.from('一二三四五六七八', (ordinal) => `第${ordinal}位`)

/** What the draw positions of a family are called, from the first. */
const places: Partial<Record<NonNullable<ReturnType<typeof playFamily>>, readonly string[]>> = {
  ShiShiCai: [...'万千百十个'],
  ElevenXFive: ordinals,
  KuaiKai: [...'冠亚三四五六七八九十'],
  KuaiLe10: ordinals,
  FuCai3D: [...'百十个'],
  P3P5: [...'万千百十个'],
}

const fixedPosition = /(^|[^不])定位胆/

/**
 * A number text for players of a lottery category: ",,,5," is "十 5". Texts that aren't lists by places stay as they are:
 * only such lists leave places empty, and of those without a gap the play's name tells 定位胆.
 */
export function namePlaces(number: string, category = 0, betTypeName = '') {
  const family = playFamily('official', category)
  const names = family && places[family]
  if (!names) return number
  // the text may be megabytes
  const picks = number.split(',', names.length + 1)
  const isList = picks.some((picked) => !picked) || fixedPosition.test(betTypeName)
  if (picks.length > names.length || !isList) return number
  return picks.flatMap((picked, i) => (picked ? `${names[i]} ${picked}` : [])).join('，')
}
