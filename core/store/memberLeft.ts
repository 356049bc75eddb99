import {listeners} from '#/platform/listeners'

const departures = listeners<[]>()

/**
 * For code that holds a member's data outside the store and the device. The callback is called when the store has
 * removed the member, for whatever reason, and must delete that data too.
 */
export const onMemberLeft = departures.add

export const tellMemberLeft = departures.tell
