/*
 * Checks how replies of the service become the app's own objects for counters, subscriptions,
 * cards, offers and support texts. The inputs mix numbers, text and missing fields, and the
 * expectations show which are converted, renamed or left out.
 */
import {AgeFilter, buildPaymentInfoFromJson, buildStatisticFromJson, buildSubscriptionFromJson} from './account'
import {buildOfferFromJson, buildPromotionFromJson} from './offer'
import {buildInterviewFromJson, buildTestimonyFromJson} from './support'

test('counters that the service doesn’t send stay absent', () => {
  const STATISTICS = {contactrequest: 2, message: 0, messageservice: 1, notifications: 3, invitations_remain: 0}
  const counters = {contactRequest: 2, message: 0, messageService: 1, notifications: 3}
  // `threadIds` is dropped when it isn't a list, as with the text "none". The remaining
  // invitations aren't taken over in either reply.
  expect(buildStatisticFromJson({STATISTICS: {...STATISTICS, threadIds: 'none'}})).toEqual(counters)
  const granted = {free_invitations: 4, threadIds: [44]}
  const reply = {STATISTICS: {...STATISTICS, ...granted}, ACTIONS: {force_download_tivrel: true}}
  expect(buildStatisticFromJson(reply)).toEqual({
    ...counters,
    threadIds: [44],
    freeInvitation: 4,
    forceDownloadTivrel: true,
  })
})

// False, "0" and an empty list all mean that there is no subscription and give an empty object.
// `stateDesabo` has two forms: "0" becomes false, while an object is split into the dates of the
// request and the confirmation.
test.each([
  [false, {}],
  ['0', {}],
  [[], {}],
  [
    {abo_name: 'Plus', type: 'google', stateDesabo: '0'},
    {name: 'Plus', kind: 'google', stateDesabo: false},
  ],
  [
    {abonnement: 3, stateDesabo: {dateDemande: '2025-01-05', dateConfirmation: '2025-01-06'}},
    {id: 3, unsubscribeDateAsk: '2025-01-05', unsubscribeDateConfirm: '2025-01-06'},
  ],
])('the subscription %j', (abonnement, subscription) => {
  expect(buildSubscriptionFromJson(abonnement)).toEqual(subscription)
})

// The text "0" is truthy in JavaScript, so the value can't be judged by truthiness alone.
test.each([
  [1, true],
  ['1', true],
  ['0', false],
  [undefined, false],
])('whether a card is stored, sent as %j', (value, kept) => {
  expect(buildPaymentInfoFromJson({value, id_utilisateur: 5})).toEqual({uuid: 5, value: kept})
})

test('a plan and a promotion are read from different fields', () => {
  // One input for both builders, so each shows what it ignores: the offer leaves out the regular
  // total and the free trial, the promotion the discount and the months.
  const offer = {
    id: 214,
    total: '39,99€',
    discount_percent: '-30 %',
    month: 3,
    regular_total: '59,99€',
    free_trial: '3D',
  }
  expect(buildOfferFromJson(offer)).toEqual({id: 214, total: '39,99€', discountPercent: '-30 %', month: 3})
  expect(buildPromotionFromJson(offer)).toEqual({id: 214, total: '39,99€', regularTotal: '59,99€', freeTrial: '3D'})
})

test('interviews and testimonies', () => {
  const question = {question: 'Où ?', answer: 'Ici.', order: 1}
  // Ids and orders sent as text become numbers, and a question loses its own id, here 9.
  expect(buildInterviewFromJson({id: '4', order: '2', temoin_desc: 'Lyon', questions: [{...question, id: 9}]})).toEqual(
    {
      id: 4,
      order: 2,
      temoinDescription: 'Lyon',
      questions: [question],
    },
  )
  expect(buildInterviewFromJson({id: 4, order: 2, questions: []}).questions).toEqual([])
  expect(buildTestimonyFromJson({id: '6', nom: 'Karim'})).toEqual({id: 6, nom: 'Karim'})
})

test('the default age filter accepts all ages', () => {
  // Spreading copies the fields into a plain object. The full range from 18 to 99 is set even
  // though the filter starts disabled.
  expect({...new AgeFilter()}).toEqual({enable: false, ageStart: 18, ageEnd: 99})
})
