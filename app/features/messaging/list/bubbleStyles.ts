/*
 * Style fragments to spread into other styles; a key written after the spread replaces the
 * fragment's, and `circle(40)` gets the radius 20.
 */
import type {ViewStyle} from 'react-native'
import {STYLES} from '#/app/ui/kit/uiKit'

/** White, with a small shadow. */
export const lifted = {
  backgroundColor: STYLES.WHITE,
  boxShadow: '0 1px 6px rgba(59, 105, 119, 0.12)',
} as const satisfies ViewStyle

export const centred = {alignItems: 'center', justifyContent: 'center'} as const satisfies ViewStyle

export const circle = (size: number) => ({...centred, width: size, height: size, borderRadius: size / 2})
