import {useRef, useState} from 'react'
import {hasEnded, useAppStore, useRequestOutcome, useSliceChange} from '#/app/config/appHooks'
import {type Slot, uploadMapOf} from '#/app/ui/photos/photoSlots'
import {clearUploadPictures, getMyProfile, uploadPictures} from '#/core/store/actions/myProfile'

interface UploadOutcomes {
  /** The service has the photos. */
  onSent: () => void
  /** All is as the member wanted. `blur` tells how the profile has changed, if it has. */
  onDone: (blur?: 'blurred' | 'unblurred') => void
  onFailure: () => void
}

interface Sending {
  slots: Slot[]
  isBlur: boolean
  changesBlur: boolean
  isAnswered?: boolean
}

/** Sends the picks with the wish to blur. A change of that wish counts once the profile, loaded again, shows it. */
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
      // Only the answer may have been lost: the profile can be blurred by now.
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
    /** What is on its way stays in the grid until the end. */
    sentSlots: sending?.slots,
    upload(slots: Slot[], isBlur: boolean) {
      if (latest.current) return
      note({slots, isBlur, changesBlur: isBlur !== Boolean(store.getState().monprofil.monprofil.photoPrivate)})
      send(uploadPictures(uploadMapOf(slots), isBlur ? '1' : '0'))
    },
  }
}
