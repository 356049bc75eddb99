import {useEffect, useState} from 'react'
import {StyleSheet, type TextStyle, useWindowDimensions, View, type ViewStyle} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {LEGAL_LINKS} from '#/app/config/appConstants'
import {SPACING, STYLES} from '#/app/config/theme'
import {heightPercentageToDP, isIphoneXOrUp} from '#/app/helpers/look/screenSize'
import {capitalize} from '#/app/helpers/text/texts'
import {useIsNarrow} from '#/app/hooks/useIsNarrow'
import {useDictionary} from '#/app/i18n/useDictionary'
import {openLinkInappbrowser} from '#/app/navigation/openLinkInappbrowser'
import {LogoQuorisant, NewWhiteLogoApp} from '#/app/ui/icons/brand'
import {DoubleClickButton} from '#/app/ui/kit/buttons/DoubleClickButton'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {StyledText} from '#/app/ui/kit/primitives/textStyles'
import {ContainerBgVideo} from '#/app/ui/kit/widgets/ContainerBgVideo'
import {LinksInText} from '#/app/ui/kit/widgets/LinksInText'
import {checkAppQuorisant} from '#/core/config/brand'
import {NightPicture} from '../night/NightPicture'
import type {Languages, WayOn} from './greeting'
import {LanguagePill} from './LanguagePill'

const isQuorisant = checkAppQuorisant()

const LOGO = 152
const TITLE = 64
const BUTTON = 55
/** The space between the title and the buttons, where the picture shows the shore. */
const SHORE = heightPercentageToDP(6)
const CONTENT = LOGO + SPACING.SPACE_32 + TITLE + SHORE + BUTTON + SPACING.SPACE_16 + BUTTON
/** The height of the legal notice with four lines, as on a narrow phone, and the space above it. */
const NOTICE = 80 + SPACING.SPACE_24

interface WelcomeScreenProps {
  navigation: {navigate(route: WayOn): void}
  /** Missing until the store exists. If a visitor presses the language button earlier, the sheet opens then. */
  languages?: Languages
}

/**
 * The first screen for visitors who aren't signed in. It is rendered before the app has a store or a navigator, so it
 * uses neither.
 */
export function WelcomeScreen({navigation, languages}: WelcomeScreenProps) {
  const {getDico} = useDictionary()
  const [isChoosing, setChoosing] = useState(false)
  const {bottom} = useSafeAreaInsets()
  const {height} = useWindowDimensions()
  const isNarrow = useIsNarrow()
  const [hasPicture, setHasPicture] = useState(false)
  // The buttons are rendered first, so that they can be pressed before the picture is ready.
  useEffect(() => setHasPicture(true), [])

  const foot = Math.max(isIphoneXOrUp() ? 44 : 27, bottom + SPACING.SPACE_8)
  const room = height - CONTENT
  const top = Math.max(0, Math.min(room / 2, room - NOTICE - foot))
  const horizon = top + LOGO + SPACING.SPACE_32 + TITLE + SHORE * 0.62

  return (
    <ContainerBgVideo picture={hasPicture && <NightPicture light={top + LOGO / 2} bay={{horizon, room: SHORE}} />}>
      {isQuorisant && (
        <>
          <LanguagePill flag={languages?.flag} isOpen={isChoosing} onPress={() => setChoosing(true)} />
          {languages?.sheet({visible: isChoosing, onDismiss: () => setChoosing(false)})}
        </>
      )}
      <View pointerEvents="box-none" style={[styles.page, scrolled]}>
        <View pointerEvents="box-none" style={[styles.content, {paddingTop: top, paddingBottom: foot}]}>
          {isQuorisant ? (
            <LogoQuorisant accessibilityLabel="Quorisant" style={styles.closer} />
          ) : (
            <NewWhiteLogoApp accessibilityLabel="Velunora" />
          )}
          <StyledText
            role="heading"
            // A third line would stand on the boats of the picture.
            size={isNarrow ? 20 : 24}
            lineHeight={32}
            fontFamily={STYLES.FONT_RECIFEDISPLAY_SB}
            fontWeight="600"
            textAlign="center"
            style={[styles.title, balanced]}
          >
            {`${getDico('title_home')} `}
          </StyledText>
          <Touchable
            accessibilityLabel="register-button"
            accessibilityHint={getDico('i_register')}
            onPress={() => navigation.navigate('EntityForm')}
            style={[styles.button, styles.register]}
          >
            <StyledText
              size={20}
              lineHeight={24}
              fontFamily={STYLES.FONT_WORKSANS_M}
              fontWeight="500"
              color={STYLES.GRAY_COLOR_17}
            >
              {capitalize(getDico('i_register'))}
            </StyledText>
          </Touchable>
          <Touchable
            accessibilityLabel="login-button"
            accessibilityHint={getDico('i_log_in')}
            onPress={() => navigation.navigate('Login')}
            style={[styles.button, styles.login]}
          >
            <StyledText
              size={18}
              lineHeight={24}
              fontFamily={STYLES.FONT_WORKSANS_SB}
              fontWeight="600"
              color={STYLES.PASTEL_GREEN_20}
            >
              {getDico('i_log_in')}
            </StyledText>
          </Touchable>
          <LinksInText
            text={getDico('continuing_accept_general_conditions_and_our_privacy_policy_we_protect_your_data')}
            onPressLinks={[
              () => openLinkInappbrowser(LEGAL_LINKS.terms),
              () => openLinkInappbrowser(LEGAL_LINKS.privacy),
            ]}
            textStyle={styles.notice}
          />
        </View>
      </View>
      <DoubleClickButton accessibilityLabel="secretBtn" onPress={() => navigation.navigate('Secret')} />
    </ContainerBgVideo>
  )
}

/** Browsers can balance the lines, so that no word is alone on the last one. */
const balanced = {textWrap: 'balance'} as TextStyle

/** The content fits every phone, but not every browser window. */
const scrolled = {overflowY: 'auto'} as ViewStyle

const styles = StyleSheet.create({
  page: {flex: 1},
  content: {minHeight: '100%', alignItems: 'center', paddingHorizontal: SPACING.SPACE_32},
  closer: {marginBottom: -SPACING.SPACE_32},
  title: {maxWidth: 296, minHeight: TITLE, marginTop: SPACING.SPACE_32, marginBottom: SHORE},
  button: {
    width: '100%',
    height: BUTTON,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_20,
    borderRadius: 1000,
  },
  register: {backgroundColor: STYLES.PASTEL_GREEN_20},
  login: {marginTop: SPACING.SPACE_16},
  notice: {
    marginTop: 'auto',
    paddingTop: SPACING.SPACE_24,
    fontFamily: STYLES.FONT_WORKSANS_M,
    fontWeight: '500',
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
    color: STYLES.WHITE,
  },
})
