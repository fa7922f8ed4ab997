import { ForwardPlanLoadValidationResult } from '@/core/constants'
import { path } from '@/core/server/address'
import { getJSON, postForm } from '@/core/server/request'
import { store } from '@/core/store'
import { isPlanName, loadPlanDetail } from '@/follow/betPlan'
import { askCurrentIssue, type FollowedBet } from '@/follow/useFollow'
import type { LotteryGameData } from '@/lottery/games/catalogue'
import { loadPlaySet } from '@/plays/loadPlaySet'
import { BetInput } from '@/plays/model/betInput'
import { codesOfPlan } from '@/plays/model/planCode'
import { readNumber } from '@/plays/model/readNumber'
import type { LotteryTicket } from '@/plays/model/ticket'
import type { BetTypeInfos } from '@/plays/model/types'
import { $dialog, plainText } from '@/ui/dialogs'
import type { SharedContent } from '../core/content'

/** One line of the bet without a stake, which the player chooses himself. */
type Line = Omit<LotteryTicket, 'unit' | 'multiple'>

interface LoadedNumber {
  ErrorMessageCode: ForwardPlanLoadValidationResult
  PlanContent?: string | null
  ErrorMessage?: string | null
}

const UNSOUND = '计划内容有误，无法跟投'

/** Long numbers that were loaded from the server, by key. */
const loadedNumbers = new Map<string, LoadedNumber>()

/** Returns the complete number text. Tells the player if there is none. */
async function numberOf({ betNumber, cacheKey: planKey }: SharedContent) {
  if (!planKey) return betNumber || void $dialog.warning(UNSOUND)
  const loaded =
    loadedNumbers.get(planKey) ?? (await postForm<LoadedNumber>('/api/ForwardPlan/LoadPlan', { planKey }))
  loadedNumbers.set(planKey, loaded)
  if (loaded.ErrorMessageCode === ForwardPlanLoadValidationResult.SUCCESS && loaded.PlanContent) {
    return loaded.PlanContent
  }
  return void $dialog.warning(plainText(loaded.ErrorMessage, UNSOUND))
}

/** Builds the lines with our own plays. Returns none if their count differs from the sender's. */
async function countLines(content: SharedContent, number: string, category: number, infos: BetTypeInfos) {
  const { betTypeCode, count, position, returnRate = 0 } = content
  const set = await loadPlaySet('official', category, infos)
  const codes = codesOfPlan(betTypeCode)
  const lines = codes.flatMap((code): Line[] => {
    const play = set && readNumber(set, code, number, position, infos[code])
    return play?.createTickets({ unit: 1, multiple: 1, returnRate }) ?? []
  })
  return lines.length === codes.length && lines.every((line) => line.count === count) ? lines : []
}

/** Builds the lines of a plan whose play we can't count ourselves, from the figures of the plan room. */
async function planLines(content: SharedContent, number: string, infos: BetTypeInfos): Promise<Line[]> {
  if (!('planName' in content) || !isPlanName(content.planName)) return []
  const plan = await loadPlanDetail(content.planName)
  const isSame =
    plan?.betNumber === number &&
    plan.lotteryGameID === content.lotteryGameID &&
    plan.betTypeCode === content.betTypeCode &&
    plan.count === content.count
  if (!isSame) return []
  const { count, position } = plan
  return codesOfPlan(plan.betTypeCode).map((betTypeCode) => {
    return { betTypeName: infos[betTypeCode]?.Name, betTypeCode, number, position, count }
  })
}

async function linesOf(content: SharedContent, number: string, { LotteryCategoryID }: LotteryGameData) {
  const { BetTypeInfos: infos } = await getJSON<{ BetTypeInfos: BetTypeInfos }>(
    path`/api/Bet/GameInfo/${content.lotteryGameID}`,
  )
  if (!codesOfPlan(content.betTypeCode).every((code) => infos[code])) return []
  const lines = await countLines(content, number, LotteryCategoryID, infos)
  return lines.length ? lines : planLines(content, number, infos)
}

/**
 * Prepares a shared bet to be followed. Only its number is taken from the sender, as the names and costs in his message
 * may be wrong.
 */
export async function readSharedBet(
  content: SharedContent,
  sender: string,
): Promise<FollowedBet | undefined> {
  const { lotteryGameID, multiple } = content
  const number = await numberOf(content)
  if (!number) return undefined
  await store.dispatch('LOTTOGAME_DATA')
  const game = store.state.lottoinfo.data[lotteryGameID]
  const lines = game ? await linesOf(content, number, game) : []
  if (!game || !lines.length) return void $dialog.warning(UNSOUND)

  const betTypeName = lines.map((line) => line.betTypeName).join('、')
  const count = lines.reduce((sum, line) => sum + line.count, 0)
  return {
    title: '计划跟投',
    facts: { '彩种:': game.Name, '发起人 : ': sender, '注数 : ': count, '玩法 : ': betTypeName },
    lotteryGameID,
    gameName: game.Name,
    betTypeName,
    number,
    count,
    multiple,
    path: '/api/Bet/Confirm',
    async order(stake) {
      const serialNumber = await askCurrentIssue(lotteryGameID)
      const lotteryTickets = lines.map((line) => ({ ...line, ...stake }))
      return serialNumber ? new BetInput({ lotteryGameID, serialNumber, lotteryTickets }) : undefined
    },
  }
}
