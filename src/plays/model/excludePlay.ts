import { markRaw } from 'vue'
import { type PlaySetSpec, playSetClass } from './playSet'
import { highestAward, isDantiao, priceAwards } from './prize'
import { numberRow } from './spec'
import type { LotteryTicket } from './ticket'
import type {
  Award,
  BetTypeConfig,
  BetTypeMenuNode,
  DantiaoSetting,
  PlayCode,
  PrizeSetting,
  QuickSelectButton,
  TicketSetting,
} from './types'

/** What a filter kills by, or in the case of the 胆 groups keeps. */
export type ExcludePanel =
  | 'excludeNumbers'
  | 'excludeDanList'
  | 'excludeHitList'
  | 'excludeCombination'
  | 'excludeEndSum'
  | 'excludeSpan'
  | 'excludeSumNumber'
  | 'excludeRateBigSmall'
  | 'excludeRateOddEven'
  | 'excludeRatePrimeComposite'
  | 'excludeSortBigSmall'
  | 'excludeSortOddEven'
  | 'excludeSortPrimeComposite'
  | 'excludeZeroOneTwo'
  | 'excludeSpecial'

export interface ExcludeCell {
  readonly value: string
  readonly text: string
  selected: boolean
}

type ExcludeRow = readonly (string | readonly [value: string, text: string])[]
type ExcludePanels<Row> = Partial<Record<ExcludePanel, readonly Row[]>>

/** A number-filter play as a row of data: filters whose remaining numbers are bet as typed entries. */
export interface ExcludePlaySpec {
  readonly name: string
  readonly tip?: string
  /** For each row of `excludeNumbers` the key of its title in the family's `numberTitles`. */
  readonly titles?: readonly string[]
  /** The panels beside those that every play has. */
  readonly panels: ExcludePanels<ExcludeRow>
  /** The player may let a 胆 that occurs twice count as two hits. */
  readonly hasDanHitCountRepeat?: boolean
}

const tails = [numberRow(0, 9)]
const commonPanels: ExcludePanels<ExcludeRow> = {
  excludeEndSum: tails,
  excludeSpan: tails,
  excludeCombination: tails,
}

function createPanel(rows: readonly ExcludeRow[]) {
  return rows.map((row) =>
    row.map((cell): ExcludeCell => {
      const [value, text] = typeof cell === 'string' ? [cell, cell] : cell
      return { value, text, selected: false }
    }),
  )
}

export class ExcludePlay {
  readonly betTypeId: string
  readonly name: string
  readonly tip: string
  readonly numberTitle: readonly string[]
  /** The buttons beside every row. */
  readonly autoSelect: readonly QuickSelectButton[]
  readonly awards: readonly Award[]

  topPrize = 0
  panels: ExcludePanels<ExcludeCell[]> = {}
  /** How many 胆 groups are open beside the first. */
  subDanHitCount = 0
  isDanHitCountRepeat = false

  constructor(
    readonly spec: ExcludePlaySpec,
    leaf: BetTypeMenuNode,
    /** Every generated number is bet on each of them. */
    readonly codes: readonly PlayCode[],
    config: BetTypeConfig,
  ) {
    markRaw(spec)
    this.betTypeId = leaf.betTypeId ?? ''
    this.name = spec.name
    this.tip = spec.tip ?? ''
    this.numberTitle = (spec.titles ?? []).map((key) => config.numberTitles?.[key] ?? '')
    this.autoSelect = config.autoSelect?.excludeCommon ?? []
    this.awards = codes.flatMap((code) => Object.values(code.awards))
  }

  /** Also drops all filters. */
  createNumber() {
    this.panels = {}
    for (const [panel, rows] of Object.entries({ ...commonPanels, ...this.spec.panels })) {
      this.panels[panel as ExcludePanel] = createPanel(rows)
    }
  }

  calculatePrize(setting: PrizeSetting) {
    this.topPrize = Math.max(0, ...priceAwards(this.awards, setting))
  }

  /** `count` is the number of bets over all codes. */
  excludeCheckDantiao(setting: DantiaoSetting & { count: number }) {
    return isDantiao(highestAward(this.awards), setting.count, setting.count, setting)
  }

  createTickets(numbers: readonly string[], { unit, multiple, returnRate }: TicketSetting): LotteryTicket[] {
    if (!numbers.length) return []
    const number = numbers.join(',')
    return this.codes.map(({ name, code, position }) => ({
      betTypeName: name,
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

export function defineExcludePlaySet(family: PlaySetSpec<ExcludePlaySpec>) {
  return playSetClass(
    family,
    (spec) =>
      class extends ExcludePlay {
        constructor(leaf: BetTypeMenuNode, codes: readonly PlayCode[]) {
          super(spec, leaf, codes, family.config)
        }
      },
  )
}
