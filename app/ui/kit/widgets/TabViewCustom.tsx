/*
 * Draws a row of tabs in one of two looks and, below it, whatever `renderContent` returns. It
 * keeps no state: a press only reports the id, and the parent has to pass the new `activeTab` and
 * render the matching content.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {widthPercentageToDP} from '#/app/helpers/look/screenSize'
import {Touchable} from '../primitives/Touchable'
import {CaptionText, SmallText} from '../primitives/textStyles'

interface TabViewCustomProps {
  /** The names are shown untranslated. */
  data?: readonly {id: number; name: string}[]
  /**
   * Compared with the id of a tab, not its position. Without a match no tab is marked as active.
   */
  activeTab?: number
  onTabPress?: (id: number) => void
  /** The number on the tab whose id is 2. */
  blockedNumber?: number
  /**
   * Called on each render, without the active id.
   */
  renderContent?: () => ReactNode
  /** Draws segments in a pill in place of underlined words. */
  isStyleMyProfile?: boolean
  tabContainerStyle?: StyleProp<ViewStyle>
}

/**
 * The badge goes by id, so it stays with its tab if `data` is reordered.
 */
const COUNTING_TAB = 2
const REACH = {top: 12, bottom: 12, left: 10, right: 10}

/** A row of tabs, with the content of the active one below. */
export function TabViewCustom(props: TabViewCustomProps) {
  // 0 hides the badge, and so does leaving the number out.
  const {data, activeTab, onTabPress, blockedNumber = 0} = props
  // Both sheets need the same four names, `row`, `tab`, `active` and `name`, because the markup
  // reads them from either one. That is why `underlined` has an empty `row`.
  const look = props.isStyleMyProfile ? segmented : underlined
  return (
    <>
      <View role="tablist" style={[styles.row, look.row, props.tabContainerStyle]}>
        {data?.map(({id, name}) => (
          <Touchable
            key={id}
            role="tab"
            aria-selected={id === activeTab}
            hitSlop={REACH}
            onPress={() => onTabPress?.(id)}
            style={[styles.tab, look.tab, id === activeTab && look.active]}
          >
            <SmallText style={[styles.name, look.name]}>{name}</SmallText>
            {id === COUNTING_TAB && blockedNumber !== 0 && (
              <View style={styles.badge}>
                <CaptionText color={STYLES.PINK_COLOR_1} fontFamily={STYLES.FONT_WORKSANS_SB}>
                  {blockedNumber}
                </CaptionText>
              </View>
            )}
          </Touchable>
        ))}
      </View>
      {props.renderContent?.()}
    </>
  )
}

/**
 * Shared by both looks and applied before them, so a look can override it.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'space-between'},
  tab: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, padding: 10},
  name: {flexShrink: 1, textAlign: 'center'},
  badge: {
    minWidth: 20,
    alignItems: 'center',
    paddingVertical: 2,
    paddingHorizontal: 6,
    borderRadius: 10,
    backgroundColor: '#FDF5F8',
  },
})

/**
 * Each tab has a transparent border of the same width as the active one. Activating a tab changes
 * just the colour, and the words don't move.
 */
const underlined = StyleSheet.create({
  row: {},
  tab: {minWidth: widthPercentageToDP(25), borderBottomWidth: 2, borderBottomColor: STYLES.TRANSPARENT},
  active: {borderBottomColor: STYLES.BORDER_BODY_CONTACT_SERVICE},
  name: {color: STYLES.PRIMARY_COLOR, fontFamily: STYLES.FONT_AVERTA_DEMO},
})

/**
 * `flex: 1` gives the segments equal widths, whatever the length of their names.
 */
const segmented = StyleSheet.create({
  row: {padding: SPACING.SPACE_4, borderRadius: widthPercentageToDP(10), backgroundColor: STYLES.PASTEL_GREEN_5},
  tab: {flex: 1, borderRadius: widthPercentageToDP(10)},
  active: {backgroundColor: STYLES.WHITE},
  name: {fontFamily: STYLES.FONT_WORKSANS_SB, fontWeight: '500'},
})
