import { render, screen } from '@testing-library/react-native'
import { KChip, type KChipProps } from './KChip'

test.each<[string, KChipProps, string, boolean | undefined]>([
  ['with `selected` is a tab and ignores `pressed`', { selected: false, pressed: true }, 'tab', false],
  ['with `pressed` is a toggle that is on', { pressed: true }, 'button', true],
  ['with `action` is a button without an on state', { action: true, pressed: true }, 'button', undefined],
])('a chip %s', (_, props, role, selected) => {
  render(<KChip {...props}>Romance</KChip>)
  const chip = screen.getByRole(role, { name: 'Romance' })
  expect(chip.props.accessibilityState.selected).toBe(selected)
})

test.each([
  [0, 'Romance'],
  ['0', 'Romance'],
  [12, 'Romance12'],
  ['1.2K', 'Romance1.2K'],
])('the chip "Romance" with the count %p shows %p', (count, words) => {
  render(<KChip count={count}>Romance</KChip>)
  expect(screen.getByRole('button')).toHaveTextContent(words)
})
