/*
 * Presses quick-select buttons on opened official plays and checks which numbers end up selected.
 * A button's filter decides by number which cells to pick, but each pick goes through
 * `selectNumberRule`, so the play's own tap rule still has its say. The selection is read after
 * `selectNumber`.
 */
import { expect, it } from 'vitest'
import { ElevenXFive } from '../official/elevenXFive'
import { Kuai3 } from '../official/kuai3'
import { ShiShiCai } from '../official/shiShiCai'
import { openPlay } from '../testing'

it.each([
  ['大', ShiShiCai, 'NumberPositionMatchForF3StarDouble', '5 6 7 8 9'],
  ['小', ShiShiCai, 'NumberPositionMatchForF3StarDouble', '0 1 2 3 4'],
  ['大', ShiShiCai, 'NumberMatchForF3StarSum', '14 15 16 17 18 19 20 21 22 23 24 25 26'],
  ['大', ElevenXFive, 'NumberPositionMatchForF3StarDouble', '06 07 08 09 10 11'],
  ['单', ElevenXFive, 'NumberPositionMatchForF3StarDouble', '01 03 05 07 09 11'],
  ['双', ElevenXFive, 'NumberPositionMatchForF3StarDouble', '02 04 06 08 10'],
  ['大', Kuai3, 'KUAI3Sum', '11 12 13 14 15 16 17 18'],
  ['清', Kuai3, 'KUAI3Sum', ''],
])('the button %s of %s %s selects %s', (name, Family, key, values) => {
  const play = openPlay(Family, key)
  const row = play.numbers[0] ?? []
  const press = (button: string) =>
    play.autoSelects[0]
      ?.find((one) => one.name === button)
      ?.click(row, (cell) => play.selectNumberRule(cell, row))
  // Filling the row first proves that the second button clears it: without clearing, 大 would not
  // come out as just 5 to 9, and 清 would not leave an empty text.
  press('全')
  press(name)
  play.selectNumber()
  expect(play.selectedNumbers[0]?.map((cell) => cell.value).join(' ')).toBe(values)
})

it('the button 全 of a 胆拖 row empties the same numbers of the other', () => {
  const play = openPlay(ElevenXFive, 'NumberMatchDantuoForF3Star')
  const [dan = [], tuo = []] = play.numbers
  // Puts 01 in the first row, so that picking 01 in the second has a twin to drop, giving 0 and
  // 11.
  if (dan[0]) play.selectNumberRule(dan[0], dan)
  play.autoSelects[1]?.[0]?.click(tuo, (cell) => play.selectNumberRule(cell, tuo))
  play.selectNumber()
  expect(play.selectedNumbers.map((row) => row.length)).toEqual([0, 11])
})
