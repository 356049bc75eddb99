/*
 * Draws the bottom tab bar from the state that the tab navigator hands in, and turns presses into
 * navigation actions. Which tab is focused comes from that state alone, as the bar keeps none of
 * its own. The name of each route goes through `tabs`, and the result picks both its icon and its
 * spoken name.
 */
import type {BottomTabBarProps} from '@react-navigation/bottom-tabs'
import {CommonActions} from '@react-navigation/native'
import {StyleSheet, View} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {BAR, tabBarHeight, widthPercentageToDP} from '#/app/helpers/look/screenSize'
import type {TextKey} from '#/app/i18n/translations'
import {useDictionary} from '#/app/i18n/useDictionary'
import {type Tab, tabs} from '#/app/navigation/routeTypes'
import {TapBarIcon} from '#/app/ui/kit/headers/TapBarIcon'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'

const EDGE = 'rgba(59, 105, 119, 0.05)'

/** The tabs show only icons. These are their names for screen readers. */
const NAMES: Record<(typeof tabs)[Tab], TextKey> = {
  Discovery: 'discovery',
  Search: 'search',
  Demandes: 'requests',
  Messages: 'messages',
  MyAccount: 'my_account',
}

export function TabBar({state, navigation, insets}: BottomTabBarProps) {
  const {getDico} = useDictionary()
  return (
    <View role="tablist" style={[styles.bar, {height: tabBarHeight(insets.bottom), paddingBottom: insets.bottom}]}>
      {state.routes.map(({key, name}, index) => {
        const isFocused = index === state.index
        function press() {
          // The focused tab emits the event too, so that listeners hear of a second press. One
          // that calls `preventDefault` keeps the tab closed.
          const {defaultPrevented} = navigation.emit({type: 'tabPress', target: key, canPreventDefault: true})
          if (isFocused || defaultPrevented) return
          // `target` addresses this tab navigator by the key of its state. `merge` keeps the
          // parameters that the route already has.
          navigation.dispatch({...CommonActions.navigate(name, undefined, {merge: true}), target: state.key})
        }
        return (
          <Touchable
            key={key}
            role="tab"
            aria-selected={isFocused}
            accessibilityHint={getDico(NAMES[tabs[name as Tab]])}
            onPress={press}
            style={styles.tab}
          >
            <TapBarIcon routerKey={tabs[name as Tab]} focused={isFocused} />
          </Touchable>
        )
      })}
    </View>
  )
}

/**
 * The negative margin lets the content above reach behind the rounded corners. The side padding
 * grows with the width up to 16: 4.3% of 360 is about 15.5, of 400 it would be 17.2.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: -BAR.corner,
    paddingHorizontal: Math.min(widthPercentageToDP(4.3), 16),
    borderTopLeftRadius: BAR.corner,
    borderTopRightRadius: BAR.corner,
    borderWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: 0,
    borderColor: EDGE,
    backgroundColor: STYLES.WHITE,
    boxShadow: `0 -4px 12px ${EDGE}`,
  },
  tab: {flex: 1, minHeight: 48, borderRadius: 1000},
})
