import { render, screen } from '@testing-library/react-native'
import { KAvatar } from './KAvatar'

test.each([
  ['  mina', 'M'],
  ['하늘', '하'],
  ['🌸 Sakura', '🌸'],
  [' ', '·'],
])('someone called %p without a picture shows %p', (name, initial) => {
  render(<KAvatar name={name} />)
  expect(screen.getByText(initial, { includeHiddenElements: true })).toBeOnTheScreen()
})
