import type {NavigationProp, ParamListBase, StackNavigationState} from '@react-navigation/native'
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useAppSelector} from '#/app/config/hooks/store'
import {STYLES} from '#/app/config/theme'
import {hasBackCredit, useBackProfile} from '#/app/features/discovery/feed/useBackProfile'
import {useDictionary} from '#/app/i18n/useDictionary'
import type {RouteParams} from '#/app/navigation/routes'
import {DefaultHeader} from '#/app/ui/kit/headers/DefaultHeader'
import {AppStack} from './AppStack'

interface FeedHeaderProps {
  navigation: Pick<NavigationProp<ParamListBase>, 'dispatch'>
  canBack: boolean
}

function FeedHeader({navigation, canBack}: FeedHeaderProps) {
  const {getDico} = useDictionary()
  const hasCredit = useAppSelector(hasBackCredit)
  const goBack = useBackProfile(navigation)
  return (
    <DefaultHeader
      title={getDico('search_screen_title')}
      left={canBack ? undefined : null}
      onBackPress={goBack}
      backIconName="arrowleft"
      backColor={hasCredit ? STYLES.YELLOW_3 : STYLES.PASTEL_GREEN_2}
      containerStyle={styles.header}
    />
  )
}

interface FeedLayoutProps {
  navigation: Pick<NavigationProp<ParamListBase>, 'dispatch'>
  state: StackNavigationState<ParamListBase>
  children: ReactNode
}

/** The feed shows one member at a time. Its header stays in place while the cards move beneath it. */
export function SearchTab() {
  return (
    <AppStack
      name="SearchTab"
      layout={({navigation, state, children}: FeedLayoutProps) => (
        <View style={styles.tab}>
          {children}
          <FeedHeader
            navigation={navigation}
            canBack={Boolean((state.routes[state.index]?.params as RouteParams['Search'])?.canBack)}
          />
        </View>
      )}
    />
  )
}

const styles = StyleSheet.create({
  tab: {flex: 1},
  header: {position: 'absolute', top: 0, left: 0, right: 0},
})
