import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { appActivity } from '@/platform/appActivity/fake'
import { PictureView } from '@/platform/picture'
import { VordaTestProvider } from '../fixtures/VordaTestProvider'
import { KAvatar } from './KAvatar'

test.each([
  ['  mina', 'M'],
  ['하늘', '하'],
  ['🌸 Sakura', '🌸'],
  [' ', '·'],
])('without a picture, the avatar of %p shows %p', (name, initial) => {
  render(<KAvatar name={name} />)
  expect(screen.getByText(initial, { includeHiddenElements: true })).toBeOnTheScreen()
})

test('shows the initial when the picture fails to load, and tries again when the viewer returns to the app', async () => {
  render(<KAvatar name="Mina" imageUrl="/api/assets/mina" />, { wrapper: VordaTestProvider })
  await act(async () => {})
  fireEvent(screen.UNSAFE_getByType(PictureView), 'error')
  expect(screen.getByText('M', { includeHiddenElements: true })).toBeOnTheScreen()
  act(() => appActivity.change(true))
  expect(screen.queryByText('M', { includeHiddenElements: true })).not.toBeOnTheScreen()
})
