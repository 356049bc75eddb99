import {useState} from 'react'
import {ANALYTIC_EVENTS, LogService, selectIsMan} from '#/app/helpers/appUtils'
import {useAfter, useAppSelector, useDispatch} from '#/app/hooks/appHooks'
import {mayDelete, type PickedFile, place, type Slot, slotsOf, withMain} from '#/app/ui/photos/photoSlots'
import type {PictureUploadFile} from '#/core/store/actions/myProfile'
import {displayError} from '#/core/store/actions/notices'
import {whatIsDue} from './editorRules'
import {useFirstLoad, useStoredPhotos} from './useOwnPhotos'
import {usePhotoUpload} from './usePhotoUpload'

type EditorStep =
  {name: 'grid'} | {name: 'preview'; photo: PictureUploadFile; index: number; slot?: Slot} | {name: 'conditions'}

const GRID: EditorStep = {name: 'grid'}
/** The time that the slot's sheet needs to close, in milliseconds. */
const ALERT_DELAY = 500

/** The state of the photo editor: the picked photos, whether to blur them, and the upload. */
export function usePhotoEditor(close: () => void) {
  const dispatch = useDispatch()
  const after = useAfter()
  const firstLoad = useFirstLoad()
  const isPrivate = useAppSelector(state => Boolean(state.monprofil.monprofil.photoPrivate))
  const isMan = useAppSelector(selectIsMan)
  const isAnyUploadRunning = useAppSelector(state => state.uploadProfilPicture.isFetching)
  const [step, setStep] = useState<EditorStep>(GRID)
  const [picks, setPicks] = useState<PickedFile[]>([])
  /**
   * The position of the switch, once the member has moved it. Nothing else may change it, so that no photo is published
   * unblurred by accident.
   */
  const [wish, setWish] = useState<boolean>()
  const [isAlertOpen, setAlertOpen] = useState(false)
  const [hasUnblurred, setUnblurred] = useState(false)
  const stored = useStoredPhotos(() => setPicks(list => withMain(list)))

  const {sentSlots, upload} = usePhotoUpload({
    onSent: () => setPicks([]),
    onDone(blur) {
      setWish(undefined)
      if (blur === 'blurred') LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.BLURRED_PHOTO_EDITION)
      if (blur === 'unblurred') LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.UNBLURRED_PHOTO_EDITION)
      if (blur === 'unblurred' && isMan) setUnblurred(true)
      else close()
    },
    onFailure() {
      // The picked photos and the switch are kept. The next attempt first finds out whether the photos have arrived.
      if (!stored.photos.length) setStep(GRID)
    },
  })

  const slots = sentSlots ?? slotsOf(stored.photos, picks)
  const isBlur = wish ?? isPrivate
  const isUploading = Boolean(sentSlots) || isAnyUploadRunning
  const due = whatIsDue({isBlur, isPrivate, storedCount: stored.photos.length, pickCount: picks.length})
  const submit = () => upload(slots, isBlur, wish)

  function finish(whenNothingIsDue: () => void) {
    if (due === 'conditions') setStep({name: 'conditions'})
    else if (due === 'upload') submit()
    else whenNothingIsDue()
  }

  return {
    ...firstLoad,
    step,
    slots,
    isBlur,
    isUploading,
    isChanging: stored.isChanging,
    isAlertOpen,
    closeAlert: () => setAlertOpen(false),
    /** A man has unblurred his photos, and hasn't started another edit since. */
    deservesPraise: hasUnblurred && step.name === 'grid' && due === 'nothing',
    submit,
    toGrid: () => setStep(GRID),

    setBlur(isOn: boolean) {
      if (isOn) LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_BLUR_MY_PHOTO_EDITION)
      // Moving it back to off is no wish to publish photos that another phone may have blurred.
      setWish(isOn || isPrivate ? isOn : undefined)
    },
    preview(photo: PictureUploadFile, index: number) {
      // A photo picked while the switch was on stays blurred, even if the profile changes later.
      if (isBlur) setWish(true)
      setStep({name: 'preview', photo, index, slot: slots[index]})
    },
    keepPreviewed() {
      if (step.name === 'preview') setPicks(place(picks, step.photo, step.index, step.slot))
      setStep(GRID)
    },
    makeMain(slot: Slot) {
      if (slot.pick) setPicks(withMain(picks, slot.pick))
      else stored.makeMain(slot.stored)
    },
    remove(slot: Slot) {
      if (slot.pick) setPicks(picks.filter(pick => pick !== slot.pick))
      else if (mayDelete(slot, slots)) stored.remove(slot.stored)
      else after(ALERT_DELAY, () => setAlertOpen(true))
    },
    validate: () => finish(() => dispatch(displayError('you_not_add_photo'))),
    /** Called for the arrow, which sends the edits, unlike "cancel". */
    leave() {
      if (step.name !== 'grid') setStep(GRID)
      else if (isUploading || !firstLoad.isReady) close()
      else finish(close)
    },
  }
}

export type PhotoEditor = ReturnType<typeof usePhotoEditor>
