/*
 * Measures the whole path of a large paste through a reactive play, against a bare split and Set
 * as the yardstick.
 */
import { bench, describe } from 'vitest'
import { reactive } from 'vue'
import { ShiShiCai } from '../official/shiShiCai'
import { openPlay } from '../testing'

/**
 * Adding 1e5 and cutting the first digit keeps leading zeros, so 42 becomes 00042.
 */
const pasted = Array.from({ length: 100_000 }, () => String(1e5 + Math.floor(Math.random() * 1e5)).slice(1))
const text = pasted.join(' ')

describe('100,000 pasted five-digit numbers', () => {
  const play = reactive(openPlay(ShiShiCai, 'NumberPositionMatchFor5StarSingle'))

  bench('split and Set alone', () => {
    new Set(text.split(' '))
  })

  bench('parsed, checked, freed of repeats and counted', () => {
    if (play.textNumber) play.textNumber.input = text
    play.checkTextNumber()
    play.recount()
  })
})
