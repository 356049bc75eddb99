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

/** True if the member asked the system for less motion. Elements may then fade, but not move. */
export const isMotionReduced = () => isReduced
