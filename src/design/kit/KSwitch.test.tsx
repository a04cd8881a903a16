import { fireEvent, render, screen } from '@testing-library/react-native'
import { KSwitch } from './KSwitch'

test('pressing a switch calls onChange with the other state, and the switch moves only when `checked` changes', () => {
  const change = jest.fn()
  const autoplay = (disabled = false) => (
    <KSwitch row showLabel={false} checked label="Autoplay" disabled={disabled} onChange={change} />
  )
  render(autoplay())
  expect(screen.getByText('Autoplay')).toBeVisible()
  fireEvent.press(screen.getByRole('switch', { name: 'Autoplay', checked: true }))
  expect(change.mock.calls).toEqual([[false]])
  expect(screen.getByRole('switch')).toBeChecked()

  screen.rerender(autoplay(true))
  fireEvent.press(screen.getByRole('switch', { disabled: true }))
  expect(change).toHaveBeenCalledTimes(1)
})
