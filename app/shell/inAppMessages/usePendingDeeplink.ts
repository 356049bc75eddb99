/*
 * Carries out the value in `deepLinkState`: it opens a screen, offers a pack, requests a promotion
 * or stores a survey's answer. The hook reacts to a new value, leaves those of `LEFT_TO_TABS` to
 * their tabs, and passes the others to `follow`. Such a value is cleared as soon as `follow`
 * returns, while the timers it started may still be running.
 */
import {useAppStore} from '#/app/hooks/store'
import {useAfter} from '#/app/hooks/useAfter'
import {useSliceChange} from '#/app/hooks/useSliceChange'
import {NavigationService} from '#/app/navigation/NavigationService'
import {openPlans} from '#/app/navigation/openPlans'
import type {ActiveTab} from '#/app/navigation/routeTypes'
import {isWoman} from '#/core/model/member'
import {batchSurveyQuestion} from '#/core/store/actions/campaigns'
import {
  hideBuyBackModal,
  hideBuyIncognitoModeModal,
  hideBuySuperInvitationModal,
  showBuyBackModal,
  showBuyIncognitoModeModal,
  showBuySuperInvitationModal,
} from '#/core/store/actions/membership'
import {clearModalQueueSearchScreen} from '#/core/store/actions/notices'
import {clearDeeplinkPushNotification} from '#/core/store/actions/notifications'
import {fetchPromo, onGotoSalePromotion} from './promotions'

const TAB_MS = 100
const PACK_MS = 500

/**
 * A pack added here is also closed whenever another one is offered, because `offerPack` goes
 * through the whole list.
 */
const PACKS = [
  {value: 'superInvitationPaywall', show: showBuySuperInvitationModal, hide: hideBuySuperInvitationModal},
  {value: 'backProfilePaywall', show: showBuyBackModal, hide: hideBuyBackModal},
  {value: 'incognitoModePaywall', show: showBuyIncognitoModeModal, hide: hideBuyIncognitoModeModal},
]

/** For these values only the tab is opened: its screen reads the value from the store, and clears it. */
const LEFT_TO_TABS = new Map<string, ActiveTab>([
  ['searchScreen', 'Search'],
  ['boostProfile', 'MyAccount'],
])

function openTab(tab: ActiveTab) {
  NavigationService.navigate(tab)
  NavigationService.setActiveTab(tab)
}

/**
 * Handles the value that a button of an in-app message, a link to a promotion or a message of the service's team has
 * put into the store.
 */
export function usePendingDeeplink(openPromotion: (code: string) => void) {
  const store = useAppStore()
  const after = useAfter()

  function openOverAccount(route: 'BlurPhoto' | 'EditMyProfile') {
    // The tab is in place already, so the screen needs no delay.
    if (NavigationService.getActiveTab() === 'MyAccount') return NavigationService.navigate(route)
    openTab('MyAccount')
    // Checks the tab again: if the member has changed tabs within these 100 ms, the screen no
    // longer opens over the wrong one.
    after(TAB_MS, () => NavigationService.getActiveTab() === 'MyAccount' && NavigationService.navigate(route))
  }

  function offerPack(pack: (typeof PACKS)[number]) {
    store.dispatch(clearModalQueueSearchScreen())
    // "backProfilePaywall" closes the modals of the other two packs at once, and its own opens 500
    // ms later, so that two offers don't stand on top of each other.
    for (const other of PACKS) if (other !== pack) store.dispatch(other.hide())
    after(PACK_MS, () => store.dispatch(pack.show()))
  }

  // Exact names come first, then values that contain a known part, then packs, and survey answers
  // last. A value that fits nothing has no effect.
  function follow(value: string) {
    const {monprofil} = store.getState()
    const member = monprofil.monprofil
    switch (value) {
      case 'AddPhoto':
        return openOverAccount('BlurPhoto')
      case 'editProfile':
        return openOverAccount('EditMyProfile')
      case 'Paywall':
        return openPlans(store.getState())
      case 'femalePaywall':
        // An `isRidez` that is still undefined doesn't count as false, so nothing opens before the
        // profile is known.
        if (isWoman(member) && member.isRidez === false) NavigationService.navigate('ChoosePlanSubscription')
        return
      case 'messagesList':
        return openTab('Messages')
      case 'invitationsList':
        return openTab('Demandes')
      case 'notificationsList':
        return NavigationService.navigate('Notifications')
    }
    // Cuts off the first 13 characters: "subscription/333" leaves the code "333".
    if (value.includes('subscription')) return fetchPromo(store, value.slice('subscription/'.length), openPromotion)
    if (value.includes('android-promo/half-price')) return onGotoSalePromotion(member)
    const pack = PACKS.find(known => known.value === value)
    if (pack) return offerPack(pack)
    const [question, answer] = value.split('/')
    // "app_review/yes" gives the question "app_review" and the answer "yes". The action takes the
    // answer first. Without a slash there is no answer, and nothing is sent.
    if (/yes|no/.test(value) && question && answer) store.dispatch(batchSurveyQuestion(answer, question))
  }

  useSliceChange(
    'deepLinkState',
    ({data}) => {
      // A tab that was open may have handled the value already.
      if (store.getState().deepLinkState.data !== data) return
      // The condition at the end lets no empty value through, so `data` is set here.
      const tab = LEFT_TO_TABS.get(data!)
      // The tab is also opened if another screen covers it: it would not handle the value there.
      if (tab) return NavigationService.getCurrentScreen() === tab || openTab(tab)
      follow(data!)
      // Runs for unknown values too. If the value stayed, a second press of the same button would
      // change nothing in the store, and the hook wouldn't react.
      store.dispatch(clearDeeplinkPushNotification())
    },
    (now, before) => Boolean(now.data) && now.data !== before.data,
  )
}
