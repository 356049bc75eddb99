import type {Dispatch} from 'redux'
import {
  ANALYTIC_EVENTS,
  checkAppQuorisant,
  checkLocale,
  deviceType,
  getItemStorage,
  LogService,
  notifierRegistration,
  REACTIVATION_TYPE,
} from '#/app/config/appUtils'
import {NavigationService} from '#/app/navigation/appNavigation'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {getStatistic} from '#/core/store/actions/notifications'
import {getCountries, getOriginsList} from '#/core/store/actions/reference'
import {updateNotifier} from '#/core/store/actions/session'
import type {LoginType} from './loginRules'

/** The account has a language of its own, in which the service names countries and origins from now on. */
async function speakAsMember(dispatch: Dispatch) {
  await checkLocale()
  const language = checkAppQuorisant() && (await getItemStorage('language'))
  const configuration = ClientConfiguration.getInstance()
  if (!language || language === configuration.getConfigs()?.language) return
  configuration.setConfigs({language})
  dispatch(getCountries())
  dispatch(getOriginsList())
}

interface Arrival {
  type?: LoginType
  pushToken: string
  /** How a closed account came back with this sign-in. */
  comebackFrom: string
}

/** What the app does for a member who has just signed in, whatever screen comes next. */
export function welcomeMember(dispatch: Dispatch, {type, pushToken, comebackFrom}: Arrival) {
  dispatch(getStatistic(false, deviceType))
  NavigationService.init()
  dispatch(updateNotifier(notifierRegistration(pushToken)))
  speakAsMember(dispatch).catch(() => {})
  LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS[type === 'PHONE_NUMBER' ? 'LOGIN_PHONE' : 'LOGIN_EMAIL'])
  if (comebackFrom === REACTIVATION_TYPE.SUSPENDED) {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.REACTIVATION_SUSPENSION_LOGIN)
  }
}
