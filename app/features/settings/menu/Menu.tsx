/*
 * Lays out the settings rows and decides which of them a member sees, from the profile's edit
 * flags, its loading state and the app's brand. A press leads to a screen, to an action in the
 * store, or back to the parent through onOpen, onRestore and onLogout. No dialog is rendered here:
 * the parent receives a Dialog name and shows the matching one. Rows that expand are wrapped in
 * Group, which keeps its own open state.
 */
import {StyleSheet, View} from 'react-native'
import {capitalize, checkAppQuorisant, selectDistanceUnit, type TextKey} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDispatch, useLocale} from '#/app/hooks/appHooks'
import {HELP_CENTRE, NavigationService, openLinkInappbrowser} from '#/app/navigation/appNavigation'
import {type IconName, STYLES} from '#/app/ui/kit/uiKit'
import {getListLanguage} from '#/core/config/constants'
import {openContactServicePopup} from '#/core/store/actions/myProfile'
import {Distances} from '../choosers/Distances'
import {AccountRows, Group, IncognitoRow, InternationalRow, PhoneRow} from './groups'
import {MenuItem} from './MenuItem'
import {shortEmail} from './menuRules'

/**
 * The parent keeps a single value of this type, so two of these dialogs can't be open together.
 * The e-mail address has no entry because its form is a screen with a route.
 */
export type Dialog =
  | 'password'
  | 'language'
  | 'blacklist'
  | 'ageFilter'
  | 'photoFilter'
  | 'international'
  | 'subscription'
  | 'suspension'
  | 'deletion'
  | 'logout'

interface MenuProps {
  disabled: boolean
  onOpen: (dialog: Dialog) => void
  onRestore: () => void
  /**
   * Separate from onOpen('logout') because the parent decides whether to confirm first: Settings
   * logs out at once when connectBy is empty.
   */
  onLogout: () => void
}

/** The rows of the settings in a common frame. */
export function Menu({disabled, onOpen, onRestore, onLogout}: MenuProps) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const locale = useLocale()
  // signupBy keeps the e-mail and password rows for an account created through a provider even
  // without the edit flags. The phone row depends on editPhone alone once loading is over.
  const {email, editEmail, editPhone, editPassword, signupBy} = useAppSelector(state => state.monprofil.monprofil)
  // Most members have all rows. If the first ones came later, the others would move under the finger.
  const isLoading = useAppSelector(({monprofil}) => !monprofil.monprofil.uuid && !monprofil.error)
  const unit = useAppSelector(selectDistanceUnit)
  // Chooses between two sets of rows. When true, the language and distance rows appear and the
  // privacy row leads to 'Privacy'; when false, the international rows appear and it leads to
  // 'DataPrivacy'.
  const isSibling = checkAppQuorisant()
  // Undefined when no listed language has the current locale as its id; the row then appears
  // without a badge.
  const language = getListLanguage().find(({id}) => id === locale)

  const row = (key: TextKey, icon: IconName) => ({label: capitalize(getDico(key)), icon, disabled})
  // For rows that depend on the own profile: they hold their place while it loads but can't be
  // pressed yet. The override has to follow the spread, or the value from row would win.
  const ownRow = (key: TextKey, icon: IconName) => ({...row(key, icon), disabled: disabled || isLoading})
  // Returns a handler instead of navigating, so it can be called while rendering.
  const read = (page: 'CGU' | 'Privacy' | 'DataPrivacy' | 'LegalNotice') => () =>
    NavigationService.navigate(page, {auth: true})

  // An expanded group stays expanded when disabled turns true, because its header merely stops
  // reacting. That is why the account and filter rows receive the flag themselves and the distance
  // chooser is taken out.
  return (
    <View style={styles.frame}>
      {Boolean(isLoading || editEmail || signupBy) && (
        <MenuItem
          {...ownRow('email', 'IconEmailMyAccount')}
          textValue={isLoading ? '…' : shortEmail(email)}
          onPress={() => NavigationService.navigate('ChangeEmail')}
        />
      )}
      {Boolean(isLoading || editPhone) && (
        <Group {...ownRow('phone_number', 'IconPhoneMyAccount')}>
          <PhoneRow />
        </Group>
      )}
      {Boolean(isLoading || editPassword || signupBy) && (
        <MenuItem {...ownRow('password', 'IconLockMyProfile')} onPress={() => onOpen('password')} />
      )}
      {isSibling && (
        <>
          <MenuItem
            {...row('language', 'IconLanguageMyProfile')}
            badge={language && `${capitalize(language.franceName)} ${language.code}`}
            onPress={() => onOpen('language')}
          />
          <Group {...row('show_distance_in', 'IconDistanceMyProfile')} badge={capitalize(unit)}>
            {!disabled && <MenuItem label={<Distances />} />}
          </Group>
        </>
      )}
      <MenuItem {...row('blacklist', 'IconBlackListMyProfile')} onPress={() => onOpen('blacklist')} />
      <MenuItem {...row('help', 'IconHelp')} onPress={() => openLinkInappbrowser(HELP_CENTRE)} />
      <MenuItem
        {...row('customer_service', 'IconServiceClientMyProfile')}
        onPress={() => dispatch(openContactServicePopup())}
      />
      <Group {...row('my_account', 'IconAccountMyProfile')}>
        <AccountRows disabled={disabled} onOpen={onOpen} onRestore={onRestore} />
      </Group>
      <Group {...row('title_1_incognito_mode', 'IconIncognitoMode')}>
        <IncognitoRow />
      </Group>
      <Group {...row('who_can_contact_me', 'IconEyeMyProfile')}>
        <MenuItem label={getDico('age_filter')} disabled={disabled} onPress={() => onOpen('ageFilter')} />
        <MenuItem label={getDico('photo_filtre')} disabled={disabled} onPress={() => onOpen('photoFilter')} />
        {!isSibling && (
          <>
            <MenuItem
              label={getDico('international_visibility')}
              disabled={disabled}
              onPress={() => onOpen('international')}
            />
            <InternationalRow />
          </>
        )}
      </Group>
      <MenuItem {...row('cgu_menu_title', 'IconCguMyProfile')} onPress={read('CGU')} />
      <MenuItem
        {...row('privacy_policy', 'IconPrivateMyProfile')}
        onPress={read(isSibling ? 'Privacy' : 'DataPrivacy')}
      />
      <MenuItem {...row('legal_notice', 'IconLegalNoticeMyProfile')} onPress={read('LegalNotice')} />
      <MenuItem {...row('logout', 'IconLogoutMyProfile')} onPress={onLogout} />
    </View>
  )
}

/**
 * The hidden overflow clips the square corners of the first and last rows to the rounded frame.
 */
const styles = StyleSheet.create({
  // The frame's colour is visible in the gaps, as lines between the rows.
  frame: {
    gap: 1,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 16,
    borderColor: STYLES.PASTEL_GREEN_5,
    backgroundColor: STYLES.PASTEL_GREEN_5,
  },
})
