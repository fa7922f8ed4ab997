import { markRaw } from 'vue'
import { codeOfCell, createBoard, joinNumbers } from './board'
import { compressFrom, compressNumberText } from './compress'
import { combinations, countSelected } from './count'
import { crc16 } from './crc16'
import type { Entries } from './entries'
import { type HotMiss, hotMissCategories } from './hotMiss'
import { textRulePrefix } from './messages'
import {
  dantiaoCap,
  earnRange,
  highestAward,
  lowestPrize,
  priceAwards,
  prizeTimes,
  sharedPrize,
} from './prize'
import { randomPositions } from './randomPick'
import type { PlaySpec } from './spec'
import { toggle } from './tapRules'
import type { LotteryTicket } from './ticket'
import type {
  Award,
  BetTypeConfig,
  BetTypeMenuNode,
  BetTypeText,
  DantiaoSetting,
  NumberCell,
  PlayCode,
  PositionChoice,
  PrizeSetting,
  QuickSelectButton,
  StakeSetting,
  TicketSetting,
} from './types'

/** The typed entries of a play without a board. */
interface TextNumber extends Entries {
  input: string
}

export interface FastSelection {
  /** The indexes of the board rows. */
  fastPosition: readonly number[]
  fastNumber: readonly { index: number; selected: boolean }[]
}

/**
 * An official play with its board or typed entries, and what the player has selected there. The page must call
 * `recount` after every change of the selection, and `compressNumbers` before `createTickets`.
 */
export class Play {
  readonly betTypeId: string
  readonly template: string
  readonly name: string
  readonly rule: string
  readonly example: string
  readonly tip: string
  /** The hint in the text field of a typed play. */
  readonly textRule: string
  readonly numberTitle: readonly string[]
  readonly autoSelects: readonly (readonly QuickSelectButton[])[]
  readonly nStar: number
  readonly isSplitTicket: boolean
  /** The awards of all codes. */
  readonly awards: readonly Award[]
  readonly roadTrendTestNum?: string

  topPrize = 0
  lowPrize = 0
  count = 0
  /** The prize and the profit of the selection: [0], one value, or the lowest and the highest. */
  singlePrize: readonly number[] = [0]
  singleEarn: readonly number[] = [0]

  numbers: NumberCell[][] = []
  selectedNumbers: NumberCell[][] = []
  textNumber?: TextNumber

  number = ''
  compressedNumber: string | null = null
  compressedNumberCrc: string | null = null

  /** The draw positions that the player has ticked, or null if the play has none to tick. */
  customizedPosition: readonly number[] | null = null
  readonly customizedPositions: readonly PositionChoice[] = []
  /** The number of position sets that the selection is bet on. */
  positionCombinations = 1

  displayHotMiss = false

  constructor(
    readonly spec: PlaySpec,
    leaf: BetTypeMenuNode,
    readonly codes: readonly PlayCode[],
    config: BetTypeConfig,
    text: BetTypeText = {},
  ) {
    markRaw(spec)
    const spansSeveral = (leaf.betTypes?.length ?? 0) > 1
    const quick = typeof spec.quick === 'string' ? spec.rows?.map(() => spec.quick as string) : spec.quick
    this.betTypeId = leaf.betTypeId ?? ''
    this.template = leaf.template ?? ''
    this.name = (!spansSeveral && codes[0]?.name) || spec.name
    this.rule = text.rule ?? ''
    this.example = text.example ?? ''
    this.tip = text.tip ?? ''
    this.textRule = spec.entry ? textRulePrefix + (text.textRule ?? '') : ''
    this.numberTitle = (spec.titles ?? []).map((key) => config.numberTitles?.[key] ?? '')
    this.autoSelects = (quick ?? []).map((group) => config.autoSelect?.[group] ?? [])
    this.nStar = spec.nStar ?? codes[0]?.nStar ?? 0
    this.isSplitTicket = !!spec.ticketPerCell
    this.awards = codes.flatMap((code) => Object.values(code.awards))
    this.roadTrendTestNum = spec.roadTrendTestNum
    if (spec.choosePositions) {
      this.customizedPositions = config.customizedPositions ?? []
      this.customizedPosition = this.customizedPositions.slice(-this.nStar).map(({ value }) => value)
    }
    if (!spec.prize) this.calculateEarn = undefined
    if (!spec.pick) this.randomPick = undefined
  }

  createNumber() {
    if (this.spec.entry) this.textNumber = { input: '', correct: [], incorrect: [], duplicate: [] }
    else this.numbers = createBoard(this.spec.rows ?? [], this.codes)
  }

  calculatePrize(setting: PrizeSetting) {
    this.topPrize = Math.max(0, ...priceAwards(this.awards, setting))
    this.lowPrize = lowestPrize(this.awards)
  }

  selectNumberRule(cell: NumberCell, row: readonly NumberCell[]) {
    if (!cell.disabled) (this.spec.select ?? toggle)(this, cell, row)
  }

  selectNumber() {
    this.selectedNumbers = this.numbers.map((row) => row.filter((cell) => cell.selected))
  }

  /** Sets the same cells in several rows. Ignores the limits of the play. */
  fastSelectNumber({ fastPosition, fastNumber }: FastSelection) {
    for (const row of fastPosition) {
      for (const { index, selected } of fastNumber) {
        const cell = this.numbers[row]?.[index]
        if (cell && !cell.disabled) cell.selected = selected
      }
    }
  }

  selectPosition(positions: readonly number[]) {
    this.customizedPosition = [...positions].sort((a, b) => a - b)
    this.positionCombinations = combinations(positions.length, this.nStar)
  }

  /** Checks the typed text. The lists aren't reactive inside, because there may be 100,000 entries. */
  checkTextNumber() {
    if (!this.textNumber || !this.spec.entry) return
    const entries = this.spec.entry(this.textNumber.input, this.nStar)
    this.textNumber.correct = markRaw(entries.correct)
    this.textNumber.incorrect = markRaw(entries.incorrect)
    this.textNumber.duplicate = markRaw(entries.duplicate)
  }

  randomPick?() {
    if (this.customizedPosition) {
      this.customizedPosition = randomPositions(this.nStar, this.customizedPositions.length)
      this.positionCombinations = 1
    }
    this.spec.pick?.(this.numbers, this)
  }

  /** Must be called after every change of the selection. Without a stake the prizes are 0. */
  recount(stake: StakeSetting = { unit: 0, multiple: 0 }) {
    this.selectNumber()
    this.calculateCount()
    this.calculateEarn?.(stake)
    this.normalizeNumber()
  }

  private calculateCount() {
    const { textNumber, selectedNumbers, spec } = this
    if (spec.ticketPerCell) this.count = countSelected(selectedNumbers, this)
    else {
      const bets = textNumber
        ? textNumber.correct.length
        : (spec.count ?? countSelected)(selectedNumbers, this)
      this.count = bets * this.codes.length * this.positionCombinations
    }
  }

  /** Must be called after every change of the stake. */
  calculateEarn?({ unit, multiple }: StakeSetting) {
    const range = this.count > 0 && this.spec.prize?.(this)
    this.singlePrize = range ? prizeTimes(range, multiple) : [0]
    this.singleEarn = range ? earnRange(this.singlePrize, this.count, { unit, multiple }) : [0]
  }

  private normalizeNumber() {
    const number = this.textNumber
      ? this.textNumber.correct.join(',')
      : joinNumbers(this.selectedNumbers, this.spec.join)
    if (number === this.number) return
    this.number = number
    this.compressedNumber = null
    this.compressedNumberCrc = null
  }

  /**
   * Must have finished before `createTickets`. It takes seconds for a long text on a slow phone, so the page also
   * calls it when the player stops typing.
   */
  async compressNumbers() {
    const { number, spec } = this
    if (this.compressedNumber || !spec.compress || number.length < compressFrom[spec.compress]) return
    const compressed = await compressNumberText(number, spec.compress)
    if (!compressed || number !== this.number) return
    this.compressedNumber = compressed
    this.compressedNumberCrc = crc16(number).toString(16)
  }

  /** The capped win of a bet on very few outcomes, which the player has to confirm. Undefined for other bets. */
  dantiaoCap(setting: DantiaoSetting) {
    if (this.spec.dantiaoCap) return this.spec.dantiaoCap(this, setting)
    const picked = highestAward(
      this.selectedNumbers.flatMap((row) => row.flatMap((cell) => cell.award ?? [])),
    )
    if (picked) return dantiaoCap(picked, 1, this.count, setting)
    const weight = this.spec.costWeight?.(this) || 1
    return dantiaoCap(highestAward(this.awards), this.count, this.count * weight, setting)
  }

  /** The least that a win of the selection brings, at multiple 1. */
  private leastPrize() {
    const { fewestHits } = this.spec
    const cells = this.selectedNumbers.flat()
    if (fewestHits) return sharedPrize(this.lowPrize, cells.length, this.nStar, fewestHits)
    const picked = cells.flatMap((cell) => cell.award ?? [])
    return this.spec.prize?.(this)[0] ?? lowestPrize(picked.length ? picked : this.awards)
  }

  createTickets({ unit, multiple, returnRate }: TicketSetting): LotteryTicket[] {
    const stake = { unit, multiple, returnRate }
    const ticketOf = (code: PlayCode) => ({
      betTypeName: code.name || this.name,
      betTypeCode: code.code,
      position: this.customizedPosition?.join(',') ?? code.position,
      ...stake,
    })
    if (this.count <= 0) return []
    if (this.isSplitTicket) {
      return this.selectedNumbers.flat().flatMap((cell) => {
        const code = codeOfCell(this.codes, cell)
        return code ? { ...ticketOf(code), number: cell.value, count: 1, leastPrize: cell.award?.prize } : []
      })
    }
    return this.codes.map((code) => ({
      ...ticketOf(code),
      number: this.number,
      compressedNumber: this.compressedNumber,
      compressedNumberCrc: this.compressedNumberCrc,
      count: this.count / this.codes.length,
      leastPrize: this.leastPrize(),
    }))
  }

  /** Clears the selection, but keeps the ticked positions and the prizes. */
  clearSelect() {
    this.createNumber()
    this.recount()
  }

  updateHotMissDisplay(category: number) {
    this.displayHotMiss = !!this.spec.hotMiss && hotMissCategories.includes(category)
  }

  calculateHotMiss(statistics: HotMiss) {
    this.spec.hotMiss?.(this.numbers, statistics)
  }
}
