/*
 * Opens screens while one kind of answer from the service holds values of an unexpected type, and
 * expects the screen to show its text with no crash reported. The replaced getter of
 * `responseText` rewrites matching answers according to the shared `oddity`. Each case must set it
 * before `openApp`, because answers read earlier would pass unchanged.
 */
import {screen} from '@testing-library/react'
import type {Destination} from '#/app/navigation/routeTypes'
import {openApp} from '#/app/testing/renderInApp'
import {controls as crashReporter} from '#/platform/vendors/crashReporter'

/** Changes the JSON of every answer whose address matches. */
let oddity: {at: RegExp; field: RegExp; becomes: string} | undefined

/**
 * The native getter is kept because the property defined below hides it. It needs the request as
 * `this`, hence the `call`.
 */
const {get} = Object.getOwnPropertyDescriptor(XMLHttpRequest.prototype, 'responseText')!
Object.defineProperty(XMLHttpRequest.prototype, 'responseText', {
  configurable: true,
  // The patterns in `at` have no `g` flag. With one, `test` would remember its last position and
  // could skip a matching answer.
  get(this: XMLHttpRequest) {
    const text: string = get!.call(this)
    return oddity?.at.test(this.responseURL) ? text.replace(oddity.field, oddity.becomes) : text
  },
})

const KARIM = 3001
/**
 * With the replacement used below, `"body":[4,9]` becomes `"body":{"0":4,"3":4}`, a record with
 * gaps in place of a list. An empty list doesn't match and stays as it is.
 */
const LIST = /"(interests|character_traits|body)":\[(\d+),?[^\]]*\]/g

test.each<[what: string, at: RegExp, field: RegExp, becomes: string, screen: Destination, shows: RegExp, as?: string]>([
  ['the last messages are numbers', /thread\/list/, /"subject":"[^"]*"/g, '"subject":12', ['Messages'], /^12$/],
  ['the messages are numbers', /thread\/\d+/, /"body":"[^"]*"/g, '"body":12', ['Chat', {uuid: KARIM}], /^12$/],
  [
    'members put records into their options',
    /thread\/\d+/,
    /"options":\{/g,
    '"parent_message":{"uuid":"1","body":{"odd":1}},"options":{"call_time":{"odd":1},',
    ['Chat', {uuid: KARIM}],
    /Karim/,
  ],
  ['the invitations are numbers', /invitation\/list/, /"message":"[^"]*"/g, '"message":12', ['Demandes'], /12/],
  [
    'no plan has a discount',
    /offer/,
    /"discount_percent":"[^"]*"/g,
    '"discount_percent":null',
    ['Subscription'],
    /19,99/,
    'youssef',
  ],
  ['her answers have gaps', /profile\/\d+/, LIST, '"$1":{"0":$2,"3":$2}', ['EditMyProfile'], /Amina/],
  ['his answers have gaps', /profile\/\d+/, LIST, '"$1":{"0":$2,"3":$2}', ['Profile', {uuid: KARIM}], /Karim/],
  ['names are numbers', /thread\/list/, /"name":"[^"]*"/g, '"name":12', ['Messages'], /^12$/, 'youssef'],
  [
    'places and times are numbers',
    /profile\/\d+/,
    /"(country_code|last_connection|city)":"[^"]*"/g,
    '"$1":12',
    ['Profile', {uuid: KARIM}],
    /Karim/,
  ],
  ['a team message has no title', /service-messages/, /"title":"[^"]*"/g, '"title":false', ['Messages'], /Karim/],
])('%s', async (_, at, field, becomes, destination, shows, as = 'amina') => {
  // The reports are shared by all cases, so those of the case before must go first.
  crashReporter.reports.length = 0
  oddity = {at, field, becomes}
  const app = await openApp({as, at: destination})
  await screen.findAllByText(shows)
  await app.atRest()
  // The second look catches a text that came up at first but was lost once the later answers had
  // arrived.
  await screen.findAllByText(shows)
  expect(crashReporter.reports).toEqual([])
})
