/*
 * Checks that a component which throws while it is drawn takes only its own row or dialog with it,
 * and that the failure reaches the crash reporter once. `Name` provides the failure, and the
 * shared list of reports is emptied before each test.
 */
import {screen} from '@testing-library/react'
import {Text} from 'react-native'
import {allowTrouble, renderInApp, until} from '#/app/testing/renderInApp'
import {controls as crashReporter} from '#/platform/vendors/crashReporter'
import {BottomModal} from '../modals/BottomModal'
import {FlatList} from '../widgets/FlatList'

/**
 * The cast hides a number from the type checker, but 12 has no `toUpperCase` and throws during
 * drawing, while 'amina' gives AMINA.
 */
const Name = ({name}: {name: unknown}) => <Text>{(name as string).toUpperCase()}</Text>

beforeEach(() => {
  crashReporter.reports.length = 0
  allowTrouble(/toUpperCase/)
})

test('a row that can’t be drawn is left out and reported, until it can be', async () => {
  const rows = (second: unknown) => (
    <FlatList
      data={['amina', second, 'salma'].map((name, id) => ({id, name}))}
      renderItem={({item}) => <Name name={item.name} />}
    />
  )
  const {rerender} = await renderInApp(rows(12))
  await screen.findByText('SALMA')
  // AMINA and SALMA match; the row between them, with 12, is missing.
  expect(screen.getAllByText(/^[A-Z]+$/)).toHaveLength(2)
  expect(crashReporter.reports).toHaveLength(1)
  rerender(rows('karim'))
  await screen.findByText('KARIM')
})

test('a dialog that can’t be drawn is dismissed, and the page stays', async () => {
  const onDismiss = jest.fn()
  await renderInApp(
    <>
      <Text>Page</Text>
      <BottomModal visible onDismiss={onDismiss}>
        <Name name={12} />
      </BottomModal>
    </>,
  )
  await until(() => onDismiss.mock.calls.length)
  expect(screen.getByText('Page')).toBeTruthy()
  expect(crashReporter.reports).toHaveLength(1)
})
