import type {ComponentProps, ReactNode} from 'react'
import {StatusBar, type StatusBarStyle, StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {STYLES} from '#/app/config/theme'

interface CustomStatusBarProps {
  /** The colour of the strip under the status bar. */
  backgroundColor?: string
  /** "dark-content" suits a light strip. */
  barStyle?: StatusBarStyle
  propsSafeAreaProvider?: ComponentProps<typeof View>
  children?: ReactNode
}

/** The frame of a whole screen: a strip under the status bar, and the content below it. */
export function CustomStatusBar(props: CustomStatusBarProps) {
  const {backgroundColor, barStyle = 'light-content', propsSafeAreaProvider, children} = props
  const {top} = useSafeAreaInsets()
  return (
    <View {...propsSafeAreaProvider} style={[styles.screen, propsSafeAreaProvider?.style]}>
      <View style={{height: top, backgroundColor}}>
        <StatusBar animated backgroundColor={backgroundColor} barStyle={barStyle} />
      </View>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: STYLES.WHITE}})
