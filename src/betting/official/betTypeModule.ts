import { nextTick } from 'vue'
import { type StoreModule, store } from '@/core/store'
import { lastUnit } from '@/placing/stake/units'
import { isPC28 } from '@/plays/loadPlaySet'
import type { FastSelection, Play } from '@/plays/model/play'
import type { LotteryTicket } from '@/plays/model/ticket'
import type { NumberCell, QuickSelectButton } from '@/plays/model/types'
import type { Multiple } from '@/ui/forms/multiple'
import {
  choosePlay,
  noPlays,
  type PlayChoice,
  type PlayState,
  type PlaysUpdate,
  priceChosenPlay,
  setReturnRate,
  showPlays,
} from '../playStore'

const LAST = 'BET_BETTYPE_LASTSELECTED'

interface BetTypeState extends PlayState<Play> {
  multiple: Multiple
  /** Whether a long text still has to be checked and counted. */
  isCounting: boolean
}

type Row = readonly NumberCell[]

interface FastNumbers {
  position: FastSelection['fastPosition']
  number: FastSelection['fastNumber']
}

/** Converts full-width digits and separators, and removes all other characters. */
export function keepEntrySigns(text: string) {
  const plain = text.replace(/、/g, ',').replace(/[０-９，；]/g, (sign) => sign.normalize('NFKC'))
  return plain.replace(/[^\d,;\s]/g, '')
}

/** Texts from this length on are checked only once the typing pauses. */
const LONG = 5000
const REST = 300

declare module '@/core/store' {
  interface StoreModules {
    betType?: {
      state: BetTypeState
      actions: {
        /** Returns false if the game has no official plays. */
        BET_BETTYPE_SET_CATEGORY(payload: PlaysUpdate<Play>): boolean
        BET_BETTYPE_SET_BETTYPE(payload: { obj?: PlayChoice }): void
        BET_BETTYPE_CALCULATE_PRIZE(): void
        BET_BETTYPE_SET_MULTIPLE(payload: { multiple: Multiple }): void
        BET_BETTYPE_SET_UNIT(payload: { unit: number }): void
        BET_BETTYPE_SET_RETURN_RATE(payload: { returnRate: number }): void
        BET_BETTYPE_NUMBER_SELECT(payload: { number: NumberCell; numbers: Row }): void
        BET_BETTYPE_AUTO_SELECT(payload: { autoSelect: QuickSelectButton; numbers: Row }): void
        /** Selects or clears the same cells in several rows. */
        BET_BETTYPE_FASTNUMBER_SELECT(payload: FastNumbers): void
        BET_BETTYPE_TEXT_NUMBER_INPUT(payload: { inputValue: string }): void
        BET_BETTYPE_TEXT_NUMBER_UPLOAD(payload: { event: Event }): Promise<void>
        /** Keeps only the correct entries, each once. */
        BET_BETTYPE_REMOVE_DUPLICATE(): void
        BET_BETTYPE_SELECT_POSITION(payload: { positions: number[] }): void
        BET_BETTYPE_RANDOM_PICK(): void
        BET_BETTYPE_CLEAR_SELECT(): void
        BET_BETTYPE_UPDATE_HOT_MISS(): void
        BET_BETTYPE_CREATE_TICKET(): Promise<LotteryTicket[]>
      }
    }
  }
}

/** The official plays of the open game and the player's picks. */
export function betTypeModule(): StoreModule<'betType'> {
  function showHotMiss({ currentBetType: play }: BetTypeState) {
    const { bet, issueStatistic } = store.state
    if (!play || !bet || !issueStatistic) return
    play.updateHotMissDisplay(bet.categoryId)
    if (issueStatistic.gameId === bet.gameId) play.calculateHotMiss(issueStatistic)
  }

  const stakeOf = ({ unit, multiple }: BetTypeState) => ({ unit, multiple: multiple || 0 })

  function calculateEarn(state: BetTypeState) {
    state.currentBetType?.calculateEarn?.(stakeOf(state))
  }

  function recount(state: BetTypeState) {
    state.currentBetType?.recount(stakeOf(state))
  }

  let rest: ReturnType<typeof setTimeout> | undefined

  /** Checks and counts the typed text if that is still due. Must be called before the entries are used. */
  function checkText(state: BetTypeState) {
    clearTimeout(rest)
    if (!state.isCounting) return
    state.isCounting = false
    state.currentBetType?.checkTextNumber()
    recount(state)
  }

  return {
    state: {
      ...noPlays,
      multiple: 1,
      unit: lastUnit(),
      returnRate: 0,
      isCounting: false,
    },

    actions: {
      BET_BETTYPE_SET_CATEGORY({ state }, update) {
        if (!update.isSameGame) {
          const isFixed = isPC28(store.state.bet?.categoryId)
          const unit = isFixed ? 1 : lastUnit()
          // the same multiple of another unit would cost something else
          if (isFixed || unit !== state.unit) state.multiple = 1
          state.unit = unit
        }
        const isOpen = showPlays(state, update, LAST)
        calculateEarn(state)
        showHotMiss(state)
        return isOpen
      },
      BET_BETTYPE_SET_BETTYPE({ state }, { obj }) {
        choosePlay(state, obj, LAST)
        showHotMiss(state)
      },
      BET_BETTYPE_CALCULATE_PRIZE({ state }) {
        priceChosenPlay(state)
        calculateEarn(state)
      },
      BET_BETTYPE_SET_MULTIPLE({ state }, { multiple }) {
        state.multiple = multiple
        calculateEarn(state)
      },
      BET_BETTYPE_SET_UNIT({ state, dispatch }, { unit }) {
        state.unit = unit
        dispatch('BET_BETTYPE_CALCULATE_PRIZE')
      },
      BET_BETTYPE_SET_RETURN_RATE({ state }, { returnRate }) {
        setReturnRate(state, returnRate)
        calculateEarn(state)
      },
      BET_BETTYPE_NUMBER_SELECT({ state }, { number, numbers }) {
        state.currentBetType?.selectNumberRule(number, numbers)
        recount(state)
      },
      BET_BETTYPE_AUTO_SELECT({ state }, { autoSelect, numbers }) {
        const play = state.currentBetType
        autoSelect.click(numbers, (cell) => play?.selectNumberRule(cell, numbers))
        recount(state)
      },
      BET_BETTYPE_FASTNUMBER_SELECT({ state }, { position, number }) {
        state.currentBetType?.fastSelectNumber({ fastPosition: position, fastNumber: number })
        recount(state)
      },
      BET_BETTYPE_TEXT_NUMBER_INPUT({ state }, { inputValue }) {
        const text = state.currentBetType?.textNumber
        if (!text) return
        text.input = keepEntrySigns(inputValue)
        state.isCounting = true
        clearTimeout(rest)
        if (text.input.length < LONG) return checkText(state)
        rest = setTimeout(() => {
          checkText(state)
          // done now, because it takes seconds on a slow phone, for which the player would have to wait later
          state.currentBetType?.compressNumbers()
        }, REST)
      },
      async BET_BETTYPE_TEXT_NUMBER_UPLOAD({ dispatch }, { event }) {
        const chooser = event.target as HTMLInputElement
        const [file] = chooser.files ?? []
        if (!file) return
        await dispatch('BET_BETTYPE_TEXT_NUMBER_INPUT', { inputValue: await new Response(file).text() })
        chooser.value = ''
      },
      BET_BETTYPE_REMOVE_DUPLICATE({ state, dispatch }) {
        checkText(state)
        const correct = state.currentBetType?.textNumber?.correct ?? []
        dispatch('BET_BETTYPE_TEXT_NUMBER_INPUT', { inputValue: correct.join(',') })
      },
      BET_BETTYPE_SELECT_POSITION({ state }, { positions }) {
        state.currentBetType?.selectPosition(positions)
        recount(state)
      },
      BET_BETTYPE_RANDOM_PICK({ state }) {
        state.currentBetType?.randomPick?.()
        recount(state)
      },
      BET_BETTYPE_CLEAR_SELECT({ state }) {
        state.currentBetType?.clearSelect()
        showHotMiss(state)
      },
      BET_BETTYPE_UPDATE_HOT_MISS: ({ state }) => showHotMiss(state),
      async BET_BETTYPE_CREATE_TICKET({ state }) {
        checkText(state)
        // a typed amount chooses unit and multiple anew once the entries are counted
        await nextTick()
        const play = state.currentBetType
        const stake = { ...stakeOf(state), returnRate: state.returnRate }
        await play?.compressNumbers()
        // tickets with multiple 0 are refused when they are bet or added to the cart
        return play?.createTickets(stake) ?? []
      },
    },
  }
}
