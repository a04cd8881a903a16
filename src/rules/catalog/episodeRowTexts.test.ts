import type { Access, Episode } from '@/contract/works'
import { RELEASE_DATE_PENDING_AT } from '@/contract/releaseDate'
import { episodeRowTexts } from './episodeRowTexts'

const row = (changes: Partial<Episode>, verified = false) =>
  episodeRowTexts(
    {
      id: 'e3',
      number: 3,
      title: '',
      description: ' ',
      durationSeconds: 60,
      thumbnailUrl: '',
      releaseAt: null,
      access: { state: 'FREE', reason: null, purchaseAllowed: false },
      progressSeconds: 0,
      ...changes,
    },
    { locale: 'en', verified, draft: false },
  )

test.each([
  ['', 'Episode 3', null, 'Watch Episode 3 · Free'],
  [' Episode 3 ', 'Episode 3', null, 'Watch Episode 3 · Free'],
  ['Low tide', 'Low tide', 'Episode 3', 'Watch Episode 3 · Low tide · Free'],
])('an episode titled "%s" shows its number once', (title, shown, label, spoken) => {
  expect(row({ title })).toMatchObject({ title: shown, label, spoken, description: null })
})

const locked = (changes: Partial<Access> = {}): Access => ({
  state: 'LOCKED',
  reason: null,
  purchaseAllowed: false,
  ...changes,
})
const soon: Access = { state: 'COMING_SOON', reason: 'EPISODE_NOT_RELEASED', purchaseAllowed: false }
const STUCK = "This episode can't be watched right now"
test.each<[string, Partial<Episode>, boolean, object]>([
  ["that a guest can't buy", { access: locked() }, false, { hint: 'Sign in to see offers', note: null }],
  ["that a signed-in viewer can't buy", { access: locked() }, true, { hint: null, note: STUCK }],
  ['for sale', { access: locked({ purchaseAllowed: true }) }, false, { hint: null, note: null }],
  [
    'for adults',
    { access: locked({ reason: 'ADULT_VERIFICATION_REQUIRED' }) },
    true,
    { hint: null, note: null, tagged: false },
  ],
  [
    'for adults and coins',
    { access: locked({ reason: 'ADULT_VERIFICATION_REQUIRED', priceCoins: 40 }) },
    true,
    { note: null, tagged: true },
  ],
  [
    'with a release date',
    { access: soon, releaseAt: '2026-05-08T12:00:00Z' },
    true,
    { note: 'Releases May 8, 2026' },
  ],
  ['without a release date', { access: soon, releaseAt: RELEASE_DATE_PENDING_AT }, true, { note: null }],
])(
  "the row of an episode %s explains why it can't be watched, if necessary",
  (_, changes, verified, texts) => {
    expect(row(changes, verified)).toMatchObject(texts)
  },
)
