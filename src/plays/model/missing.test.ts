/*
 * Checks the hint that tells a player what his selection still lacks. Each case opens a real play,
 * picks or types something and compares the text that `whatIsMissing` returns. The plays are built
 * while the table is evaluated, so one that fails to open stops the file before any test runs.
 */
import { expect, it } from 'vitest'
import { ElevenXFive } from '../official/elevenXFive'
import { Happy8 } from '../official/happy8'
import { ShiShiCai } from '../official/shiShiCai'
import { openPlay, tap, type } from '../testing'
import { whatIsMissing } from './missing'

/** Opens a play with only these draw positions ticked. */
function atPosition(key: string, positions: number[]) {
  const play = openPlay(ShiShiCai, key)
  play.selectPosition(positions)
  return play
}

// A row is named only if a full board without it holds no bet, so a play on any two of five places
// gets the general text. On a board of one row the hint finds the shortest run of cells that makes
// a bet: 3 numbers less the 1 picked leaves 2. Missing positions are reported before missing
// numbers.
it.each([
  ['a play before the first pick', openPlay(ShiShiCai, 'NumberPositionMatchFor5StarDouble'), ''],
  ['a bet', tap(openPlay(ShiShiCai, 'NumberPositionMatchForF2StarDouble'), '1', '2'), ''],
  [
    'a play with a number for every place',
    tap(openPlay(ShiShiCai, 'NumberPositionMatchFor5StarDouble'), '1', '', '3'),
    '还需选择：千位、十位、个位',
  ],
  [
    'a play on any two places',
    tap(openPlay(ShiShiCai, 'NumberPositionMatchForR2StarDouble'), '1'),
    '所选号码不足一注',
  ],
  [
    'a play on three numbers',
    tap(openPlay(ShiShiCai, 'NumberMatchForF3StarC6Double'), '1'),
    '还需选择 2 个号码',
  ],
  [
    'all numbers of which one row may hold',
    tap(openPlay(Happy8, 'CustomizedNumber2'), '01'),
    '所选号码不足一注',
  ],
  [
    'a play with fixed numbers',
    tap(openPlay(ElevenXFive, 'CustomizedPositionDantuoD4'), '01'),
    '还需选择：拖码',
  ],
  [
    'a play at ticked positions',
    tap(atPosition('CustomizedPositionNumberMatchFor2StarDouble', [5]), '1 2'),
    '还需选择 1 个位置',
  ],
  [
    'typed numbers at ticked positions',
    type(atPosition('NumberPositionMatchForR3StarSingle', [5]), '123'),
    '还需选择 2 个位置',
  ],
])('what is missing of %s', (_, play, text) => expect(whatIsMissing(play)).toBe(text))
