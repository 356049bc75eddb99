/*
 * Turns parameters and store entries left by links into navigation or a modal. The hash is handled
 * once, on mount, while a boost request waits until the tab has focus and is cleared as it is
 * handled.
 */
import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'
import {useAppSelector, useDispatch} from '#/app/hooks/appHooks'
import {getParentParam, NavigationService, type ScreenProps} from '#/app/navigation/appNavigation'
import {showBuyBoostModal} from '#/core/store/actions/membership'
import {clearDeeplinkPushNotification} from '#/core/store/actions/notifications'

const EDITORS = new Map<string, 'EditMyProfile' | 'EditMyDesires'>([
  ['edit-profile', 'EditMyProfile'],
  ['edit-age-filter', 'EditMyDesires'],
  ['edit-pays-filter', 'EditMyDesires'],
])

/** Opens what a link to the account tab contains, once per link: one of the editors, or the sheet that sells boosts. */
export function useAccountLinks({navigation, route}: ScreenProps<'MyAccount'>) {
  const dispatch = useDispatch()
  const isFocused = useIsFocused()

  // An effect event sees the current route and navigation although the effect below has no
  // dependencies. The screen's own hash goes before the parent's.
  const followHash = useEffectEvent(() => {
    const editor = EDITORS.get(route.params?.hash || getParentParam<string>(navigation, 'hash'))
    if (editor) NavigationService.navigate(editor)
  })
  useEffect(() => followHash(), [])

  useEffect(() => {
    if (!isFocused) return
    const tabs = navigation.getParent()
    function offerBoost() {
      if (!getParentParam(navigation, 'showBoost')) return
      // Cleared before the modal opens: setParams changes the tab state and can call this listener
      // again, which then finds false and stops.
      tabs?.setParams({showBoost: false})
      dispatch(showBuyBoostModal())
    }
    offerBoost()
    // The link may also arrive while the tab is shown.
    return tabs?.addListener('state', offerBoost)
  }, [isFocused, navigation, dispatch])

  // A request that arrives while another tab is shown stays in the store until this one gains
  // focus.
  const isBoostAsked = useAppSelector(state => state.deepLinkState.data === 'boostProfile')
  useEffect(() => {
    if (!isBoostAsked || !isFocused) return
    dispatch(clearDeeplinkPushNotification())
    dispatch(showBuyBoostModal())
  }, [isBoostAsked, isFocused, dispatch])
}
