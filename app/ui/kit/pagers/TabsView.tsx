/*
 * Shows a page for each route under a scrolling bar of tabs, and keeps bar, pages and caller in
 * step. One pager holds the state: a press, a swipe or a changed `index` turns it, and `onTurn`
 * then scrolls the bar, reports the route's name and tells the caller. The underline reads the
 * pager's position instead, so it already moves with the finger before a turn is decided.
 */
import {type ReactNode, useEffect, useEffectEvent, useRef, useState} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'
import {getBoxShadow, getTopSpacing, STYLES} from '#/app/config/theme'
import {NavigationService} from '#/app/navigation/NavigationService'
import {display} from '#/platform/display'
import {Touchable} from '../primitives/Touchable'
import {CaptionText} from '../primitives/textStyles'
import {ScrollView, type ScrollViewHandle} from '../widgets/ScrollView'
import {Slides} from './Slides'
import {usePager} from './usePager'

interface TabsViewProps<Route> {
  /** Read only at the first render. */
  routes: readonly Route[]
  /** The page shown first. When it changes, the tabs turn to that page. */
  index?: number
  /**
   * Called for each turn to another page, also one that the caller asked for through `index`, but
   * not for the page shown first.
   */
  setIndex?: (index: number) => void
  /** The bar covers the top of the page. */
  renderScene: (page: {route: Route}) => ReactNode
  renderIcon?: (tab: {route: Route; focused: boolean}) => ReactNode
  renderLabel?: (tab: {route: Route; focused: boolean}) => ReactNode
  isWhite?: boolean
  customIndicatorStyle?: StyleProp<ViewStyle>
  customStyleTabbar?: StyleProp<ViewStyle>
  tabStyleCustom?: StyleProp<ViewStyle>
  tabBarContentContainerStyle?: StyleProp<ViewStyle>
}

/** Pages to swipe through below a bar of tabs. The statistics count each as a page of its own. */
export function TabsView<Route extends {name: string}>(props: TabsViewProps<Route>) {
  const {index, renderScene, renderIcon, renderLabel, isWhite} = props
  // Keeps the page count and the order of the tabs fixed, even if the caller builds a new array at
  // each render.
  const [routes] = useState(props.routes)
  const {width} = display.window()
  // An estimate until a tab is laid out, since `tabStyleCustom` can change the width. One value
  // serves for all tabs, so the underline and the scrolling fit only if the tabs are equally wide.
  const [tabWidth, setTabWidth] = useState(width / 4)
  const bar = useRef<ScrollViewHandle>(null)
  const pager = usePager({
    count: routes.length,
    first: index,
    onTurn(page) {
      // Brings the middle of the tab to the middle of the window. With a width of 400 and tabs of
      // 100, page 3 gives 350 - 200 = 150; page 0 gives -150, which becomes 0.
      bar.current?.scrollTo({x: Math.max(0, (page + 0.5) * tabWidth - width / 2)})
      NavigationService.changePageTracking(routes[page]?.name ?? '')
      props.setIndex?.(page)
    },
  })

  // The comparison ends the circle in which a turn calls `setIndex` and the caller passes the same
  // index back. An effect event sees the pager's latest index without being run again by each
  // turn.
  const obey = useEffectEvent((page?: number) => {
    if (page !== undefined && page !== pager.index) pager.goTo(page)
  })
  // A caller that leaves `index` unchanged doesn't pull the tabs back after a swipe.
  useEffect(() => obey(index), [index])

  const {position} = pager
  // The position is counted in pages: at 1.5, with tabs of 100, the line stands at 150, half way
  // between the second tab and the third.
  const underline = useAnimatedStyle(() => ({transform: [{translateX: position.get() * tabWidth}]}))
  const line = {width: tabWidth, backgroundColor: isWhite ? STYLES.PRIMARY_COLOR : STYLES.WHITE}
  return (
    <View style={styles.fill}>
      <View style={[styles.bar, {paddingTop: getTopSpacing()}, isWhite && styles.white, props.customStyleTabbar]}>
        <ScrollView
          ref={bar}
          horizontal
          role="tablist"
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={props.tabBarContentContainerStyle}
        >
          {routes.map((route, page) => {
            const tab = {route, focused: page === pager.index}
            return (
              <Touchable
                key={route.name}
                role="tab"
                aria-selected={tab.focused}
                onPress={() => pager.goTo(page)}
                onLayout={({nativeEvent}) => setTabWidth(nativeEvent.layout.width)}
                style={[styles.tab, {width: width / 4}, props.tabStyleCustom]}
              >
                {renderIcon?.(tab)}
                {renderLabel ? renderLabel(tab) : <CaptionText style={styles.label}>{route.name}</CaptionText>}
              </Touchable>
            )
          })}
          <Animated.View style={[styles.indicator, line, props.customIndicatorStyle, underline]} />
        </ScrollView>
      </View>
      <Slides pager={pager} size={width} style={styles.fill}>
        {routes.map(route => renderScene({route}))}
      </Slides>
    </View>
  )
}

const styles = StyleSheet.create({
  fill: {flex: 1},
  bar: {position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1},
  white: {backgroundColor: STYLES.WHITE, ...getBoxShadow()},
  tab: {minHeight: 48, alignItems: 'center', justifyContent: 'center'},
  label: {color: STYLES.PRIMARY_COLOR, textAlign: 'center'},
  indicator: {position: 'absolute', left: 0, bottom: 0, height: 1},
})
