import {useRef, useState} from 'react'
import {hasEnded, useAppStore, useRequestOutcome, useSliceChange} from '#/app/hooks/appHooks'
import {blurFlag, type Slot, uploadMapOf} from '#/app/ui/photos/photoSlots'
import {clearUploadPictures, getMyProfile, uploadPictures} from '#/core/store/actions/myProfile'

interface UploadOutcomes {
  /** Called when the service has received the photos. */
  onSent: () => void
  /** Called when everything is saved. `blur` says how blurring has changed, if it has. */
  onDone: (blur?: 'blurred' | 'unblurred') => void
  onFailure: () => void
}

interface Sending {
  slots: Slot[]
  isBlur: boolean
  changesBlur: boolean
  isAnswered?: boolean
}

/**
 * Uploads the picked photos, and whether to blur. A change of blurring is complete only once the reloaded profile shows
 * it.
 */
export function usePhotoUpload({onSent, onDone, onFailure}: UploadOutcomes) {
  const store = useAppStore()
  const [sending, setSending] = useState<Sending>()
  const latest = useRef(sending)
  function note(next?: Sending) {
    latest.current = next
    setSending(next)
  }

  const send = useRequestOutcome('uploadProfilPicture', {
    onSuccess() {
      const sent = latest.current
      onSent()
      if (sent?.changesBlur) return note({...sent, isAnswered: true})
      store.dispatch(clearUploadPictures())
      onDone()
    },
    onFailure() {
      // Possibly only the answer was lost, so the profile is reloaded to see whether blurring has changed.
      if (latest.current?.changesBlur) store.dispatch(getMyProfile(Number(store.getState().sharedInfo.uuid)))
      note(undefined)
      onFailure()
    },
  })

  useSliceChange(
    'monprofil',
    ({monprofil}) => {
      const sent = latest.current
      if (!sent?.isAnswered) return
      note(undefined)
      if (Boolean(monprofil.photoPrivate) !== sent.isBlur) return
      store.dispatch(clearUploadPictures())
      onDone(sent.isBlur ? 'blurred' : 'unblurred')
    },
    (now, before) => hasEnded(now, before) && now.photosStatus !== 'uploading',
  )

  return {
    /** The photos being sent, which stay in the grid until the end. */
    sentSlots: sending?.slots,
    upload(slots: Slot[], isBlur: boolean, wish?: boolean) {
      if (latest.current) return
      note({slots, isBlur, changesBlur: isBlur !== Boolean(store.getState().monprofil.monprofil.photoPrivate)})
      send(uploadPictures(uploadMapOf(slots), blurFlag(isBlur, wish)))
    },
  }
}
