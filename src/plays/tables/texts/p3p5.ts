/*
 * Builds the whole table from the shared three-digit texts, over five places.
 */
import { p3p5Positions } from '../../model/positions'
import { threeDigitTexts } from './digits'

export const betTypeTextP3P5 = threeDigitTexts('万千百十个', p3p5Positions, 'ForP5')
