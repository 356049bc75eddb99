const users = new Set()

/** The one sound session that all packages on an iPhone share. A package that ends it silences the others. */
export const soundSession = {
  isActive: false,
  begin() {
    soundSession.isActive = true
  },
  end() {
    soundSession.isActive = false
    for (const user of users) console.error(`The sound session ended under ${user}`)
  },
  /** To be called for every sound that needs the session. Returns the function that ends the use. */
  use(user) {
    soundSession.begin()
    users.add(user)
    return () => void users.delete(user)
  },
}
