import { definePlaySet } from '../model/playSet'
import { ballName } from '../model/positions'
import { cellsAt, type PlayCell, type PlaySpec } from '../model/spec'
import type { BetTypeTable } from '../model/types'

/** A play that bets on what one road shows. */
interface RoadBead {
  /** The name in the menu. */
  readonly leaf: string
  readonly key: string
  readonly road: string
  /** The outcomes in the order of the road's colours: red, green, and the tie if it can be bet on. */
  readonly cells: readonly PlayCell[]
  /** A sample draw that wins with the first cell. Used to predict the road. */
  readonly draw: string
  /** Shown if the server sends no name for the play. */
  readonly name: string
}

type RoadBeadGroups = Readonly<Record<string, readonly RoadBead[]>>

export function defineRoadBeads(name: string, betTypeDatas: BetTypeTable, groups: RoadBeadGroups) {
  const menu = Object.entries(groups).map(([group, beads]) => ({
    name: group,
    subMenu: beads.map(({ leaf, key, road, cells }) => ({
      name: leaf,
      betTypeId: `Luzhu_${key}`,
      betTypes: [...new Set(cells.map(([, , , betTypeId]) => betTypeId))],
      roadName: `Luzhu_${road}`,
    })),
  }))
  const plays: Record<string, PlaySpec> = {}
  for (const { key, name, cells, draw } of Object.values(groups).flat()) {
    plays[`Luzhu_${key}`] = { name, rows: [cells], ticketPerCell: true, roadTrendTestNum: draw }
  }
  return definePlaySet({ name, config: { menu }, betTypeDatas, plays })
}

/** A ball or a sum with one play on 大 or 小 and one on 单 or 双. Their names replace the * in the keys. */
interface TwoSided extends Omit<RoadBead, 'name'> {
  /** 大 小 单 双 */
  readonly cells: readonly PlayCell[]
}

export function twoSides(subjects: readonly TwoSided[]): RoadBeadGroups {
  const side = (name: string, key: string, road: string, first: number) =>
    subjects.map((subject) => ({
      ...subject,
      key: subject.key.replace('*', key),
      road: subject.road.replace('*', road),
      cells: subject.cells.slice(first, first + 2),
      name: subject.leaf + name,
    }))
  return { 大小: side('大小', 'BigSmall', 'BS', 0), 单双: side('单双', 'OddEven', 'OE', 2) }
}

/** Plays on each of the first `count` balls. The number texts also have `count` positions. */
export function balls(count: number, star: string, draw: string, cells: readonly PlayCell[]) {
  return Array.from(
    { length: count },
    (_, i): TwoSided => ({
      leaf: ballName(i + 1),
      key: `Pos${i + 1}*For${star}`,
      road: `*_P${i}`,
      cells: cellsAt(i + 1, count, cells),
      draw,
    }),
  )
}

/** Plays on the sum of three numbers. */
export function sumOfThree(cells: readonly PlayCell[]): TwoSided {
  return { leaf: '总和', key: 'Sum*For3Star', road: '*_SUM', cells, draw: '5,5,5' }
}
