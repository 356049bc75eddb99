/*
 * Forwards to the platform's keyboard module and returns what it returns.
 */
import {keyboard} from '#/platform/keyboard'

export const KeyBoardDismiss = () => keyboard.dismiss()
