import {setIsAudioActiveAsync} from 'expo-audio'
import {Platform} from 'react-native'

/** In milliseconds. A player that has just been paused still counts as playing. */
const SETTLING = 200

const users = new Set<object>()

function endIfIdle() {
  // A session that can't be ended goes on until the app is left.
  if (!users.size) setIsAudioActiveAsync(false).catch(() => {})
}

/**
 * All sound in an iPhone app shares one session. A package that ends the session when its own sound is over would cut
 * off a running recording or call. So the session is ended here, after its last user. Then the music of another app
 * resumes.
 */
export const soundSession = {
  /** Returns the function that ends the use. After a call, whose last tone is still to come, the session stays open. */
  use({isCall = false} = {}) {
    const user = {}
    users.add(user)
    return () => {
      users.delete(user)
      if (!isCall && Platform.OS === 'ios') setTimeout(endIfIdle, SETTLING)
    }
  },
}
