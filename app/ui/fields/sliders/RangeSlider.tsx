import {memo} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {responsiveFontWidth, widthPercentageToDP} from '#/app/helpers/look/screenSize'
import {Icon} from '#/app/ui/icons/Icon'
import {StyledText} from '../../kit/primitives/textStyles'
import {along, Bar} from './Bar'
import {labelOf, type Scale} from './ranges'
import {Thumb, type ThumbProps} from './Thumb'
import {type ThumbsOptions, useThumbs} from './useThumbs'

export interface SliderLooks {
  /** Larger values are further up. */
  isVertical?: boolean
  /** A `LengthUnit`, or a word that is written after the number. */
  unit?: string
  /** The colour of the whole bar. `availableColor` is that of its chosen part. */
  passedColor?: string
  availableColor?: string
  /** The style of the pills that hold the values. */
  handleStyle?: StyleProp<ViewStyle>
  /** The thickness of a vertical bar. */
  sizeWith?: number
  wrapperStyle?: StyleProp<ViewStyle>
  /** Centres the pill on a vertical bar. Otherwise it is to the left of the bar. */
  isCenterSlider?: boolean
  /** The pills show the app's logo. */
  isShowIcon?: boolean
  accessibilityLabel?: string
}

const KNOB = 28
const PILL_WIDTH = 70
/** How far a pill reaches beyond its position on the bar. The rest of its width lies on the other side. */
const OVERHANG = 2
/** Within this many units of the far end, a pill switches sides to stay on the screen. */
const NEAR_END = 20

const reachesLeft = (value: number, isFirst: boolean, {min, max}: Scale) =>
  isFirst ? max - value < NEAR_END : value - min > NEAR_END

function Pill({value, looks, style}: {value: number; looks: SliderLooks; style: StyleProp<ViewStyle>}) {
  const {isShowIcon, isCenterSlider} = looks
  return (
    <View style={[styles.pill, style, looks.handleStyle]}>
      <StyledText
        fontFamily={isShowIcon || isCenterSlider ? STYLES.FONT_WORKSANS_SB : STYLES.FONT_WORKSANS_R}
        size={responsiveFontWidth(4.3)}
        textAlign="center"
      >
        {labelOf(value, looks.unit)}
      </StyledText>
      {isShowIcon && <Icon name="IconAppMyProfile" width={20} height={20} color={STYLES.WHITE} />}
    </View>
  )
}

interface PillThumbProps extends Pick<ThumbProps, 'value' | 'onMove' | 'onRelease'> {
  offset: number
  isFirst: boolean
  slider: Scale & SliderLooks
}

const PillThumb = memo(function PillThumb({offset, isFirst, slider, ...thumb}: PillThumbProps) {
  const {isVertical, unit, accessibilityLabel} = slider
  const held = {...thumb, scale: slider, isVertical, unit, accessibilityLabel}
  if (isVertical) {
    return (
      <View style={[styles.level, !slider.isCenterSlider && styles.toLeft, along(offset, true)]}>
        <Thumb {...held} style={styles.round}>
          <Pill value={thumb.value} looks={slider} style={styles.uprightPill} />
        </Thumb>
      </View>
    )
  }
  const isLeft = reachesLeft(thumb.value, isFirst, slider)
  const corner = `border${isFirst ? 'Bottom' : 'Top'}${isLeft ? 'Right' : 'Left'}Radius`
  return (
    <Thumb {...held} style={[styles.grip, along(offset)]}>
      <View style={styles.knob} />
      <View style={[styles.flag, isFirst ? styles.over : styles.under, isLeft ? styles.left : styles.right]}>
        <Pill value={thumb.value} looks={slider} style={{[corner]: 4}} />
      </View>
    </Thumb>
  )
})

/**
 * The large slider of steps and pickers. On a horizontal slider the first value is above the bar and the second below
 * it, so that both can be read and dragged however close they are.
 */
export function RangeSlider(props: ThumbsOptions & SliderLooks) {
  const {size, isVertical, passedColor = STYLES.PASTEL_GREEN_5, availableColor = STYLES.PASTEL_GREEN_1} = props
  const {thumbs, span} = useThumbs(props)
  const bar = {isVertical, thickness: isVertical ? (props.sizeWith ?? 8) : 6}

  return (
    <View style={props.wrapperStyle}>
      <View style={isVertical ? [styles.upright, {height: size}] : [styles.lying, {width: size}]}>
        <Bar {...bar} from={0} to={size} color={passedColor} />
        <Bar {...bar} {...span} color={availableColor} />
        {thumbs.map(({key, ...thumb}, index) => (
          <PillThumb key={key} {...thumb} isFirst={index === 0} slider={props} />
        ))}
      </View>
    </View>
  )
}

const GRIP = 44
const UPRIGHT_WIDTH = 280
const LEVEL = 64

const styles = StyleSheet.create({
  lying: {height: 150, justifyContent: 'center'},
  grip: {
    position: 'absolute',
    left: -GRIP / 2,
    width: GRIP,
    height: GRIP,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: GRIP / 2,
  },
  knob: {
    width: KNOB,
    height: KNOB,
    borderWidth: 2,
    borderColor: STYLES.PASTEL_GREEN_1,
    borderRadius: KNOB / 2,
    backgroundColor: STYLES.WHITE,
    boxShadow: '0 2px 6px rgba(42, 75, 85, 0.2)',
  },
  // Wider than any pill. Otherwise a pill would be squeezed to the width of the grip.
  flag: {position: 'absolute', width: 180, pointerEvents: 'box-none'},
  over: {bottom: GRIP},
  under: {top: GRIP},
  right: {left: GRIP / 2 - OVERHANG, alignItems: 'flex-start'},
  left: {right: GRIP / 2 - OVERHANG, alignItems: 'flex-end'},
  pill: {
    minWidth: PILL_WIDTH,
    minHeight: 34,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACING.SPACE_8,
    paddingHorizontal: 10,
    paddingVertical: SPACING.SPACE_4,
    borderRadius: 20,
    backgroundColor: STYLES.PASTEL_GREEN_2,
  },
  upright: {width: UPRIGHT_WIDTH, alignItems: 'center'},
  level: {
    position: 'absolute',
    bottom: -LEVEL / 2,
    width: '100%',
    height: LEVEL,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  toLeft: {alignItems: 'flex-end', paddingRight: UPRIGHT_WIDTH / 2 - 20},
  round: {borderRadius: 20},
  uprightPill: {minWidth: widthPercentageToDP(25), minHeight: 40, boxShadow: '0 4px 12px rgba(124, 184, 132, 0.5)'},
})
