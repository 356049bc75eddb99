import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {HelpHeader} from '../headers/HelpHeader'
import {PrimaryText} from '../primitives/textStyles'
import {ScrollView} from '../widgets/ScrollView'

interface NoticePageProps {
  picture: ReactNode
  title: string
  text: string
  /** Under the text. */
  details?: ReactNode
  /** Gives the header a close button. */
  onClose?: () => void
  /** The button at the foot. */
  children: ReactNode
}

/** A whole screen that says one thing, and offers what to do about it. */
export const NoticePage = ({picture, title, text, details, onClose, children}: NoticePageProps) => (
  <HelpHeader closeAction={onClose}>
    <ScrollView tabIndex={0} contentContainerStyle={styles.content}>
      <View style={styles.picture}>{picture}</View>
      <PrimaryText role="heading" size={24} lineHeight={32} fontFamily={STYLES.FONT_RECIFEDISPLAY_B} textAlign="center">
        {title}
      </PrimaryText>
      <PrimaryText lineHeight={24} textAlign="center">
        {text}
      </PrimaryText>
      {details}
    </ScrollView>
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
