import { render, screen } from '@testing-library/react-native'
import type { Access } from '@/contract/works'
import { InVorda } from '@/design/fixtures/InVorda'
import type { ListItem } from '@/rules/catalog/workSections'
import { EpisodeRow } from './EpisodeRow'

jest.mock('expo-router', () => ({ router: {} }))

const episode = (access: Partial<Access>): ListItem => ({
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
    'has no rights here',
    { state: 'UNAVAILABLE', reason: 'RIGHTS_EXPIRED' },
    false,
    'This is no longer available',
  ],
  ['is yet to come', { state: 'COMING_SOON' }, false, 'Coming soon'],
  ['is a draft', {}, true, 'Draft'],
  ['can be opened', {}, false, undefined],
] as const)('an episode that %s says aloud why it stays closed', (_, access, draft, hint) => {
  render(<EpisodeRow item={episode(access)} rating="ALL" draft={draft} />, { wrapper: InVorda })
  expect(screen.getByRole('button').props.accessibilityHint).toBe(hint)
})
