import type {AccessibilityRole, Role} from 'react-native'
import type * as browser from './screenReader'

/** Android throws on an unknown role. */
const KNOWN_TO_PHONES: Partial<Record<Role, AccessibilityRole>> = {
  checkbox: 'checkbox',
  combobox: 'combobox',
  img: 'imagebutton',
  link: 'link',
  menuitem: 'menuitem',
  none: 'none',
  presentation: 'none',
  radio: 'radio',
  switch: 'switch',
  tab: 'tab',
}

/** `TouchableOpacity` ignores `role`, and passes on only the older `accessibilityRole`. */
export const roleProps: typeof browser.roleProps = role => ({
  accessibilityRole: role && (KNOWN_TO_PHONES[role] ?? 'button'),
})

/** Does nothing: phones read `accessibilityHint` themselves. */
export const setHint: typeof browser.setHint = () => {}

/** Does nothing: phones start reading a dialog at its first text. */
export const nameDialog: typeof browser.nameDialog = () => {}

/** Does nothing: phones hide a dialog beneath another from the screen reader. */
export const mendCoveredDialog: typeof browser.mendCoveredDialog = () => () => {}
