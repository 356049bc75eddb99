/*
 * Connects the rating dialog to the store. The flag showRatingApp asks for the dialog, useTurn
 * decides when it may open, and an accepted rating is sent together with details of the app and
 * device. Only a successful request closes the dialog after sending, so a failed one leaves it
 * open for another try.
 */
import dayjs from 'dayjs'
import {useRef} from 'react'
import {useAppSelector, useAppStore} from '#/app/hooks/store'
import {useRequestOutcome} from '#/app/hooks/useRequestOutcome'
import {useTurn} from '#/app/navigation/modalFlag'
import {getAppname} from '#/core/config/brand'
import {requestAppRating} from '#/core/store/actions/appVersion'
import {hideRatingApp} from '#/core/store/actions/session'
import {device} from '#/platform/device'
import {AppRatingModal, GOOD_RATING} from './AppRatingModal'
import {openStorePage} from './storePage'

/**
 * Asks for a rating when the service requests one, as soon as no other dialog is open. The review is kept until it is
 * sent.
 */
export function RatingRequest() {
  const store = useAppStore()
  const isWanted = useAppSelector(state => state.signin.showRatingApp)
  const isSending = useAppSelector(state => state.appRating.isFetching)
  const isShown = useTurn(isWanted)

  const close = () => store.dispatch(hideRatingApp())
  // Carries the decision from sending to onSuccess. A ref suffices because nothing on screen
  // depends on it.
  const isForStore = useRef(false)
  const send = useRequestOutcome('appRating', {
    onSuccess() {
      close()
      if (isForStore.current) openStorePage()
    },
  })

  async function onRequestAppRating(rating: number, review: string) {
    const installedAt = await device.firstInstallTime().catch(() => undefined)
    // Without an install time the request cannot be filled in, so the dialog closes and nothing is
    // sent.
    if (installedAt === undefined) return close()
    // Must be set before send, as onSuccess reads it. A rating of 5 with a review leads to the
    // store page, a rating of 3 does not.
    isForStore.current = rating >= GOOD_RATING && Boolean(review)
    send(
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
  }

  return <AppRatingModal visible={isShown} isSending={isSending} onDismiss={close} onAccept={onRequestAppRating} />
}
