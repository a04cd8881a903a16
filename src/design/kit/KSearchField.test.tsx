import { fireEvent, render, screen } from '@testing-library/react-native'
import { createRef, useState } from 'react'
import { TextInput } from 'react-native'
import { KSearchField } from './KSearchField'

test('the clear button empties the search field and moves the focus back to it', () => {
  const focus = jest.spyOn(TextInput.prototype, 'focus')
  const field = createRef<TextInput>()
  const submit = jest.fn()
  function Search() {
    const [query, setQuery] = useState('revenge')
    const texts = { label: 'Search', clearLabel: 'Clear search' }
    return <KSearchField ref={field} value={query} onChange={setQuery} onSubmit={submit} {...texts} />
  }
  render(<Search />)
  fireEvent(screen.getByLabelText('Search'), 'submitEditing')
  expect(submit).toHaveBeenCalledWith('revenge')

  fireEvent.press(screen.getByRole('button', { name: 'Clear search' }))
  expect(screen.getByLabelText('Search')).toHaveDisplayValue('')
  expect(screen.queryByRole('button')).toBeNull()
  expect(focus).toHaveBeenCalledTimes(1)
  field.current?.focus()
  expect(focus).toHaveBeenCalledTimes(2)
})
