/*
 * Shows a photo over the whole screen for a few seconds and closes when the store says so. The
 * modal becomes visible only when the photo is open in the store, the screen has the focus and
 * captures are forbidden. The viewer then loads the picture, and the end of that loading starts
 * the countdown, so waiting time doesn't count as viewing time. Dismissal, a failed request and a
 * picture that can't be displayed all lead to the same close action.
 */
import {useIsFocused} from '@react-navigation/native'
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useAppSelector, useAppStore, useDispatch, useSliceChange} from '#/app/hooks/appHooks'
import {
  Avatar,
  CloseButton,
  FullScreenModal,
  Image,
  LoadingMaterialIndicator,
  ProgressBar,
  SmallText,
  STYLES,
} from '#/app/ui/kit/uiKit'
import type {MemberFields} from '#/core/model/member'
import {
  closeEphemeralPicture,
  setTimerEphemeralPicture,
  takenPictureScreenshot,
} from '#/core/store/actions/ephemeralPictures'
import {displayError, TRY_AGAIN} from '#/core/store/actions/notices'
import {screenCapture} from '#/platform/photos/screenCapture'
import {centred} from '../list/bubbleStyles'

/**
 * Forbids screen captures while `isOpen`, and reports the first one that happens anyway. Returns whether the photo may
 * be shown.
 */
function useCaptureGuard(isOpen: boolean) {
  // `getState` is read inside the callbacks, because the photo may arrive or close after the
  // effect has started.
  const {dispatch, getState} = useAppStore()
  const [isGuarded, setGuarded] = useState(false)
  useEffect(() => {
    if (!isOpen) return
    // The promise may settle after the clean-up. It then sets the guard to false, not true, so a
    // late answer can't show a photo that is no longer protected.
    let isWanted = true
    // Lives as long as one opening, so the next photo can be reported again.
    let takenPicture = false
    // Android protects only dialogs that open after this call.
    screenCapture.forbid().then(() => setGuarded(isWanted))
    // A capture before the photo has arrived is ignored and leaves `takenPicture` false. A later
    // capture with the photo there is still reported.
    const stop = screenCapture.onCapture(() => {
      const photo = getState().ephemeralPicture.data
      if (!photo || takenPicture) return
      takenPicture = true
      dispatch(takenPictureScreenshot(photo.ephemeral))
    })
    // Also runs when the screen loses the focus while the store still has the photo open. The
    // photo is then closed, so it doesn't reappear when the member comes back. If the store closed
    // it first, `open` is already false and nothing is dispatched twice.
    return () => {
      isWanted = false
      stop()
      setGuarded(false)
      screenCapture.allow()
      if (getState().ephemeralPicture.open) dispatch(closeEphemeralPicture())
    }
  }, [isOpen, dispatch, getState])
  return isGuarded
}

/** Shows the partner's photo for the number of seconds that the partner has chosen. */
export function EphemeralPictureModal({profile}: {profile?: MemberFields}) {
  const dispatch = useDispatch()
  const isFocused = useIsFocused()
  // Without the focus the guard is released as well, since it depends on this value and not on the
  // store alone.
  const isOpen = useAppSelector(state => state.ephemeralPicture.open) && isFocused
  const isGuarded = useCaptureGuard(isOpen)
  const close = () => dispatch(closeEphemeralPicture())

  function giveUp(reason: string) {
    close()
    dispatch(displayError(reason))
  }

  // Reacts only to the step from no error to an error while the photo is open here. A further
  // change of the slice with the same error doesn't close and report again.
  useSliceChange(
    'ephemeralPicture',
    ({error}) => giveUp(error),
    (now, before) => isFocused && now.open && Boolean(now.error) && !before.error,
  )

  return (
    <FullScreenModal visible={isOpen && isGuarded} onDismiss={close} style={styles.page}>
      <Viewer profile={profile} onClose={close} onError={() => giveUp(TRY_AGAIN)} />
    </FullScreenModal>
  )
}

/** Reads the store itself, so that the photo disappears at once, before the closing sheet loses its protection. */
function Viewer({profile, onClose, onError}: {profile?: MemberFields; onClose: () => void; onError: () => void}) {
  const dispatch = useDispatch()
  const {top, bottom} = useSafeAreaInsets()
  const {open, data, timeLeft} = useAppSelector(state => state.ephemeralPicture)
  // Must stay below the hooks, which have to run in the same order at each render.
  if (!open) return null
  // Used until the data is there, so that the progress is never divided by a missing delay.
  const delay = data?.ephemeral_delay ?? 1
  // `timeLeft` is 0 until the countdown starts: the bar is transparent but keeps its place, and
  // the spinner lies over the picture. With a delay of 5 and 3 seconds left the bar stands at (5 -
  // 3) / 5 = 0.4. The picture is mounted behind the spinner because its `onLoad` starts the
  // countdown. A second `onLoad` during the countdown doesn't restart it.
  return (
    <View style={[styles.viewer, {marginTop: top, marginBottom: bottom}]}>
      <View style={styles.header}>
        <View style={!timeLeft && styles.hidden}>
          <ProgressBar progress={timeLeft && (delay - timeLeft) / delay} color={STYLES.WHITE} style={styles.progress} />
        </View>
        <View style={styles.line}>
          {timeLeft > 0 && (
            <>
              {profile?.thumbnail ? <Avatar thumbnail={profile.thumbnail} size={24} borderRadius={12} /> : null}
              <SmallText color={STYLES.WHITE} fontFamily={STYLES.FONT_WORKSANS_SB} numberOfLines={1}>
                {profile?.name}
              </SmallText>
              <SmallText color={STYLES.WHITE} style={styles.age}>
                {data?.send_at}
              </SmallText>
            </>
          )}
          <CloseButton size={24} color={STYLES.WHITE} onPress={onClose} style={styles.close} />
        </View>
      </View>
      {data && (
        <Image
          source={data.content}
          accessibilityLabel="ephemeral-picture"
          contentFit="contain"
          cachePolicy="none"
          pointerEvents="none"
          onLoad={() => timeLeft || dispatch(setTimerEphemeralPicture())}
          onError={onError}
          style={styles.photo}
        />
      )}
      {!timeLeft && (
        <View pointerEvents="none" style={styles.spinner}>
          <LoadingMaterialIndicator size={45} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: {backgroundColor: STYLES.BLACK},
  viewer: {flex: 1},
  header: {padding: 10, gap: 12},
  hidden: {opacity: 0},
  progress: {width: '100%', height: 2, backgroundColor: 'rgba(255, 255, 255, 0.1)'},
  line: {flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 6},
  age: {opacity: 0.5},
  close: {marginLeft: 'auto'},
  photo: {flex: 1, marginBottom: 36},
  spinner: {...StyleSheet.absoluteFill, ...centred},
})
