import type {Dispatch} from 'redux'
import {
  ANALYTIC_EVENTS,
  checkAppQuorisant,
  checkLocale,
  deviceType,
  getItemStorage,
  LogService,
  REACTIVATION_TYPE,
} from '#/app/helpers/appUtils'
import {NavigationService} from '#/app/navigation/appNavigation'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {getStatistic} from '#/core/store/actions/notifications'
import {getCountries, getOriginsList} from '#/core/store/actions/reference'
import type {LoginType} from './loginRules'

/** Switches to the language of the account, and reloads the countries and origins in it. */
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
  /** The state from which this sign-in has reactivated the account, if any. */
  comebackFrom: string
}

/** What has to happen after every sign-in, independent of the next screen. */
export function welcomeMember(dispatch: Dispatch, {type, comebackFrom}: Arrival) {
  dispatch(getStatistic(false, deviceType))
  NavigationService.init()
  speakAsMember(dispatch).catch(() => {})
  LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS[type === 'PHONE_NUMBER' ? 'LOGIN_PHONE' : 'LOGIN_EMAIL'])
  if (comebackFrom === REACTIVATION_TYPE.SUSPENDED) {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.REACTIVATION_SUSPENSION_LOGIN)
  }
}
