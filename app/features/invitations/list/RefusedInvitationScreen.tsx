import {StyleSheet, View} from 'react-native'
import {checkAppQuorisant} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore, useDictionary, useSyncedRef} from '#/app/hooks/appHooks'
import {NavigationService, openPlans} from '#/app/navigation/appNavigation'
import {
  DefaultHeader,
  EmptyState,
  FailedState,
  FlatList,
  guestOf,
  plainInvitationOf,
  SPACING,
  STYLES,
} from '#/app/ui/kit/uiKit'
import type {ContactRequest} from '#/core/model/member'
import {getContactRequestsRefused} from '#/core/store/actions/invitations'
import {limitVisitProfile} from '#/core/store/actions/notices'
import {useViewer} from '../viewer'
import {ContactRow, type RowActions} from './ContactRow'
import {InvitationSectionHeader} from './InvitationSectionHeader'
import {isHeader, refusalEntries} from './listEntries'
import {useAnswering} from './useAnswering'

/** A woman's last refusals, which she can still accept. They were loaded by the invitations tab. */
export function RefusedInvitation() {
  const {getDico} = useDictionary()
  const store = useAppStore()
  const {entity, isWoman, premium} = useViewer()
  const {data: refused, isFetching, error} = useAppSelector(state => state.refusedContactRequests)
  const {dialogs, ...answering} = useAnswering(refused)

  function onViewProfile(invitation: ContactRequest) {
    const {from} = invitation
    const mayVisit = checkAppQuorisant() || (from?.uuid && (isWoman || premium))
    if (!mayVisit) return openPlans(store.getState())
    const open = () =>
      NavigationService.navigate('Profile', {
        uuid: from?.uuid,
        guest: guestOf(from),
        invitation: plainInvitationOf(invitation),
        hideAction: true,
        showAnswerInvitation: true,
      })
    store.dispatch(limitVisitProfile(open))
  }
  const actions = useSyncedRef<RowActions>({...answering, onViewProfile})

  return (
    <View style={styles.screen}>
      <DefaultHeader title={getDico('your_5_last_declines')} titleStyle={styles.title} />
      <FlatList
        data={refusalEntries(refused ?? [], getDico)}
        renderItem={({item}) =>
          isHeader(item) ? (
            <InvitationSectionHeader title={item.title} />
          ) : (
            <ContactRow item={item} entity={entity} premium={premium} isRefused actions={actions} />
          )
        }
        ListEmptyComponent={
          error ? (
            <FailedState loading={isFetching} onRetry={() => store.dispatch(getContactRequestsRefused(0, 2))} />
          ) : (
            <EmptyState />
          )
        }
        contentContainerStyle={styles.list}
      />
      {dialogs}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: STYLES.GRAY_COLOR_5},
  title: {fontFamily: STYLES.FONT_WORKSANS_SB, fontSize: 18, lineHeight: 24},
  list: {flexGrow: 1, paddingBottom: SPACING.SPACE_32},
})
