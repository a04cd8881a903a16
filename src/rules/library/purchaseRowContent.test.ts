import type { CoinPurchase } from '@/contract/commerce'
import type { LibraryActivity } from '@/contract/library'
import { purchaseAccessTexts, purchaseRowContent } from './purchaseRowContent'

const entry: LibraryActivity = {
  id: 'a/1',
  kind: 'EPISODE',
  title: 'Engine Room',
  workTitle: 'The Last Ferry Waits',
  coins: 30,
  amountMinor: null,
  currency: null,
  status: 'PAID',
  episodeCount: 1,
  createdAt: '2026-03-01T00:00:00Z',
  isTest: false,
  episodeNumbers: [4],
}

test.each<[Partial<LibraryActivity>, object]>([
  [{}, { eyebrow: null, note: false, amount: '30 coins', href: '/purchases/a%2F1' }],
  [
    { kind: 'WORK_PASS', episodeCount: 12 },
    { eyebrow: 'Legacy pass', note: '12 episodes in this purchase', details: 'Purchase details' },
  ],
  [
    { kind: 'LEGACY', coins: null, amountMinor: 499, currency: 'USD' },
    { eyebrow: 'Cash purchase', amount: '$4.99', href: '/checkout/a%2F1' },
  ],
  [
    { kind: 'THANKS', episodeCount: 1 },
    { eyebrow: 'Thanks', note: 'No viewing rights', details: 'Thanks details', href: '/thanks/a%2F1' },
  ],
])('the row of a purchase with %j shows %j', (change, told) => {
  expect(purchaseRowContent({ ...entry, ...change }, 'en')).toMatchObject(told)
})

const order: CoinPurchase = {
  id: 'a/1',
  workId: 'w',
  workTitle: 'The Last Ferry Waits',
  title: 'Engine Room',
  coins: 30,
  offerId: 'o',
  offerVersion: 1,
  status: 'PAID',
  episodeIds: ['e4'],
  accessMode: 'OWNED',
  rentalState: 'OWNED',
  startDeadline: null,
  startedAt: null,
  expiresAt: null,
  createdAt: '2026-03-01T00:00:00Z',
  isTest: false,
}
const converted = { originalAccessMode: 'RENTAL', ownershipConvertedAt: '2026-03-02T12:00:00Z' } as const

test.each<[string, Partial<CoinPurchase> | null, string]>([
  ['shows only the title until the order is loaded', null, 'Rent Episode 4'],
  [
    'shows that a rental has expired',
    { accessMode: 'RENTAL', rentalState: 'EXPIRED' },
    'Rent Episode 4 | Expired · Rent again',
  ],
  ['shows unlimited streaming for an owned episode', {}, 'Owned | Owned · Streaming with no time limit'],
  [
    'shows when a rental was converted to owned',
    converted,
    'Own Episode 4 | Owned · Streaming with no time limit | Converted from rental to owned on Mar 2, 2026. Original purchase details are unchanged.',
  ],
  ['shows no access details for a refunded order', { ...converted, status: 'REFUNDED' }, 'Own Episode 4'],
])('%s', (_, change, lines) => {
  expect(purchaseAccessTexts(entry, change && { ...order, ...change }, 'en').join(' | ')).toBe(lines)
})
