import type {AccessibilityRole, Role} from 'react-native'
import type * as browser from './screenReader'

/** Android throws on a role that it doesn't know. */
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

/** `TouchableOpacity` drops `role`, and hands on only the older `accessibilityRole`. */
export const roleProps: typeof browser.roleProps = role => ({
  accessibilityRole: role && (KNOWN_TO_PHONES[role] ?? 'button'),
})

/** Phones read `accessibilityHint` by themselves. */
export const setHint: typeof browser.setHint = () => {}

/** Phones begin to read a dialog at its first text by themselves. */
export const nameDialog: typeof browser.nameDialog = () => {}

/** Phones keep a dialog under another from the reader by themselves. */
export const mendCoveredDialog: typeof browser.mendCoveredDialog = () => () => {}
