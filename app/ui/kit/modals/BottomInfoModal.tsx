/*
 * Builds an information sheet on `CenterModal`: a close button, an optional title, a list of text
 * lines and up to two buttons. It holds no state. `onDismiss` serves both the close button and the
 * layer's back button, whereas the action buttons call only their own handlers, so a handler that
 * should also close the sheet has to make the caller clear `visible`. A tap beside the sheet
 * doesn't dismiss it, because `closeOnBackdropPress` isn't passed.
 */
import {StyleSheet, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {widthPercentageToDP} from '#/app/helpers/look/screenSize'
import {BtnDefault, BtnGreen} from '../primitives/styledPrimitives'
import {BtnText, BtnTextWhite, PrimaryText} from '../primitives/textStyles'
import {CenterModal} from './CenterModal'
import {CloseButton} from './CloseButton'

interface BottomInfoModalProps {
  visible: boolean
  onDismiss?: () => void
  title?: string
  /**
   * Each text is also its React key, so the lines must differ from one another.
   */
  data?: string[]
  /**
   * False also centres the lines, which otherwise start beside their dot.
   */
  showItemDot?: boolean
  onPrimaryPress?: () => void
  primaryBtnText?: string
  onSecondaryPress?: () => void
  secondaryBtnText?: string
}

/** A sheet with a few lines to read, and up to two buttons. */
export function BottomInfoModal(props: BottomInfoModalProps) {
  const {visible, onDismiss, title, data = [], showItemDot = true, primaryBtnText, secondaryBtnText} = props
  // A button needs both its handler and a label; with only one of them it isn't drawn.
  const hasPrimary = props.onPrimaryPress && primaryBtnText
  const hasSecondary = props.onSecondaryPress && secondaryBtnText
  // `fullWidth` drops the dialog's margin, so the sheet can touch the side and bottom edges of the
  // window.
  return (
    <CenterModal visible={visible} onDismiss={onDismiss} fullWidth>
      <View style={styles.sheet}>
        <CloseButton onPress={onDismiss} size={widthPercentageToDP(5.5)} color={STYLES.BLACK} style={styles.close} />
        <View style={styles.body}>
          {title && (
            <PrimaryText
              size={18}
              lineHeight={24}
              fontFamily={STYLES.FONT_WORKSANS_SB}
              textAlign="center"
              style={styles.title}
            >
              {title}
            </PrimaryText>
          )}
          <View style={styles.list}>
            {data.map(text => (
              <View key={text} style={styles.item}>
                {showItemDot && <View style={styles.dot} />}
                <PrimaryText
                  size={14}
                  lineHeight={22}
                  fontWeight="400"
                  textAlign={showItemDot ? undefined : 'center'}
                  style={styles.text}
                >
                  {text}
                </PrimaryText>
              </View>
            ))}
          </View>
          {hasPrimary && (
            <BtnGreen onPress={props.onPrimaryPress} style={hasSecondary ? styles.upper : styles.lowest}>
              <BtnTextWhite>{primaryBtnText}</BtnTextWhite>
            </BtnGreen>
          )}
          {hasSecondary && (
            <BtnDefault onPress={props.onSecondaryPress} style={styles.lowest}>
              <BtnText>{secondaryBtnText}</BtnText>
            </BtnDefault>
          )}
        </View>
      </View>
    </CenterModal>
  )
}

/**
 * `CenterModal` centres its content, so the sheet is positioned absolutely to reach the bottom.
 * The dot's centre lies 8 + 2 = 10 below the top of its row, close to the middle (11) of a first
 * line that is 22 high. `lowest` goes to whichever button comes last, and `upper` to a primary
 * button with a secondary one beneath it.
 */
const styles = StyleSheet.create({
  sheet: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    borderTopLeftRadius: 32,
    borderTopRightRadius: 32,
    backgroundColor: STYLES.WHITE,
  },
  close: {alignSelf: 'flex-end', margin: 18},
  body: {paddingHorizontal: SPACING.SPACE_32},
  title: {marginBottom: SPACING.SPACE_16},
  list: {gap: SPACING.SPACE_16, marginBottom: SPACING.SPACE_32},
  item: {flexDirection: 'row'},
  dot: {width: 4, height: 4, borderRadius: 2, marginTop: 8, marginRight: 8, backgroundColor: STYLES.BLACK},
  text: {flex: 1},
  upper: {marginBottom: SPACING.SPACE_16},
  lowest: {marginBottom: SPACING.SPACE_32},
})
