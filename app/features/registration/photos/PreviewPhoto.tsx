/*
 * Shows one picked photo with two ways out: back without it, or on to the grid with it. The photo
 * arrives in the route parameters and is handed on unchanged in the same form, so this screen
 * keeps no state and uploads nothing itself.
 */
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {capitalize} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {BodyText, HeadingText, Icon, Image, RowSpace, SPACING, STYLES, TitleText, Touchable} from '#/app/ui/kit/uiKit'

/**
 * Widens the touch area on each side, so a button 48 high reacts over up to 108.
 */
const TOUCH_MARGIN = 30

/** Shows a picked photo in full size before it is added to the grid. */
export function PreviewPhoto({navigation, route}: ScreenProps<'PreviewPhoto'>) {
  const {getDico} = useDictionary()
  const {top, bottom} = useSafeAreaInsets()
  // Returns to the grid with its photos if it is already open. Otherwise the grid replaces this screen.
  const accept = () => navigation.popTo('UploadPhotos', {fromAddPhoto: route.params})
  // The photo takes the height that the texts leave over and is fitted in whole, with the
  // background filling the rest. The insets are added to the page's own spacing to keep the
  // buttons clear of the system bars.
  return (
    <View style={[styles.page, {paddingTop: top + SPACING.SPACE_8, paddingBottom: bottom + SPACING.SPACE_24}]}>
      <RowSpace>
        <Touchable
          accessibilityLabel="icon-back"
          hitSlop={TOUCH_MARGIN}
          onPress={() => navigation.goBack()}
          style={styles.button}
        >
          <Icon name="IconBackMyAccount" color={STYLES.PASTEL_GREEN_2} />
        </Touchable>
        <Touchable hitSlop={TOUCH_MARGIN} onPress={accept} style={styles.button}>
          <HeadingText color={STYLES.PASTEL_GREEN_23}>{capitalize(getDico('to_safeguard'))}</HeadingText>
        </Touchable>
      </RowSpace>
      <TitleText size={32} lineHeight={40}>
        {getDico('your_photos')}
      </TitleText>
      <BodyText>{getDico('your_face_must_be_clearly_visible_you_must_not_wear_sunglasses')}</BodyText>
      <Image source={{uri: route.params.data.uri}} contentFit="contain" accessibilityLabel="" style={styles.photo} />
    </View>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1, gap: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_24, backgroundColor: STYLES.GRAY_COLOR_5},
  button: {minWidth: 48, height: 48, justifyContent: 'center'},
  photo: {flex: 1, marginTop: SPACING.SPACE_16, borderRadius: 24, backgroundColor: STYLES.PASTEL_GREEN_8},
})
