/** Does nothing: a phone has only one back button, which the system reports. */
export const followHistory = (_waysBack: () => number) => ({update() {}, stop() {}})
