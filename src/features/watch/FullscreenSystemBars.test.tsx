import { render } from '@testing-library/react-native'
import { systemBars } from '@/platform/systemBars/fake'
import { FullscreenSystemBars } from './FullscreenSystemBars'

const ignore = () => {}

test('shows the system bars again when fullscreen ends, or when the player unmounts in fullscreen', () => {
  const { rerender, unmount } = render(<FullscreenSystemBars active onLeave={ignore} />)
  expect(systemBars.hidden).toBe(true)
  rerender(<FullscreenSystemBars active={false} onLeave={ignore} />)
  expect(systemBars.hidden).toBe(false)
  rerender(<FullscreenSystemBars active onLeave={ignore} />)
  unmount()
  expect(systemBars.hidden).toBe(false)
})
