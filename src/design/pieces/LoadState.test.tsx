import { fireEvent, render, screen } from '@testing-library/react-native'
import { VordaTestProvider } from '../fixtures/VordaTestProvider'
import { LoadState } from './LoadState'

const load = (error: string | null, loading = false) => ({ error, loading, reload: jest.fn(async () => {}) })

test('shows a failure while another request still loads, and retries only the failed ones', () => {
  const loads = [load(null), load('You seem to be offline.'), load(null, true), load('Too many requests.')]
  render(<LoadState state={loads} />, { wrapper: VordaTestProvider })
  expect(screen.getByTestId('load-error')).toHaveTextContent(/You seem to be offline\./)
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }))
  expect(loads.map(({ reload }) => reload.mock.calls.length)).toEqual([0, 1, 0, 1])
})

test('shows the error without a retry button when the service responds with 404', () => {
  render(<LoadState state={{ ...load('We couldn’t find this receipt.'), status: 404 }} />, {
    wrapper: VordaTestProvider,
  })
  expect(screen.getByTestId('load-error')).toHaveTextContent(/We couldn’t find this receipt\./)
  expect(screen.queryByRole('button')).toBeNull()
})

test('shows a spinner while loading, and nothing when `skeleton` is null', () => {
  render(<LoadState state={load(null, true)} />, { wrapper: VordaTestProvider })
  expect(screen.getByRole('progressbar', { name: 'Loading' })).toBeOnTheScreen()
  screen.rerender(<LoadState state={load(null, true)} skeleton={null} />)
  expect(screen.toJSON()).toBeNull()
})
