import type {LiveMember, LivePhoto} from './state'
import {MINUTE} from './time'
import type {World} from './world'

/** Long enough to notice that a photo waits, short enough to see it approved. */
const TEAM_NEEDS = MINUTE / 2

export const isApproved = ({state}: LivePhoto) => state === 'APPROVED'

/** The service's team looks at new photos and presentations before anybody else does. */
export class Moderation {
  constructor(private readonly world: World) {}

  /** The team will review the member's latest changes, and approve them. */
  ask({id}: LiveMember) {
    setTimeout(() => this.decide(id, 'accepted'), TEAM_NEEDS).unref()
  }

  /** A new presentation must wait for approval. Until then the old one stays. */
  propose(member: LiveMember, words: string) {
    if (words === member.words || words === member.newWords) return
    member.newWords = words
    this.ask(member)
  }

  /** Decides on everything of the member that waits for approval, and notifies them. */
  decide(key: number | string, verdict: 'accepted' | 'refused', refuseReason = '') {
    const member = this.world.member(key)
    const told = {to: member.id, subType: verdict, refuseReason}
    const photos = member.photos.filter(({state}) => state === 'DEFAULT')
    const {newWords} = member
    for (const photo of photos) photo.state = verdict === 'accepted' ? 'APPROVED' : 'DELETED'
    if (newWords && verdict === 'accepted') member.words = newWords
    delete member.newWords
    if (photos.length > 0) this.world.notices.tell({...told, type: 'photo'})
    if (newWords) this.world.notices.tell({...told, type: 'text'})
    if (photos.length > 0 || newWords) {
      this.world.post.chat(member.id, {type: 'reload_profile', body: '', id_to: member.id})
    }
  }
}
