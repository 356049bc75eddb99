/*
 * Shows a sheet at the bottom of the screen with the languages derived from the store's countries.
 * It keeps no state: the caller decides when it is visible, and a choice only goes back to the
 * caller as a language code.
 */
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {heightPercentageToDP, widthPercentageToDP} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {LanguageList} from '#/app/ui/fields/country/LanguageList'
import {languagesWith} from '#/app/ui/fields/country/languagesWith'
import {Back, ModalLayer, PrimaryText, ScrollView, SPACING, STYLES} from '#/app/ui/kit/uiKit'

interface ChangeLanguageModalProps {
  visible: boolean
  onDismiss: () => void
  /**
   * The sheet doesn't close itself after a choice. The caller has to do that, as `LanguageSheet`
   * does.
   */
  setDataSelectedLanguage: (code: string) => void
  languageCurrent: string
}

/** A sheet with the languages of the app. */
export function ChangeLanguageModal(props: ChangeLanguageModalProps) {
  const {visible, onDismiss, setDataSelectedLanguage, languageCurrent} = props
  const {getDico} = useDictionary()
  // Added to the list's bottom padding, so that the last text can be scrolled clear of the
  // system's area at the lower edge.
  const {bottom} = useSafeAreaInsets()
  const countries = useAppSelector(state => state.countries.data)
  const languages = languagesWith(countries)
  // `||` also replaces an empty string, so the list then marks English as chosen.
  const current = languageCurrent || 'en'
  const promise = `${getDico('more_languages_will_be_available_over_time')} 🤩`

  return (
    <ModalLayer
      visible={visible}
      onDismiss={onDismiss}
      onBackdropPress={onDismiss}
      coverScreen={false}
      backdropOpacity={0}
      style={styles.atBottom}
    >
      <View style={styles.sheet}>
        <Back
          iconName="close"
          size={widthPercentageToDP(7)}
          color={STYLES.PRIMARY_COLOR}
          onPress={onDismiss}
          style={styles.close}
        />
        <ScrollView contentContainerStyle={[styles.list, {paddingBottom: SPACING.SPACE_24 + bottom}]}>
          <PrimaryText
            role="heading"
            size={18}
            lineHeight={24}
            fontFamily={STYLES.FONT_WORKSANS_SB}
            color={STYLES.BLACK}
            textAlign="center"
          >
            {getDico('select_you_language')}
          </PrimaryText>
          <LanguageList languages={languages} chosen={current} onChoose={setDataSelectedLanguage} />
          <PrimaryText size={14} lineHeight={20} color={STYLES.BLACK} textAlign="center">
            {promise}
          </PrimaryText>
        </ScrollView>
      </View>
    </ModalLayer>
  )
}

/**
 * The height is fixed at 85 percent of the screen however many languages there are. A longer list
 * scrolls inside the sheet while the close button stays in place.
 */
const styles = StyleSheet.create({
  atBottom: {justifyContent: 'flex-end'},
  sheet: {
    width: '100%',
    height: heightPercentageToDP(85),
    borderTopLeftRadius: 32,
    borderTopRightRadius: 32,
    backgroundColor: STYLES.WHITE,
  },
  close: {alignSelf: 'flex-end', margin: SPACING.SPACE_16},
  list: {gap: SPACING.SPACE_16, paddingHorizontal: SPACING.SPACE_24},
})
