/*
 * Takes in tickets, app ratings and testimonials, and serves the public lists beside them. Tickets
 * are appended to `world.tickets`, whereas testimonials go to the front of `world.testimonies`,
 * which the paged route cuts into slices. The two rating routes depend on each other: POST stores
 * the stars in `me.appRating`, and PUT is refused until that has happened.
 */
import {interviews, ticketSubjects} from '../world/support'
import {say} from '../world/texts'
import {content, done, get, misuse, post, put, Refusal} from './kit'

const PAGE_SIZE = 3

const rating = [
  ...['rating', 'review', 'appVersion', 'appName', 'deviceOS', 'deviceOSVersion'],
  ...['dateInstallAppVersion', 'deviceModel', 'deviceUUID'],
]

export const support = [
  get('/api/v4/tickets/categories', {open: 'either'}, ({language}) =>
    content({CATEGORIES: {category: ticketSubjects.map(({id, name}) => ({id, name: say(name, language)}))}}),
  ),

  // Visitors say who they are, members need not.
  post(
    '/api/v4/tickets',
    {open: 'either', parts: ['login?', 'email?', 'category', 'subject?', 'app', 'device', 'body', 'attachments?']},
    ({world, me, body}) => {
      // Empty unless both login and address are given, which makes the check below refuse the
      // ticket. A session takes precedence over both.
      const visitor = body.text('login') && body.text('email') && `${body.text('login')} <${body.text('email')}>`
      const from = me?.id ?? visitor
      if (!from) throw new Refusal('email_is_required', 400, 'a ticket from nobody')
      if (!ticketSubjects.some(({id}) => id === body.number('category'))) throw new Refusal('category_is_required')
      const screenshot = body.file('attachments')?.name
      const ticket = {from, subject: body.text('subject'), text: body.text('body')}
      // Only the name of the attached file is kept, and without a file the ticket has no
      // `screenshot` key at all.
      world.tickets.push(screenshot ? {...ticket, screenshot} : ticket)
      return done('message_sent')
    },
  ),

  post('/api/rating.json', {parts: rating}, ({me, body}) => {
    // A missing rating counts as 0 and is refused with the others outside 1 to 5.
    const stars = body.number('rating') ?? 0
    if (stars < 1 || stars > 5) throw misuse(`${stars} stars`)
    me.appRating = stars
    return done('confirm_rating_sent')
  }),

  // Satisfied members send their words again, for the app store.
  put('/api/rating.json', {parts: rating}, ({me, body}) => {
    if (!me.appRating || !body.text('review')) {
      throw misuse('a review without a rating or without words')
    }
    return done('confirm_rating_sent')
  }),

  get('/api/v4/testimonials', {open: true, query: ['page']}, ({world, query}) => {
    // Pages count from 1: page 2 starts at index 3 and holds items 3 to 5. A page past the end
    // gives an empty list.
    const start = ((query.number('page') ?? 1) - 1) * PAGE_SIZE
    return world.testimonies.slice(start, start + PAGE_SIZE)
  }),

  post('/api/v4/testimonials', {form: ['message']}, ({world, me, body}) => {
    const message = body.text('message').trim()
    if (!message) throw new Refusal('content_is_required')
    const date = new Date().toISOString().slice(0, 10)
    // Put in front, so the newest is first on page 1 and older ones move back by one. The date is
    // the day in UTC.
    world.testimonies.unshift({id: world.nextId(), date, message, nom: me.name, pseudo: me.login})
    return done('sent_testimonies_success')
  }),

  get('/api/interviews.json', {open: true}, ({at}) =>
    interviews.map(({picture, ...interview}) => {
      // The link takes the place of `picture`, which is left out of the answer.
      const url = at(`/gifs/200/${picture}.gif`)
      return {...interview, minipic: url, pictures: [url]}
    }),
  ),
]
