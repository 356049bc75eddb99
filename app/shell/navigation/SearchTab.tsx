import type {NavigationProp, ParamListBase, StackNavigationState} from '@react-navigation/native'
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSelector} from 'react-redux'
import {STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {DefaultHeader} from '#/app/ui/kit/headers/DefaultHeader'
import {AppStack, type ScreenProps} from './AppStack'
import {Search} from './appScreens'
import type {AppServices} from './routes'
import {hasBackCredit, useBackProfile} from './useBackProfile'

interface FeedParams {
  canBack?: boolean
  gestureDirection?: string
}

interface FeedHeaderProps extends AppServices {
  navigation: Pick<NavigationProp<ParamListBase>, 'dispatch'>
  canBack: boolean
}

function FeedHeader({navigation, canBack, onCheckPhotoUser}: FeedHeaderProps) {
  const {getDico} = useDictionary()
  const hasCredit = useSelector(hasBackCredit)
  const goBack = useBackProfile(navigation, onCheckPhotoUser)
  return (
    <DefaultHeader
      title={getDico('search_screen_title')}
      left={canBack ? undefined : null}
      onBackPress={goBack}
      backIconName="arrowleft"
      backColor={hasCredit ? STYLES.YELLOW_3 : STYLES.PASTEL_GREEN_2}
      onCheckPhotoUser={onCheckPhotoUser}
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
export function SearchTab({route: {params}}: ScreenProps<AppServices>) {
  const {onCheckPhotoUser, onPressCheckPayFunction} = params ?? {}
  return (
    <AppStack
      screens={{Search}}
      initialParams={{onCheckPhotoUser, onPressCheckPayFunction}}
      options={{
        Search: ({route}) => {
          const {gestureDirection} = (route.params ?? {}) as FeedParams
          return {animation: gestureDirection === 'horizontal-inverted' ? 'slide_from_left' : 'slide_from_right'}
        },
      }}
      layout={({navigation, state, children}: FeedLayoutProps) => (
        <View style={styles.tab}>
          {children}
          <FeedHeader
            navigation={navigation}
            canBack={Boolean((state.routes[state.index]?.params as FeedParams | undefined)?.canBack)}
            onCheckPhotoUser={onCheckPhotoUser}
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
