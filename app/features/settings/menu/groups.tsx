/*
 * Provides the expandable group and the contents of the phone, incognito, international and
 * account groups. The rows read the own profile from the store and dispatch their changes there,
 * so no copy of a profile value is kept here. Both switches go through ProfileSwitch, which
 * follows the saved profile and the shared state of profile updates. AccountRows instead reports
 * the chosen dialog to its parent, except that a member without a pass is sent to the membership
 * offer.
 */
import {type ReactNode, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {
  ANALYTIC_EVENTS,
  capitalize,
  getDicoByCount,
  internationalNumber,
  LogService,
  selectLacksRequiredPhoto,
} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {offerMembership, useAppServices} from '#/app/navigation/appNavigation'
import {
  type IconName,
  Link,
  LoadingMaterialIndicator,
  SmallText,
  SPACING,
  STYLES,
  SwitchComponent,
  Touchable,
} from '#/app/ui/kit/uiKit'
import {showBuyIncognitoModeModal} from '#/core/store/actions/membership'
import {openVerifyPhonePopup, updateMyProfil} from '#/core/store/actions/myProfile'
import {BRANDS} from '../filters/GlobalMeetingInfoModal'
import {MenuItem} from './MenuItem'
import {selectHasPass} from './menuRules'

interface GroupProps {
  label: string
  icon: IconName
  badge?: string
  disabled: boolean
  children: ReactNode
}

/** A row that expands. */
export function Group({children, ...row}: GroupProps) {
  // Belongs to this group alone, so several groups can be expanded at once. Closing one unmounts
  // its children, and any local state in them is lost.
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <MenuItem {...row} isOpen={isOpen} onPress={() => setOpen(!isOpen)} />
      {isOpen && children}
    </>
  )
}

export function PhoneRow() {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const phoneNumber = useAppSelector(state => state.monprofil.monprofil.phoneNumber)

  function modify() {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_CHANGE_NUMBER_SETTINGS)
    dispatch(openVerifyPhonePopup(true))
  }

  // Built on each render, even without a number, so internationalNumber must return a string in
  // that case too. The replacement puts the country code in brackets: '+33 6 12' becomes '(+33) 6
  // 12', while a text without a leading plus, digits and a space stays as it is.
  const known = (
    <View style={styles.phone}>
      <SmallText>{`${getDico('your_number_is')} ${internationalNumber(phoneNumber).replace(/^(\+\d+) /, '($1) ')}`}</SmallText>
      <Link text={getDico('modify')} onPress={modify} textStyle={styles.link} />
    </View>
  )
  // Here the whole block can be pressed, while with a known number only the link reacts.
  const missing = (
    <Touchable onPress={() => dispatch(openVerifyPhonePopup(false))} style={styles.phone}>
      <SmallText>{getDico('verify_phone_number')}</SmallText>
      <SmallText style={styles.link}>{getDico('add_phone_number')}</SmallText>
    </Touchable>
  )
  return <MenuItem label={phoneNumber ? known : missing} />
}

/** The switch moves only when the saved profile is reloaded, not at the press. */
function ProfileSwitch({name, value, onToggle}: {name: string; value: boolean; onToggle: () => void}) {
  // This flag covers every profile update, not just the one from this switch. While one is being
  // saved, each visible switch gives way to the indicator, which also prevents a second press.
  const isSaving = useAppSelector(state => state.updatedProfil.isFetching)
  if (isSaving) return <LoadingMaterialIndicator color={STYLES.PASTEL_GREEN_1} />
  return (
    <SwitchComponent
      accessibilityLabel={name}
      value={value}
      onValueChange={onToggle}
      backgroundActive={STYLES.PASTEL_GREEN_1}
      circleSize={26}
      barHeight={26}
      circleBorderWidth={2}
      renderActiveText={false}
      renderInActiveText={false}
    />
  )
}

export function IncognitoRow() {
  const {getDico} = useDictionary()
  const store = useAppStore()
  const {onCheckPhotoUser} = useAppServices()
  const profile = useAppSelector(state => state.monprofil.monprofil)
  const {canEditIncognito, incognitoEnable, incognitoUse: number, incognitoExpiredDate: date} = profile

  // The order matters: a required photo is asked for before the mode is offered for sale, and the
  // update is sent only when neither stands in the way. The state is read at the press, so the
  // photo check doesn't rely on an older render.
  function toggle() {
    if (selectLacksRequiredPhoto(store.getState())) onCheckPhotoUser()
    else if (!canEditIncognito) store.dispatch(showBuyIncognitoModeModal())
    else store.dispatch(updateMyProfil(Number(profile.uuid), {account: {incognito_enable: incognitoEnable ? 0 : 1}}))
  }

  // A membership may include the mode without a pack. Then there is no number of passes to show.
  const hasPack = canEditIncognito && Boolean(number)
  // An empty textValue makes MenuItem leave out the second line. With incognitoUse at 3 the text
  // for three passes appears; with 0 there is none.
  return (
    <MenuItem
      label={getDico('description_1_incognito_mode')}
      textValue={hasPack ? getDicoByCount('description_5_incognito_mode', Number(number), getDico, {date}) : ''}
      control={
        <ProfileSwitch name={getDico('title_1_incognito_mode')} value={Boolean(incognitoEnable)} onToggle={toggle} />
      }
    />
  )
}

/** The switch that shows the profile to members of the international edition. */
export function InternationalRow() {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const {uuid, allowDisplayBrands} = useAppSelector(state => state.monprofil.monprofil)
  // A missing value counts as shown. Number comes before Boolean because the text '0' would
  // otherwise be true: 0 and '0' both mean hidden, 1 and '1' shown.
  const isShown = Boolean(Number(allowDisplayBrands ?? 1))
  const toggle = () => dispatch(updateMyProfil(Number(uuid), {me: {allow_display_brands: isShown ? 0 : 1}}))
  // Before the profile has arrived there is no id to save under, and the default above would show
  // a state that isn't known yet. The return has to stay below the hooks, which must run on every
  // render.
  if (!uuid) return null
  const label = getDico('profile_visible_international', BRANDS)
  return <MenuItem label={label} control={<ProfileSwitch name={label} value={isShown} onToggle={toggle} />} />
}

interface AccountRowsProps {
  disabled: boolean
  onOpen: (dialog: 'subscription' | 'suspension' | 'deletion') => void
  onRestore: () => void
}

export function AccountRows({disabled, onOpen, onRestore}: AccountRowsProps) {
  const {getDico} = useDictionary()
  const store = useAppStore()
  // Has three outcomes: true shows the pass row, false adds the row for restoring a purchase, and
  // undefined hides both.
  const hasPass = useAppSelector(selectHasPass)
  // A missing vanish becomes NaN, which is not above 0, so the account counts as not closed. Once
  // it is closed, neither suspension nor deletion can be chosen.
  const isClosed = useAppSelector(state => Number(state.monprofil.monprofil.vanish) > 0)

  // The pass row leads to the details of an existing pass, or else to the offer, based on the
  // state at the time of the press.
  function openPass() {
    if (hasPass) onOpen('subscription')
    else offerMembership(store.getState())
  }

  // Logs the press itself, so the event is counted even if the member then dismisses the dialog.
  function suspend() {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_SUSPEND_MY_ACCOUNT_SETTINGS)
    onOpen('suspension')
  }

  function remove() {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_DELETE_MY_ACCOUNT_SETTINGS)
    onOpen('deletion')
  }

  return (
    <>
      {hasPass !== undefined && <MenuItem label={getDico('my_pass')} disabled={disabled} onPress={openPass} />}
      {hasPass === false && <MenuItem label={getDico('restore_my_account')} disabled={disabled} onPress={onRestore} />}
      <MenuItem label={getDico('suspend_my_account')} disabled={disabled || isClosed} onPress={suspend} />
      <MenuItem label={capitalize(getDico('delete_my_account'))} disabled={disabled || isClosed} onPress={remove} />
    </>
  )
}

const styles = StyleSheet.create({
  phone: {alignItems: 'flex-start', gap: SPACING.SPACE_4},
  link: {
    fontFamily: STYLES.FONT_WORKSANS_SB,
    fontSize: 14,
    color: STYLES.PASTEL_GREEN_1,
    textDecorationLine: 'underline',
  },
})
