import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { ClientError } from '@/client/http/ClientError'
import { InVorda } from '../fixtures/InVorda'
import { Button } from './Button'
import { Copy } from './Copy'
import { useAction } from './useAction'

let settle: { done: () => void; fail: (reason: unknown) => void }
const send = jest.fn(() => new Promise<void>((done, fail) => void (settle = { done, fail })))

function Rent() {
  const { busy, error, run } = useAction()
  return (
    <>
      <Button busy={busy} disabled={busy} onPress={() => void run(send)}>
        Rent
      </Button>
      <Copy accessibilityRole="alert">{error}</Copy>
    </>
  )
}

test('two taps within one frame rent once, and a failure says why until the next try', async () => {
  render(<Rent />, { wrapper: InVorda })
  const button = screen.getByRole('button', { name: 'Rent' })
  act(() => {
    fireEvent.press(button)
    fireEvent.press(button)
  })
  expect(send).toHaveBeenCalledTimes(1)
  expect(button).toBeBusy()
  expect(button).not.toBeDisabled()

  await act(async () => settle.fail(new ClientError('NETWORK_ERROR', 'offline', 0)))
  expect(button).not.toBeBusy()
  expect(screen.getByRole('alert')).toHaveTextContent('The service is unavailable. Please try again.')

  fireEvent.press(button)
  expect(screen.getByRole('alert')).toHaveTextContent('')
  await act(async () => settle.done())
  expect(button).not.toBeBusy()
})
