import {NavigationContext} from '@react-navigation/native'
import {type ReactNode, useContext, useState} from 'react'
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native'
import {useDispatch} from 'react-redux'
import {WEB_URL} from '#/app/config/appConstants'
import {STYLES} from '#/app/config/theme'
import {useAppSelector} from '#/app/hooks/store'
import {useDictionary} from '#/app/i18n/useDictionary'
import {useTurn} from '#/app/navigation/modalFlag'
import {HELP_CENTRE, openLinkInappbrowser} from '#/app/navigation/openLinkInappbrowser'
import {screenOf} from '#/app/navigation/routeTypes'
import {Icon} from '#/app/ui/icons/Icon'
import {openContactServicePopup} from '#/core/store/actions/myProfile'
import {device} from '#/platform/device'
import {links} from '#/platform/web/links'
import {FullScreenModal} from '../modals/FullScreenModal'
import {TopRoundBottomOptionsModal} from '../modals/TopRoundBottomOptionsModal'
import {Touchable} from '../primitives/Touchable'
import {PrimaryText} from '../primitives/textStyles'

interface IconHelpModalProps {
  /** Replaces the question mark. */
  icon?: ReactNode
  styleButton?: StyleProp<ViewStyle>
  /** The button can't be pressed. */
  loading?: boolean
  /** Called when a signed-in member chooses to ask a question, before the customer service's popup opens. */
  onPress?: () => void
  /** Called when the help centre was opened inside the app. */
  onOpenHelpLink?: () => void
  /** On iOS the help centre opens in the system's browser. */
  notOpenBrowserinApp?: boolean
  isFullBackgroundIconHelp?: boolean
}

// The sheet closes in this time. iOS can't show a web page before. The timers run on if the button is unmounted: `onPress`
// may close its screen.
const BEFORE_BROWSER_MS = 600
const BEFORE_NEXT_MS = 500

const SITE = WEB_URL.PROD.replace(/^https:\/\/(www\.)?/, '')

/** The help button. Its sheet leads to the help centre, or to a question for the customer service. */
export function IconHelpModal(props: IconHelpModalProps) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const isSignedIn = useAppSelector(state => Boolean(state.sharedInfo.uuid))
  const [shown, setShown] = useState<'sheet' | 'contact'>()
  const rights = `©${new Date().getFullYear()} ${getDico('all_rights_reserved', {site: SITE})}`
  const isWriting = useTurn(shown === 'contact')
  const close = () => setShown(undefined)

  function openHelpCentre() {
    close()
    // If nothing opens, the member can press again.
    if (props.notOpenBrowserinApp && device.os === 'ios') return void links.open(HELP_CENTRE).catch(() => {})
    setTimeout(async () => {
      await openLinkInappbrowser(HELP_CENTRE)
      setTimeout(() => props.onOpenHelpLink?.(), BEFORE_NEXT_MS)
    }, BEFORE_BROWSER_MS)
  }

  function askQuestion() {
    close()
    if (isSignedIn) props.onPress?.()
    setTimeout(() => (isSignedIn ? dispatch(openContactServicePopup()) : setShown('contact')), BEFORE_NEXT_MS)
  }

  return (
    <>
      <Touchable
        onPress={() => setShown('sheet')}
        disabled={props.loading}
        hitSlop={15}
        accessibilityLabel="help-button"
        style={[styles.button, props.styleButton]}
      >
        {props.icon ?? <Icon name="IconHelp" isFullBackground={props.isFullBackgroundIconHelp} />}
      </Touchable>
      <TopRoundBottomOptionsModal
        visible={shown === 'sheet'}
        onDismiss={close}
        isBtnCancel={false}
        itemTextStyle={styles.option}
        options={[
          {label: getDico('need_help'), onAction: openHelpCentre},
          {label: getDico('question_answer'), onAction: askQuestion},
        ]}
        footer={
          <PrimaryText
            size={12}
            fontWeight="400"
            fontFamily={STYLES.FONT_WORKSANS_M}
            color={STYLES.GRAY_COLOR_2}
            textAlign="center"
            style={styles.rights}
          >
            {rights}
          </PrimaryText>
        }
      />
      {!isSignedIn && (
        <FullScreenModal visible={isWriting} onDismiss={close}>
          <ContactForm goBack={close} />
        </FullScreenModal>
      )}
    </>
  )
}

/** The screen of the route "Contact" in a modal, for a form that must not be left. It closes by `goBack`. */
function ContactForm({goBack}: {goBack: () => void}) {
  const Contact = screenOf('Contact')
  const navigation = useContext(NavigationContext)
  return <Contact navigation={navigation} route={{key: 'Contact', name: 'Contact'}} goBack={goBack} />
}

const styles = StyleSheet.create({
  button: {width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center'},
  option: {fontFamily: STYLES.FONT_WORKSANS_M},
  rights: {marginVertical: 20},
})
