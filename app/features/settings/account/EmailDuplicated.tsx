/*
 * Shows the page for an address that is already taken, with the address read from the route's
 * params and left blank in the title if the params lack it. The member has two ways on besides
 * going back: the logout button hands the store and the loading setter to `leave`, and a link
 * inside the last sentence dispatches the action that opens the contact service popup.
 */
import {useState} from 'react'
import {splitTitleBold} from '#/app/helpers/appUtils'
import {useAppStore, useDictionary} from '#/app/hooks/appHooks'
import {leave, type ScreenProps} from '#/app/navigation/appNavigation'
import {BodyText, Icon, InlineLink, SmallText, SPACING, STYLES, StepForm} from '#/app/ui/kit/uiKit'
import {openContactServicePopup} from '#/core/store/actions/myProfile'
import {Card, PageButton} from '../SettingsPage'

/** Says that the new address belongs to another account, which may also be the member's. */
export function EmailDuplicated({navigation, route}: ScreenProps<'EmailDuplicated'>) {
  const {getDico} = useDictionary()
  const store = useAppStore()
  // `leave` receives the setter, and the logout button shows the value as its loading state.
  const [isLeaving, setLeaving] = useState(false)
  // One translated sentence is used as three pieces, so that the middle one alone is pressable
  // while the translation keeps its own word order.
  const [before, link, after] = splitTitleBold(getDico('this_is_your_email_but_not_your_account'))

  return (
    <StepForm
      goBack={() => navigation.goBack()}
      icon={<Icon name="IconLockSquare" color={STYLES.ERROR_COLOR_1} backgroundColor={STYLES.PINK_COLOR_5} />}
      title={getDico('email_is_already_in_use', {email: route.params?.email ?? ''})}
      customStyleTitle={{fontSize: 18, lineHeight: 24}}
    >
      <Card style={{marginHorizontal: SPACING.SPACE_16}}>
        <BodyText textAlign="center" fontFamily={STYLES.FONT_WORKSANS_SB}>
          {getDico('this_email_is_already_in_use_by_another_account')}
        </BodyText>
        <SmallText textAlign="center">{getDico('email_in_used_content')}</SmallText>
        <PageButton title={getDico('logout')} loading={isLeaving} onPress={() => leave(store, setLeaving)} />
        <SmallText textAlign="center">
          {before}
          <InlineLink onPress={() => store.dispatch(openContactServicePopup())} style={{color: STYLES.PASTEL_GREEN_1}}>
            {link}
          </InlineLink>
          {after}
        </SmallText>
      </Card>
    </StepForm>
  )
}
