/*
 * Draws the navigator, or a development page, with the dialogs and banners above it, and mounts
 * the hooks that follow the session, pushes, links and the foreground. After the first render,
 * `start` ends old calls, begins the first request or the billing, and does the work that could
 * wait. Two navigation listeners keep the parent informed: `onReady` hands it a function that
 * opens routes, and `onLeaveHome` tells it that the welcome is no longer the current screen.
 */
import {NavigationContainerRefContext} from '@react-navigation/native'
import {type ComponentType, Suspense, useContext, useEffect, useEffectEvent, useState} from 'react'
import {StatusBar, StyleSheet, View} from 'react-native'
import {useDispatch} from 'react-redux'
import {ANALYTIC_EVENTS, LogService} from '#/app/config/LogService'
import {STYLES} from '#/app/config/theme'
import {OAuthVerificationPopup, PhoneVerification} from '#/app/features/auth/verification/popups'
import type {Host} from '#/app/features/auth/welcome/greeting'
import {languagesOf} from '#/app/features/auth/welcome/LanguageChoice'
import {IncomingCall} from '#/app/features/calls/incoming/IncomingCall'
import {webRTCManager} from '#/app/features/calls/media/WebRTCManager'
import {useLeftEdits} from '#/app/features/my-profile/editor/useEditorForms'
import {OrderDialog} from '#/app/features/purchases/billing/OrderDialog'
import {useBilling} from '#/app/features/purchases/billing/useBilling'
import {useInforAlternativeBilling} from '#/app/features/purchases/notice/useInforAlternativeBilling'
import {ContactService} from '#/app/features/settings/support/ContactService'
import {useAppStore} from '#/app/hooks/store'
import {useAfter} from '#/app/hooks/useAfter'
import {AppServicesContext} from '#/app/navigation/appServices'
import {NavigationService} from '#/app/navigation/NavigationService'
import {XmppMessages} from '#/app/ui/banners/XmppMessages'
import {checkNetwork} from '#/app/ui/kit/wrappers/checkNetwork'
import {canWait} from '#/core/api/requestQueue'
import {ECallEndType} from '#/core/model/call'
import {checkMaintenanceAction} from '#/core/store/actions/appVersion'
import {appControl} from '#/platform/appControl'
import {device} from '#/platform/device'
import {foregroundService} from '#/platform/sound/foregroundService'
import {inAppMessages} from '#/platform/vendors/inAppMessages'
import {push} from '#/platform/vendors/push'
import {ForceDownloadNewApp} from '../dialogs/ForceDownloadNewApp'
import {RatingRequest} from '../dialogs/RatingRequest'
import {UnsentMessages} from '../dialogs/UnsentMessages'
import {UpdateNotice} from '../dialogs/UpdateNotice'
import {ClickEventPushNotification} from '../inAppMessages/ClickEventPushNotification'
import {useIncomingLinks} from '../links/useIncomingLinks'
import {MainRoutes} from '../navigation/MainRoutes'
import {Overlays} from '../Overlays'
import {usePush} from '../push/usePush'
import {logCampaignDetails} from './campaign'
import {statisticPoll} from './statisticPoll'
import {TabOverlay} from './TabOverlay'
import {requestATT} from './tracking'
import {useClosedAccount} from './useClosedAccount'
import {useForcedLogout} from './useForcedLogout'
import {useLentServices} from './useLentServices'
import {useMaintenance} from './useMaintenance'
import {useOtherTabs} from './useOtherTabs'
import {useRenewalOutcome} from './useRenewalOutcome'
import {useReturnToForeground} from './useReturnToForeground'
import {useSalePromotion} from './useSalePromotion'
import {useSessionChanges} from './useSessionChanges'
import {useStartLoads} from './useStartLoads'

/**
 * Given to promises whose failure needs no reaction, so that they don't end as unhandled
 * rejections.
 */
const ignore = () => {}

// Errors are sent to the crash reporter. On members' phones nobody reads the console.
if (!__DEV__) console.error = ignore

// A release build doesn't contain these pages.
const DevPage: ComponentType | undefined = __DEV__ ? require('../dev/devPages').devPage() : undefined

/** The start-up work that can wait until the first screen is shown. */
function finishStart() {
  appControl.hideSplash()
  appControl.setBadge(0).catch(ignore)
  // On other systems than iOS, nothing is registered here.
  if (device.os === 'ios') {
    push.registerDevice().catch(ignore)
    push.setAutoInit(true)
  }
}

function useStatisticPoll() {
  const dispatch = useDispatch()
  // The initializer runs once for each mount. A plain call would create a new poll at every
  // render, and `stop` would then belong to another poll than the one started.
  const [poll] = useState(() => statisticPoll(dispatch))
  // `poll.stop` itself is the cleanup. React calls it without an object, so it must not rely on
  // `this`.
  useEffect(() => poll.stop, [poll])
  return poll
}

export interface StartScreenProps {
  /** The member who was signed in when the app was closed, or null. */
  member: number | null
  /** Called once the navigator is ready. */
  onReady: (host: Host) => void
  /** Called when another screen than the welcome opens. */
  onLeaveHome: () => void
}

/** The app's screens, and the hooks that keep it in step with the service. Nothing here waits for the network. */
function Start({member, onReady, onLeaveHome}: StartScreenProps) {
  const dispatch = useDispatch()
  const store = useAppStore()
  const poll = useStatisticPoll()
  const openAppStore = useBilling()
  // The same `poll.start` goes to the start loads and to the return to the foreground, so both act
  // on one poll, which the unmount stops.
  useStartLoads(poll.start)
  useMaintenance()
  useForcedLogout()
  useClosedAccount()
  useOtherTabs()
  useRenewalOutcome()
  useLeftEdits()
  useSessionChanges(openAppStore)
  useReturnToForeground(poll.start)
  useSalePromotion()
  const billingChoice = useInforAlternativeBilling()
  // The services need the billing choice's callback, so that hook comes first. They reach the
  // screens through the context below.
  const services = useLentServices(billingChoice.onPressCheckPayFunction)
  usePush()
  useIncomingLinks()
  const after = useAfter()

  // An effect event reads the current props without being a dependency, so a later change of
  // `member` doesn't repeat the start.
  const start = useEffectEvent(() => {
    // Whatever an earlier run left of a call is ended before other work begins. A failure to stop
    // the service doesn't hold up the start.
    foregroundService.stopAll().catch(ignore)
    webRTCManager.hangUp(ECallEndType.CloseTrack)
    // With nobody signed in, the service is asked whether it is closed, in a request marked as
    // able to wait. With a member, the store for purchases is opened instead.
    if (member === null) dispatch(canWait(checkMaintenanceAction(false)))
    else openAppStore()
    finishStart()
    // The campaign is looked up only after the tracking request has settled. If that request
    // rejects, the lookup is skipped and the start goes on.
    requestATT()
      .then(() => logCampaignDetails(dispatch, after))
      .catch(ignore)
  })
  // The value returned by `onPushDisplayed` serves as the cleanup, so the listener lasts as long
  // as this component.
  useEffect(() => {
    start()
    return inAppMessages.onPushDisplayed(event =>
      LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.BATCH_NOTIF_DISPLAYED, {payload: JSON.stringify(event)}),
    )
  }, [])

  // The context may hold no container, hence the optional calls below.
  const container = useContext(NavigationContainerRefContext)
  const beHost = useEffectEvent(() =>
    onReady({open: route => NavigationService.navigate(route), languages: languagesOf(store)}),
  )
  // A development page counts as having left the welcome, whatever the route. So does a container
  // that has no current route yet, because undefined differs from 'Home'.
  const follow = useEffectEvent(() => {
    if (DevPage || container?.getCurrentRoute()?.name !== 'Home') onLeaveHome()
  })
  // A development page is reported at once, without waiting for a navigation event. Otherwise each
  // change of the navigation state is checked, so `onLeaveHome` can be called many times and must
  // bear repetition.
  useEffect(() => {
    if (DevPage) follow()
    const stops = [container?.addListener('ready', () => beHost()), container?.addListener('state', () => follow())]
    return () => {
      // An entry is undefined if there was no container to listen to.
      for (const stop of stops) stop?.()
    }
  }, [container])

  // The first screen is decided by `member`: null gives 'Home', and a number such as 2001 gives
  // 'Main'. The overlays are siblings of the navigator, so they stay mounted while screens change,
  // and they come after it to be drawn on top.
  return (
    <AppServicesContext value={services}>
      <View style={styles.fill}>
        <StatusBar barStyle="dark-content" backgroundColor={STYLES.WHITE} />
        {DevPage ? (
          <Suspense>
            <DevPage />
          </Suspense>
        ) : (
          <MainRoutes defaultScreen={member === null ? 'Home' : 'Main'} />
        )}
        <Overlays>
          <TabOverlay />
          {billingChoice.notice}
          <OrderDialog />
          <ClickEventPushNotification />
          <RatingRequest />
          <UpdateNotice />
          <UnsentMessages />
          <ForceDownloadNewApp />
          <ContactService />
          <PhoneVerification />
          <OAuthVerificationPopup />
          <IncomingCall />
          <XmppMessages onCheckPhotoUser={services.onCheckPhotoUser} />
        </Overlays>
      </View>
    </AppServicesContext>
  )
}

export const StartScreen = checkNetwork()(Start)

const styles = StyleSheet.create({fill: {flex: 1}})
