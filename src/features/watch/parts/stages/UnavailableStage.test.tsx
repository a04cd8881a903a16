import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { Playback } from '@/contract/works'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { openedUrls } from '@/platform/links/fake'
import { UnavailableStage } from './UnavailableStage'

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

test.each([
  ['https://youtu.be/1', ['https://youtu.be/1']],
  ['sms:112', []],
])('the buttons of an episode on YouTube with the address %s open %j', async (youtubeUrl, opened) => {
  openedUrls.length = 0
  const playback = { youtubeUrl, access: { state: 'YOUTUBE' } } as Playback
  render(<UnavailableStage playback={playback} work={null} />, { wrapper: VordaTestProvider })
  await act(async () => {})
  screen.queryAllByTestId('open-youtube').forEach(button => fireEvent.press(button))
  expect(openedUrls).toEqual(opened)
})
