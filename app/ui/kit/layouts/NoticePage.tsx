import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {HelpHeader} from '../headers/HelpHeader'
import {PrimaryText} from '../primitives/textStyles'
import {FadingScrollView} from '../widgets/FadingScrollView'

interface NoticePageProps {
  picture: ReactNode
  title: string
  text: string
  /** Shown below the text. */
  details?: ReactNode
  /** Adds a close button to the header. */
  onClose?: () => void
  /** The button at the bottom. */
  children: ReactNode
}

/** A whole screen with one message, and a button for what the member can do about it. */
export const NoticePage = ({picture, title, text, details, onClose, children}: NoticePageProps) => (
  <HelpHeader closeAction={onClose}>
    <FadingScrollView tabIndex={0} ground={STYLES.PASTEL_GREEN_6} contentContainerStyle={styles.content}>
      <View style={styles.picture}>{picture}</View>
      <PrimaryText role="heading" size={24} lineHeight={32} fontFamily={STYLES.FONT_RECIFEDISPLAY_B} textAlign="center">
        {title}
      </PrimaryText>
      <PrimaryText lineHeight={24} textAlign="center">
        {text}
      </PrimaryText>
      {details}
    </FadingScrollView>
    <View style={styles.foot}>{children}</View>
  </HelpHeader>
)

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACING.SPACE_8,
    padding: SPACING.SPACE_32,
  },
  picture: {marginBottom: SPACING.SPACE_24},
  foot: {padding: SPACING.SPACE_24, paddingTop: SPACING.SPACE_12},
})
