/*
 * Feeds typed text to the entry parsers and compares the correct, repeated and wrong entries, each
 * list in text order. The first table covers entries of bare digits, the second those of two-digit
 * numbers separated by blanks.
 */
import { describe, expect, it } from 'vitest'
import { parseDigitEntries, parseGroupEntries, parseSpacedEntries } from './entries'

describe('typed entries', () => {
  const group3 = parseGroupEntries(2)
  const mix = parseGroupEntries(1, 2)
  const elevenXFive = parseSpacedEntries(11)
  const anyOrder = parseSpacedEntries(11, true)

  // In the 组三 row, 121, 211 and 112 merge into 112, hence the duplicate. 321 and 111 fail because
  // their most frequent digit occurs once and three times, and wrong entries are listed with
  // sorted digits too.
  it.each([
    [
      'digits',
      parseDigitEntries,
      5,
      '54321,12345\t12345|abcde;12a45 1234 1e234',
      '12345 54321',
      '12345',
      '1234 12a45 1e234 abcde',
    ],
    ['no digits', parseDigitEntries, 3, ' ,;\n ', '', '', ''],
    ['leading zeros', parseDigitEntries, 3, '001 000', '000 001', '', ''],
    ['组三', group3, 3, '121 211 112 321 111 21', '112', '112', '111 12 123'],
    ['混合', mix, 3, '100,321 001 111', '001 123', '001', '111'],
  ])('of %s', (_name, parse, n, input, correct, duplicate, incorrect) => {
    // Splitting an empty string yields one empty piece, which the filter drops.
    const list = (text: string) => text.split(' ').filter(Boolean)
    expect(parse(input, n)).toEqual({
      correct: list(correct),
      duplicate: list(duplicate),
      incorrect: list(incorrect),
    })
  })

  // Sorting for any order is numeric and also applies to wrong entries: 10 9 01 is reported as 01
  // 9 10.
  it.each([
    ['one entry', elevenXFive, '01 02 03', ['01 02 03'], [], []],
    ['blanks alone between entries', elevenXFive, '01 02 03 04 05 06', [], [], ['01 02 03 04 05 06']],
    ['numbers of one or three digits', elevenXFive, '1 001 03;1 2 3', [], [], ['1 001 03', '1 2 3']],
    [
      'wrong numbers',
      elevenXFive,
      '01 01 02,01 12 03,00 01 02',
      [],
      [],
      ['00 01 02', '01 01 02', '01 12 03'],
    ],
    ['the order as it is typed', elevenXFive, '03  02 01\r\n01 02 03', ['01 02 03', '03 02 01'], [], []],
    ['any order', anyOrder, '03\t02 01 ;\n 01 02 03,10 9 01', ['01 02 03'], ['01 02 03'], ['01 9 10']],
  ])('of two-digit numbers: %s', (_name, parse, input, correct, duplicate, incorrect) => {
    expect(parse(input, 3)).toEqual({ correct, duplicate, incorrect })
  })
})
