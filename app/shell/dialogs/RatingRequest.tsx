import dayjs from 'dayjs'
import {useState} from 'react'
import {useAppSelector, useAppStore} from '#/app/config/hooks/store'
import {getAppname} from '#/app/i18n/brand'
import {useHasModal} from '#/app/navigation/modalFlag'
import {hideRatingApp, requestAppRating} from '#/core/store/actions/session'
import {device} from '#/platform/device'
import {AppRatingModal, GOOD_RATING} from './AppRatingModal'
import {openStorePage} from './storePage'

/** Asks for a rating when the service wants one, as soon as no other dialog is open. */
export function RatingRequest() {
  const store = useAppStore()
  const isWanted = useAppSelector(state => state.signin.showRatingApp)
  const hasModal = useHasModal()
  const [isShown, setShown] = useState(false)
  if (isShown !== isWanted && !(isWanted && hasModal)) setShown(isWanted)

  async function onRequestAppRating(rating: number, review: string) {
    store.dispatch(hideRatingApp())
    const installedAt = await device.firstInstallTime().catch(() => undefined)
    if (installedAt === undefined) return
    store.dispatch(
      requestAppRating({
        rating,
        review,
        appVersion: store.getState().appVersion.data.version,
        appName: getAppname(),
        deviceOS: device.os,
        deviceOSVersion: String(device.apiLevel ?? device.systemVersion),
        dateInstallAppVersion: dayjs(installedAt).format('YYYY-MM-DD HH:mm:ss'),
        deviceModel: 'Unknown',
        deviceUUID: 'Unknown',
      }),
    )
    if (rating >= GOOD_RATING && review) openStorePage()
  }

  return (
    <AppRatingModal visible={isShown} onDismiss={() => store.dispatch(hideRatingApp())} onAccept={onRequestAppRating} />
  )
}
