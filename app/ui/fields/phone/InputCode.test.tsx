/*
 * Tests the four code boxes inside a form that submits itself. Each test draws the form, types or
 * deletes in single boxes, and compares two things: the contents with the place of the focus, and
 * the list of codes that were sent. The code must go out once whenever the boxes become full, and
 * not again while they stay full.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {Field} from '#/app/ui/kit/wrappers/Field'
import {Form, type FormInputs} from '#/app/ui/kit/wrappers/Form'
import {changeForm, fillForm} from '#/core/store/actions/forms'
import {device, poseAs} from '#/platform/device'
import {type CodeInputValue, textsOf} from './codeBoxes'
import {InputCode} from './InputCode'

const box = (number: number) => screen.getByLabelText<HTMLInputElement>(`Code de vérification ${number}/4`)
const type = (number: number, text: string) => fireEvent.change(box(number), {target: {value: text}})
const deleteIn = (number: number) => fireEvent.keyDown(box(number), {key: 'Backspace'})

/** The four boxes, with a star at the one that has the focus. */
const boxes = () => [1, 2, 3, 4].map(n => box(n).value + (box(n) === document.activeElement ? '*' : '')).join(' ')

/**
 * `sent` is filled in place by later submits, so a test can keep its reference. The validation
 * fails while a box is empty, so an incomplete code does not reach `send`.
 */
function codeForm() {
  const sent: string[] = []
  const validate = ({checkCode}: {checkCode?: CodeInputValue}) => ({
    checkCode: textsOf(checkCode).includes('') ? 'x' : '',
  })
  const send = ({checkCode}: {checkCode: CodeInputValue}) => void sent.push(textsOf(checkCode).join(''))
  const Screen = Form({form: 'Code', validate})(
    ({handleSubmit, otp}: Pick<FormInputs, 'handleSubmit'> & {otp?: string}) => (
      <Field name="checkCode" component={InputCode} autoSubmit handleSubmit={handleSubmit(send)} otp={otp} />
    ),
  )
  return {Screen, sent}
}

test('typing moves from box to box, and the last digit sends the code', () => {
  const {Screen, sent} = codeForm()
  renderWithStore(<Screen />)
  expect(boxes()).toBe('*   ')
  type(1, '1')
  // None of these is a digit, so box 2 stays empty and keeps the focus.
  for (const junk of [' ', '.', 'x']) type(2, junk)
  expect(boxes()).toBe('1 *  ')
  for (const number of [2, 3, 4]) type(number, String(number))
  expect([boxes(), sent]).toEqual(['1 2 3 4*', ['1234']])
  // The newer digit replaces the 4. The boxes were full before and after, so nothing is sent
  // again.
  type(4, '45')
  expect([boxes(), sent]).toEqual(['1 2 3 5*', ['1234']])
})

test('in an empty box the delete key goes back one box, and the next press deletes there', () => {
  const {Screen} = codeForm()
  renderWithStore(<Screen />)
  // There is no box before the first, so this press changes nothing.
  deleteIn(1)
  type(1, '1')
  type(2, '2')
  // The focus moves to box 2, but its digit stays until the next press. The focus must also not
  // jump forward again to the empty box 3.
  deleteIn(3)
  expect(boxes()).toBe('1 2*  ')
  type(2, '')
  expect(boxes()).toBe('1 *  ')
  type(2, '3')
  expect(boxes()).toBe('1 3 * ')
})

test('a complete code fills all boxes, even if they are not empty', () => {
  const {Screen, sent} = codeForm()
  const {store} = renderWithStore(<Screen />)
  type(1, '12 34')
  // The 4 that stood in the box is followed by a whole new code, 5678, which replaces all four
  // digits.
  type(4, '45678')
  expect([boxes(), sent]).toEqual(['5 6 7 8*', ['1234']])
  // Emptying the field puts the focus back in box 1 and lets the next complete code be sent.
  act(() => void store.dispatch(changeForm('Code', 'checkCode', '')))
  expect(boxes()).toBe('*   ')
  type(1, '4321')
  expect(sent).toEqual(['1234', '4321'])
})

// Only a four-digit code on Android is taken over. The digit 6 occurs in the expected text of that
// case alone, so it also tells whether one submit is due.
test.each([
  ['android', '9876', '9 8 7 6*'],
  ['android', '987654', '*   '],
  ['ios', '9876', '*   '],
] as const)('on %s the text message with %s leaves "%s"', (os, otp, expected) => {
  // The platform is shared by the tests, so it is put back at the end.
  const before = device.os
  poseAs({os})
  const {Screen, sent} = codeForm()
  const {rerender} = renderWithStore(<Screen otp="" />)
  rerender(<Screen otp={otp} />)
  expect([boxes(), sent.length]).toEqual([expected, expected.includes('6') ? 1 : 0])
  poseAs({os: before})
})

// Were the stored code shown even for a moment, the full boxes would submit it.
test('a code that was typed earlier is gone, and not sent again', () => {
  const {Screen, sent} = codeForm()
  renderWithStore(
    <Screen />,
    fillForm('Code', {checkCode: {inputText1: '1', inputText2: '2', inputText3: '3', inputText4: '4'}}),
  )
  expect([boxes(), sent]).toEqual(['*   ', []])
})
