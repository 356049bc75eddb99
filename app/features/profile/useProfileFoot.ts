import {useState} from 'react'
import type {LayoutChangeEvent} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {BAR, tabBarHeight} from '#/app/helpers/appUtils'
import {SPACING} from '#/app/ui/kit/uiKit'
import {display} from '#/platform/display'
import {BUTTON_SIZE} from './contact/RoundButton'

/** The space above the first heading. */
export const SHEET_PADDING = SPACING.SPACE_16
/** The height of one line. */
const HEADING = 24
/** Includes the star of the super invitation, which is placed higher than the buttons beside it. */
const BUTTONS = BUTTON_SIZE + SPACING.SPACE_32

interface Floating {
  hasTabs: boolean
  /** The height of the notice at the bottom edge. */
  noticeHeight: number
  /** The height of the panel about an invitation, measured from the bottom edge. */
  panelHeight: number
}

/**
 * The positions at the bottom of a profile that hasn't been scrolled, in points above its bottom edge. From the bottom:
 * the first heading, the floating buttons, and the last line about the member.
 */
export function useProfileFoot({hasTabs, noticeHeight, panelHeight}: Floating) {
  const {top, bottom} = useSafeAreaInsets()
  // Calculated before the first layout, so that nothing moves afterwards.
  const [height, setHeight] = useState(
    () => display.window().height - top - BAR.height + BAR.corner - (hasTabs ? tabBarHeight(bottom) - BAR.corner : 0),
  )
  const heading = HEADING + (hasTabs ? BAR.corner + SPACING.SPACE_8 : bottom || SPACING.SPACE_16)
  const buttons = noticeHeight ? noticeHeight + SPACING.SPACE_16 : heading + SPACING.SPACE_8
  const lines = SPACING.SPACE_8 + (panelHeight || buttons + BUTTONS)
  return {
    /** The height of the visible part of the profile. */
    height,
    onLayout: ({nativeEvent: {layout}}: LayoutChangeEvent) => layout.height && setHeight(Math.round(layout.height)),
    sheet: heading + SHEET_PADDING,
    buttons,
    lines,
  }
}
