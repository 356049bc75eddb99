import {setIsAudioActiveAsync} from 'expo-audio'
import {Platform} from 'react-native'
import InCallManager from 'react-native-incall-manager'

/** In milliseconds. A player that has just been paused still counts as playing. */
const SETTLING = 200

const users = new Set<object>()

/** A phone that locks itself puts the app into the background, which ends a recording. */
const keepScreenOn = () => InCallManager.setKeepScreenOn(users.size > 0)

function endIfIdle() {
  // A session that can't be ended goes on until the app is left.
  if (!users.size) setIsAudioActiveAsync(false).catch(() => {})
}

/**
 * All sound in an iPhone app shares one session. A package that ends the session when its own sound is over would cut
 * off a running recording or call. So the session is ended here, after its last user. Then the music of another app
 * resumes. On both systems the screen stays on for as long.
 */
export const soundSession = {
  /** Returns the function that ends the use. After a call, whose last tone is still to come, the session stays open. */
  use({isCall = false} = {}) {
    const user = {}
    users.add(user)
    keepScreenOn()
    return () => {
      users.delete(user)
      keepScreenOn()
      if (!isCall && Platform.OS === 'ios') setTimeout(endIfIdle, SETTLING)
    }
  },
}
