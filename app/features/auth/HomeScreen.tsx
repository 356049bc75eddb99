import {useContext} from 'react'
import {useStore} from 'react-redux'
import type {ScreenProps} from '#/app/shell/navigation/AppStack'
import {GreetingContext} from '#/app/start/greeting'
import type {RootState} from '#/core/store/rootReducer'
import {languagesOf} from './LanguageChoice'
import {WelcomeScreen, WelcomeStatusBar} from './WelcomeScreen'

/** The welcome, unless the visitor is still looking at the one that was drawn before there was a navigator. */
export function HomeScreen({navigation}: ScreenProps) {
  const isGreeting = useContext(GreetingContext)
  const store = useStore<RootState>()
  // The system's bar follows whoever came last.
  return isGreeting ? <WelcomeStatusBar /> : <WelcomeScreen navigation={navigation} languages={languagesOf(store)} />
}
