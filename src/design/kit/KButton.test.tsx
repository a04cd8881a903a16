import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { KButton } from './KButton'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

test('a loading button ignores presses at once, and hides its label only after 200 ms', async () => {
  const rent = jest.fn()
  const button = (loading: boolean) => (
    <KButton loading={loading} onPress={rent}>
      Rent for 30 coins
    </KButton>
  )
  render(button(true))
  fireEvent.press(screen.getByRole('button', { name: 'Rent for 30 coins', busy: true }))
  expect(rent).not.toHaveBeenCalled()

  await wait(150)
  screen.rerender(button(false))
  await wait(1000)
  expect(screen.getByText('Rent for 30 coins')).toBeVisible()
  fireEvent.press(screen.getByRole('button', { busy: false }))
  expect(rent).toHaveBeenCalledTimes(1)

  screen.rerender(button(true))
  await wait(200)
  expect(screen.getByText('Rent for 30 coins')).not.toBeVisible()
  expect(screen.getByRole('button', { name: 'Rent for 30 coins' })).toBeVisible()
})

test('a button tells screen readers the state in `accessibilityState`, even if `loading` or `disabled` differ', () => {
  render(
    <KButton loading disabled={false} accessibilityState={{ disabled: true, busy: false }}>
      {0}
    </KButton>,
  )
  expect(screen.getByRole('button', { name: '0', disabled: true, busy: false })).toBeOnTheScreen()
})
