import {useContext} from 'react'
import {useAppStore} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {NightStatusBar} from '../night/NightStatusBar'
import {GreetingContext} from './greeting'
import {languagesOf} from './LanguageChoice'
import {WelcomeScreen} from './WelcomeScreen'

/** The welcome screen, unless the one that was rendered before the navigator is still shown. */
export function HomeScreen({navigation}: ScreenProps<'Home'>) {
  const isGreeting = useContext(GreetingContext)
  const store = useAppStore()
  // The status bar uses the style that was mounted last, so it is set here in both cases.
  return (
    <>
      <NightStatusBar />
      {!isGreeting && <WelcomeScreen navigation={navigation} languages={languagesOf(store)} />}
    </>
  )
}
