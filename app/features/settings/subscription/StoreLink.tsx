/*
 * Shows an underlined link to the store's own subscription page, which PassInformation puts in
 * place of its cancel control because this app's requests don't end a store pass; a failure to
 * open the page is caught here and goes no further.
 */
import {StyleSheet, type ViewStyle} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {Link, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {links} from '#/platform/web/links'
import type {SubscriptionStore} from './stopRules'

/** The link for cancelling a pass in its store, which otherwise continues to charge. */
export function StoreLink({store: {name, address}, style}: {store: SubscriptionStore; style?: ViewStyle}) {
  const {getDico} = useDictionary()
  return (
    <Link
      text={getDico('manage_store_subscription', {store: name})}
      color={STYLES.PASTEL_GREEN_23}
      textDecorationLine="underline"
      onPress={() => links.open(address).catch(() => {})}
      style={[styles.link, style]}
    />
  )
}

const styles = StyleSheet.create({link: {alignSelf: 'center', paddingVertical: SPACING.SPACE_8}})
