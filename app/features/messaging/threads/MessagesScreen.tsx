/*
 * Builds the tab with the conversations from the messages in the store. `useThreadPages` supplies
 * the filter and the handlers for loading, and the narrowed threads are turned into a flat list of
 * section titles and rows. The team's row sits in the list's header, while the footer tells
 * whether more is loading, loading failed or nothing is there. Pressing or deleting a row runs
 * through `useThreadActions`, which reads the store at that moment and passes the photo gate
 * first.
 */
import {useIsFocused} from '@react-navigation/native'
import {useMemo, useState} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {FilterButton} from '#/app/features/invitations/FilterButton'
import {EmptyItem} from '#/app/features/invitations/list/EmptyItem'
import {SuperInvitationHelp} from '#/app/features/invitations/SuperInvitationHelp'
import {usePhotoGate, useViewer} from '#/app/features/invitations/viewer'
import {useAppSelector, useAppStore, useDictionary, useSyncedRef} from '#/app/hooks/appHooks'
import {NavigationService, openPlans, type ScreenProps} from '#/app/navigation/appNavigation'
import {
  DefaultHeader,
  FailedState,
  FlatList,
  guestOf,
  Icon,
  NotificationBell,
  Row,
  SPACING,
  STYLES,
} from '#/app/ui/kit/uiKit'
import type {Message} from '#/core/model/conversation'
import {deleteMessages, updateThreadList} from '#/core/store/actions/messages'
import {sameId} from '#/core/store/collections'
import {changeThreads} from '#/core/store/reducers/threadList'
import {MessagesPlaceholder, SectionTitle} from './listPieces'
import {TeamRow} from './TeamRow'
import {type ThreadActions, ThreadRow} from './ThreadRow'
import {type Entry, getData, isSection, keyOf} from './threadRules'
import {narrowed, type ThreadFilter, useThreadPages} from './useThreadPages'

/** The tab with the conversations: the team's messages, the super invitations, then the others by age. */
export function Messages(props: ScreenProps<'Messages'>) {
  const {getDico} = useDictionary()
  const {width} = useWindowDimensions()
  const {entity, isWoman, premium} = useViewer()
  const gated = usePhotoGate()
  const {filter, ...pages} = useThreadPages(props)
  const {data, isLoaded, isFetching, error, serviceMessages, ...list} = useAppSelector(state => state.messages)
  const linkable = Boolean(list.linkable)
  // True just for a viewer of entity 1 who is neither `premium` nor `linkable`. It blurs the
  // pictures and also makes pressing a row open the plans instead of the conversation.
  const isBlur = !premium && !linkable && entity === 1
  const actions = useThreadActions(isBlur)
  const [isHelpShown, setHelpShown] = useState(false)
  const isFocused = useIsFocused()
  // biome-ignore lint/correctness/useExhaustiveDependencies: the age of the conversations changes between visits.
  const entries = useMemo(
    () => getData(narrowed(data, filter), isWoman, getDico),
    [data, filter, isWoman, getDico, isFocused],
  )

  // Titles and threads share one list, so `isSection` decides here which of the two an entry is.
  // The help button is offered for the section of super invitations alone.
  const renderEntry = ({item}: {item: Entry}) =>
    isSection(item) ? (
      <SectionTitle title={item.title} onHelp={item.isSuper ? () => setHelpShown(true) : undefined} />
    ) : (
      <ThreadRow item={item} premium={premium} linkable={linkable} entity={entity} isBlur={isBlur} actions={actions} />
    )

  function renderEnd() {
    // While a request runs, skeletons appear unless the member pulled to refresh, which has its
    // own indicator. With no request running, they appear until the first load has ended, so that
    // the empty state doesn't flash at the start; an error ends them too.
    if (isFetching ? !pages.refreshing : !isLoaded && !error) return <MessagesPlaceholder />
    // Comes before the check for emptiness, so that a failed load isn't presented as having no
    // messages. With entries present, it appears below them.
    if (error) return <FailedState onRetry={pages.retry} />
    if (entries.length || serviceMessages.length) return null
    // `data` is the list before filtering. If it holds threads, the filter is what hides them and
    // the button resets it to ''; if it is empty, the way out is Discovery.
    return (
      <EmptyItem
        title={getDico(filter ? 'no_unread_messages' : 'no_new_messages_yet')}
        icon={<Icon name="NoMessage" width={0.6 * width} height={0.6 * width} />}
        onShowAllMess={data.length ? () => pages.narrow('') : undefined}
        onGoDiscovery={data.length ? undefined : () => NavigationService.navigate('Discovery')}
      />
    )
  }

  return (
    <View style={styles.screen}>
      <DefaultHeader
        title={getDico('messages')}
        leftTitle
        left={null}
        right={
          <Row style={styles.buttons}>
            <FilterButton<ThreadFilter>
              filters={[
                [getDico('all_messages'), '', <Icon key="all" name="IconEye" {...FILTER_ICON} />],
                [getDico('unread_messages'), 'unread', <Icon key="unread" name="IconEyeOff" {...FILTER_ICON} />],
              ]}
              hasFilter={Boolean(filter)}
              onChoose={pages.narrow}
              gate={gated}
              isBtnCancel={false}
            />
            <NotificationBell />
          </Row>
        }
      />
      <FlatList
        testID="threads"
        data={entries}
        keyExtractor={keyOf}
        renderItem={renderEntry}
        refreshing={pages.refreshing}
        onRefresh={pages.pull}
        onEndReached={pages.loadMore}
        onEndReachedThreshold={0.9}
        contentContainerStyle={styles.list}
        ListHeaderComponent={<TeamRow onPress={gated(() => NavigationService.navigate('ServiceMessage'))} />}
        ListFooterComponent={renderEnd()}
        ListFooterComponentStyle={!entries.length && styles.alone}
      />
      <SuperInvitationHelp visible={isHelpShown} onDismiss={() => setHelpShown(false)} />
    </View>
  )
}

/**
 * Makes the handlers for the rows. Both pass the photo gate, so neither opening nor deleting
 * happens for a member whom the gate stops.
 */
function useThreadActions(mustSubscribe: boolean) {
  const store = useAppStore()
  const gated = usePhotoGate()

  function open({id, user, isRead, isNotInteract}: Message) {
    // Must come before the thread is marked as read, or a member sent to the plans would lose the
    // unread mark of a message never seen.
    if (mustSubscribe) return openPlans(store.getState())
    // A partner without a `uuid` can't be opened, though such a thread can still be deleted below.
    if (!user.uuid) return
    // Marks the thread as read in the store at once, without waiting for the conversation to load:
    // `unreadMessage: 3` becomes 0. `isNotInteract` is tested as well because it can be set on a
    // thread that is already read. The match is by the partner's `uuid`, not by thread id.
    if (!isRead || isNotInteract) {
      const isTheirs = (thread: Message) => sameId(thread.user.uuid, user.uuid)
      const read = () => ({isRead: true, unreadMessage: 0, isNotInteract: false})
      store.dispatch(updateThreadList(changeThreads(store.getState().messages.data, isTheirs, read)))
    }
    NavigationService.navigate('Chat', {uuid: user.uuid, threadId: id, guest: guestOf(user)})
  }

  // A partner whose account was deleted has the name "null".
  const remove = ({id, user}: Message) =>
    store.dispatch(deleteMessages([{uuid: String(user.uuid ?? null), id: String(id)}]))

  // The rows receive a ref and look up `current` when pressed, so handlers created anew on each
  // render don't have to change a prop of the memoised rows.
  return useSyncedRef<ThreadActions>({onPress: gated(open), onDelete: gated(remove)})
}

const FILTER_ICON = {width: 20, height: 20, color: STYLES.PASTEL_GREEN_2}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: STYLES.WHITE},
  buttons: {gap: SPACING.SPACE_12},
  // The tab bar's round corners cover the end of the list.
  list: {flexGrow: 1, paddingBottom: SPACING.SPACE_48},
  alone: {flexGrow: 1},
})
