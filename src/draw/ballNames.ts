import { ballName } from '@/plays/model/positions'

export const ballNames = (count: number) => Array.from({ length: count }, (_, i) => ballName(i + 1))

/** The places of a race, of which the first three have names of their own. */
export const raceNames = ['冠军', '亚军', '季军', ...ballNames(10).slice(3)]
