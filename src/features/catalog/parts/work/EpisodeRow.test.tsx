import { render, screen } from '@testing-library/react-native'
import type { Access } from '@/contract/works'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import type { EpisodeListItem } from '@/rules/catalog/workSections'
import { EpisodeRow } from './EpisodeRow'

jest.mock('expo-router', () => ({ router: {} }))

const episode = (access: Partial<Access>): EpisodeListItem => ({
  id: 'e1',
  number: 1,
  title: 'The pier',
  description: '',
  durationSeconds: 100,
  thumbnailUrl: '',
  releaseAt: null,
  progressSeconds: 0,
  access: { state: 'FREE', reason: null, purchaseAllowed: false, ...access },
})

test.each([
  [
    'is no longer available',
    { state: 'UNAVAILABLE', reason: 'RIGHTS_EXPIRED' },
    'ALL',
    'Unavailable',
    'Unavailable · This is no longer available',
  ],
  ['is not released yet', { state: 'COMING_SOON' }, 'ALL', 'Coming soon', 'Coming soon'],
  ['costs coins', { state: 'LOCKED', purchaseAllowed: true, priceCoins: 3 }, 'ALL', '3', '3 coins'],
  ['is for adults', {}, 'AGE_18', '19', 'Free · 18+'],
] as const)(
  'the row of an episode that %s shows how it can be watched, and has a matching screen reader label',
  (_, access, rating, shown, told) => {
    render(<EpisodeRow item={episode(access)} rating={rating} draft={false} />, {
      wrapper: VordaTestProvider,
    })
    expect(screen.getByRole('button')).toHaveAccessibleName(`Watch Episode 1 · The pier · ${told}`)
    expect(screen.getByText(shown)).toBeOnTheScreen()
  },
)
