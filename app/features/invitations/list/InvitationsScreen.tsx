import {useMemo, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {getDicoByEntity} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore, useDictionary, useSyncedRef} from '#/app/hooks/appHooks'
import {NavigationService, openPlans} from '#/app/navigation/appNavigation'
import {
  DefaultHeader,
  FlatList,
  guestOf,
  NotificationBell,
  plainInvitationOf,
  Row,
  SPACING,
  STYLES,
} from '#/app/ui/kit/uiKit'
import type {ContactRequest} from '#/core/model/member'
import {limitVisitProfile} from '#/core/store/actions/notices'
import {updateStatistic} from '#/core/store/actions/notifications'
import {FilterButton} from '../FilterButton'
import {ListEnd} from '../ListEnd'
import {openConversation} from '../members'
import {SuperInvitationHelp} from '../SuperInvitationHelp'
import {usePhotoGate, useViewer} from '../viewer'
import {ContactRow, type RowActions} from './ContactRow'
import {EmptyItem} from './EmptyItem'
import {InvitationHeader} from './InvitationHeader'
import {InvitationSectionHeader} from './InvitationSectionHeader'
import {type Entry, hasRecentRefusal, invitationEntries, isHeader} from './listEntries'
import {useAnswering} from './useAnswering'
import {useInvitationPages} from './useInvitationPages'

const LIMIT = {limitType: 'acceptInvitation'} as const

const openRefusals = () => NavigationService.navigate('RefusedInvitation')

/**
 * The invitations tab. A woman answers the invitations that she has received. A man sees the women who like him or have
 * accepted.
 */
export function Demandes() {
  const {getDico} = useDictionary()
  const {entity, isWoman, premium} = useViewer()
  const gated = usePhotoGate()
  const pages = useInvitationPages()
  const {data, isFetching, error} = useAppSelector(state => state.contactRequests)
  const {actions, dialogs} = useRowActions(data)
  const canShowRefuse = useAppSelector(state => isWoman && hasRecentRefusal(state.refusedContactRequests.data))
  const entries = useMemo(() => invitationEntries(data ?? [], isWoman, getDico), [data, isWoman, getDico])
  const [isHelpShown, setHelpShown] = useState(false)

  const renderEntry = ({item, index}: {item: Entry; index: number}) =>
    isHeader(item) ? (
      <InvitationSectionHeader
        title={item.title}
        viewLastRefuse={index === 0 && canShowRefuse ? gated(openRefusals) : undefined}
        onShowSuperInvitationDes={item.isSuper ? gated(() => setHelpShown(true)) : undefined}
      />
    ) : (
      <ContactRow item={item} entity={entity} premium={premium} actions={actions} />
    )

  const isEmpty = data && !entries.length && !isFetching && !error
  const isAlone = !entries.length && Boolean(error)

  return (
    <View style={styles.screen}>
      <DefaultHeader
        title={getDico('requests')}
        leftTitle
        left={null}
        right={
          <Row style={styles.buttons}>
            {!isWoman && (
              <FilterButton
                filters={[
                  [getDico('all'), ''],
                  [getDico('invitation_received'), 'requested'],
                  [getDico('invitation_accepted'), 'accepted'],
                ]}
                hasFilter={Boolean(pages.filter)}
                onChoose={pages.narrow}
                gate={gated}
              />
            )}
            <NotificationBell />
          </Row>
        }
      />
      <InvitationHeader />
      <FlatList
        testID="invitations"
        data={entries}
        renderItem={renderEntry}
        refreshing={pages.refreshing}
        onRefresh={pages.pull}
        onEndReached={pages.loadMore}
        onEndReachedThreshold={0.9}
        contentContainerStyle={styles.list}
        ListEmptyComponent={
          isEmpty ? (
            <EmptyItem
              title={getDicoByEntity('no_request_yet', entity, getDico)}
              onGoDiscovery={() => NavigationService.navigate('Discovery')}
              onShowRefuse={canShowRefuse ? openRefusals : undefined}
            />
          ) : null
        }
        ListFooterComponentStyle={isAlone && styles.alone}
        ListFooterComponent={
          <ListEnd isLoading={isFetching && !pages.refreshing} hasFailed={Boolean(error)} onRetry={pages.retry} />
        }
      />
      {dialogs}
      <SuperInvitationHelp visible={isHelpShown} onDismiss={() => setHelpShown(false)} />
    </View>
  )
}

function useRowActions(rows: ContactRequest[] | null) {
  const store = useAppStore()
  const {isWoman, premium} = useViewer()
  const gated = usePhotoGate()
  const {dialogs, ...answering} = useAnswering(rows, () => store.dispatch(updateStatistic('contactRequest', false)))

  function viewProfile(invitation: ContactRequest) {
    const {from} = invitation
    if (!from?.uuid || !(isWoman || premium)) return openPlans(store.getState(), LIMIT)
    const params = {uuid: from.uuid, guest: guestOf(from), invitation: plainInvitationOf(invitation)}
    store.dispatch(
      limitVisitProfile(() => NavigationService.navigate('Profile', {...params, showInvitationInfo: false})),
    )
  }

  function discuss(invitation: ContactRequest) {
    if (premium) openConversation(invitation)
    else if (store.getState().offers.isFetching) NavigationService.navigate('ChoosePlanSubscription', LIMIT)
    else openPlans(store.getState(), LIMIT)
  }

  const actions = useSyncedRef<RowActions>({
    ...answering,
    onViewProfile: gated(viewProfile),
    onAccept: gated(answering.onAccept),
    onRefuse: gated(answering.onRefuse),
    onDiscuss: gated(discuss),
  })
  return {actions, dialogs}
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: STYLES.GRAY_COLOR_5},
  buttons: {gap: SPACING.SPACE_12},
  // The tab bar's round corners cover the end of the list.
  list: {flexGrow: 1, paddingBottom: SPACING.SPACE_48},
  alone: {flexGrow: 1},
})
