import {teamMessages} from './past/teamMessages'
import type {LiveMember, Notice, ServiceMessage} from './state'
import type {World} from './world'

export interface NoticeDetails {
  to: number | string
  from?: number | string
  /** "visit", "smile", "photo", "text", "report", "profile_photo_changed", "profile_content_changed", "virtualdate" */
  type: string
  subType?: string
  text?: string
  objectId?: number
  refuseReason?: string
  at?: number
}

const groups: Record<string, string[]> = {
  reaction: ['smile'],
  profile_updated: ['profile_photo_changed', 'profile_content_changed'],
  system: [
    ...['photo', 'text', 'virtualdate', 'photo_refused', 'photo_accepted'],
    ...['virtualdate_refused', 'virtualdate_autocancel'],
  ],
  report: ['report', 'report_nothing', 'report_warning', 'report_disable'],
}

/** The banner's text for a notice that has none of its own. */
const bannerKeys: Record<string, string> = {
  visit: 'saw_your_profile',
  smile: 'sent_you_a_smile',
  report: 'report_processed',
  'photo accepted': 'photo_accepted',
  'photo refused': 'photo_refused',
  'text accepted': 'accepted_bio_text',
  'text refused': 'refused_bio_text',
  profile_photo_changed: 'has_changed_photo',
  profile_content_changed: 'has_changed_answer_content',
  virtualdate: 'missed_invitation_notification',
}

/** What the bell shows, and the messages of the service's own team. */
export class Notices {
  readonly all: Notice[] = []
  private readonly team = new Map<number, ServiceMessage[]>()

  constructor(private readonly world: World) {}

  /** Adds a notice without telling anyone. */
  add({to, from, type, subType = '', text = '', objectId, refuseReason, at = Date.now()}: NoticeDetails) {
    const notice: Notice = {
      id: this.world.nextId(),
      to: this.world.member(to).id,
      ...(from !== undefined && {from: this.world.member(from).id}),
      type,
      subType,
      text,
      at,
      read: false,
      ...(objectId !== undefined && {objectId}),
      ...(refuseReason && {refuseReason}),
    }
    this.all.push(notice)
    return notice
  }

  /** Adds a notice and shows it on the member's devices at once. */
  tell(details: NoticeDetails) {
    const notice = this.add(details)
    this.world.post.event(notice.to, {
      type: notice.type,
      sub_type: notice.subType,
      id: notice.id,
      desc: notice.text,
      body: notice.text || (bannerKeys[`${notice.type} ${notice.subType}`] ?? bannerKeys[notice.type] ?? notice.type),
      object_id: notice.objectId ?? '',
      refuse_reason: notice.refuseReason ?? '',
      premium_to: this.world.member(notice.to).membership === 'premium' ? '1' : '0',
      ...(notice.from !== undefined && this.world.introduce(notice.from, notice.to)),
    })
    return notice
  }

  /** A look at a profile, which its owner sees in the list and, when online, as it happens. */
  visit(from: number | string, to: number | string) {
    const [visitor, member] = [this.world.member(from), this.world.member(to)]
    const isInvisible = visitor.incognito.enabled || !this.world.canMeet(visitor, member)
    if (visitor.id === member.id || isInvisible) return
    const isNew = !member.visits.some(mark => mark.member === visitor.id)
    member.visits = [...member.visits.filter(mark => mark.member !== visitor.id), {member: visitor.id, at: Date.now()}]
    if (isNew) this.tell({from, to, type: 'visit'})
  }

  listOf(member: LiveMember, filter = '') {
    return this.all
      .filter(({to, type}) => to === member.id && (!filter || groups[filter]?.includes(type)))
      .sort((a, b) => b.at - a.at)
  }

  unreadOf(member: LiveMember) {
    return this.listOf(member).filter(({read}) => !read)
  }

  forget(a: number, b: number) {
    for (const notice of [...this.all]) {
      const isTheirs = (notice.to === a && notice.from === b) || (notice.to === b && notice.from === a)
      if (isTheirs) this.all.splice(this.all.indexOf(notice), 1)
    }
  }

  /** The service team's messages to a member; each member has the same ones to begin with. */
  teamMessages(member: LiveMember) {
    const known = this.team.get(member.id)
    if (known) return known
    const messages = teamMessages(member.language, () => this.world.nextId())
    this.team.set(member.id, messages)
    return messages
  }
}
