/*
 * Checks that dialogs never overlap: an interrupting notice closes an open dialog first, while a
 * dialog that waits its turn opens only after the others have gone. The tests run on fake timers
 * and let time pass in steps of five seconds, then look at the screen or at modalFlag, which tells
 * whether a dialog is open.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {useState} from 'react'
import {CongratulateModal} from '#/app/features/my-profile/photos/editorModals'
import {modalFlag, useTurn} from '#/app/navigation/modalFlag'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {ConfirmModal} from '#/app/ui/kit/dialogs/ConfirmModal'
import {getStatisticSuccess} from '#/core/store/actions/notifications'
import {ForceDownloadNewApp} from './ForceDownloadNewApp'

// A Jest hook may return only a promise or nothing, so void discards the returned object.
beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())
/**
 * The async variant also lets pending promises settle between timers, and act applies the
 * resulting React updates.
 */
const letTimePass = () => act(() => jest.advanceTimersByTimeAsync(5000))

function OpenDialog() {
  const [isOpen, setOpen] = useState(true)
  return <ConfirmModal visible={isOpen} onDismiss={() => setOpen(false)} />
}

test('the notice about the sibling’s app closes an open dialog, and opens once that has gone', async () => {
  const {store} = renderWithStore(
    <>
      <OpenDialog />
      <ForceDownloadNewApp />
    </>,
  )
  await letTimePass()
  const changes: boolean[] = []
  // Listens only after the first dialog has opened, so the list starts with its closing. [false,
  // true] then proves that it had gone before the notice came.
  const stop = modalFlag.onChange(isOpen => changes.push(isOpen))
  act(() => void store.dispatch(getStatisticSuccess({contactRequest: 0, forceDownloadTivrel: true})))
  await letTimePass()
  screen.getByText(/Je télécharge/)
  expect(changes).toEqual([false, true])
  stop()
})

test('the praise for visible photos waits until an open dialog has gone', async () => {
  renderWithStore(
    <>
      <OpenDialog />
      <CongratulateModal isDue />
    </>,
  )
  await letTimePass()
  expect(screen.queryByText(/^Super/)).toBeNull()
  fireEvent.click(screen.getByText('Annuler'))
  await letTimePass()
  // The first wait only sees the old dialog go; the praise comes during the second.
  expect(modalFlag.get()).toBe(false)
  await letTimePass()
  screen.getByText(/^Super/)
})

function FollowingDialog({title, isWanted}: {title: string; isWanted: boolean}) {
  const [isOver, setOver] = useState(false)
  return <ConfirmModal visible={useTurn(isWanted && !isOver)} textHeader={title} onDismiss={() => setOver(true)} />
}

test('of two dialogs that wait for an open one, the second opens only once the first has gone', async () => {
  const dialogs = (areWanted: boolean) => (
    <>
      <OpenDialog />
      <FollowingDialog title="First" isWanted={areWanted} />
      <FollowingDialog title="Second" isWanted={areWanted} />
    </>
  )
  // The waiting dialogs are not wanted at first, so that the open one surely comes before them.
  const {rerender} = renderWithStore(dialogs(false))
  await letTimePass()
  rerender(dialogs(true))
  for (const title of ['First', 'Second']) {
    // The first click closes the open dialog and brings "First", the second closes "First" and
    // brings "Second". getByText throws on several matches, so each click also proves that just
    // one dialog is there.
    fireEvent.click(screen.getByText('Annuler'))
    await letTimePass()
    screen.getByText(title)
  }
})
