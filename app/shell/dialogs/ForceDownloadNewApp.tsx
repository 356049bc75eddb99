/*
 * Shows a full-screen notice that sends the member to the other app. The demand comes from the
 * statistic in the store, is latched in local state and then passes through useInterruption, which
 * decides when the notice may appear. From then on the notice offers a single action, the download
 * button.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {quorisantAppLink} from '#/app/config/appConstants'
import {SPACING, STYLES} from '#/app/config/theme'
import {useAppSelector} from '#/app/hooks/store'
import {useIsShort} from '#/app/hooks/useIsShort'
import {useDictionary} from '#/app/i18n/useDictionary'
import {useInterruption} from '#/app/navigation/interrupt'
import {Icon} from '#/app/ui/icons/Icon'
import {FullScreenModal} from '#/app/ui/kit/modals/FullScreenModal'
import {BtnGreen} from '#/app/ui/kit/primitives/styledPrimitives'
import {BaseText, BodyText, BtnTextWhite, TitleText} from '#/app/ui/kit/primitives/textStyles'
import {FadingScrollView} from '#/app/ui/kit/widgets/FadingScrollView'
import {links} from '#/platform/web/links'

/**
 * Fills the app_name placeholder of the dictionary texts that name the new app.
 */
const NEW_APP = {app_name: 'Quorisant'}

/** If nothing opens, the member can press again. */
const download = () => links.open(quorisantAppLink).catch(() => {})

/**
 * Covers the app permanently once the service has reported that the member must move to the sibling brand's app. A call
 * is never covered.
 */
export function ForceDownloadNewApp() {
  const {getDico} = useDictionary()
  const {top, bottom} = useSafeAreaInsets()
  // A statistic that is absent or has no contactRequest demands nothing. The comparison is with
  // undefined because a contactRequest of 0 is a valid count and must let the demand through.
  const isDemanded = useAppSelector(
    ({statistic: {statistic}}) => statistic?.contactRequest !== undefined && Boolean(statistic.forceDownloadTivrel),
  )
  // Goes from false to true and never back, so a later statistic without the demand leaves the
  // notice in place.
  const [visible, setVisible] = useState(false)
  // React allows setting state during render if a condition ends it. Without "!visible" each
  // render would cause the next one.
  if (isDemanded && !visible) setVisible(true)
  const isShown = useInterruption(visible)
  // Short screens get less room around the logo, which leaves more for the text. The hook stands
  // in the condition, not in a branch, so it runs on every render.
  const bandRoom = useIsShort() ? SPACING.SPACE_16 : SPACING.SPACE_48

  // No onDismiss is passed, and no button closes the notice. The download button stands outside
  // the scroll view, so it stays in reach however long the translated text is, and its margin
  // includes the bottom inset.
  return (
    <FullScreenModal visible={isShown}>
      <View style={[styles.band, {paddingTop: top + bandRoom, paddingBottom: bandRoom}]}>
        <Icon name="LogoQuorisantByVelunora" />
      </View>
      <FadingScrollView contentContainerStyle={styles.words}>
        <TitleText size={26} lineHeight={34} textAlign="center">
          <BaseText style={styles.brand}>Velunora</BaseText>
          {` ${getDico('app_change_name')}\n${getDico('and_become')} `}
          <BaseText style={styles.brand}>Quorisant</BaseText>
        </TitleText>
        <BodyText textAlign="center">
          {`${getDico('international_expansion_app_change', NEW_APP)} `}
          <BaseText style={styles.stressed}>{getDico('your_experience_service_remain')}</BaseText>
        </BodyText>
        <BodyText textAlign="center">
          {`${getDico('download_application')} Quorisant ${getDico('and_login_with_usual_credentials')}`}
        </BodyText>
      </FadingScrollView>
      <BtnGreen onPress={download} borderRadius={8} style={[styles.button, {marginBottom: bottom + SPACING.SPACE_24}]}>
        <BtnTextWhite textTransform="uppercase">{`🚀 ${getDico('i_download_app', NEW_APP)}`}</BtnTextWhite>
      </BtnGreen>
    </FullScreenModal>
  )
}

/**
 * With flexGrow the words fill the free height and are centred in it when short, yet can still
 * grow and scroll when long.
 */
const styles = StyleSheet.create({
  band: {alignItems: 'center', backgroundColor: STYLES.PASTEL_GREEN_1},
  words: {flexGrow: 1, justifyContent: 'center', gap: SPACING.SPACE_24, padding: SPACING.SPACE_24},
  brand: {color: STYLES.PASTEL_GREEN_20},
  stressed: {fontFamily: STYLES.FONT_WORKSANS_SB, color: STYLES.BLACK},
  button: {height: 56, marginHorizontal: SPACING.SPACE_24},
})
