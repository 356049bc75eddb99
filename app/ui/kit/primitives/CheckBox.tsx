/*
 * Draws a square with a mark, and two controls around it that differ in who holds the state.
 * `CheckBox` works out its state at each render, from its parent, the form or itself, and an
 * effect writes it into the form whenever the form holds something else. `NewItemCheckBox` keeps
 * its own state and reports it from an effect, so the first report comes without a press.
 */
import {useEffect, useEffectEvent, useState} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {heightPercentageToDP, responsiveFontWidth, widthPercentageToDP} from '#/app/helpers/look/screenSize'
import {Icon} from '#/app/ui/icons/Icon'
import {Touchable} from './Touchable'
import {StyledText} from './textStyles'

interface SquareLook {
  customStyleWrap?: StyleProp<ViewStyle>
  /** Applied while the box is checked. */
  customStyleSelected?: StyleProp<ViewStyle>
  checkedIconColor?: string
}

const MARK = widthPercentageToDP(3.5)

const Square = ({isChecked, ...look}: SquareLook & {isChecked: boolean}) => (
  <View style={[styles.square, look.customStyleWrap, isChecked && look.customStyleSelected]}>
    {isChecked && (
      <Icon name="IconCheckMyProfile" width={MARK} height={MARK} color={look.checkedIconColor || STYLES.WHITE} />
    )}
  </View>
)

interface CheckBoxProps extends SquareLook {
  /** The initial state; with `isChildrent`, the current one. */
  isCheck?: boolean
  /** The parent holds the state: a press is only reported. */
  isChildrent?: boolean
  onPressCheck?: () => void
  /** Passed by `Field`. */
  input?: {value: unknown; onChange: (isChecked: boolean) => void}
  accessibilityLabel?: string
}

/** A check box for dark backgrounds: by itself, in a form, or controlled by its parent. */
export function CheckBox(props: CheckBoxProps) {
  const {isCheck = false, isChildrent, input} = props
  const [own, setOwn] = useState(isCheck)
  // Any value that isn't a boolean counts as not filled in yet.
  const held = typeof input?.value === 'boolean' ? input.value : undefined
  // With `??` a held false still wins over `isCheck`. Example: `isCheck` is true and the form has
  // no value, so the box is checked and the effect writes true; after a press the form holds
  // false, and the box is unchecked although `isCheck` is still true.
  const isChecked = isChildrent ? isCheck : (held ?? (input ? isCheck : own))

  // Reads the latest `input` without making it a dependency, so a new `input` object alone doesn't
  // run the effect.
  const tellForm = useEffectEvent(() => input?.onChange(isChecked))
  useEffect(() => {
    // Without a form `held` is undefined and the call does nothing. With both a form and
    // `isChildrent`, the parent's state overwrites the form's.
    if (held !== isChecked) tellForm()
  }, [held, isChecked])

  function press() {
    // In a form `own` stays untouched: the new state comes back through `input.value`.
    if (!isChildrent) (input?.onChange ?? setOwn)(!isChecked)
    props.onPressCheck?.()
  }

  return (
    <Touchable
      role="checkbox"
      aria-checked={isChecked}
      accessibilityLabel={props.accessibilityLabel}
      activeOpacity={1}
      hitSlop={10}
      onPress={press}
    >
      <Square {...props} isChecked={isChecked} />
    </Touchable>
  )
}

interface NewItemCheckBoxProps {
  title?: string
  /** The initial state. */
  isSelect?: boolean
  /** Called with the state at first, and after every press. */
  onPressItem?: (isChecked: boolean) => void
  textStyle?: StyleProp<TextStyle>
  checkboxStyle?: StyleProp<ViewStyle>
  checkedStyle?: StyleProp<ViewStyle>
  lineStyle?: StyleProp<ViewStyle>
  checkedIconColor?: string
}

/** A row of a list on a dark background, with a check box at its end. */
export function NewItemCheckBox(props: NewItemCheckBoxProps) {
  // Read only at mounting; a later change of `isSelect` doesn't move the box.
  const [isChecked, setChecked] = useState(Boolean(props.isSelect))
  // `void` drops the callback's result, which the effect below would otherwise hand to React as
  // its cleanup.
  const tell = useEffectEvent((now: boolean) => void props.onPressItem?.(now))
  useEffect(() => tell(isChecked), [isChecked])
  return (
    <Touchable role="checkbox" aria-checked={isChecked} onPress={() => setChecked(!isChecked)}>
      <View style={styles.row}>
        <StyledText
          size={responsiveFontWidth(4.2)}
          fontFamily={STYLES.FONT_AVENIR_DB}
          style={[styles.title, props.textStyle]}
        >
          {props.title}
        </StyledText>
        <Square
          isChecked={isChecked}
          customStyleWrap={props.checkboxStyle}
          customStyleSelected={props.checkedStyle}
          checkedIconColor={props.checkedIconColor}
        />
      </View>
      <View style={[styles.line, props.lineStyle]} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  square: {
    width: widthPercentageToDP(7.5),
    height: widthPercentageToDP(7.5),
    borderRadius: widthPercentageToDP(1.5),
    borderWidth: 1,
    borderColor: STYLES.WHITE,
    alignItems: 'center',
    justifyContent: 'center',
  },
  row: {flexDirection: 'row', alignItems: 'center', paddingRight: widthPercentageToDP(5)},
  title: {flex: 1},
  line: {height: 1, marginTop: heightPercentageToDP(2.2), backgroundColor: STYLES.WHITE},
})
