import {Children, isValidElement, type ReactNode} from 'react'
import type {AccessibilityProps} from 'react-native'
import {getDico} from '#/app/i18n/getDico'
import type {TextKey} from '#/app/i18n/translations'

/** What a screen reader says for buttons that show only an icon, by their fixed labels. */
const ICON_BUTTONS: Record<string, TextKey> = {
  back: 'back',
  'back-btn': 'back',
  'back-button': 'back',
  clear: 'to_erase',
  'clear-icon': 'to_erase',
  close: 'close',
  'eye-icon': 'password_title',
  'filter-btn': 'filters',
  'help-button': 'help',
  'icon-back': 'back',
  'message-menu': 'more_options',
  'notification-btn': 'notifications',
  option: 'more_options',
  'pause-btn': 'voice_message',
  'pick-photo-btn': 'photo',
  'play-btn': 'voice_message',
  reload: 're_check',
  'reply-message': 'answer',
  'report-message': 'report',
  send: 'send',
  'send-photo': 'send',
  'super-invitation-help': 'help',
  'thread-menu': 'more_options',
}

/** The texts in elements. What a component draws from other props isn't among them. */
export function textsIn(children: ReactNode): string[] {
  return Children.toArray(children).flatMap(child => {
    if (isValidElement<{children?: ReactNode}>(child)) return textsIn(child.props.children)
    return typeof child === 'string' || typeof child === 'number' ? String(child).trim() : []
  })
}

/**
 * Many labels are fixed names, such as "login-button", and a label hides the button's text from screen readers. This
 * returns what to say after the label: the caller's hint, or else the button's text, or else the meaning of its icon.
 */
export function spokenWords({accessibilityLabel: label, accessibilityHint}: AccessibilityProps, children?: ReactNode) {
  if (accessibilityHint || !label) return accessibilityHint
  const words = textsIn(children).join(' ') || (Object.hasOwn(ICON_BUTTONS, label) ? getDico(ICON_BUTTONS[label]!) : '')
  return words && words !== label ? words : undefined
}
