import type {Service} from '#/service'

/** The members of the other sex who have never invited anyone, and have had nothing to do with this one. */
export function strangersTo({world}: Service, handle: string) {
  const me = world.member(handle)
  return world.members.filter(
    other =>
      other.sex !== me.sex &&
      world.canMeet(me, other) &&
      !world.contacts.areBlocked(me, other) &&
      !world.conversations.between(me.id, other.id) &&
      !world.contacts.invitations.some(({from, to}) => from === other.id || (from === me.id && to === other.id)),
  )
}
