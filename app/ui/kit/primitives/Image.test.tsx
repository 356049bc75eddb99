import {act, fireEvent, render} from '@testing-library/react'
import {controls as network} from '#/platform/network'
import {Image} from './Image'

test('a picture that could not be loaded is asked for again when the network is back, any other is left alone', async () => {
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
  expect(pictures()[0]).not.toBe(lost)
  expect(pictures()[1]).toBe(there)
})
