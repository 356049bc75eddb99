import {listeners} from '#/platform/listeners'

const departures = listeners<[]>()

/**
 * For whatever holds something of a member outside the store and the device: it hears when the store has forgotten the
 * member, by whichever way they left, and forgets them too.
 */
export const onMemberLeft = departures.add

export const tellMemberLeft = departures.tell
