import type { AppLoginRewardClaim, AppLoginRewardStatus } from '@/contract/pushAndRewards'
import { errorCodeOf } from '@/copy/errorKind'

type AppRewardPhase =
  'idle' | 'checking' | 'claiming' | 'granted' | 'already-claimed' | 'unavailable' | 'relogin' | 'error'

export type AppRewardSnapshot = Readonly<{
  viewerId: string | null
  phase: AppRewardPhase
  status: AppLoginRewardStatus | null
}>

/** What a claim has brought. */
export type AppRewardGrant = Pick<AppLoginRewardClaim, 'claimed' | 'status'>

export interface AppRewardSource {
  status(viewerId: string): Promise<AppLoginRewardStatus>
  claim(viewerId: string): Promise<AppRewardGrant>
  /** The claim waits for it, so that a claim cut short is still known at the next start. */
  onEligible?(viewerId: string): Promise<void> | void
  onGranted?(viewerId: string, status: AppLoginRewardStatus): Promise<void> | void
}

/** The coins for the first sign-in in the app. What an earlier viewer's request answers is dropped. */
export function createAppRewardState(source: AppRewardSource) {
  const listeners = new Set<(snapshot: AppRewardSnapshot) => void>()
  const countedGrants = new Set<string>()
  let snapshot: AppRewardSnapshot = { viewerId: null, phase: 'idle', status: null }
  /** Grows with each change of viewer. */
  let generation = 0
  let running: Promise<void> | null = null
  let freshGrant = false
  let pendingNotice = false

  function publish(next: AppRewardSnapshot): void {
    snapshot = next
    for (const listener of listeners) listener(next)
  }

  /** Whoever compares records sees that a mark has changed. */
  const publishMarks = () => publish({ ...snapshot })

  function countGrant(viewerId: string, { claimed, status }: AppRewardGrant): boolean {
    const key = `${viewerId}:${status.grantedAt}`
    if (!claimed || !status.claimed || countedGrants.has(key)) return false
    countedGrants.add(key)
    freshGrant = true
    return true
  }

  const tellGranted = async (viewerId: string, status: AppLoginRewardStatus) =>
    source.onGranted?.(viewerId, status)

  async function request(viewerId: string, claims: boolean): Promise<void> {
    const started = generation
    const isCurrent = () => generation === started
    const show = (phase: AppRewardPhase, status: AppLoginRewardStatus | null) =>
      publish({ viewerId, phase, status })
    const confirmed = snapshot.status?.claimed ? snapshot.status : null
    try {
      show('checking', confirmed)
      const status = await source.status(viewerId)
      if (!isCurrent()) return
      if (status.claimed) return show('already-claimed', status)
      if (!status.eligible) return show('unavailable', status)
      if (!claims) return show('idle', status)

      pendingNotice = true
      show('claiming', status)
      await source.onEligible?.(viewerId)
      if (!isCurrent()) return
      const answer = await source.claim(viewerId)
      if (!isCurrent()) return
      const isFresh = countGrant(viewerId, answer)
      show(answer.claimed ? 'granted' : 'already-claimed', answer.status)
      if (isFresh && isCurrent()) tellGranted(viewerId, answer.status).catch(() => {}) // the grant stands
    } catch (error) {
      if (!isCurrent()) return
      const needsSignIn = errorCodeOf(error) === 'APP_LOGIN_REWARD_NATIVE_SESSION_REQUIRED'
      show(needsSignIn ? 'relogin' : 'error', confirmed)
    }
  }

  /** A second call joins the request that runs, also when only one of them claims. */
  function start(claims: boolean): Promise<void> {
    const { viewerId } = snapshot
    if (viewerId === null) return Promise.resolve()
    if (running) return running
    const task = request(viewerId, claims).finally(() => {
      if (running === task) running = null
    })
    running = task
    return task
  }

  return {
    get: () => snapshot,

    setViewer(viewerId: string | null): void {
      if (viewerId === snapshot.viewerId) return
      generation += 1
      running = null
      freshGrant = false
      pendingNotice = false
      publish({ viewerId, phase: 'idle', status: null })
    },

    /** Checks, and claims when the viewer may. */
    run: () => start(true),

    /** Checks only. */
    refresh: () => start(false),

    hasFreshGrant: () => freshGrant,
    hasPendingNotice: () => pendingNotice,

    restoreNotice(isPending: boolean): void {
      pendingNotice = isPending
      publishMarks()
    },

    dismissNotice(): void {
      pendingNotice = false
      publishMarks()
    },

    /** True once for each grant. */
    consumeFreshGrant(): boolean {
      if (!freshGrant) return false
      freshGrant = false
      publishMarks()
      return true
    },

    subscribe(listener: (snapshot: AppRewardSnapshot) => void): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}
