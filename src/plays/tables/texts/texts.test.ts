/*
 * Checks the text tables against the play sets they describe, running the same tests for each
 * family. Keys are compared in both directions, and the samples shown to players are typed into
 * real plays, so wording and input parsing can't diverge unnoticed.
 */
import { describe, expect, it } from 'vitest'
import { createPlay, type PlaySetClass } from '../../model/playSet'
import type { BetTypeTextTable } from '../../model/types'
import { ElevenXFive } from '../../official/elevenXFive'
import { FuCai3D } from '../../official/fuCai3D'
import { Happy8 } from '../../official/happy8'
import { Kuai3 } from '../../official/kuai3'
import { KuaiKai } from '../../official/kuaiKai'
import { KuaiLe10 } from '../../official/kuaiLe10'
import { Lucky28 } from '../../official/lucky28'
import { P3P5 } from '../../official/p3p5'
import { QiXingCai } from '../../official/qiXingCai'
import { ShiShiCai } from '../../official/shiShiCai'
import { openPlay, type } from '../../testing'
import { betTypeTextElevenXFive } from './elevenXFive'
import { betTypeTextFuCai3D } from './fuCai3D'
import { betTypeTextHappy8 } from './happy8'
import { betTypeTextKuai3 } from './kuai3'
import { betTypeTextKuaiKai } from './kuaiKai'
import { betTypeTextKuaiLe10 } from './kuaiLe10'
import { betTypeTextLucky28 } from './lucky28'
import { betTypeTextP3P5 } from './p3p5'
import { betTypeTextQiXingCai } from './qiXingCai'
import { betTypeTextShiShiCai } from './shiShiCai'

const families: [string, PlaySetClass, BetTypeTextTable][] = [
  ['ShiShiCai', ShiShiCai, betTypeTextShiShiCai],
  ['ElevenXFive', ElevenXFive, betTypeTextElevenXFive],
  ['FuCai3D', FuCai3D, betTypeTextFuCai3D],
  ['P3P5', P3P5, betTypeTextP3P5],
  ['KuaiKai', KuaiKai, betTypeTextKuaiKai],
  ['Kuai3', Kuai3, betTypeTextKuai3],
  ['KuaiLe10', KuaiLe10, betTypeTextKuaiLe10],
  ['Happy8', Happy8, betTypeTextHappy8],
  ['Lucky28', Lucky28, betTypeTextLucky28],
  ['QiXingCai', QiXingCai, betTypeTextQiXingCai],
]

describe.each(families)('%s', (_, Family, texts) => {
  it('explains each of its plays', () => {
    // Sorting makes the order irrelevant, while a missing text and a text without a play both
    // fail.
    expect(Object.keys(texts).sort()).toEqual(Object.keys(new Family({}).plays).sort())
  })

  it('shows samples that the typed plays accept', () => {
    const typed = Object.entries(texts).filter(([, text]) => text.textRule)
    for (const [key, { textRule = '' }] of typed) {
      // The prefix must equal the one `playText` puts before the samples, or it would be typed in
      // as part of the entry.
      const { textNumber } = type(openPlay(Family, key), textRule.replace('格式范例：', ''))
      // Requires at least two accepted entries, so the samples also show how entries are
      // separated. The key names the failing play.
      expect(textNumber?.correct.length, key).toBeGreaterThan(1)
      expect([textNumber?.incorrect, textNumber?.duplicate], key).toEqual([[], []])
    }
    const set = new Family({})
    // leaves out plays on several sets of positions, which have no samples
    const own = Object.keys(set.betTypeDatas)
    // Keys for which no play can be created drop out through the optional chaining.
    const withEntries = own.filter((key) => createPlay(set, { name: '', betTypeId: key })?.spec.entry)
    // Fails for a typed play without samples as well as for samples on a play that takes no typed
    // entry.
    expect(typed.map(([key]) => key).sort()).toEqual(withEntries.sort())
  })
})
