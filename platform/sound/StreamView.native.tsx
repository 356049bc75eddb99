/** A phone plays every enabled track of a call by itself. */
export const StreamView = () => null
