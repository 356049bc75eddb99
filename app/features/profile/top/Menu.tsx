/*
 * Draws a bottom sheet with an optional heading and a row for each available action. It keeps no
 * state: the parent controls `visible`, and pressing a row only runs that entry's action.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {BodyText, BottomModal, HeadingText, SmallText, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'

interface MenuEntry {
  /**
   * Also serves as the React key of the row, so titles must differ within one menu.
   */
  title: string
  description: string
  icon: ReactNode
  /**
   * The sheet doesn't call `onDismiss` after a press, so the action itself must close or replace
   * the menu.
   */
  action: () => void
}

interface MenuProps {
  visible: boolean
  onDismiss: () => void
  /**
   * Falsy entries are skipped, which lets a caller write `condition && {...}` in the list.
   */
  options: (MenuEntry | false | null | undefined)[]
  title?: string
}

/** A sheet with actions, each with a line that explains its effect. */
export function Menu({visible, onDismiss, options, title}: MenuProps) {
  return (
    <BottomModal visible={visible} onDismiss={onDismiss} showClose>
      {Boolean(title) && <HeadingText role="heading">{title}</HeadingText>}
      {options.map(
        option =>
          option && (
            <Touchable key={option.title} onPress={option.action} style={styles.row}>
              <View style={styles.icon}>{option.icon}</View>
              <View style={styles.texts}>
                <BodyText fontFamily={STYLES.FONT_WORKSANS_M} style={styles.title}>
                  {option.title}
                </BodyText>
                <SmallText color={STYLES.GRAY_COLOR_2}>{option.description}</SmallText>
              </View>
            </Touchable>
          ),
      )}
    </BottomModal>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: SPACING.SPACE_16, paddingVertical: SPACING.SPACE_12},
  icon: {width: 24, height: 24, alignItems: 'center', justifyContent: 'center'},
  texts: {flex: 1, gap: 2},
  title: {textTransform: 'uppercase'},
})
