import type {ContactRequest, MemberFields} from '#/core/model/member'

const SHOWN_AT_ONCE = [
  'uuid',
  'name',
  'age',
  'entity',
  'isHijab',
  'online',
  'thumbnail',
  'primaryPhoto',
  'city',
  'country',
  'countryCode',
  'distance',
  'matchCriteriaPercentage',
  'onlyPicture',
] as const

/** What a route may carry of a member, to show them before the profile has come. */
export type Guest = Pick<MemberFields, (typeof SHOWN_AT_ONCE)[number]>

/** A member and their contact request refer to each other, so neither goes into a route as it is. */
export const guestOf = (member?: MemberFields | null): Guest =>
  Object.fromEntries(SHOWN_AT_ONCE.flatMap(field => (member?.[field] === undefined ? [] : [[field, member[field]]])))

/** What a route may carry of an invitation. */
export type PlainInvitation = Omit<ContactRequest, 'from' | 'isRefused'>

export const plainInvitationOf = ({from: _sender, ...plain}: ContactRequest): PlainInvitation => plain
