/*
 * Shows the options in a modal layer, at a position measured from the row. A tap on the row opens
 * the layer and starts the measurement, whose callback sets `place` for the list. Picking an
 * option closes the list and passes the id to the parent, which hands the new choice back as
 * `chosen`.
 */
import {useRef, useState} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {heightPercentageToDP} from '#/app/helpers/look/screenSize'
import {display} from '#/platform/display'
import {keyboard} from '#/platform/keyboard'
import {ModalLayer} from '../../kit/modals/ModalLayer'
import {measureOnScreen} from '../../kit/primitives/measureOnScreen'
import {Touchable} from '../../kit/primitives/Touchable'
import {PrimaryText} from '../../kit/primitives/textStyles'
import {ScrollView} from '../../kit/widgets/ScrollView'
import type {SelectProps} from './select'

/** The id of an option that only asks for a choice. The row may show it, but the list never does. */
const PROMPT = 'default'
const OVERLAP = 10
/**
 * Both the least height of an item and the figure from which `open` reckons the height of the
 * list.
 */
const ITEM_HEIGHT = 44
/**
 * Worked out once, when the module loads, so a later change of the window's size doesn't alter it.
 */
const MAX_HEIGHT = heightPercentageToDP(28)

/** Opens the app's own list right below the row. */
export function DropDown(props: SelectProps & {itemTextStyle?: StyleProp<TextStyle>}) {
  // `chosen` has to be an object from `data`, not a copy, since the list marks it by identity.
  const {data, chosen, onPick, style, children} = props
  const row = useRef<View>(null)
  const [isOpen, setOpen] = useState(false)
  // Undefined until the first measurement arrives. After that it keeps the last position, even
  // while the list is closed.
  const [place, setPlace] = useState<{top: number; left: number; width: number}>()
  const options = data.filter(({id}) => id !== PROMPT)
  const close = () => setOpen(false)

  function open() {
    keyboard.dismiss()
    setOpen(true)
    measureOnScreen(row.current, ({x, y, width, height}) => {
      // The lowest top at which the list still fits into the window. 3 options need 132; a long
      // list counts as MAX_HEIGHT, since it scrolls beyond that. Near the bottom edge the list
      // therefore moves up over its row.
      const lowest = display.window().height - Math.min(MAX_HEIGHT, options.length * ITEM_HEIGHT) - SPACING.SPACE_32
      // For a row at y 300 that is 56 high, the top is 346, unless `lowest` is less. A measured
      // width of 0 is ignored, and `place` stays as it was.
      if (width) setPlace({left: x, width, top: Math.min(y + height - OVERLAP, lowest)})
    })
  }

  return (
    <View ref={row} collapsable={false}>
      <Touchable accessibilityLabel={props.accessibilityLabel} aria-expanded={isOpen} onPress={open} style={style}>
        {children}
      </Touchable>
      <ModalLayer
        visible={isOpen}
        onDismiss={close}
        onBackdropPress={close}
        backdropOpacity={0}
        animationIn="fadeIn"
        animationOut="fadeOut"
      >
        <View role="radiogroup" style={[styles.list, place && {position: 'absolute', ...place}]}>
          <ScrollView showsVerticalScrollIndicator={false}>
            {options.map((option, index) => (
              <Touchable
                key={option.id}
                role="radio"
                aria-checked={option === chosen}
                onPress={() => {
                  close()
                  onPick(option.id)
                }}
                style={[styles.item, index > 0 && styles.line, option === chosen && styles.chosen]}
              >
                <PrimaryText
                  fontFamily={STYLES.FONT_AVENIR_DB}
                  size={14}
                  color={STYLES.BLACK}
                  style={props.itemTextStyle}
                >
                  {option.name}
                </PrimaryText>
              </Touchable>
            ))}
          </ScrollView>
        </View>
      </ModalLayer>
    </View>
  )
}

/**
 * `overflow: 'hidden'` cuts the background of a chosen first or last item to the rounded corners.
 */
const styles = StyleSheet.create({
  list: {
    maxHeight: MAX_HEIGHT,
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: STYLES.BG_MENU_DROP_DOWN,
    borderRadius: 16,
    backgroundColor: STYLES.WHITE,
    boxShadow: '0 8px 24px rgba(42, 75, 85, 0.16)',
  },
  item: {
    minHeight: ITEM_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: SPACING.SPACE_16,
    paddingVertical: SPACING.SPACE_8,
  },
  line: {borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: STYLES.BORDER_GRAY},
  chosen: {backgroundColor: STYLES.BG_SELECTED_DROP_ITEM},
})
