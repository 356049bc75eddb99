import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {SPACING} from '#/app/config/theme'
import {ScrollView, type ScrollViewProps} from '../widgets/ScrollView'
import {useIsCramped} from './useKeyboardHeight'

/**
 * The body of a page, which scrolls, and its foot, which stays visible. If the keyboard leaves too little space for
 * both, the foot scrolls at the end of the body.
 */
export function ScrollOverFoot({foot, children, ...scroll}: ScrollViewProps & {foot?: ReactNode}) {
  const isCramped = useIsCramped()
  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" {...scroll}>
        {children}
        {isCramped && <View style={styles.foot}>{foot}</View>}
      </ScrollView>
      {!isCramped && foot}
    </>
  )
}

const styles = StyleSheet.create({foot: {marginTop: SPACING.SPACE_16}})
