import {AccessibilityInfo} from 'react-native'

let isReduced = false
AccessibilityInfo.isReduceMotionEnabled().then(
  reduced => {
    isReduced = reduced
  },
  () => {},
)
AccessibilityInfo.addEventListener('reduceMotionChanged', reduced => {
  isReduced = reduced
})

/** The member asked the system for less motion: things may fade, but not travel. */
export const isMotionReduced = () => isReduced
