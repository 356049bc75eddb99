/*
 * Calls `LogService` and reads back what reached analytics and attribution through the `controls`
 * of their modules. What is reported depends on three things the tests set up: the stored
 * environment, the stored member and campaign, and the system the device poses as. All of these
 * outlive a test, as do the recorded events, so they are put back before each one.
 */
import {poseAs} from '#/platform/device'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import {controls as analytics} from '#/platform/vendors/analytics'
import {controls as attribution} from '#/platform/vendors/attribution'
import {getConfigs} from './environment'
import {ANALYTIC_EVENTS, LogService, onSendEventTrackingPaymentAmount} from './LogService'

const purchase = {price: '59.99', currency: 'EUR', transactionId: 't1', sku: 'pass'}

beforeEach(async () => {
  await keyValueStore.multiRemove(['envSet', 'uuid', 'adjust_attribution', 'paymentAmount'])
  analytics.events.length = 0
  attribution.events.length = 0
  // The system decides event names and tokens, and the free trial test leaves the device posing as
  // an iPhone.
  poseAs({os: 'android'})
})

test('a woman who registered is reported to both services', async () => {
  // Gender 2 is a woman. Analytics gets only the number split from the campaign name, 42, while
  // attribution gets the whole name.
  await LogService.sendLogConfirmRegisterEvent('Spring (42)', 2002, 2)
  expect(analytics.member).toMatchObject({id: '2002', properties: {gender: 'Female', subscription: 'True'}})
  expect(analytics.events).toEqual([{name: 'inscription_android', parameters: {campaignid: '42'}}])
  const origin = {id_user: '2002', id_campaign: 'Spring (42)'}
  expect(attribution.events).toMatchObject([
    {callbackId: 'register_callback', parameters: {event_name: 'register', platform: 'android', ...origin}},
    {callbackId: 'woman_register', parameters: {event_name: 'woman_register', ...origin}},
  ])
})

test('a subscription is reported with what is known of the member', async () => {
  await LogService.sendSubscriptionEventAdjust(purchase, true)
  // Neither a uuid nor a campaign is stored yet, so both are empty strings, which `given` drops
  // from the parameters.
  const [anonymous] = attribution.events
  expect(anonymous).toMatchObject({revenue: 59.99, currency: 'EUR', transactionId: 't1'})
  expect(anonymous!.parameters).toMatchObject({amount: '59.99', credit_card: 'No', sku: 'pass'})
  expect(Object.keys(anonymous!.parameters)).not.toEqual(expect.arrayContaining(['id_user']))

  await keyValueStore.setItem('uuid', '2001')
  await keyValueStore.setItem('adjust_attribution', JSON.stringify({campaign: 'Spring (42)'}))
  // The first event is still in the array, so this one is at index 1.
  await LogService.sendSubscriptionEventAdjust({...purchase, credit: true}, true)
  expect(attribution.events[1]!.parameters).toMatchObject({
    id_user: '2001',
    id_campaign: 'Spring (42)',
    credit_card: 'Yes',
  })
})

test('of a notification only the kind is reported, never its text', async () => {
  const data = {tag: 'message', notif_type: 'reload_app', body: 'My number is 0612345678', pseudo: 'Amina'}
  // The kind may stand at the top level or under `data`; `withKindOnly` reads both shapes and
  // gives the same result.
  for (const payload of [data, {data}]) {
    await LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.FOREGROUND_NOTIF_RECEIVED, {payload: JSON.stringify(payload)})
  }
  // The payload is compared as text, so `tag` has to stay ahead of `notif_type`.
  const told = {name: 'foreground_notif_received', parameters: {payload: '{"tag":"message","notif_type":"reload_app"}'}}
  expect(analytics.events).toEqual([told, told])
})

test.each([
  ['staging', JSON.stringify(getConfigs('stage'))],
  ['an unreadable environment', '{'],
])('%s reports nothing and throws no error', async (_, environment) => {
  // '{' isn't valid JSON. The calls below are awaited, so a rejection would fail the test as
  // surely as a reported event.
  await keyValueStore.setItem('envSet', environment)
  await LogService.sendLogFirstLaunchEvent()
  await LogService.sendSubscriptionEventAdjust(purchase, false)
  expect([...analytics.events, ...attribution.events]).toEqual([])
})

test('the free trial is reported only on iPhones', async () => {
  await LogService.sendIosFreeTrialEventAdjust()
  // On Android the call still resolves, but tracks nothing. This has to be checked before the
  // device changes its pose.
  expect(attribution.events).toEqual([])
  poseAs({os: 'ios'})
  await LogService.sendIosFreeTrialEventAdjust()
  expect(attribution.events).toMatchObject([{callbackId: 'free_trial_callback'}])
})

test('the amount of a finished purchase is reported once', async () => {
  await keyValueStore.setItem('paymentAmount', '59.99')
  await onSendEventTrackingPaymentAmount()
  // The first call removed the stored amount, so this one finds none and returns early.
  await onSendEventTrackingPaymentAmount()
  expect(await keyValueStore.getItem('paymentAmount')).toBeNull()
  expect(analytics.events).toEqual([{name: 'Confirm_payment_amount', parameters: {amount: 59.99}}])
})
