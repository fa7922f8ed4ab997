import { InputPlay } from './model/inputPlay'
import type { Play } from './model/play'
import { menuLeaves } from './model/playMenu'
import { createPlay, type PlaySetClass } from './model/playSet'
import type { BetTypeInfos, BetTypeMenuNode, BetTypeTable, PrizeSetting } from './model/types'

/** The lottery families, each of which has a category of the same name. */
export const playFamilies = [
  'ShiShiCai',
  'ElevenXFive',
  'KuaiKai',
  'Kuai3',
  'KuaiLe10',
  'FuCai3D',
  'P3P5',
  'Happy8',
  'QiXingCai',
  'Lucky28',
] as const

/** The settings of a server that has opened all plays and awards of a family. Their keys serve as names. */
export function everythingOpen(table: BetTypeTable) {
  const infos: BetTypeInfos = {}
  for (const [key, { code, awards }] of Object.entries(table)) {
    const listed = Object.entries(awards).map(([award, { code }]) => [
      code,
      { Name: award, PrizeDiscount: 0 },
    ])
    infos[code] = { Name: key, State: true, Awards: Object.fromEntries(listed) }
  }
  return infos
}

export const testStake = { unit: 2, multiple: 1, returnRate: 0 }

interface OpenedPlay {
  createNumber: () => void
  calculatePrize: (setting: PrizeSetting) => void
}

/** Opens a play as the bet page does, at floor odds 1800, return point 8 and 2 yuan, or 1 yuan on credit boards. */
export function openPlay<P extends OpenedPlay>(
  Family: PlaySetClass<P>,
  leaf: string | BetTypeMenuNode,
  infos?: BetTypeInfos,
) {
  const set = new Family(infos ?? everythingOpen(new Family({}).betTypeDatas))
  const offered =
    typeof leaf === 'string' ? menuLeaves(set.menu).find((node) => node.betTypeId === leaf) : leaf
  const play = createPlay(set, offered ?? { name: '', betTypeId: leaf as string })
  if (!play) throw new Error(`no such play: ${leaf}`)
  play.createNumber()
  play.calculatePrize({
    floorOdds: 1800,
    userReturnPoint: 8,
    unit: play instanceof InputPlay ? 1 : testStake.unit,
  })
  return play
}

function recount(play: Play) {
  play.recount(testStake)
  return play
}

/** Taps cells on a board. Each row is a list of values separated by blanks. */
export function tap(play: Play, ...rows: string[]) {
  rows.forEach((values, r) => {
    const row = play.numbers[r] ?? []
    for (const value of values.split(' ').filter(Boolean)) {
      const cell = row.find((one) => one.value === value)
      if (!cell) throw new Error(`no cell ${value} in row ${r}`)
      play.selectNumberRule(cell, row)
    }
  })
  return recount(play)
}

export function type(play: Play, input: string) {
  if (play.textNumber) play.textNumber.input = input
  play.checkTextNumber()
  return recount(play)
}

export function machinePick(play: Play) {
  play.randomPick?.()
  return recount(play)
}
