/*
 * Applies the shared three-digit menu to P3P5, with five digit places.
 */
import { p3p5Positions } from '../../model/positions'
import { threeDigitConfig } from './threeDigits'

export const configP3P5 = threeDigitConfig('万千百十个', p3p5Positions)
