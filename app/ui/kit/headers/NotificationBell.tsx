/*
 * Shows a bell with a count from the statistics in the store and decides what a press on it does.
 * With unread items, a press only sends the request to mark them as read; the navigation follows
 * when the `statistic` slice shows that the count has dropped to zero. A ref carries the pending
 * press between these two steps, so waiting causes no render.
 */
import {NavigationContext} from '@react-navigation/native'
import {memo, useContext, useRef} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {useDispatch} from 'react-redux'
import {selectLacksRequiredPhoto} from '#/app/config/selectors'
import {STYLES} from '#/app/config/theme'
import {useAppSelector, useAppStore} from '#/app/hooks/store'
import {useSliceChange} from '#/app/hooks/useSliceChange'
import {useAppServices} from '#/app/navigation/appServices'
import {readAllNotification} from '#/core/store/actions/notifications'
import type {RootState} from '#/core/store/rootReducer'
import {Glyph} from '../primitives/Glyph'
import {Touchable} from '../primitives/Touchable'
import {BaseText} from '../primitives/textStyles'

export interface NotificationBellProps {
  /** Called in place of opening the notifications. */
  onNotificationPress?: () => void
  notificationColor?: string
  notificationSize?: number
  notificationStyle?: StyleProp<ViewStyle>
}

/**
 * The count may be a number, a numeric string or absent: '7' gives 7, while false and undefined
 * give 0.
 */
const unreadIn = ({statistic}: RootState['statistic']) => Number(statistic?.notifications) || 0

/** The bell with the number of new notifications. They open once the service has marked them as read. */
export const NotificationBell = memo(function NotificationBell(props: NotificationBellProps) {
  const {notificationColor = STYLES.PASTEL_GREEN_2, notificationSize = 20, notificationStyle} = props
  const dispatch = useDispatch()
  const store = useAppStore()
  const navigation = useContext(NavigationContext)
  const unread = useAppSelector(state => unreadIn(state.statistic))
  const {onCheckPhotoUser} = useAppServices()
  const isWaiting = useRef(false)

  const open = () => navigation?.navigate('Notifications' as never)
  useSliceChange('statistic', (now, before) => {
    // Only a drop from some to none answers a press: 5 to 0 passes, 5 to 3 does not. The flag is
    // cleared before the focus is checked, so an answer that comes too late also ends the waiting.
    if (!isWaiting.current || unreadIn(now) || !unreadIn(before)) return
    isWaiting.current = false
    // The answer may be slow, and the member elsewhere by then.
    if (navigation?.isFocused()) open()
  })

  function press() {
    if (props.onNotificationPress) return props.onNotificationPress()
    // Read from the store at the moment of the press, so the bell needs no subscription to the
    // profile or the photos.
    if (selectLacksRequiredPhoto(store.getState())) return onCheckPhotoUser()
    if (!unread) return open()
    // Set before the dispatch, because the slice may already change while the dispatch runs.
    isWaiting.current = true
    dispatch(readAllNotification())
  }

  return (
    <Touchable onPress={press} accessibilityLabel="notification-btn" style={[styles.button, notificationStyle]}>
      <View>
        <Glyph name="bell-outline" size={notificationSize} color={notificationColor} />
        {unread > 0 && (
          <View style={styles.badge}>
            <BaseText style={styles.count}>{unread > 99 ? '99+' : unread}</BaseText>
          </View>
        )}
      </View>
    </Touchable>
  )
})

/**
 * The negative margins cancel the paddings, as in -12 + 12 above and below, so the press area
 * grows without moving the neighbours.
 */
const styles = StyleSheet.create({
  button: {margin: -12, marginLeft: -8, marginRight: -16, padding: 12, paddingLeft: 8, paddingRight: 16},
  badge: {
    position: 'absolute',
    left: '50%',
    top: -6,
    height: 16,
    minWidth: 16,
    borderRadius: 8,
    paddingHorizontal: 4,
    alignItems: 'center',
    backgroundColor: STYLES.PINK_COLOR_8,
  },
  count: {fontFamily: STYLES.FONT_WORKSANS_SB, fontSize: 12, lineHeight: 16, textAlign: 'center', color: STYLES.WHITE},
})
