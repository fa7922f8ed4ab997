import { markRaw } from 'vue'
import { type PlaySetSpec, playSetClass } from '../model/playSet'
import { dantiaoCap, highestAward, priceAwards } from '../model/prize'
import type { LotteryTicket } from '../model/ticket'
import type {
  Award,
  BetTypeConfig,
  BetTypeMenuNode,
  DantiaoSetting,
  PlayCode,
  PrizeSetting,
  QuickSelectButton,
  TicketSetting,
} from '../model/types'
import { ordinals } from '../tables/menus/defineMenu'
import type { ExcludePanel, ExcludeSelection, generateExcludeNumDigit } from './excludeNumberFilter'
import { createFilterPanels, type ExcludePanels } from './filterPanels'
import { filterTip } from './filterTip'
import type { NumberSpace } from './numberSpace'

/** A number-filter play as a row of data: the numbers that its filters leave are bet as typed entries. */
export interface ExcludePlaySpec {
  readonly betTypeId: string
  /** Over its help text. */
  readonly title: string
  readonly name: string
  /** What every number is bet on: play keys with the names of their tickets. */
  readonly bets: Readonly<Record<string, string>>
  readonly space: NumberSpace
  readonly generate: typeof generateExcludeNumDigit
  /** The titles of the rows of 定位杀 by their keys in the family's `numberTitles`, one for each element. */
  readonly titles: readonly string[]
  /** The draw positions in words, where the help text names them. */
  readonly places?: string
}

export function titlesOf(positions: readonly number[]) {
  return positions.map((position) => `MPos${position}`)
}

/** Draw positions in words: 第二位至第四位. */
export function placesOf(positions: readonly number[]) {
  const names = positions.map((position) => ordinals[position - 1])
  return `${names[0]}${names.length > 2 ? '至' : '和'}${names[names.length - 1]}`
}

export class ExcludePlay {
  readonly betTypeId: string
  readonly name: string
  readonly betTypeTitle: string
  readonly tip: string
  readonly numberTitle: readonly string[]
  /** The buttons beside every row. */
  readonly autoSelect: readonly QuickSelectButton[]
  readonly awards: readonly Award[]
  /** How many 胆 groups can be open beside the first. */
  readonly subDanHitLimit: number
  /** The player may let a 胆 that occurs twice count as two hits. */
  readonly hasDanHitCountRepeat: boolean

  topPrize = 0
  panels: ExcludePanels = {}
  subDanHitCount = 0
  isDanHitCountRepeat = false

  constructor(
    readonly spec: ExcludePlaySpec,
    /** Every number is bet on each of them. */
    readonly codes: readonly PlayCode[],
    { numberTitles, autoSelect }: BetTypeConfig,
  ) {
    markRaw(spec)
    this.betTypeId = spec.betTypeId
    this.name = spec.name
    this.betTypeTitle = spec.title
    this.numberTitle = spec.titles.map((key) => numberTitles?.[key] ?? '')
    this.tip = filterTip(spec.space, this.numberTitle, spec.places)
    this.autoSelect = autoSelect?.excludeCommon ?? []
    this.awards = codes.flatMap((code) => Object.values(code.awards))
    this.subDanHitLimit = spec.titles.length - 1
    this.hasDanHitCountRepeat = !spec.space.distinct
  }

  /** Also drops all filters; the number of 胆 groups and how hits are counted stay. */
  createNumber() {
    this.panels = createFilterPanels(this.spec.space, this.numberTitle)
  }

  calculatePrize(setting: PrizeSetting) {
    this.topPrize = Math.max(0, ...priceAwards(this.awards, setting))
  }

  /** Opens or closes 胆 groups; what was selected in a closed one does not come back with it. */
  setSubDanHitCount(count: number) {
    const { excludeDanList = [], excludeHitList = [] } = this.panels
    for (const rows of [excludeDanList, excludeHitList]) {
      for (const option of rows.slice(count + 1).flat()) option.selected = false
    }
    this.subDanHitCount = count
  }

  /** What the filters are set to. */
  get selection() {
    const selection: ExcludeSelection = { isDanHitCountRepeat: this.isDanHitCountRepeat }
    for (const [panel, rows] of Object.entries(this.panels)) {
      selection[panel as ExcludePanel] = rows.map((row) =>
        row.flatMap(({ value, selected }) => (selected ? value : [])),
      )
    }
    return selection
  }

  /** The numbers that the filters leave, in ascending order. */
  generateNum() {
    return this.spec.generate(this.selection, this.numberTitle.length)
  }

  /** The numbers that the filters kill. */
  generateNumReverse() {
    return this.spec.generate(this.selection, this.numberTitle.length, true)
  }

  /** `count` is the number of bets over all codes. */
  dantiaoCap(setting: DantiaoSetting & { count: number }) {
    return dantiaoCap(highestAward(this.awards), setting.count, setting.count, setting)
  }

  createTickets(numbers: readonly string[], { unit, multiple, returnRate }: TicketSetting): LotteryTicket[] {
    if (!numbers.length) return []
    const number = numbers.join(',')
    return this.codes.map(({ betTypeId, code, position }) => ({
      betTypeName: this.spec.bets[betTypeId],
      betTypeCode: code,
      position,
      number,
      count: numbers.length,
      topPrize: this.topPrize,
      unit,
      multiple,
      returnRate,
    }))
  }
}

/** Plays by group, sub-group and name. */
export interface ExcludeMenu {
  readonly [name: string]: ExcludeMenu | ExcludePlaySpec
}

const isPlay = (item: ExcludeMenu | ExcludePlaySpec): item is ExcludePlaySpec => 'betTypeId' in item

export function defineExcludePlaySet(
  family: Omit<PlaySetSpec<ExcludePlaySpec>, 'plays'> & { menu: ExcludeMenu },
) {
  const plays: Record<string, ExcludePlaySpec> = {}
  const createMenu = (items: ExcludeMenu): BetTypeMenuNode[] =>
    Object.entries(items).map(([name, item]) => {
      if (!isPlay(item)) return { name, subMenu: createMenu(item) }
      plays[item.betTypeId] = item
      return { name, betTypeId: item.betTypeId, betTypes: Object.keys(item.bets) }
    })
  const config = { ...family.config, menu: createMenu(family.menu) }
  return playSetClass(
    { ...family, config, plays },
    (spec) =>
      class extends ExcludePlay {
        constructor(_: BetTypeMenuNode, codes: readonly PlayCode[]) {
          super(spec, codes, config)
        }
      },
  )
}
