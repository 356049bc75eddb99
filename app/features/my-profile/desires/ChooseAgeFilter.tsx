/*
 * Lets the member pick one age from a range, in a list that unfolds from the button itself. A
 * press measures the button's position on the screen, and the modal layer draws a second copy of
 * it there with the list underneath. The chosen age isn't kept here: it goes to the parent through
 * setNewValue and comes back as ageValue.
 */
import {useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {heightPercentageToDP} from '#/app/helpers/appUtils'
import {FlatList, Glyph, ModalLayer, measureOnScreen, SmallText, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {MAX_AGE, MIN_AGE} from '#/core/config/constants'

const ROW = 24
/**
 * A row and its bottom margin, 24 + 4. getItemLayout counts with this number, so a change in the
 * row style that isn't made here would send the list to the wrong place.
 */
const ROW_WITH_GAP = 28
const WIDTH = 70

interface ChooseAgeFilterProps {
  ageValue: number
  setNewValue: (age: number) => void
  minAge?: number
  maxAge?: number
  accessibilityLabel: string
}

/** A button with the chosen age. A press opens the list of ages over it. */
export function ChooseAgeFilter({
  ageValue,
  setNewValue,
  minAge = MIN_AGE,
  maxAge = MAX_AGE,
  accessibilityLabel,
}: ChooseAgeFilterProps) {
  const field = useRef<View>(null)
  const [isOpen, setOpen] = useState(false)
  const [place, setPlace] = useState({left: 0, top: 0})
  // Both ends are included: 25 to 40 gives 16 ages. A maximum below the minimum gives an empty
  // list instead of a negative length, which Array.from would turn into an empty one less visibly.
  const ages = Array.from({length: Math.max(0, maxAge - minAge + 1)}, (_, index) => minAge + index)
  const close = () => setOpen(false)

  function open() {
    // The box is at most a third of the screen high, so its top may be no lower than two thirds.
    // On a screen of 900, a button at 750 opens its list at 600, and the list ends at 900 at the
    // latest.
    measureOnScreen(field.current, ({x, y}) => setPlace({left: x, top: Math.min(y, heightPercentageToDP(200 / 3))}))
    setOpen(true)
  }

  function pick(age: number) {
    close()
    setNewValue(age)
  }

  // Used twice, with open in the page and with close in the modal. The one in the page turns
  // transparent but keeps its space, so nothing around it moves.
  const fieldRow = (onPress: () => void) => (
    <Touchable
      accessibilityLabel={accessibilityLabel}
      accessibilityHint={String(ageValue)}
      aria-expanded={isOpen}
      onPress={onPress}
      style={styles.fieldRow}
    >
      <SmallText fontFamily={STYLES.FONT_WORKSANS_SB}>{ageValue}</SmallText>
      <Glyph name="chevron-down" size={22} />
    </Touchable>
  )

  // The list starts at the chosen age: with ages from 18 and 30 chosen, index 12 lies at offset
  // 336. An age outside the range gives -1, which is raised to 0.
  return (
    <>
      <View ref={field} collapsable={false} style={[styles.pill, isOpen && styles.unseen]}>
        {fieldRow(open)}
      </View>
      <ModalLayer
        visible={isOpen}
        onDismiss={close}
        onBackdropPress={close}
        backdropOpacity={0}
        animationIn="bounceIn"
        animationOut="fadeOutUp"
      >
        <View style={[styles.pill, styles.box, place]}>
          {fieldRow(close)}
          <FlatList
            data={ages}
            keyExtractor={String}
            initialScrollIndex={Math.max(0, ages.indexOf(ageValue))}
            getItemLayout={(_, index) => ({length: ROW_WITH_GAP, offset: ROW_WITH_GAP * index, index})}
            contentContainerStyle={styles.list}
            renderItem={({item: age}) => (
              <Touchable
                role="radio"
                aria-checked={age === ageValue}
                onPress={() => pick(age)}
                style={[styles.row, age === ageValue && styles.chosen]}
              >
                <SmallText>{age}</SmallText>
              </Touchable>
            )}
          />
        </View>
      </ModalLayer>
    </>
  )
}

const styles = StyleSheet.create({
  pill: {
    width: WIDTH,
    borderWidth: 1,
    borderColor: STYLES.BORDER_COLOR_2,
    borderRadius: 1000,
    backgroundColor: STYLES.WHITE,
  },
  unseen: {opacity: 0},
  box: {position: 'absolute', maxHeight: heightPercentageToDP(100 / 3), borderRadius: 16, overflow: 'hidden'},
  fieldRow: {
    height: ROW + 2 * SPACING.SPACE_12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: SPACING.SPACE_16,
    paddingRight: SPACING.SPACE_8,
  },
  list: {paddingBottom: SPACING.SPACE_12},
  row: {height: ROW, justifyContent: 'center', marginBottom: ROW_WITH_GAP - ROW, paddingHorizontal: SPACING.SPACE_16},
  chosen: {backgroundColor: STYLES.PASTEL_GREEN_5},
})
