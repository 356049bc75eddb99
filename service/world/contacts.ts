import {Refusal} from '../http/reply'
import {acceptsContact} from './match'
import type {Invitation, LiveMember} from './state'
import type {World} from './world'

type Key = number | string

export interface InvitationDetails {
  from: Key
  to: Key
  message?: string
  isSuper?: boolean
}

export const isLimited = ({sex, membership}: LiveMember) => sex === 'man' && membership === 'none'

/** What the button on a member's profile offers the viewer. */
export enum ContactState {
  /** The viewer's invitation waits for an answer. */
  Asked = 0,
  MayAsk = 1,
  /** The viewer has an invitation of this member to answer. */
  MustAnswer = 2,
  /** They may write to each other; for a woman also: she may like him. */
  Open = 3,
}

/**
 * Who may write to whom. A man asks and a woman answers; a woman's like opens the conversation at once. A super
 * invitation is the same with a message and a place at the top of the list.
 */
export class Contacts {
  readonly invitations: Invitation[] = []

  constructor(private readonly world: World) {}

  /** The invitation that counts between two members: an accepted one, else one that waits. */
  between(a: number, b: number) {
    const theirs = this.invitations.filter(({from, to}) => (from === a && to === b) || (from === b && to === a))
    return theirs.find(({status}) => status === 'accepted') ?? theirs.find(({status}) => status === 'pending')
  }

  areOpen(a: number, b: number) {
    return this.between(a, b)?.status === 'accepted'
  }

  stateFor(viewer: LiveMember, member: LiveMember): ContactState {
    const invitation = this.between(viewer.id, member.id)
    if (invitation?.status === 'pending')
      return invitation.to === viewer.id ? ContactState.MustAnswer : ContactState.Asked
    return invitation || viewer.sex === 'woman' ? ContactState.Open : ContactState.MayAsk
  }

  invite({from, to, message = '', isSuper = false}: InvitationDetails): Invitation {
    const [sender, receiver] = [this.world.member(from), this.world.member(to)]
    const standing = this.between(sender.id, receiver.id)
    this.checkInvitation(sender, receiver, standing, isSuper)

    if (isSuper) sender.superInvitations -= 1
    else if (isLimited(sender)) sender.invitationsLeft -= 1

    if (standing?.to === sender.id && standing.status === 'pending') {
      this.answer(standing, 'accepted')
      if (message) this.world.conversations.say({from: sender.id, to: receiver.id, body: message})
      return standing
    }
    const now = Date.now()
    const invitation: Invitation = {
      id: this.world.nextId(),
      from: sender.id,
      to: receiver.id,
      message,
      status: sender.sex === 'woman' ? 'accepted' : 'pending',
      isSuper,
      created: now,
      updated: now,
      unread: true,
    }
    this.invitations.push(invitation)
    if (invitation.status === 'accepted') {
      const thread = this.world.conversations.open(sender.id, receiver.id, isSuper)
      invitation.thread = thread.id
      if (message) this.world.conversations.add(thread, {from: sender.id, to: receiver.id, body: message})
    }
    this.tell(receiver, sender, invitation, 'receipted')
    return invitation
  }

  private checkInvitation(
    sender: LiveMember,
    receiver: LiveMember,
    standing: Invitation | undefined,
    isSuper: boolean,
  ) {
    if (sender.sex === receiver.sex) throw new Refusal('invalid_profile', 400, 'both members are of the same sex')
    if (this.areBlocked(sender, receiver) || !this.world.canMeet(sender, receiver))
      throw new Refusal('invalid_profile', 403)
    if (standing?.status === 'accepted') throw new Refusal('you_can_chat_now', 409)
    if (!standing && !acceptsContact(receiver, sender)) throw new Refusal('invalid_profile', 403)
    if (standing?.from === sender.id) throw new Refusal('wait_for_her_response_your_contact_request', 409)
    if (isSuper && sender.superInvitations <= 0) throw new Refusal('no_more_invitations', 403)
    if (!isSuper && isLimited(sender) && sender.invitationsLeft <= 0) throw new Refusal('no_more_invitations', 403)
  }

  answer(invitation: Invitation, status: 'accepted' | 'refused') {
    invitation.status = status
    invitation.updated = Date.now()
    if (status === 'refused') return
    const thread = this.world.conversations.open(invitation.from, invitation.to, invitation.isSuper)
    invitation.thread = thread.id
    invitation.unread = true
    if (invitation.message) {
      this.world.conversations.add(thread, {
        from: invitation.from,
        to: invitation.to,
        body: invitation.message,
        at: invitation.created,
      })
    }
    this.tell(this.world.member(invitation.from), this.world.member(invitation.to), invitation, 'accepted')
  }

  private tell(receiver: LiveMember, about: LiveMember, invitation: Invitation, subType: 'accepted' | 'receipted') {
    const isAnswer = subType === 'accepted'
    this.world.post.event(receiver.id, {
      type: 'contact_request',
      sub_type: subType,
      ...this.world.introduce(about.id, receiver.id),
      body: isAnswer ? 'cheer_has_accepted_your_invitation' : 'xmpp_description_1_invitation',
      contact_request_id: invitation.id,
      contact_message: invitation.message,
      // The state of an earlier invitation in the opposite direction.
      requested_contact: isAnswer ? 'accepted' : 'ignore',
      super: invitation.isSuper ? 1 : 0,
      ...(invitation.thread && {id_thread: invitation.thread}),
      ...(about.sex === 'woman' && invitation.message && !isAnswer && {woman_message: invitation.message}),
    })
  }

  /**
   * What a member finds on the invitations screen, newest first. A woman's list holds what waits for her answer. A
   * man's holds the women who liked him, until he writes to them, and his accepted invitations, until she writes.
   */
  listOf(member: LiveMember, {filter = '', refused = false, unread = false} = {}) {
    return this.invitations
      .filter(invitation => {
        const {from, to, status} = invitation
        if (from !== member.id && to !== member.id) return false
        const partner = this.world.member(from === member.id ? to : from)
        if (this.isBlockedBy(partner, member) || !this.world.canMeet(member, partner)) return false
        if (unread && (!invitation.unread || (status === 'accepted') !== (member.sex === 'man'))) return false
        if (refused) return to === member.id && status === 'refused'
        if (member.sex === 'woman') return to === member.id && status === 'pending'
        if (status !== 'accepted' || this.hasAnswered(invitation, member)) return false
        return !filter || filter === (from === member.id ? 'accepted' : 'requested')
      })
      .sort((a, b) => b.updated - a.updated)
  }

  private hasAnswered({from, to, created, thread}: Invitation, man: LiveMember) {
    const writer = from === man.id ? to : man.id
    const messages = this.world.conversations.threads.find(({id}) => id === thread)?.messages ?? []
    return messages.some(message => message.from === writer && message.at > created)
  }

  markRead(member: LiveMember) {
    for (const invitation of this.listOf(member, {unread: true})) invitation.unread = false
  }

  isBlockedBy(member: LiveMember, other: LiveMember) {
    return other.blocked.some(mark => mark.member === member.id)
  }

  areBlocked(a: LiveMember, b: LiveMember) {
    return this.isBlockedBy(a, b) || this.isBlockedBy(b, a)
  }

  block(member: LiveMember, other: LiveMember) {
    if (!this.isBlockedBy(other, member)) member.blocked.push({member: other.id, at: Date.now()})
  }

  unblock(member: LiveMember, others: number[]) {
    member.blocked = member.blocked.filter(mark => !others.includes(mark.member))
  }

  /** Ends a contact permanently. Both vanish from each other's lists, and the other member's app is notified. */
  hide(member: LiveMember, other: LiveMember) {
    const thread = this.world.conversations.between(member.id, other.id)
    if (!member.hidden.includes(other.id)) member.hidden.push(other.id)
    this.forget(member.id, other.id)
    this.world.conversations.remove(member.id, other.id)
    this.world.notices.forget(member.id, other.id)
    const notice = {type: 'invisible_profile', body: '', id_from: member.id, id_to: other.id}
    this.world.post.chat(other.id, {...notice, ...(thread && {id_thread: thread.id})}, member.id)
  }

  private forget(a: number, b: number) {
    for (const invitation of [...this.invitations]) {
      const isTheirs = [invitation.from, invitation.to].every(id => id === a || id === b)
      if (isTheirs) this.invitations.splice(this.invitations.indexOf(invitation), 1)
    }
  }
}
