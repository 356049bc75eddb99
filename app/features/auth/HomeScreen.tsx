import type {ScreenProps} from '#/app/shell/navigation/AppStack'
import {LanguageChoice} from './LanguageChoice'
import {WelcomeScreen} from './WelcomeScreen'

/** The welcome with what it needs the store for. */
export const HomeScreen = ({navigation}: ScreenProps) => (
  <WelcomeScreen navigation={navigation} languageChoice={<LanguageChoice />} />
)
