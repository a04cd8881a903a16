import { render } from '@testing-library/react-native'
import { systemBars } from '@/platform/systemBars/fake'
import { FullscreenSystemBars } from './FullscreenSystemBars'

test('the bars come back with the end of fullscreen, also when the player goes away in it', () => {
  const { rerender, unmount } = render(<FullscreenSystemBars active />)
  expect(systemBars.hidden).toBe(true)
  rerender(<FullscreenSystemBars active={false} />)
  expect(systemBars.hidden).toBe(false)
  rerender(<FullscreenSystemBars active />)
  unmount()
  expect(systemBars.hidden).toBe(false)
})
