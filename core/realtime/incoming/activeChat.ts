let partner = 0

/** The member whose conversation is on screen; 0 for none. */
export const activeChat = {
  get: () => partner,
  set(uuid: number) {
    partner = uuid
  },
}
