/*
 * Opens the feedback screen in the whole app, presses through it as a member would, and reads the
 * request that results or the photo behind the card.
 */
import {fireEvent, screen} from '@testing-library/react'
import {openApp, until} from '#/app/testing/renderInApp'
import {display} from '#/platform/display'

const FEEDBACK = 'POST /api/v4/call/feedback/{{toUserId}}'

// The second row presses send before choosing a reason. That must send nothing, or the first
// request would not carry reason 2. The third leaves the text field empty and so expects the bare
// key.
test.each([
  [['Très bien'], {feeling: 'happy'}],
  [['Pas très bien', 'Envoyer', '2', 'Envoyer'], {feeling: 'average', experience: 'reason_call_bad_2'}],
  [['Pas très bien', '4', 'Envoyer'], {feeling: 'average', experience: 'other'}],
])('pressing %j sends %j', async (presses, rating) => {
  const {service} = await openApp({as: 'youssef', at: ['CallFeedback', {callId: 7, callTime: '01:05', youId: 2001}]})
  for (const name of presses) {
    // The send button is found by its text, the faces and reasons by their accessibility labels; a
    // reason's label is its id.
    fireEvent.click(await (name === 'Envoyer' ? screen.findByText(name) : screen.findByLabelText(name)))
  }
  const {address, body} = await until(() => service.requestsTo(FEEDBACK)[0])
  expect(address).toContain('/2001')
  expect(JSON.parse(body)).toEqual({...rating, call_id: 7, call_time: '01:05'})
})

test('a member who has set the system to reduce transparency sees no photo behind the question', async () => {
  let answer = (_reduces: boolean) => {}
  // The promise stays open until `answer` is called, so the photo can be seen before it has to go.
  jest.spyOn(display, 'reducesTransparency').mockReturnValueOnce(new Promise(resolve => (answer = resolve)))
  const photo = 'https://static.invalid/amina.jpg'
  await openApp({as: 'youssef', at: ['CallFeedback', {callId: 7, callTime: '01:05', youId: 2001, photo}]})
  const ground = () => document.querySelector(`img[src="${photo}"]`)
  await until(ground)
  answer(true)
  await until(() => !ground())
})
