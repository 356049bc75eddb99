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
 * All sound of an iPhone's app shares one session. A package that ends it when it has no more use for it itself takes
 * the microphone from a recording, and both voices from a call. So it ends here, after its last user: then the music of
 * another app goes on.
 */
export const soundSession = {
  /** Gives the function that ends the use. After a call, whose last tone is still to come, the session ends elsewhere. */
  use({isCall = false} = {}) {
    const user = {}
    users.add(user)
    return () => {
      users.delete(user)
      if (!isCall && Platform.OS === 'ios') setTimeout(endIfIdle, SETTLING)
    }
  },
}
