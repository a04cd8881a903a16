import { render, screen } from '@testing-library/react-native'
import { KChip, type KChipProps } from './KChip'

test.each<[string, KChipProps, string, boolean | undefined]>([
  ['a tab that is off', { selected: false, pressed: true }, 'tab', false],
  ['a toggle that is on', { pressed: true }, 'button', true],
  ['an action, which is never on', { action: true, pressed: true }, 'button', undefined],
])('a chip is %s', (_, props, role, selected) => {
  render(<KChip {...props}>Romance</KChip>)
  const chip = screen.getByRole(role, { name: 'Romance' })
  expect(chip.props.accessibilityState.selected).toBe(selected)
})

test.each([
  [0, 'Romance'],
  ['0', 'Romance'],
  [12, 'Romance12'],
  ['1.2K', 'Romance1.2K'],
])('a chip with the count %p reads %p', (count, words) => {
  render(<KChip count={count}>Romance</KChip>)
  expect(screen.getByRole('button')).toHaveTextContent(words)
})
