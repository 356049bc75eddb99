/*
 * Finds the fields by their labels and throws if the form isn't rendered yet, so wait for it
 * first; nothing is submitted.
 */
import {fireEvent, screen} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import {TEST_CARDS} from '#/platform/payments/cardProvider'

/** Fills in the card form that is shown. */
export function typeCard(number: string = TEST_CARDS.pays) {
  const card = {[getDico('card_number')]: number, 'MM/YY': '12/39', CVC: '123'}
  for (const [label, value] of Object.entries(card)) fireEvent.change(screen.getByLabelText(label), {target: {value}})
}
