import { render, screen } from '@testing-library/react-native'
import { KProgress } from './KProgress'

test.each([
  [0.456, 46],
  [1.7, 100],
  [-1, 0],
  [Number.NaN, 0],
])('a value of %p is announced as %p percent', (value, now) => {
  render(<KProgress value={value} label="Uploaded" />)
  expect(screen.getByRole('progressbar', { name: 'Uploaded' })).toHaveAccessibilityValue({ now })
})
