import { fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { Button } from './Button'

test.each([
  ['enabled', {}, { dimmed: false, disabled: false, busy: false, presses: 1 }],
  ['disabled', { disabled: true }, { dimmed: true, disabled: true, busy: false, presses: 0 }],
  ['busy', { busy: true, disabled: true }, { dimmed: false, disabled: false, busy: true, presses: 0 }],
  ['inert', { inert: true }, { dimmed: false, disabled: true, busy: false, presses: 0 }],
])('a button that is %s (props %j) has the state %j', (_, props, expected) => {
  const press = jest.fn()
  render(
    <Button {...props} onPress={press}>
      Rent
    </Button>,
  )
  const button = screen.getByRole('button', { name: 'Rent' })
  fireEvent.press(button)
  const { disabled, busy } = button.props.accessibilityState
  const dimmed = (StyleSheet.flatten(button.props.style).opacity ?? 1) < 1
  expect({ dimmed, disabled, busy, presses: press.mock.calls.length }).toEqual(expected)
})
