import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {SPACING} from '#/app/config/theme'
import {FadingScrollView, type FadingScrollViewProps} from '../widgets/FadingScrollView'
import {useIsCramped} from './useKeyboardHeight'

/**
 * The body of a page, which scrolls, and its foot, which stays visible. If the keyboard leaves too little space for
 * both, the foot scrolls at the end of the body.
 */
export function ScrollOverFoot({foot, children, ...scroll}: FadingScrollViewProps & {foot?: ReactNode}) {
  const isCramped = useIsCramped()
  return (
    <>
      <FadingScrollView keyboardShouldPersistTaps="handled" isFading={Boolean(foot) && !isCramped} {...scroll}>
        {children}
        {isCramped && <View style={styles.foot}>{foot}</View>}
      </FadingScrollView>
      {!isCramped && foot}
    </>
  )
}

const styles = StyleSheet.create({foot: {marginTop: SPACING.SPACE_16}})
