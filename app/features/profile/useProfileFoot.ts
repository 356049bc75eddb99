import {useState} from 'react'
import type {LayoutChangeEvent} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {BAR, tabBarHeight} from '#/app/config/appUtils'
import {SPACING} from '#/app/ui/kit/uiKit'
import {display} from '#/platform/display'
import {BUTTON_SIZE} from './contact/RoundButton'

/** Above the first heading. */
export const SHEET_PADDING = SPACING.SPACE_16
/** One line. */
const HEADING = 24
/** The star of the super invitation stands higher than the buttons beside it. */
const BUTTONS = BUTTON_SIZE + SPACING.SPACE_32

interface Floating {
  hasTabs: boolean
  /** Of the notice at the bottom edge. */
  noticeHeight: number
  /** Of the panel that tells of an invitation, down to the same edge. */
  panelHeight: number
}

/**
 * Where things stand at the foot of a profile that hasn't been scrolled, in points above its bottom edge: the first
 * heading above the tabs or the phone's edge, then the buttons that float, then the last line about the member.
 */
export function useProfileFoot({hasTabs, noticeHeight, panelHeight}: Floating) {
  const {top, bottom} = useSafeAreaInsets()
  // Known before the first layout, so that nothing jumps.
  const [height, setHeight] = useState(
    () => display.window().height - top - BAR.height + BAR.corner - (hasTabs ? tabBarHeight(bottom) - BAR.corner : 0),
  )
  const heading = HEADING + (hasTabs ? BAR.corner + SPACING.SPACE_8 : bottom || SPACING.SPACE_16)
  const buttons = noticeHeight ? noticeHeight + SPACING.SPACE_16 : heading + SPACING.SPACE_8
  const lines = SPACING.SPACE_8 + (panelHeight || buttons + BUTTONS)
  return {
    /** Of all that is in sight. */
    height,
    onLayout: ({nativeEvent: {layout}}: LayoutChangeEvent) => layout.height && setHeight(Math.round(layout.height)),
    sheet: heading + SHEET_PADDING,
    buttons,
    lines,
  }
}
