/*
 * Merges the icon modules into one table, from which the type of valid names and a sorted list of
 * them are derived; if two modules export the same name, the later spread wins.
 */
import * as account from './account'
import * as actions from './actions'
import * as answers from './answers'
import * as brand from './brand'
import * as conversation from './conversation'
import {LoadingCheckCodeSms} from './LoadingCheckCodeSms'
import * as navigation from './navigation'
import * as offers from './offers'
import * as people from './people'
import * as providers from './providers'
import * as scenes from './scenes'
import * as tiles from './tiles'

/** Every icon, logo and picture of the app by its name. */
export const iconSet = {
  ...account,
  ...actions,
  ...answers,
  ...brand,
  ...conversation,
  ...navigation,
  ...offers,
  ...people,
  ...providers,
  ...scenes,
  ...tiles,
  LoadingCheckCodeSms,
} as const

export type IconName = keyof typeof iconSet

/**
 * `Object.keys` returns plain strings, hence the cast.
 */
export const iconNames = Object.keys(iconSet).sort() as IconName[]
