/*
 * Loses one of two pictures while the network is off, then compares the elements on the page.
 */
import {act, fireEvent, render} from '@testing-library/react'
import {controls as network} from '#/platform/network'
import {Image} from './Image'

test('only a picture that could not be loaded is requested again when the network is back', async () => {
  const {container} = render(
    <>
      <Image source="https://velunora.test/lost.jpg" />
      <Image source="https://velunora.test/there.jpg" />
    </>,
  )
  const pictures = () => [...container.querySelectorAll('img')]
  const [lost, there] = pictures()
  act(network.goesOff)
  fireEvent.error(lost!)
  await act(async () => {})
  act(network.comesBack)
  // A new request shows as a new element, because a changed `key` makes React mount the picture
  // again.
  expect(pictures()[0]).not.toBe(lost)
  expect(pictures()[1]).toBe(there)
})
