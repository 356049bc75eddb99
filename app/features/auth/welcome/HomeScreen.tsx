import {useContext} from 'react'
import {useAppStore} from '#/app/config/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {NightStatusBar} from '../night/NightStatusBar'
import {GreetingContext} from './greeting'
import {languagesOf} from './LanguageChoice'
import {WelcomeScreen} from './WelcomeScreen'

/** The welcome, unless the visitor is still looking at the one that was drawn before there was a navigator. */
export function HomeScreen({navigation}: ScreenProps<'Home'>) {
  const isGreeting = useContext(GreetingContext)
  const store = useAppStore()
  // The status bar takes the style that was mounted last, so it is set here in both cases.
  return (
    <>
      <NightStatusBar />
      {!isGreeting && <WelcomeScreen navigation={navigation} languages={languagesOf(store)} />}
    </>
  )
}
