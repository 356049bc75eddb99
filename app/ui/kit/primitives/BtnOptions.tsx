/*
 * Draws a round icon button with only an outline, which fills with colour while `active` is set;
 * screen readers get the same fact as the selected state.
 */
import {STYLES} from '#/app/config/theme'
import {Glyph} from './Glyph'
import {Touchable, type TouchableProps} from './Touchable'

interface BtnOptionsProps extends Pick<TouchableProps, 'onPress' | 'style' | 'accessibilityLabel'> {
  color?: string
  active?: boolean
  activeColor?: string
  activeBackground?: string
}

/** Opens the filters of a list. `active`: some filters are set. */
export function BtnOptions(props: BtnOptionsProps) {
  const {color = STYLES.GRAY_TEXT, active, activeColor = STYLES.WHITE, activeBackground = STYLES.BLUE} = props
  // The border is drawn in both looks, in the fill's colour when active, so the button doesn't
  // change its size.
  const look = active
    ? {borderColor: activeBackground, backgroundColor: activeBackground}
    : {borderColor: color, backgroundColor: STYLES.TRANSPARENT}
  // The radius is half of the side, hence a circle. With a `hitSlop` of 7 on each side, 44 by 44
  // can be pressed.
  const circle = {width: 30, height: 30, borderRadius: 15, borderWidth: 1} as const
  return (
    <Touchable
      onPress={props.onPress}
      hitSlop={7}
      accessibilityLabel={props.accessibilityLabel}
      accessibilityState={{selected: Boolean(active)}}
      style={[{alignItems: 'center', justifyContent: 'center'}, circle, look, props.style]}
    >
      <Glyph name="filter-variant" size={20} color={active ? activeColor : color} />
    </Touchable>
  )
}
