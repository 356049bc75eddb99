/*
 * Checks which store actions follow a request about support, testimonials, interviews, campaigns,
 * inspiration or translation, using a test phone signed in as amina and the service it talks to.
 * The first table covers success, the test after it covers what loading leaves in the state, and
 * the last table makes an endpoint fail twice, with a refusal and then with a foreign page. The
 * expected lists are compared whole, so a missing, extra or misplaced action fails the row. The
 * tickets, the click, the campaign and the story are built once and shared by both tables.
 */
import {
  postCampaignLogs,
  postCampaignLogsAttempt,
  postCampaignLogsFail,
  postCampaignLogsSuccess,
  sendFirebaseClickEvent,
  sendFirebaseClickEventAttempt,
  sendFirebaseClickEventFail,
  sendFirebaseClickEventSuccess,
} from '#/core/store/actions/campaigns'
import {
  getInspirationMsg,
  getInspirationMsgAttempt,
  setInspirationMsg,
  setInspirationMsgAttempt,
} from '#/core/store/actions/messages'
import {catchError, displayError, displaySuccess} from '#/core/store/actions/notices'
import {getBioTranslation, getBioTranslationAttempt, getBioTranslationFail} from '#/core/store/actions/profiles'
import {
  getInterviews,
  getInterviewsAttempt,
  getInterviewsError,
  getTestimonies,
  getTestimoniesAttempt,
  getTestimoniesError,
  getTicketCategories,
  postTestimonies,
  postTestimoniesAttempt,
  postTestimoniesError,
  postTestimoniesSuccess,
  submitAnonymousCustomerService,
  submitAnonymousCustomerServiceAttempt,
  submitAnonymousCustomerServiceError,
  submitAnonymousCustomerServiceSuccess,
  submitCustomerService,
  submitCustomerServiceAttempt,
  submitCustomerServiceError,
  submitCustomerServiceSuccess,
  ticketCategoryAttempt,
  ticketCategoryError,
} from '#/core/store/actions/support'
import {signedIn} from '#/core/testing/phone'

/**
 * Fields given by the caller are merged over the four defaults before anything is appended.
 * FormData's append adds a second entry when a name recurs, but an object has each name once, so a
 * caller's category would replace '7' instead of joining it.
 */
function ticketOf(fields: Record<string, string>) {
  const ticket = new FormData()
  const question = {category: '7', app: 'app-ios-2.1.0', device: 'app-ios-18.1', body: 'Bonjour'}
  for (const [name, value] of Object.entries({...question, ...fields})) ticket.append(name, value)
  return ticket
}

const ownTicket = submitCustomerService(ticketOf({subject: 'Mon abonnement'}))

const visitorsTicket = submitAnonymousCustomerService(ticketOf({login: 'Zoé', email: 'zoe@example.org'}))

const click = sendFirebaseClickEvent({
  velunora: {
    platform: 'ios',
    device: 'iPhone',
    os_version: '18.1',
    app_version: '2.1.0',
    user_id: '2001',
    user_gender: '2',
    premium: true,
  },
  payload: {threadId: 0},
})

const campaign = postCampaignLogs({data: {'iad-campaign-id': '4'}, uuid: 2001})

const story = postTestimonies({message: 'On se marie !'})

/**
 * The service's reply comes back twice in the expectations: whole in the success action, and as
 * its message, 'message_sent', in the toast.
 */
const sent = {success: {message: 'message_sent'}}

test.each([
  {
    asked: story,
    told: [postTestimoniesAttempt(true), postTestimoniesSuccess(), displaySuccess('sent_testimonies_success')],
  },
  {
    asked: ownTicket,
    told: [submitCustomerServiceAttempt(true), submitCustomerServiceSuccess(sent), displaySuccess('message_sent')],
  },
  {
    asked: visitorsTicket,
    told: [
      submitAnonymousCustomerServiceAttempt(true),
      submitAnonymousCustomerServiceSuccess(sent),
      displaySuccess('message_sent'),
    ],
  },
  {asked: click, told: [sendFirebaseClickEventAttempt(), sendFirebaseClickEventSuccess()]},
  {asked: campaign, told: [postCampaignLogsAttempt(true), postCampaignLogsSuccess()]},
])('$asked.type is sent', async ({asked, told}) => {
  const phone = await signedIn('amina')
  // answersTo gives the actions that follow the request, starting with the attempt; the asked
  // action itself isn't among them.
  expect(await phone.answersTo(asked)).toEqual(told)
})

test('ticket categories, interviews, suggestions and success stories are loaded', async () => {
  const phone = await signedIn('amina')
  for (const asked of [getTicketCategories(), getInterviews(1), getInspirationMsg()]) await phone.answersTo(asked)
  // Taken from the state after the three requests have been answered; a copy taken earlier would
  // still hold the state from before them.
  const {ticketCategory, home, getInspirationMessage} = phone.state
  expect(ticketCategory.categories).toContainEqual({id: 7, name: 'Mon abonnement et mes paiements'})
  expect(home.interviews).not.toEqual([])
  // arrayContaining with one anything() asks for at least one entry that is neither null nor
  // undefined, whatever its text.
  expect(getInspirationMessage).toMatchObject({isFetching: false, data: expect.arrayContaining([expect.anything()])})

  await phone.answersTo(getTestimonies(1))
  expect(phone.state.getTestimony).toMatchObject({data: {length: 3}})
  // Page 9 lies past the last story: the empty list replaces the three from page 1, and it doesn't
  // count as an error.
  await phone.answersTo(getTestimonies(9))
  expect(phone.state.getTestimony).toMatchObject({isFetching: false, data: [], error: ''})
})

/**
 * The text in error is what some refusal handlers pass on, so it reappears in the toast and in the
 * error actions of those requests that keep the service's message.
 */
const refused = {error: 'error_try_again'}

const toast = displayError('error_try_again')

/**
 * The status is 200, yet the body isn't one that the service would send, so the status alone can't
 * tell it from a success.
 */
const page = {page: 'Welcome', status: 200}

const TICKETS = 'POST /api/v4/tickets'

const CATEGORIES = 'GET /api/v4/tickets/categories'

const CLICK = 'POST /api/v3/firebaseClickEvent'

const TRANSLATION = 'GET /api/v4/translate/bio/{{uuid}}'

const STORIES = 'GET /api/v4/testimonials'

const POST_STORY = 'POST /api/v4/testimonials'

const INSPIRATION = 'GET /api/v3/chatInspiration'

const LOGS = 'POST /api/campaignlogs.json'

/**
 * Expected for a refusal and for a foreign page alike, so the service's own 'error_try_again'
 * isn't passed on here.
 */
const noStories = getTestimoniesError('Error in loading Testimonies...!!!')

/**
 * The store gets this fixed text, while the toast shows 'error_try_again', even when the answer
 * was a foreign page.
 */
const noTranslation = getBioTranslationFail('Get bio translate fail')

const noStory = postTestimoniesError('Error in posting Testimonies...!!!')

/** The actions that follow the attempt when the service refuses, and when the answer isn't the service's own. */
test.each([
  {
    asked: ownTicket,
    endpoint: TICKETS,
    attempt: submitCustomerServiceAttempt(true),
    onRefusal: [submitCustomerServiceError('error_try_again'), toast],
    onPage: [submitCustomerServiceError('perhaps_arrived'), displayError('perhaps_arrived')],
  },
  {
    asked: visitorsTicket,
    endpoint: TICKETS,
    attempt: submitAnonymousCustomerServiceAttempt(true),
    onRefusal: [submitAnonymousCustomerServiceError('error_try_again'), toast],
    onPage: [submitAnonymousCustomerServiceError('perhaps_arrived'), displayError('perhaps_arrived')],
  },
  {
    asked: click,
    endpoint: CLICK,
    attempt: sendFirebaseClickEventAttempt(),
    onRefusal: [sendFirebaseClickEventFail('error_try_again')],
    onPage: [sendFirebaseClickEventFail('Error while renew password...!!!'), catchError()],
  },
  {
    asked: campaign,
    endpoint: LOGS,
    attempt: postCampaignLogsAttempt(true),
    onRefusal: [postCampaignLogsFail('Has errors while post campaign logs'), catchError()],
    onPage: [postCampaignLogsFail('Has errors while post campaign logs'), catchError()],
  },
  {
    asked: getInspirationMsg(),
    endpoint: INSPIRATION,
    attempt: getInspirationMsgAttempt(),
    onRefusal: [],
    onPage: [],
  },
  {
    asked: setInspirationMsg(1),
    endpoint: 'POST /api/v3/chatInspiration',
    attempt: setInspirationMsgAttempt(),
    onRefusal: [],
    onPage: [catchError()],
  },
  {
    asked: story,
    endpoint: POST_STORY,
    attempt: postTestimoniesAttempt(true),
    onRefusal: [noStory, catchError()],
    onPage: [noStory],
  },
  {
    asked: getTestimonies(1),
    endpoint: STORIES,
    attempt: getTestimoniesAttempt(true),
    onRefusal: [noStories, catchError()],
    onPage: [noStories, catchError()],
  },
  {
    asked: getBioTranslation(3001),
    endpoint: TRANSLATION,
    attempt: getBioTranslationAttempt(),
    onRefusal: [noTranslation, toast, catchError()],
    onPage: [noTranslation, toast, catchError()],
  },
  {
    asked: getTicketCategories(),
    endpoint: CATEGORIES,
    attempt: ticketCategoryAttempt(true),
    onRefusal: [ticketCategoryError('Error ocured while fetching ticket categories.'), catchError()],
    onPage: [ticketCategoryError('Error ocured while fetching ticket categories.'), catchError()],
  },
  {
    asked: getInterviews(1),
    endpoint: 'GET /api/interviews.json',
    attempt: getInterviewsAttempt(true),
    onRefusal: [getInterviewsError('Error occured while fething interview(s) information.'), catchError()],
    onPage: [getInterviewsError('Error occured while fething interview(s) information.'), catchError()],
  },
] as const)('$asked.type is refused, or answered by another server', async row => {
  const {asked, endpoint, attempt, onRefusal, onPage} = row
  const phone = await signedIn('amina')
  phone.service.failNext(endpoint, refused)
  expect(await phone.answersTo(asked)).toEqual([attempt, ...onRefusal])
  // The same phone asks again, now with the other fault. The attempt is expected anew, which also
  // shows that a refused request doesn't block the next one of its type.
  phone.service.failNext(endpoint, page)
  expect(await phone.answersTo(asked)).toEqual([attempt, ...onPage])
})
