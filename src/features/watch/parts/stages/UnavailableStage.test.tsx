import { act, render, screen } from '@testing-library/react-native'
import type { Playback } from '@/contract/works'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { UnavailableStage } from './UnavailableStage'

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

test.each([
  ['https://youtu.be/1', 1],
  ['sms:112', 0],
])('an episode on YouTube with the address %s has %d button to open it', async (youtubeUrl, buttons) => {
  const playback = { youtubeUrl, access: { state: 'YOUTUBE' } } as Playback
  render(<UnavailableStage playback={playback} work={null} />, { wrapper: VordaTestProvider })
  await act(async () => {})
  expect(screen.queryAllByTestId('open-youtube')).toHaveLength(buttons)
})
