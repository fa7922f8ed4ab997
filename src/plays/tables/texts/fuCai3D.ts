/*
 * Fills the shared three-digit play texts with the places 百, 十 and 个.
 */
import { fuCai3DPositions } from '../../model/positions'
import { threeDigitTexts } from './digits'

export const betTypeTextFuCai3D = threeDigitTexts('百十个', fuCai3DPositions, '')
