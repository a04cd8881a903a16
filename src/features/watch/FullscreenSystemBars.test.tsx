import { render } from '@testing-library/react-native'
import { systemBars } from '@/platform/systemBars/fake'
import { FullscreenSystemBars } from './FullscreenSystemBars'

test('shows the system bars again when fullscreen ends, or when the player unmounts in fullscreen', () => {
  const { rerender, unmount } = render(<FullscreenSystemBars active />)
  expect(systemBars.hidden).toBe(true)
  rerender(<FullscreenSystemBars active={false} />)
  expect(systemBars.hidden).toBe(false)
  rerender(<FullscreenSystemBars active />)
  unmount()
  expect(systemBars.hidden).toBe(false)
})
