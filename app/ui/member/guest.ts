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

/** The fields of a member that a route may carry, to show them before the profile has loaded. */
export type Guest = Pick<MemberFields, (typeof SHOWN_AT_ONCE)[number]>

/** A member and their contact request refer to each other, so a route can carry neither of them whole. */
export const guestOf = (member?: MemberFields | null): Guest =>
  Object.fromEntries(SHOWN_AT_ONCE.flatMap(field => (member?.[field] === undefined ? [] : [[field, member[field]]])))

/** The fields of an invitation that a route may carry. */
export type PlainInvitation = Omit<ContactRequest, 'from' | 'isRefused'>

export const plainInvitationOf = ({from: _sender, ...plain}: ContactRequest): PlainInvitation => plain
