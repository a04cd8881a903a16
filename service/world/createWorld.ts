import type { UiLocale } from '@/copy/locales'
import { SCENARIOS, type Scenario, type ScenarioName } from './scenarios'

/** The position at which a person stopped watching an episode. */
export interface SavedProgress {
  seconds: number
  /**
   * Increases with each write, so a device can tell that another device has saved a position in the meantime.
   */
  revision: number
  /** Id of the write that created this revision, or null if the write had no id. */
  writeId: string | null
  mediaVersionId: string | null
}

export interface Account {
  id: string
  email: string
  name: string
  emailVerified: boolean
  createdAt: Date
  uiLocale: UiLocale | null
  coins: number
  /** Ids of saved series, in the order of saving. */
  saved: Set<string>
  followed: Set<string>
  /** Path of the profile picture below media/. If null, the app shows the name's initial. */
  picture: string | null
  /** When the account is to be deleted, in ms, or null. */
  deletionAt: number | null
  /** How and when the person last proved to be an adult. */
  ageProof: { method: 'PORTONE' | 'DECLARATION'; at: number } | null
  /** The identity check by phone that the person has started. */
  ageAttempt: { id: string; until: number } | null
  /** True if the last identity check found that the person is a minor. */
  underage: boolean
  /** Watch positions by episode id. The episode watched last comes last. */
  progress: Map<string, SavedProgress>
}

interface SignedInUser {
  id: string
  email: string
  name: string
  emailVerified: boolean
  createdAt: Date
}

/**
 * All data that changes while the service runs. It is lost when the service stops, and when a scenario is
 * chosen.
 */
export function createWorld(clock: () => number = Date.now) {
  const accounts = new Map<string, Account>()
  const viewers = new Map<string, Set<string>>()
  const startedAt = clock()
  let scenario: ScenarioName = 'fresh'
  let resetKey = {}
  return {
    clock,
    /**
     * The key under which `perWorld` stores its data. Each reset creates a new key, which discards the data
     * of the old one.
     */
    get resetKey(): object {
      return resetKey
    },
    /** Dates in the sample catalog are days relative to this time. */
    startedAt,
    get scenario() {
      return scenario
    },
    get scenarioSettings(): Scenario {
      return SCENARIOS[scenario]
    },
    reset(next: ScenarioName) {
      scenario = next
      resetKey = {}
      accounts.clear()
      viewers.clear()
    },
    /** Keys that identify the viewers who have watched an episode or short. */
    viewersOf(id: string): Set<string> {
      const viewerKeys = viewers.get(id) ?? new Set()
      viewers.set(id, viewerKeys)
      return viewerKeys
    },
    account: (id: string) => accounts.get(id) ?? null,
    accounts: () => [...accounts.values()],
    getOrCreateAccount({ id, email, name, emailVerified, createdAt }: SignedInUser): Account {
      const existingAccount = accounts.get(id)
      if (existingAccount) return Object.assign(existingAccount, { emailVerified })
      const { coins, deletionInDays }: Scenario = SCENARIOS[scenario]
      const account: Account = {
        id,
        email,
        name,
        emailVerified,
        createdAt,
        uiLocale: null,
        coins,
        saved: new Set(),
        followed: new Set(),
        picture: null,
        deletionAt: deletionInDays === undefined ? null : clock() + deletionInDays * 86_400_000,
        ageProof: null,
        ageAttempt: null,
        underage: false,
        progress: new Map(),
      }
      accounts.set(id, account)
      return account
    },
  }
}

export type World = ReturnType<typeof createWorld>
