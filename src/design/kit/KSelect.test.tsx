import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { screenReader } from '@/platform/screenReader'
import { VordaTestProvider } from '../fixtures/VordaTestProvider'
import { KSelect } from './KSelect'

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const WORKS = ['Second Spring', 'Cold Harbour', 'The Seventh Contract', 'Rooftop Promise']
const options = (count: number) =>
  Array.from({ length: count }, (_, place) => ({
    value: String(place),
    label: WORKS[place] ?? `Work ${place}`,
    detail: place === 1 ? 'Rented in May' : undefined,
    disabled: place === 3,
  }))

const change = jest.fn()

function Choice({ count }: { count: number }) {
  const [value, setValue] = useState('0')
  const choose = (next: string) => {
    change(next)
    setValue(next)
  }
  return <KSelect label="Work" value={value} options={options(count)} onChange={choose} />
}

const show = (count: number) => render(<Choice count={count} />, { wrapper: VordaTestProvider })
const field = () => screen.getByRole('button', { name: /^Work, / })
const listed = () => screen.getAllByRole('radio').map(option => option.props.accessibilityLabel)

test('shows 5 options as radio buttons, 15 in a sheet, and 16 in a sheet with a search field', () => {
  show(5)
  expect(screen.getAllByRole('radio')).toHaveLength(5)

  screen.rerender(<Choice count={15} />)
  expect(screen.queryAllByRole('radio')).toHaveLength(0)
  fireEvent.press(field())
  expect(screen.getAllByRole('radio')).toHaveLength(15)
  expect(screen.queryByLabelText('Search')).toBeNull()

  screen.rerender(<Choice count={16} />)
  expect(screen.getByLabelText('Search')).toBeOnTheScreen()
})

test('picking an option closes the sheet, and calls onChange only when the value changes', () => {
  show(6)
  fireEvent.press(field())
  fireEvent.press(screen.getByRole('radio', { name: 'Second Spring', checked: true }))
  expect(field()).toBeCollapsed()
  expect(change).not.toHaveBeenCalled()

  fireEvent.press(field())
  fireEvent.press(screen.getByRole('radio', { name: 'Rooftop Promise' }))
  expect(change).not.toHaveBeenCalled()
  fireEvent.press(screen.getByRole('radio', { name: 'Cold Harbour, Rented in May' }))
  expect(change.mock.calls).toEqual([['1']])
  expect(screen.getByRole('button', { name: 'Work, Cold Harbour' })).toBeCollapsed()
})

test('the search ignores case and full-width letters, and announces the number of results after a pause in typing', async () => {
  const announce = jest.spyOn(screenReader, 'announce')
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
  const type = (query: string) => fireEvent.changeText(screen.getByLabelText('Search'), query)
  show(20)
  fireEvent.press(field())

  type('ｃ')
  await pass(399)
  type('ＣＯＬＤ ')
  expect(listed()).toEqual(['Cold Harbour, Rented in May'])
  await pass(399)
  expect(announce).not.toHaveBeenCalled()
  await pass(1)
  expect(announce.mock.calls).toEqual([['1 result']])

  type('in may')
  expect(listed()).toHaveLength(1)
  type('nothing like it')
  expect(screen.getByText('No matches')).toBeOnTheScreen()
  type('  ')
  expect(listed()).toHaveLength(20)

  type('spring')
  fireEvent.press(screen.getByRole('radio', { name: 'Second Spring' }))
  await pass(1000)
  fireEvent.press(field())
  expect(listed()).toHaveLength(20)
  expect(announce).toHaveBeenCalledTimes(1)
})
