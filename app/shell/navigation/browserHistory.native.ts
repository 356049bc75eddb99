/** A phone has one way back, and the system tells of it. */
export const followHistory = (_waysBack: () => number) => ({update() {}, stop() {}})
