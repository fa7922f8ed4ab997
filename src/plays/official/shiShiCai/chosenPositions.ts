import { combinationsOfLots } from '../../model/count'
import { parseDigitEntries } from '../../model/entries'
import type { Play } from '../../model/play'
import { sscPositions } from '../../model/positions'
import { prizeRangeMultiWin } from '../../model/prize'
import type { PlaySpec, PlaySpecs } from '../../model/spec'
import { anyPositionsPlay, threeStarPlays, twoStarPlays } from '../digitPlays'
import { fourDigitGroups } from './fourStar'
import { twoStarSums } from './twoStar'

/** Counts the bets that can win in one draw. Each set of ticked positions is a separate bet. */
type Wins = (play: Play) => number

const everySet: Wins = (play) => play.positionCombinations

/** For groups of different digits, of which most win if each is drawn at about the same number of positions. */
const setsOfDifferent: Wins = ({ customizedPosition, selectedNumbers: [row = []], nStar }) => {
  const ticked = customizedPosition?.length ?? 0
  const shares = row.map((_, i) => Math.max(0, Math.ceil((ticked - i) / row.length)))
  return combinationsOfLots(shares, nStar)
}

/** Looks up the wins by the number of ticked positions beyond `nStar`. */
const byExtraPositions =
  (...wins: number[]): Wins =>
  ({ customizedPosition, nStar }) =>
    wins[(customizedPosition?.length ?? 0) - nStar] ?? 0

const countSums = ({ selectedNumbers: [row = []] }: Play) => row.length

const plays: PlaySpecs = {
  ...twoStarPlays({ key: '2Star', name: '任二', positions: [] }),
  ...twoStarSums({ key: '2Star', name: '任二', positions: [] }),
  ...threeStarPlays({ key: '3Star', name: '任三', positions: [] }),
  ...fourDigitGroups('NumberMatchFor4Star', '任四组选组选'),
}

/** The plays that are also offered with ticked positions. Null for typed ones, which show no prize there. */
const winsOf: Readonly<Record<string, Wins | null>> = {
  NumberPositionMatchFor2StarSum: everySet,
  NumberMatchFor2StarDouble: setsOfDifferent,
  NumberMatchFor2StarSingle: null,
  NumberMatchFor2StarSum: (play) => Math.min(everySet(play), countSums(play)),
  NumberPositionMatchFor3StarSum: everySet,
  NumberMatchFor3StarC3Double: byExtraPositions(1, 4, 9),
  NumberMatchFor3StarC3Single: null,
  NumberMatchFor3StarC6Double: setsOfDifferent,
  NumberMatchFor3StarC6Single: null,
  NumberMatchFor3StarMix: null,
  NumberMatchFor3StarSum: (play) =>
    (countSums(play) === 1 ? byExtraPositions(1, 1, 6) : byExtraPositions(1, 2, 9))(play),
  NumberMatchFor4Star24: byExtraPositions(1, 2),
  NumberMatchFor4Star12: byExtraPositions(1, 2),
  NumberMatchFor4Star6: byExtraPositions(1, 3),
  NumberMatchFor4Star4: byExtraPositions(1, 4),
}

function atTickedPositions() {
  const ticked: Record<string, PlaySpec> = {}
  for (const [key, play] of Object.entries(plays)) {
    const wins = winsOf[key]
    if (wins === undefined) continue
    const prize = wins ? prizeRangeMultiWin(wins) : undefined
    ticked[`CustomizedPosition${key}`] = { ...play, prize, choosePositions: true }
  }
  return ticked
}

function typedDirect(name: string, compress?: 4): PlaySpec {
  return { name, entry: parseDigitEntries, compress, choosePositions: true, costWeight: everySet }
}

export const chosenPositions: PlaySpecs = {
  NumberPositionMatchForR2StarDouble: anyPositionsPlay('任二直选复式', sscPositions.five),
  NumberPositionMatchForR3StarDouble: anyPositionsPlay('任三直选复式', sscPositions.five),
  NumberPositionMatchForR4StarDouble: anyPositionsPlay('任四直选复式', sscPositions.five),
  NumberPositionMatchForR2StarSingle: typedDirect('任二直选单式'),
  NumberPositionMatchForR3StarSingle: typedDirect('任三直选单式'),
  NumberPositionMatchForR4StarSingle: typedDirect('任四直选单式', 4),
  ...atTickedPositions(),
}
