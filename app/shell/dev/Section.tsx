/*
 * Stacks a title and its children with an even gap, and switches the title to white when the
 * background is dark.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {PrimaryText, SPACING, STYLES} from '#/app/ui/kit/uiKit'

/** A part of the kit page, on a light or a dark background. */
export function Section({title, isDark, children}: {title: string; isDark?: boolean; children: ReactNode}) {
  return (
    <View style={[styles.section, isDark && styles.dark]}>
      <PrimaryText
        size={24}
        lineHeight={32}
        fontFamily={STYLES.FONT_RECIFEDISPLAY_B}
        color={isDark ? STYLES.WHITE : ''}
      >
        {title}
      </PrimaryText>
      {children}
    </View>
  )
}

/**
 * The negative margin of `dark` takes the colour to the screen edges, and the equal padding puts
 * the content back in line.
 */
const styles = StyleSheet.create({
  section: {gap: SPACING.SPACE_16},
  dark: {marginHorizontal: -SPACING.SPACE_24, padding: SPACING.SPACE_24, backgroundColor: STYLES.PASTEL_GREEN_9},
})
