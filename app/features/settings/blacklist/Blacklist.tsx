/*
 * Shows the blocked members in a full-screen dialog, which is also offered as a navigation screen.
 * `useBlocklist` supplies the entries and the requests, and the rows report presses back to the
 * list. Choosing a member doesn't open the profile directly: the choice is kept in a ref, the
 * dialog is dismissed, and `onModalHide` then opens the profile.
 */
import {useRef} from 'react'
import {StyleSheet} from 'react-native'
import {selectLacksRequiredPhoto} from '#/app/helpers/appUtils'
import {useAppStore, useDictionary} from '#/app/hooks/appHooks'
import {NavigationService, type ScreenProps, useAppServices} from '#/app/navigation/appNavigation'
import {EmptyState, FailedState, FlatList, guestOf, HeaderFullModal, SPACING} from '#/app/ui/kit/uiKit'
import {limitVisitProfile} from '#/core/store/actions/notices'
import {type DialogProps, SettingsPage, Waiting} from '../SettingsPage'
import {BlockedRow} from './BlockedRow'
import {type Entry, keyOf, useBlocklist} from './useBlocklist'

function BlockedMembers({onChoose}: {onChoose: (entry: Entry) => void}) {
  const {getDico} = useDictionary()
  const {entries, status, leaving, isUnblocking, loadMore, reload, unblock} = useBlocklist()
  // A list shorter than the screen is always at its end, so each further page is loaded only after a scroll.
  const hasScrolled = useRef(false)
  const noteScroll = () => {
    hasScrolled.current = true
  }

  function reachEnd() {
    // Asks for nothing while a page is on its way, because the start moves on success alone and a
    // second request would fetch the same page.
    if (!hasScrolled.current || status === 'loading') return
    hasScrolled.current = false
    loadMore()
  }

  // Chooses what stands below the rows. After a failure, `loadMore` asks for the same page again
  // and the rows already loaded stay.
  const foot = {
    loading: <Waiting />,
    failed: <FailedState onRetry={loadMore} />,
    loaded: entries.length ? null : <EmptyState text={getDico('blacklist_empty')} />,
  }[status]

  return (
    <FlatList
      data={entries}
      keyExtractor={keyOf}
      maxToRenderPerBatch={12}
      refreshing={false}
      onRefresh={reload}
      onScroll={noteScroll}
      onEndReachedThreshold={0.2}
      onEndReached={reachEnd}
      ListFooterComponent={foot}
      ListFooterComponentStyle={styles.foot}
      contentContainerStyle={styles.list}
      renderItem={({item}) => (
        <BlockedRow
          entry={item}
          onPress={() => onChoose(item)}
          onDelete={() => unblock(item)}
          isLoadingDelete={isUnblocking}
          isSelectedUserDelete={leaving === keyOf(item)}
        />
      )}
    />
  )
}

export function Blacklist({visible, onDismiss}: DialogProps) {
  const {getDico} = useDictionary()
  const store = useAppStore()
  const {onCheckPhotoUser} = useAppServices()
  // A ref is enough, because the choice changes nothing on the screen and is read once, when the
  // dialog has closed.
  const chosen = useRef<Entry>(undefined)

  function choose(entry: Entry) {
    chosen.current = entry
    onDismiss()
  }

  function openChosen() {
    const member = chosen.current?.profil
    // Cleared before the checks, so that closing the dialog later without a choice opens no
    // profile.
    chosen.current = undefined
    if (!member?.uuid) return
    // A member who lacks the required photo is led to the photo check instead of the profile.
    if (selectLacksRequiredPhoto(store.getState())) return onCheckPhotoUser()
    const params = {uuid: member.uuid, guest: guestOf(member), showAnswerInvitation: false, isFromBlacklist: true}
    store.dispatch(limitVisitProfile(() => NavigationService.navigate('Profile', params)))
  }

  return (
    <HeaderFullModal visible={visible} onDismiss={onDismiss} onModalHide={openChosen} containerStyle={styles.page}>
      <SettingsPage isList icon="IconBlacklistSetting" title={getDico('blacklist_title')} onBack={onDismiss}>
        <BlockedMembers onChoose={choose} />
      </SettingsPage>
    </HeaderFullModal>
  )
}

/**
 * As a screen the dialog is visible from the start, so dismissing it means navigating back.
 */
export const BlacklistScreen = ({navigation}: ScreenProps<'Blacklist'>) => (
  <Blacklist visible onDismiss={() => navigation.goBack()} />
)

/**
 * `flexGrow` on both the content and the footer lets the footer fill the height that the rows
 * leave free.
 */
const styles = StyleSheet.create({
  page: {flex: 1},
  list: {flexGrow: 1, gap: SPACING.SPACE_8, padding: SPACING.SPACE_16},
  foot: {flexGrow: 1},
})
