const users = new Set()

/** The one session that all packages on an iPhone share for sound. Whoever ends it silences the others. */
export const soundSession = {
  isActive: false,
  begin() {
    soundSession.isActive = true
  },
  end() {
    soundSession.isActive = false
    for (const user of users) console.error(`The sound session ended under ${user}`)
  },
  /** For whatever falls silent with the session. Gives the function that ends the use. */
  use(user) {
    soundSession.begin()
    users.add(user)
    return () => void users.delete(user)
  },
}
