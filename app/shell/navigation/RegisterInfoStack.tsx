import {AppStack} from './AppStack'
import {PlaceholderScreen} from './PlaceholderScreen'

/** Where a new member tells more, once the account stands. */
export const RegisterInfoStack = () => <AppStack screens={{Congratulation: PlaceholderScreen}} />
