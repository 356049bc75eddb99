/*
 * Opens the page of the birth date from its row and follows the link to the customer service, once
 * with a birthday and once without.
 */
import {fireEvent, screen} from '@testing-library/react'
import {renderInApp, until} from '#/app/testing/renderInApp'
import {Birthdate} from './Birthdate'

// Someone born on 1 January has already had this year's birthday on whatever day the test runs, so
// the age is 30 all year.
test.each([
  [`${new Date().getFullYear() - 30}-1-1`, '30 ans'],
  ['', undefined],
])('the page of the birth date "%s" shows the age, and leads to the customer service', async (birthday, age) => {
  const app = await renderInApp(<Birthdate birthdate="the date" defaultBirthday={birthday} />)
  fireEvent.click(screen.getByText('the date'))
  const link = await screen.findByText('service client')
  expect(screen.queryByText(/ ans$/)?.textContent).toBe(age)
  fireEvent.click(link)
  await until(() => app.state.contactServicePopup.open)
})
