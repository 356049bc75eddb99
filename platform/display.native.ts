/*
 * Reads the measures anew at each call, so a rotation or a changed text size shows in the next
 * answer.
 */
import {AccessibilityInfo, Dimensions, PixelRatio} from 'react-native'
import type {Display} from './display'

export const display: Display = {
  window: () => Dimensions.get('window'),
  screen: () => Dimensions.get('screen'),
  fontScale: () => PixelRatio.getFontScale(),
  pixelRatio: () => PixelRatio.get(),
  reducesTransparency: () => AccessibilityInfo.isReduceTransparencyEnabled(),
}
