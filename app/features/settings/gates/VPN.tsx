import {useWindowDimensions} from 'react-native'
import {getAppname} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {resetNavigation, type ScreenProps} from '#/app/navigation/appNavigation'
import {Icon, NoticePage, SmallText, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {PageButton} from '../SettingsPage'

/** Shown when the service refuses a sign-in or sign-up because of a VPN or a proxy. The next attempt checks again. */
export function VPN({navigation}: ScreenProps<'VPN'>) {
  const {getDico} = useDictionary()
  const width = useWindowDimensions().width - 2 * SPACING.SPACE_32
  // A link can open this screen for a signed-in member too.
  const isSignedIn = useAppSelector(state => Boolean(state.sharedInfo.uuid))
  // This screen may have replaced the welcome screen, so it isn't always possible to go back.
  const goHome = () => resetNavigation(navigation, isSignedIn ? 'Main' : 'Home')
  return (
    <NoticePage
      onClose={goHome}
      picture={<Icon name="IconVPN" width={width} height={width * 0.632} />}
      title={getDico('you_are_using_vpn_proxy')}
      text={`\u27A1\uFE0F ${getDico('please_deactive_vpn')}`}
      details={
        <>
          <SmallText textAlign="center">{getDico('blocking_vpns_proxy_allows_fight_against_scammers')}</SmallText>
          <SmallText textAlign="center" color={STYLES.GRAY_TEXT}>
            {`${getDico('site_full_secured', {app_name: getAppname()})} Certificat SSL 256 bits ${getDico('and_url')} https://`}
          </SmallText>
        </>
      }
    >
      <PageButton title={getDico('I_disable_my_vpn')} onPress={goHome} />
    </NoticePage>
  )
}
