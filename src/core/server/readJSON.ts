import { round } from '../values/money'

/** Has more decimals than any amount or rate. */
const NOISY = /\.\d{9}/

const withoutNoise = (_: string, value: unknown) =>
  typeof value === 'number' && !Number.isInteger(value) ? round(value, 7) : value

/**
 * Reads JSON from the server, which may have added up amounts as binary fractions: 0.30000000000000004 becomes 0.3
 * before anything is shown, compared or sent back.
 */
export const readJSON = (text: string) => JSON.parse(text, NOISY.test(text) ? withoutNoise : undefined)
