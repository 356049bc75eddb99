import {useEffect, useState} from 'react'
import {StyleSheet, View, type ViewToken} from 'react-native'
import {deviceType, getAppname} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore, useDictionary} from '#/app/hooks/appHooks'
import {NavigationService} from '#/app/navigation/appNavigation'
import {DefaultHeader, EmptyState, FlatList, LoadingOverlay, Name, Row, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import type {ServiceMessage} from '#/core/model/serviceMessage'
import {deleteServiceMessage, readServiceMessage} from '#/core/store/actions/messages'
import {updateStatistic} from '#/core/store/actions/notifications'
import {ServiceMessageRow} from './ServiceMessageRow'
import {TeamPicture} from './TeamPicture'
import {useTeamButtons} from './useTeamButtons'

/** A message is seen when half of it is visible, or when it covers half of the screen, for long messages. */
const SEEN_WHEN = [{itemVisiblePercentThreshold: 50}, {viewAreaCoveragePercentThreshold: 50}]

/**
 * The messages of the service's team to the member. Messages that arrive while it is open count as read at the next
 * visit.
 */
export function ServiceMessageScreen() {
  const {getDico} = useDictionary()
  const store = useAppStore()
  const held = useAppSelector(state => state.messages.serviceMessages)
  const isWaiting = useAppSelector(state => state.monprofil.isFetching)
  const [atOpening] = useState(held)
  const viewability = useReadMarks(atOpening)
  const actionFor = useTeamButtons()

  useEffect(() => {
    if (!atOpening.length) NavigationService.navigate('Messages')
  }, [atOpening])

  return (
    <View style={styles.screen}>
      <DefaultHeader
        right={null}
        middle={
          <Row style={styles.title}>
            <TeamPicture size={32} />
            <Name role="heading">{getDico('app_team', {appName: getAppname()})}</Name>
          </Row>
        }
      />
      <FlatList
        testID="team-messages"
        data={atOpening.filter(({id}) => held.some(other => other.id === id))}
        renderItem={({item}) => (
          <ServiceMessageRow
            message={item}
            actionFor={link => actionFor(link, item)}
            onDeleteServiceMessage={() => store.dispatch(deleteServiceMessage(item.id, deviceType))}
          />
        )}
        viewabilityConfigCallbackPairs={viewability}
        contentContainerStyle={styles.list}
        ListEmptyComponent={<EmptyState />}
      />
      <LoadingOverlay visible={isWaiting} />
    </View>
  )
}

/**
 * Marks the first message as read when the screen opens, and the others when they are seen. The counter goes down once
 * for each message seen.
 */
function useReadMarks(messages: ServiceMessage[]) {
  const {dispatch} = useAppStore()
  const [first] = messages

  useEffect(() => {
    if (first && !first.readedAt) dispatch(readServiceMessage(first.id, deviceType))
  }, [first, dispatch])

  // A list doesn't allow these props to change.
  const [viewability] = useState(() => {
    const unread = new Set(messages.filter(({readedAt}) => !readedAt))
    function onViewableItemsChanged({viewableItems}: {viewableItems: ViewToken<ServiceMessage>[]}) {
      for (const {item} of viewableItems) {
        if (!unread.delete(item)) continue
        if (item !== first) dispatch(readServiceMessage(item.id, deviceType))
        dispatch(updateStatistic('messageService'))
      }
    }
    return SEEN_WHEN.map(viewabilityConfig => ({viewabilityConfig, onViewableItemsChanged}))
  })
  return viewability
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: STYLES.GRAY_COLOR_5},
  title: {gap: 10},
  list: {flexGrow: 1, paddingBottom: SPACING.SPACE_32},
})
