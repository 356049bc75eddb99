/*
 * Holds two layout pieces for the search pages: a centred loading indicator and a bar for the
 * buttons at the bottom.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {Centered, LoadingMaterialIndicator, SPACING, STYLES} from '#/app/ui/kit/uiKit'

export const Spinner = () => (
  <Centered style={styles.fill}>
    <LoadingMaterialIndicator size={32} color={STYLES.PASTEL_GREEN_2} />
  </Centered>
)

/** The bar with the buttons at the bottom. The fields scroll behind its round corners. */
export function ActionBar({children}: {children: ReactNode}) {
  // Adds the device's bottom inset to the normal padding, which keeps the buttons clear of the
  // system's own area.
  const {bottom} = useSafeAreaInsets()
  return <View style={[styles.bar, {paddingBottom: SPACING.SPACE_16 + bottom}]}>{children}</View>
}

/**
 * Radius and overlap in one: moving the bar up by this much puts content behind the corners.
 */
const CORNERS = 32

const styles = StyleSheet.create({
  fill: {flex: 1},
  bar: {
    flexDirection: 'row',
    gap: SPACING.SPACE_16,
    marginTop: -CORNERS,
    padding: SPACING.SPACE_16,
    borderTopLeftRadius: CORNERS,
    borderTopRightRadius: CORNERS,
    backgroundColor: STYLES.WHITE,
    boxShadow: '0 -4px 12px rgba(59, 105, 119, 0.08)',
  },
})
