import { act, render } from '@testing-library/react-native'
import { useReducedMotion } from 'react-native-reanimated'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { CardMorphOnce } from './CardMorphOnce'
import { MORPH_MS } from './morphMotion'

jest.mock('react-native-reanimated', () => ({
  __esModule: true,
  ...jest.requireActual('react-native-reanimated'),
  useReducedMotion: jest.fn(),
}))

test.each([
  ['at the end of the animation', false, 0],
  ['at once with reduced motion', true, 1],
])('reports once that a card has turned into a poster, %s', async (_, reducedMotion, atMount) => {
  jest.useFakeTimers()
  jest.mocked(useReducedMotion).mockReturnValue(reducedMotion)
  const done = jest.fn()
  const card = { width: 300, height: 170 }
  const poster = { width: 220, height: 330 }
  render(<CardMorphOnce from={card} to={poster} uri={null} onDone={done} />, { wrapper: VordaTestProvider })
  await act(async () => jest.advanceTimersByTime(MORPH_MS - 50))
  expect(done).toHaveBeenCalledTimes(atMount)
  await act(async () => jest.advanceTimersByTime(100))
  expect(done).toHaveBeenCalledTimes(1)
})
