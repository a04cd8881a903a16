import type { AccessState } from '@/contract/envelope'
import type { PublicConfig } from '@/contract/viewer'
import { sampleId } from '../content/sampleId'

export interface Scenario {
  description: string
  coins: number
  /** Ids of episodes that the viewer has rented. */
  rented?: string[]
  /**
   * Replaces the access state of some episodes, by episode id. No episode in the sample catalog has one of
   * these states.
   */
  access?: Record<string, Extract<AccessState, 'TBD' | 'YOUTUBE' | 'UNAVAILABLE'>>
  /** How long the URL of a video is valid. */
  videoUrlMs?: number
  /** True when the viewer has already received and spent the coins for the first sign-in. */
  rewardSpent?: boolean
  /** For how many days in a row, up to yesterday, the viewer has checked in. */
  checkedInDays?: number
  /** Days until the viewer's account is deleted. */
  deletionInDays?: number
  /** True when a notice opens after the start of the app. */
  noticePopup?: boolean
  /** How coins are bought. If missing, `paymentMethodOf` decides by device. */
  payments?: PublicConfig['payments']
  /**
   * True when support has answered a question of the viewer. The viewer then also has an old purchase that
   * was paid with money instead of coins.
   */
  supportReplied?: boolean
  /** The lowest app version that the service supports, and the one that it recommends. */
  versions?: { minimum: string | null; recommended: string | null }
}

const ferry = (episode: number) => sampleId('episode', 'the-last-ferry-waits', episode)

/** Starting states of the service, for tests and for trying out screens. */
export const SCENARIOS = {
  fresh: { description: 'The state after the first start', coins: 120 },
  newcomer: { description: 'Viewers have only the coins for the first sign-in', coins: 0 },
  'short-of-coins': {
    description: 'The viewer has fewer coins than any episode costs',
    coins: 5,
    rewardSpent: true,
  },
  'rented-episode': {
    description: 'The viewer has rented episode 4 of “The Last Ferry Waits”',
    coins: 80,
    rented: [ferry(4)],
  },
  'not-in-the-app': {
    description:
      '“The Last Ferry Waits”: episode 1 is only on YouTube, 2 is withdrawn, 3 is not released yet',
    coins: 120,
    access: { [ferry(1)]: 'YOUTUBE', [ferry(2)]: 'UNAVAILABLE', [ferry(3)]: 'TBD' },
  },
  'simulated-payments': {
    description: 'Coins are bought without a store and cost no money',
    coins: 20,
    rewardSpent: true,
    payments: 'SIMULATED',
  },
  'test-payments': {
    description: 'Coins are bought with test payments, which the app confirms itself',
    coins: 20,
    rewardSpent: true,
    payments: 'TEST',
  },
  'last-attendance-day': {
    description: 'The viewer has checked in six days in a row; today completes the week',
    coins: 120,
    checkedInDays: 6,
  },
  'notice-today': { description: 'A notice opens with the app', coins: 120, noticePopup: true },
  'leaving-viewer': {
    description: 'The viewer’s account is scheduled for deletion',
    coins: 120,
    deletionInDays: 3,
  },
  'no-payments': { description: 'Coins cannot be bought', coins: 120, payments: 'UNAVAILABLE' },
  'support-replied': {
    description: 'Support has answered a question of the viewer',
    coins: 120,
    supportReplied: true,
  },
  'newer-version': {
    description: 'The store has a newer version of the app',
    coins: 120,
    versions: { minimum: null, recommended: '9.0.0' },
  },
  'version-ended': {
    description: 'The service no longer serves this version of the app',
    coins: 120,
    versions: { minimum: '9.0.0', recommended: null },
  },
  'short-lived-addresses': {
    description: 'The URL of a video expires after 15 seconds, so the player has to request a new one',
    coins: 120,
    videoUrlMs: 15_000,
  },
} satisfies Record<string, Scenario>

export type ScenarioName = keyof typeof SCENARIOS

export const isScenario = (name: string | null): name is ScenarioName =>
  name !== null && Object.hasOwn(SCENARIOS, name)
