/*
 * Arranges three slots inside `BaseHeader`: left, middle and right. A slot left undefined gets its
 * default, which is the back button, the title or, with a `uuid` in the store, the bell. An empty
 * side becomes a spacer unless the title is aligned left. The whole props object also goes to the
 * back button and the bell, which read their own settings from it.
 */
import {NavigationContext} from '@react-navigation/native'
import {type ReactNode, useContext} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {useAppSelector} from '#/app/hooks/store'
import {useIsNarrow} from '#/app/hooks/useIsNarrow'
import {Icon} from '#/app/ui/icons/Icon'
import {device} from '#/platform/device'
import {Glyph, type GlyphName} from '../primitives/Glyph'
import {Touchable} from '../primitives/Touchable'
import {BaseText} from '../primitives/textStyles'
import {BaseHeader} from './BaseHeader'
import {NotificationBell, type NotificationBellProps} from './NotificationBell'

interface DefaultHeaderProps extends NotificationBellProps {
  title?: string
  titleStyle?: StyleProp<TextStyle>
  /**
   * Also drops the spacers, so with `left` null the title starts at the edge of the row.
   */
  leftTitle?: boolean
  /** Replaces the back button; null hides it. */
  left?: ReactNode
  /** Replaces the title. */
  middle?: ReactNode
  /** Replaces the bell; null hides it. */
  right?: ReactNode
  /** Called in place of going back. */
  onBackPress?: () => void
  backIconName?: GlyphName
  /**
   * This and `backSize` apply only together with `backIconName`: the default arrow has a fixed
   * colour and size.
   */
  backColor?: string
  backSize?: number
  backStyle?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
}

/** The header of most screens: back, the title, and the bell for a signed-in member. */
export function DefaultHeader(props: DefaultHeaderProps) {
  const {title, titleStyle, leftTitle, left, middle, right, containerStyle} = props
  const isSignedIn = useAppSelector(state => Boolean(state.sharedInfo.uuid))
  const isNarrow = useIsNarrow()
  // False for a visitor, so the right side falls through to the spacer.
  const bell = isSignedIn && <NotificationBell {...props} />
  // Keeps the title in the middle if one side is empty.
  const room = !leftTitle && <View style={styles.room} />
  // `middle` lies over the whole row, so its centre doesn't depend on the widths of the sides. Its
  // "box-none" lets presses beside the content reach the buttons under it. The title instead takes
  // the space between the sides, with two lines on a narrow screen.
  return (
    <BaseHeader style={containerStyle}>
      <View accessibilityLabel="header-container" style={styles.row}>
        {left === undefined ? <BackButton {...props} /> : left || room}
        {middle || !title ? (
          <View pointerEvents="box-none" style={styles.middle}>
            {middle}
          </View>
        ) : (
          <BaseText
            role="heading"
            numberOfLines={isNarrow ? 2 : 1}
            style={[styles.title, isNarrow && styles.narrowTitle, leftTitle && styles.leftTitle, titleStyle]}
          >
            {title}
          </BaseText>
        )}
        {(right === undefined ? bell : right) || room}
      </View>
    </BaseHeader>
  )
}

function BackButton(props: DefaultHeaderProps) {
  const {backIconName, backColor = STYLES.PASTEL_GREEN_2, backSize = 20, backStyle} = props
  // The context is read directly because `useNavigation` throws outside a navigator. Here the
  // value is then undefined and a press does nothing, as it does when there is no screen to go
  // back to.
  const navigation = useContext(NavigationContext)
  const goBack = () => navigation?.canGoBack() && navigation.goBack()
  return (
    <Touchable onPress={props.onBackPress ?? goBack} hitSlop={16} accessibilityLabel="back" style={backStyle}>
      {backIconName ? (
        <Glyph name={backIconName} color={backColor} size={backSize} />
      ) : (
        <Icon name="IconBackMyAccount" width={18} height={12} color={STYLES.PASTEL_GREEN_2} />
      )}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 28},
  middle: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
  title: {
    flex: 1,
    marginHorizontal: 12,
    textAlign: 'center',
    fontFamily: STYLES.FONT_RECIFEDISPLAY_B,
    fontWeight: device.os === 'ios' ? '700' : 'normal',
    fontSize: 22,
    lineHeight: 28,
    color: STYLES.PASTEL_GREEN_2,
  },
  narrowTitle: {fontSize: 18, lineHeight: 22},
  room: {width: 20},
  leftTitle: {textAlign: 'left', marginLeft: 18},
})
