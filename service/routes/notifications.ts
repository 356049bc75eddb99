/*
 * Lists a member's notices, marks them as read and counts what is still unread. Both marking
 * routes set `read` directly on the items from `notices.listOf` and store nothing afterwards, so
 * they depend on getting the stored notices and not copies.
 */
import {notice} from '../wire/contact'
import {isLimited} from '../world/contacts'
import {content, done, get, put} from './kit'

export const notifications = [
  get('/api/v4/notification', {query: ['start', 'size', 'timelimit', 'filter', 'format', 'nonread']}, call => {
    const {world, me, query} = call
    const [start, size] = [query.number('start') ?? 0, query.number('size') ?? 20]
    // The filter is applied before the cut, so `start` counts within the filtered list.
    const items = world.notices.listOf(me, query.text('filter')).slice(start, start + size)
    return content({NOTIFICATIONS: items.map(item => notice(call, me, item)), VISIBILITY: {smile: true}})
  }),

  put('/api/v4/notification/all', {}, ({world, me}) => {
    for (const item of world.notices.listOf(me)) item.read = true
    return done('settings_updated')
  }),

  put(
    '/api/v4/notification/{{id}}',
    {form: ['from_id?', 'to_id?', 'object_id?', 'type?', 'sub_type?']},
    ({world, me, slots}) => {
      // The search covers only the caller's own notices. An id that isn't among them changes
      // nothing and still gets the normal reply.
      const item = world.notices.listOf(me).find(({id}) => id === Number(slots.id))
      if (item) item.read = true
      return done('settings_updated')
    },
  ),

  get('/api/v4/account/statistic', {query: ['frontend', 'deviceos?']}, ({world, me}) => {
    const {contacts, conversations, notices} = world
    // Used for both `message` and `threadIds`, so the two agree. It counts conversations with
    // something unread, not single messages.
    const unread = conversations.listOf(me, true)
    // Spreading `false` adds no field: members without a limit get no `invitations_remain`, and
    // `ACTIONS` appears only when `demand` is `move`.
    return content({
      STATISTICS: {
        contactrequest: contacts.listOf(me, {unread: true}).length,
        message: unread.length,
        messageservice: notices.teamMessages(me).filter(({readAt}) => readAt === undefined).length,
        notifications: notices.unreadOf(me).length,
        threadIds: unread.map(({id}) => id),
        ...(isLimited(me) && {invitations_remain: me.invitationsLeft, free_invitations: 15}),
        visit_profile_remain: me.visitsLeft,
        free_visit_profiles: 1000,
      },
      ...(me.demand === 'move' && {ACTIONS: {force_download_tivrel: true}}),
    })
  }),
]
