import type { UiLocale } from '@/copy/locales'
import { SCENARIOS, type Scenario, type ScenarioName } from './scenarios'

/** Where a person stopped in an episode. */
export interface SavedProgress {
  seconds: number
  /** Counts the writes, so that a device learns when another one has written meanwhile. */
  revision: number
  /** The write that made this revision; null when it came without an id. */
  writeId: string | null
  mediaVersionId: string | null
}

/** A person with what the service keeps of them. */
export interface Account {
  id: string
  email: string
  name: string
  emailVerified: boolean
  createdAt: Date
  uiLocale: UiLocale | null
  coins: number
  /** Ids of series, channels and episodes. */
  saved: Set<string>
  followed: Set<string>
  /** What the person chose to be seen as, below media/; null for the initial of the name. */
  picture: string | null
  /** When the account will be deleted, or null. */
  deletedFrom: number | null
  /** How and when the person last proved to be an adult. */
  ageProof: { method: 'PORTONE' | 'DECLARATION'; at: number } | null
  /** The check of the person's phone that is under way. */
  ageAttempt: { id: string; until: number } | null
  /** What the last check found. */
  underage: boolean
  /** By episode, the one that was watched last at the end. */
  progress: Map<string, SavedProgress>
}

interface SignedInUser {
  id: string
  email: string
  name: string
  emailVerified: boolean
  createdAt: Date
}

/** Everything that changes while the service runs. It begins anew at each start and with each starting point. */
export function createWorld(clock: () => number = Date.now) {
  const accounts = new Map<string, Account>()
  const viewers = new Map<string, Set<string>>()
  const startedAt = clock()
  let scenario: ScenarioName = 'fresh'
  let era = {}
  return {
    clock,
    /** Another object after each reset. */
    get era(): object {
      return era
    },
    /** The sample catalog tells its dates in days from the start. */
    startedAt,
    get scenario() {
      return scenario
    },
    get start(): Scenario {
      return SCENARIOS[scenario]
    },
    reset(next: ScenarioName) {
      scenario = next
      era = {}
      accounts.clear()
      viewers.clear()
    },
    /** The keys of those who have watched an episode or a short. */
    viewersOf(id: string): Set<string> {
      const known = viewers.get(id) ?? new Set()
      viewers.set(id, known)
      return known
    },
    /** Somebody who has signed up, or null. */
    account: (id: string) => accounts.get(id) ?? null,
    /** All who have signed up. */
    accounts: () => [...accounts.values()],
    accountOf({ id, email, name, emailVerified, createdAt }: SignedInUser): Account {
      const known = accounts.get(id)
      if (known) return Object.assign(known, { emailVerified })
      const { coins, leavesInDays }: Scenario = SCENARIOS[scenario]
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
        deletedFrom: leavesInDays === undefined ? null : clock() + leavesInDays * 86_400_000,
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
