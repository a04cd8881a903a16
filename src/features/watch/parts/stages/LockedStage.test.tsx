import { act, render, screen } from '@testing-library/react-native'
import type { Access, Playback } from '@/contract/works'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { LockedStage } from './LockedStage'

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

const locked = (access: Partial<Access>): Playback => ({
  episodeId: 'e4',
  workSlug: 'ferry',
  title: 'Engine Room',
  source: null,
  mediaVersionId: null,
  youtubeUrl: null,
  access: { state: 'LOCKED', reason: null, purchaseAllowed: true, ...access },
  durationSeconds: 36,
  progressSeconds: 0,
  nextEpisodeId: null,
})

test.each([
  ['rented', { priceCoins: 1200 }, 'Rent this episode for 1,200 coins', 'Rent for 1,200'],
  ['owned', { priceCoins: 1200, accessMode: 'OWNED' }, 'Own this episode for 1,200 coins', 'Own for 1,200'],
  ['rented at an unknown price', {}, 'Rent this episode', 'Rent this episode'],
] as const)(
  'labels the button of an episode that can be %s, with a full sentence for screen readers',
  async (_, access, name, text) => {
    const action = { kind: 'rent', busy: false, onPress() {} } as const
    render(<LockedStage playback={locked(access)} work={null} action={action} />, {
      wrapper: VordaTestProvider,
    })
    await act(async () => {})
    expect(screen.getByRole('button', { name })).toHaveTextContent(text)
  },
)
