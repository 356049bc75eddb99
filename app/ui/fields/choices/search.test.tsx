/*
 * Checks how searching and choosing affect each other in the option lists, with fake timers in
 * place of the real pauses. One group holds a finger on a row while a search falls due. The other
 * types without letting time pass, and follows the answer that the typing itself sets.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {useState} from 'react'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {CheckList} from './CheckList'
import {ListItemSelectCustom} from './ListItemSelectCustom'
import type {Choice} from './options'

const data = [
  {id: 'FR', name: 'France'},
  {id: 'MA', name: 'Maroc'},
  {id: 'MQ', name: 'Martinique'},
]
const onChange = jest.fn()
const pass = (milliseconds: number) => act(() => void jest.advanceTimersByTime(milliseconds))

beforeEach(() => jest.useFakeTimers())
afterEach(() => {
  jest.useRealTimers()
  onChange.mockClear()
})

function ChooseCountry() {
  const [value, setValue] = useState<Choice>('FR')
  // Called at each render, so its last call holds the current answer.
  onChange(value)
  return <CheckList canSearch allowEmpty {...{data, value}} onChange={setValue} />
}

test.each([
  ['a check list', <CheckList key="check" canSearch {...{data, onChange}} />],
  [
    'a list in a form',
    <ListItemSelectCustom
      key="form"
      canSearch
      data={data}
      showValidate={false}
      input={{name: 'country', value: '', onChange}}
    />,
  ],
])('in %s the search waits for a tap that is under way', (_, list) => {
  renderWithStore(list)
  fireEvent.change(screen.getByRole('textbox'), {target: {value: 'mar'}})
  // Just short of the search's pause of 500, so the search falls due while the finger is down. The
  // hold of 1500 stays below the 3000 after which a touch no longer delays it.
  pass(450)
  const row = screen.getByText('Maroc')
  fireEvent.mouseDown(row)
  // Longer than the pause after which a search begins.
  pass(1500)
  fireEvent.mouseUp(row)
  fireEvent.click(row)
  // Typing "mar" leaves two rows and there was no answer to lose, so the only call comes from the
  // tap.
  expect(onChange.mock.calls).toEqual([['MA']])

  // The search that was held back follows 100 ms after the finger leaves.
  pass(500)
  expect(screen.queryByText('France')).toBeNull()
})

test.each([
  ['mar', null],
  ['maroc', 'MA'],
  ['fran', 'FR'],
  ['', 'FR'],
])('a search for "%s" changes the answer France to %j, and clearing it restores France', (text, expected) => {
  renderWithStore(<ChooseCountry />)
  const search = (value: string) => fireEvent.change(screen.getByRole('textbox'), {target: {value}})
  // Matches nothing and so clears the answer. The next text must still be judged against France,
  // not against this empty answer.
  search('x')
  search(text)
  // This runs before the list has followed the search.
  expect(onChange).toHaveBeenLastCalledWith(expected)
  search('')
  expect(onChange).toHaveBeenLastCalledWith('FR')

  search('maroc')
  // The search has already made Maroc the answer. The tap counts from France, the answer before
  // the search, so it chooses Maroc instead of removing it.
  fireEvent.click(screen.getByText('Maroc'))
  search('')
  expect(onChange).toHaveBeenLastCalledWith('MA')
})
