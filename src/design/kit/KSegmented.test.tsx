import { fireEvent, render, screen } from '@testing-library/react-native'
import { KSegmented } from './KSegmented'

const options = [
  { value: 'TOP', label: 'Top' },
  { value: 'NEWEST', label: 'Newest' },
]

test('marks the chosen option, and reports the pressed one', () => {
  const change = jest.fn()
  render(<KSegmented label="Sort" options={options} value="TOP" onChange={change} />)
  expect(screen.getByRole('radio', { checked: true })).toHaveTextContent('Top')
  fireEvent.press(screen.getByRole('radio', { checked: false }))
  expect(change).toHaveBeenCalledWith('NEWEST')
})
