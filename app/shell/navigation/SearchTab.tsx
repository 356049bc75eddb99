import type {NavigationProp, ParamListBase, StackNavigationState} from '@react-navigation/native'
import type {ReactNode} from 'react'
import {FeedFrame} from '#/app/features/discovery/feed/FeedFrame'
import {AppStack} from './AppStack'

interface FeedLayoutProps {
  navigation: Pick<NavigationProp<ParamListBase>, 'dispatch'>
  state: StackNavigationState<ParamListBase>
  children: ReactNode
}

const inFrame = ({navigation, state, children}: FeedLayoutProps) => (
  <FeedFrame navigation={navigation} params={state.routes[state.index]?.params}>
    {children}
  </FeedFrame>
)

/** The feed shows one member at a time. Its frame stays in place while the cards move beneath it. */
export const SearchTab = () => <AppStack name="SearchTab" layout={inFrame} />
