/*
 * Shows a sheet that must be read before a purchase goes on, with texts chosen by the country of
 * the store account. Closing and buying are two steps: the button calls onCloseModal, the parent
 * sets visible to false, and onPurchase runs when the sheet has finished hiding. The link to the
 * help page leaves the sheet open.
 */
import {StyleSheet, View} from 'react-native'
import {LINK_GOOGLE_PLAY_HELP} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  BottomModal,
  BtnText,
  BtnTextWhite,
  CaptionText,
  FadingScrollView,
  HeadingText,
  Row,
  SmallText,
  SPACING,
  STYLES,
  Touchable,
} from '#/app/ui/kit/uiKit'
import {links} from '#/platform/web/links'
import {noticeTexts} from './noticeTexts'

interface NoticeProps {
  /**
   * Owned by the parent. If onCloseModal doesn't set it to false, the sheet stays and the purchase
   * never starts.
   */
  visible: boolean
  /**
   * A country code in either case, as noticeTexts converts it to capitals. An empty one gets the
   * lead-in for countries outside the EU and Korea.
   */
  storeCountry: string
  onCloseModal: () => void
  /** Called once the notice has closed. */
  onPurchase: () => void
}

/**
 * Used twice: a press beside the sheet does nothing, so the notice isn't dismissed by accident,
 * and a help link that can't be opened causes no unhandled rejection.
 */
const ignore = () => {}

/** Explains the choice between Google Play's billing and ours. However it is closed, the purchase continues. */
export function InforAlternativeGooglePlayForUser({visible, storeCountry, onCloseModal, onPurchase}: NoticeProps) {
  const {getDico} = useDictionary()
  // There are three points, or four for Korea. Their text keys differ, so they can serve as React
  // keys.
  const {leadIn, points, closing} = noticeTexts(storeCountry)
  return (
    <BottomModal visible={visible} onDismiss={onCloseModal} onBackdropPress={ignore} onModalHide={onPurchase}>
      <FadingScrollView style={styles.scroll} contentContainerStyle={styles.texts}>
        <HeadingText role="heading">{getDico('description_infor_user_1_alternative')}</HeadingText>
        <SmallText>{getDico(leadIn)}</SmallText>
        {points.map(point => (
          <Row key={point} alignItems="flex-start">
            <View style={styles.dot} />
            <SmallText style={styles.point}>{getDico(point)}</SmallText>
          </Row>
        ))}
        <CaptionText color={STYLES.GRAY_COLOR_2}>{getDico(closing)}</CaptionText>
      </FadingScrollView>
      <Row style={styles.buttons}>
        <Touchable onPress={() => links.open(LINK_GOOGLE_PLAY_HELP).catch(ignore)} style={styles.button}>
          <BtnText style={styles.readMore}>{getDico('read_more')}</BtnText>
        </Touchable>
        <Touchable accessibilityLabel="notice-continue" onPress={onCloseModal} style={[styles.button, styles.filled]}>
          <BtnTextWhite textTransform="capitalize">{getDico('continue')}</BtnTextWhite>
        </Touchable>
      </Row>
    </BottomModal>
  )
}

/**
 * The texts may shrink and scroll but don't grow, so a long notice leaves room for the two buttons
 * and a short one doesn't stretch the sheet.
 */
const styles = StyleSheet.create({
  scroll: {flexGrow: 0, flexShrink: 1},
  texts: {gap: SPACING.SPACE_12},
  dot: {width: 4, height: 4, margin: SPACING.SPACE_8, borderRadius: 2, backgroundColor: STYLES.PASTEL_GREEN_2},
  point: {flex: 1},
  buttons: {gap: SPACING.SPACE_12, marginTop: SPACING.SPACE_24},
  button: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    borderWidth: 1,
    borderColor: STYLES.BORDER_COLOR_2,
  },
  filled: {borderColor: STYLES.GREEN_COLOR_1, backgroundColor: STYLES.GREEN_COLOR_1},
  readMore: {color: STYLES.GREEN_COLOR_1},
})
