import {fireEvent, screen} from '@testing-library/react'
import type {ProfileDetail} from '#/app/features/profile/ProfileDetail'
import {getDico} from '#/app/i18n/getDico'
import {allowTrouble, openApp} from '#/app/testing/renderInApp'

const mockOdd: {uuid?: number | string} = {}

jest.mock('#/app/features/profile/ProfileDetail', () => {
  const {ProfileDetail: Real}: {ProfileDetail: typeof ProfileDetail} = jest.requireActual(
    '#/app/features/profile/ProfileDetail',
  )
  return {
    ProfileDetail(props: Parameters<typeof Real>[0]) {
      mockOdd.uuid ??= props.uuid
      if (props.uuid === mockOdd.uuid) throw new Error('An odd member')
      return <Real {...props} />
    },
  }
})

test('a member who can’t be drawn doesn’t end the feed: the next try shows another one', async () => {
  allowTrouble(/An odd member/)
  await openApp({as: 'amina'})
  fireEvent.click(await screen.findByLabelText(getDico('re_check')))
  await screen.findAllByLabelText('info-block')
  expect(screen.queryByText(getDico('error_try_again'))).toBeNull()
})
