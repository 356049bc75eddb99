/*
 * Draws a page that has nothing but a header, whose title follows from the name of the route: the
 * table gives a dictionary key, and `getDico` its text. Tab bar screens get their title on the
 * left and `left: null`, while 'Search' gets a bare page.
 */
import {StyleSheet, View} from 'react-native'
import {STYLES} from '#/app/config/theme'
import type {TextKey} from '#/app/i18n/translations'
import {useDictionary} from '#/app/i18n/useDictionary'
import {tabbarScreens} from '#/app/navigation/routes'
import {DefaultHeader} from '../headers/DefaultHeader'

const TITLES: Record<string, TextKey> = {
  Discovery: 'discovery',
  Messages: 'messages',
  Demandes: 'requests',
  MyAccount: 'my_profile',
  Notifications: 'notifications',
  Settings: 'my_settings',
  SearchFilter: 'my_search',
  Subscription: 'description_15_choose_plan_subcriptions',
  ChoosePlanSubscription: 'description_1_choose_plan_subcriptions',
  Contact: 'contact_us',
  CGU: 'cgu_title',
  Privacy: 'privacy_policy',
  CongratulationPayment: 'congratulations',
}

/** Stands in for a screen that isn't built yet. */
export function PlaceholderScreen({route}: {route: {name: string}}) {
  const {getDico} = useDictionary()
  // The header of the feed belongs to its tab.
  if (route.name === 'Search') return <View style={styles.page} />
  // A name missing from the table gives `undefined`, and the header then shows the name itself:
  // 'Messages' becomes the text of `messages`, while 'Other' would stay 'Other'.
  const title = TITLES[route.name]
  return (
    <View style={styles.page}>
      <DefaultHeader
        title={title ? getDico(title) : route.name}
        {...(tabbarScreens.includes(route.name) && {leftTitle: true, left: null})}
      />
    </View>
  )
}

/**
 * Gives the same component at each call, so asking again doesn't make React mount the screen anew.
 */
export const placeholder = () => PlaceholderScreen

/** The parameters of a route whose screen isn't built yet. */
export type Unsettled = Record<string, unknown> | undefined

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: STYLES.GRAY_COLOR_5}})
