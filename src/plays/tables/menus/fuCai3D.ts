/*
 * Applies the shared three-digit menu to FuCai3D, with three digit places.
 */
import { fuCai3DPositions } from '../../model/positions'
import { threeDigitConfig } from './threeDigits'

export const configFuCai3D = threeDigitConfig('百十个', fuCai3DPositions)
