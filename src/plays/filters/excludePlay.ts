import { markRaw } from 'vue'
import { type PlaySetSpec, playSetClass } from '../model/playSet'
import { dantiaoCap, highestAward, lowestPrize, priceAwards } from '../model/prize'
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

/** The definition of a number-filter play. The remaining numbers are bet like typed entries. */
export interface ExcludePlaySpec {
  readonly betTypeId: string
  /** The title of the help text. */
  readonly title: string
  readonly name: string
  /** The keys of the plays on which every number is bet, with the names of their tickets. */
  readonly bets: Readonly<Record<string, string>>
  readonly space: NumberSpace
  readonly generate: typeof generateExcludeNumDigit
  /** The title of each row of 定位杀, as a key of the family's `numberTitles`. Each element has a row. */
  readonly titles: readonly string[]
  /** The names of the draw positions, if the help text mentions them. */
  readonly places?: string
}

export function titlesOf(positions: readonly number[]) {
  return positions.map((position) => `MPos${position}`)
}

/** Names draw positions, as in 第二位至第四位. */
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
  /** The quick-select buttons beside every row. */
  readonly autoSelect: readonly QuickSelectButton[]
  readonly awards: readonly Award[]
  /** How many 胆 groups the player can open besides the first. */
  readonly subDanHitLimit: number
  /** Whether the player can count a 胆 that occurs twice as two hits. */
  readonly hasDanHitCountRepeat: boolean

  panels: ExcludePanels = {}
  subDanHitCount = 0
  isDanHitCountRepeat = false

  constructor(
    readonly spec: ExcludePlaySpec,
    /** The codes on which every number is bet. */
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

  /** Clears all filters, but keeps the number of 胆 groups and how hits are counted. */
  createNumber() {
    this.panels = createFilterPanels(this.spec.space, this.numberTitle)
  }

  calculatePrize(setting: PrizeSetting) {
    priceAwards(this.awards, setting)
  }

  /** Opens or closes 胆 groups. Closed ones lose their selection. */
  setSubDanHitCount(count: number) {
    const { excludeDanList = [], excludeHitList = [] } = this.panels
    for (const rows of [excludeDanList, excludeHitList]) {
      for (const option of rows.slice(count + 1).flat()) option.selected = false
    }
    this.subDanHitCount = count
  }

  /** The selected options of all filters. */
  get selection() {
    const selection: ExcludeSelection = { isDanHitCountRepeat: this.isDanHitCountRepeat }
    for (const [panel, rows] of Object.entries(this.panels)) {
      selection[panel as ExcludePanel] = rows.map((row) =>
        row.flatMap(({ value, selected }) => (selected ? value : [])),
      )
    }
    return selection
  }

  /** Generates the numbers that no filter excludes, in ascending order. */
  generateNum() {
    return this.spec.generate(this.selection, this.numberTitle.length)
  }

  /** Generates the numbers that the filters exclude. */
  generateNumReverse() {
    return this.spec.generate(this.selection, this.numberTitle.length, true)
  }

  /** `count` is the number of bets at all codes together. */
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
      leastPrize: lowestPrize(this.awards),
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
