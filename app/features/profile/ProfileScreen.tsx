/*
 * Shows one member's profile and decides when the screen must close. The route's uuid goes into
 * the profile hook, whose result feeds either a retry view or the detail view, and whose functions
 * reload or replace the profile. Around that, the code watches store slices: a changed age filter
 * reloads the profile, a sent super invitation opens the sheet with the remaining number, and a
 * deleted connection pops the screen. A profile that is gone sends the viewer to Discovery
 * instead.
 */
import {StackActions, useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {BenefitInvitation} from '#/app/features/invitations/prompts/BenefitInvitation'
import {hasNewData, hasSucceeded, useAppSelector, useAppStore, useDispatch, useSliceChange} from '#/app/hooks/appHooks'
import {NavigationService, type ScreenProps} from '#/app/navigation/appNavigation'
import {DefaultHeader, FailedState, Icon, STYLES, useLeaving} from '#/app/ui/kit/uiKit'
import {reportVisit} from '#/core/effects/visits'
import {ContactRequest, Utilisateur} from '#/core/model/member'
import {removeReceivedRevert} from '#/core/store/actions/blocking'
import {displayError} from '#/core/store/actions/notices'
import {profilIsGone} from '#/core/store/actions/profiles'
import {sameId} from '#/core/store/collections'
import {hasShutOut} from '#/core/store/reducers/blocking'
import {NumberOfSuperInvitation} from './contact/NumberOfSuperInvitation'
import {ProfileDetail} from './ProfileDetail'
import {useMemberProfile} from './useMemberProfile'

/** Another member's profile on its own screen. */
export function ProfileScreen(screen: ScreenProps<'Profile'>) {
  const {navigation, route} = screen
  const {guest, invitation, hideSkip = true, isBlocked, ...params} = route.params ?? {}
  // A missing or unreadable uuid becomes 0. The detail view then gets no refetch function, because
  // there is no member to load.
  const uuid = Number(params.uuid) || 0
  const store = useAppStore()
  const {dispatch} = store
  const {profile, photos, isFetching, hasLoaded, isGone, isClosed, hasFailed, hasReloadFailed, ...load} =
    useMemberProfile(uuid)
  // Closing changes only the open flag, so the name passed to the modal stays the same until the
  // next first invitation.
  const [firstInvitation, setFirstInvitation] = useState({open: false, name: ''})
  useSliceChange('postAgeFilter', load.reloadProfile, hasSucceeded)
  useClosingWithConnection(uuid, screen)

  // The sheet shows how many super invitations are left, so it waits until the member's own profile is reloaded.
  const [isSuperSent, setSuperSent] = useState(false)
  // This is false while the viewer's own profile is being fetched, which holds the sheet back
  // although the invitation has already been marked as sent.
  const isCounted = useAppSelector(state => !state.monprofil.isFetching)
  // The slice is shared by the whole app, so a super invitation to another member must not open
  // the sheet here.
  useSliceChange('sendSuperInvitation', ({data}) => sameId(data?.uuid, uuid) && setSuperSent(true), hasSucceeded)

  // An effect event reads the newest profile and store without making the effect below depend on
  // them.
  const onVisit = useEffectEvent(() => profile && reportVisit(profile, store.getState()))
  const loaded = profile?.uuid
  // Depends on the uuid of the loaded profile, not on the object. A reload or replacement of the
  // same member therefore does not report a second visit.
  useEffect(() => {
    if (loaded) onVisit()
  }, [loaded])

  const isFocused = useIsFocused()
  const isShutOut = useAppSelector(state => hasShutOut(state, uuid))
  // Waits for focus, so a profile that disappears while another screen is on top does not pull the
  // viewer away from there.
  useLeaving(isGone && isFocused, () => {
    // The message is left out in one case: the profile had been loaded and the member is now shut
    // out. A shut-out member whose profile was never loaded here still gets the message.
    if (isClosed) dispatch(profilIsGone(uuid))
    // After a block or a report from this screen the member has just been told that it succeeded.
    if (!hasLoaded || !isShutOut) dispatch(displayError('profile_no_longer_active'))
    NavigationService.navigate('Discovery')
  })

  // The invitation in the route params takes precedence over the profile's own contact request. It
  // has to be cleared here, or the old invitation would hide the state of the changed profile.
  function setProfile(changed: Utilisateur) {
    navigation.setParams({hideAction: false, hideSkip: true, invitation: null})
    load.replace(changed)
  }

  return (
    <View style={styles.page}>
      <ProfileHeader />
      {hasFailed ? (
        <FailedState onRetry={load.reloadAll} />
      ) : (
        <ProfileDetail
          {...params}
          {...{guest, profile, photos, hideSkip, setProfile, hasReloadFailed}}
          fromScreen="profile"
          isFetchingProfile={isFetching}
          isBlockedUser={isBlocked}
          invitation={
            invitation
              ? new ContactRequest({...invitation, from: profile ?? new Utilisateur({...guest, uuid})})
              : profile?.contactRequest
          }
          refetchProfile={uuid ? load.reloadAll : undefined}
          refuseInvitationCb={navigation.goBack}
          showFirstInvitation={name => setFirstInvitation({open: true, name})}
        />
      )}
      <NumberOfSuperInvitation visible={isSuperSent && isCounted} onDismiss={() => setSuperSent(false)} />
      <BenefitInvitation
        visible={firstInvitation.open}
        username={firstInvitation.name}
        onDismiss={() => setFirstInvitation({...firstInvitation, open: false})}
      />
    </View>
  )
}

const ProfileHeader = () => <DefaultHeader middle={<Icon name="Logo" />} />

/** Closes the screen when either of the two members deletes the connection. */
function useClosingWithConnection(uuid: number, {navigation, route}: ScreenProps<'Profile'>) {
  const dispatch = useDispatch()
  // Goes from false to true once and is not reset, since the screen is closing from then on.
  const [isDeleted, setDeleted] = useState(false)
  // An open conversation closes by itself, together with this screen.
  const isLeftToChat = () => route.params?.navigateFrom === 'Chat' && Boolean(NavigationService.getActiveChat())

  // This slice carries a single uuid, the next one a list. Whether a conversation is open is
  // checked when the change arrives, not when the screen is rendered.
  useSliceChange(
    'profileRevert',
    ({data}) => data && sameId(data.uuid, uuid) && !isLeftToChat() && setDeleted(true),
    hasNewData,
  )
  useSliceChange(
    'receivedRevert',
    ({uuids}) => uuids.some(other => sameId(other, uuid)) && !isLeftToChat() && setDeleted(true),
  )

  // The received entry is removed in both cases, also when the deletion was noticed through the
  // other slice.
  useLeaving(isDeleted, () => {
    dispatch(removeReceivedRevert(uuid))
    // Closes this screen even if another one is on top.
    navigation.dispatch({...StackActions.pop(), source: route.key, target: navigation.getState().key})
  })
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: STYLES.WHITE}})
