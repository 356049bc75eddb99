/*
 * Draws the icon for one tab of the tab bar and adds a marker on three of the tabs. Each marker is
 * a component with its own store subscription, so a new count renders just that marker and not the
 * icon around it. The counts come from the statistics slice, the subscription badge from the
 * member's own profile.
 */
import {memo} from 'react'
import {StyleSheet, View} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {useAppSelector} from '#/app/hooks/store'
import {Icon} from '#/app/ui/icons/Icon'
import {badgeIconOf} from '#/app/ui/member/membership'
import type {RootState} from '#/core/store/rootReducer'

const TABS = {
  Discovery: {icon: 'IconHome', label: 'tab-discovery'},
  Search: {icon: 'IconSearch', label: 'tab-search'},
  Demandes: {icon: 'IconDemandes', label: 'tab-invitation'},
  Messages: {icon: 'IconMessages', label: 'tab-messages'},
  MyAccount: {icon: 'IconUser', label: 'tab-my-account'},
} as const

/**
 * Looks at own keys only, so an inherited name such as 'toString' is not taken for a tab. The type
 * guard is what allows the lookup in `TABS` afterwards.
 */
const isTab = (key: string): key is keyof typeof TABS => Object.hasOwn(TABS, key)

/** The icon of a tab, with a dot for unread items and the badge of the member's subscription. */
export const TapBarIcon = memo(function TapBarIcon({routerKey, focused}: {routerKey: string; focused?: boolean}) {
  // A route that is not in `TABS` gets no icon at all.
  if (!isTab(routerKey)) return null
  const {icon, label} = TABS[routerKey]
  return (
    <View role="img" accessibilityLabel={label} style={[styles.box, focused && styles.focused]}>
      <Icon name={icon} color={STYLES.GRAY_COLOR_12} />
      {routerKey === 'Demandes' && <ContactRequestDot />}
      {routerKey === 'Messages' && <MessageDot />}
      {routerKey === 'MyAccount' && <SubscriptionBadge />}
    </View>
  )
})

function ContactRequestDot() {
  // The selector returns a plain number, so other changes in the statistics cause no render.
  const count = useAppSelector(({statistic: {statistic}}) => Number(statistic?.contactRequest) || 0)
  return count > 0 && <View role="img" accessibilityLabel="contact-request-dot" style={styles.dot} />
}

function MessageDot() {
  // Both counts are converted before they are added, since a string would be joined instead: 0 and
  // '2' give 2, not '02'. One dot stands for the sum.
  const count = useAppSelector(
    ({statistic: {statistic}}: RootState) =>
      (Number(statistic?.message) || 0) + (Number(statistic?.messageService) || 0),
  )
  return count > 0 && <View role="img" accessibilityLabel="message-counter" style={styles.dot} />
}

function SubscriptionBadge() {
  const badge = useAppSelector(({monprofil}) => badgeIconOf(monprofil.monprofil))
  // A member without a badge icon gets no empty box over the tab.
  if (!badge) return null
  return (
    <View style={styles.badge}>
      <Icon name={badge} width={14} height={14} viewBox={badge === 'IconGem' ? '0 0 24 25' : undefined} />
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    height: 48,
    width: '100%',
    borderRadius: 1000,
    alignItems: 'center',
    justifyContent: 'center',
  },
  focused: {backgroundColor: STYLES.PASTEL_GREEN_31},
  dot: {
    position: 'absolute',
    right: 20,
    top: 10,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: STYLES.PINK_COLOR_8,
  },
  badge: {position: 'absolute', right: 25, bottom: 10},
})
