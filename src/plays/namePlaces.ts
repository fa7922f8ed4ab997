import { playFamily } from './loadPlaySet'

const ordinals = Array.from('一二三四五六七八', (ordinal) => `第${ordinal}位`)

/** The names of the draw positions of each family, in order. */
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
 * Writes a number text for players, with the names of the draw positions: ",,,5," becomes "十 5". Texts that don't
 * list numbers by position are returned as they are. Lists by position are recognised by their empty places, or by the
 * name 定位胆 if every place is filled.
 */
export function namePlaces(number: string, category = 0, betTypeName = '') {
  const family = playFamily('official', category)
  const names = family && places[family]
  if (!names) return number
  // limited, because the text may have megabytes
  const picks = number.split(',', names.length + 1)
  const isList = picks.some((picked) => !picked) || fixedPosition.test(betTypeName)
  if (picks.length > names.length || !isList) return number
  return picks.flatMap((picked, i) => (picked ? `${names[i]} ${picked}` : [])).join('，')
}
