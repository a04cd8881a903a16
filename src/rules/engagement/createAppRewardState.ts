import type { AppLoginRewardClaim, AppLoginRewardStatus } from '@/contract/pushAndRewards'
import { errorCodeOf } from '@/copy/errorKind'

type AppRewardPhase =
  'idle' | 'checking' | 'claiming' | 'granted' | 'already-claimed' | 'unavailable' | 'relogin' | 'error'

export type AppRewardSnapshot = Readonly<{
  viewerId: string | null
  phase: AppRewardPhase
  status: AppLoginRewardStatus | null
}>

export type AppRewardClaimResult = Pick<AppLoginRewardClaim, 'claimed' | 'status'>

export interface AppRewardSource {
  status(viewerId: string): Promise<AppLoginRewardStatus>
  claim(viewerId: string): Promise<AppRewardClaimResult>
  /**
   * Called before the coins are claimed. The claim waits for the returned promise. Store the viewer's id
   * here, so that the next start of the app can detect an interrupted claim.
   */
  onEligible?(viewerId: string): Promise<void> | void
  /** Called when new coins were granted. The coins stay granted even if this callback fails. */
  onGranted?(viewerId: string, status: AppLoginRewardStatus): Promise<void> | void
}

/**
 * Checks and claims the coins for the first sign-in in the app. Responses to an earlier viewer's requests are
 * dropped.
 */
export function createAppRewardState(source: AppRewardSource) {
  const listeners = new Set<(snapshot: AppRewardSnapshot) => void>()
  // Grants that have already set `freshGrant`. Kept when the viewer changes, so that none sets it twice.
  const registeredGrants = new Set<string>()
  let snapshot: AppRewardSnapshot = { viewerId: null, phase: 'idle', status: null }
  // Increases with each change of viewer.
  let generation = 0
  let runningRequest: Promise<void> | null = null
  let freshGrant = false
  let pendingNotice = false

  function publish(next: AppRewardSnapshot): void {
    snapshot = next
    for (const listener of listeners) listener(next)
  }

  /**
   * Publishes a copy of the snapshot, so that subscribers notice a change of `freshGrant` or `pendingNotice`.
   */
  const publishFlags = () => publish({ ...snapshot })

  function registerGrant(viewerId: string, { claimed, status }: AppRewardClaimResult): boolean {
    const key = `${viewerId}:${status.grantedAt}`
    if (!claimed || !status.claimed || registeredGrants.has(key)) return false
    registeredGrants.add(key)
    freshGrant = true
    return true
  }

  /** `async` turns an exception of `onGranted` into a rejection, which `request` ignores. */
  const notifyGranted = async (viewerId: string, status: AppLoginRewardStatus) =>
    source.onGranted?.(viewerId, status)

  async function request(viewerId: string, mayClaim: boolean): Promise<void> {
    const startGeneration = generation
    const isCurrent = () => generation === startGeneration
    const show = (phase: AppRewardPhase, status: AppLoginRewardStatus | null) =>
      publish({ viewerId, phase, status })
    const claimedStatus = snapshot.status?.claimed ? snapshot.status : null
    try {
      show('checking', claimedStatus)
      const status = await source.status(viewerId)
      if (!isCurrent()) return
      if (status.claimed) return show('already-claimed', status)
      if (!status.eligible) return show('unavailable', status)
      if (!mayClaim) return show('idle', status)

      pendingNotice = true
      show('claiming', status)
      await source.onEligible?.(viewerId)
      if (!isCurrent()) return
      const response = await source.claim(viewerId)
      if (!isCurrent()) return
      const isNewGrant = registerGrant(viewerId, response)
      show(response.claimed ? 'granted' : 'already-claimed', response.status)
      // A listener that `show` has just called may have changed the viewer.
      if (isNewGrant && isCurrent()) notifyGranted(viewerId, response.status).catch(() => {}) // the reward stays granted
    } catch (error) {
      if (!isCurrent()) return
      const needsSignIn = errorCodeOf(error) === 'APP_LOGIN_REWARD_NATIVE_SESSION_REQUIRED'
      show(needsSignIn ? 'relogin' : 'error', claimedStatus)
    }
  }

  /**
   * Checks the reward, and also claims it if `mayClaim` is true. While a request is running, returns its
   * promise and starts no other, so `mayClaim` then has no effect.
   */
  function start(mayClaim: boolean): Promise<void> {
    const { viewerId } = snapshot
    if (viewerId === null) return Promise.resolve()
    if (runningRequest) return runningRequest
    const task = request(viewerId, mayClaim).finally(() => {
      if (runningRequest === task) runningRequest = null
    })
    runningRequest = task
    return task
  }

  return {
    get: () => snapshot,

    setViewer(viewerId: string | null): void {
      if (viewerId === snapshot.viewerId) return
      generation += 1
      runningRequest = null
      freshGrant = false
      pendingNotice = false
      publish({ viewerId, phase: 'idle', status: null })
    },

    /** Checks the reward, and claims it if the viewer is eligible. */
    run: () => start(true),

    /** Checks the reward without claiming it. */
    refresh: () => start(false),

    hasFreshGrant: () => freshGrant,
    hasPendingNotice: () => pendingNotice,

    restoreNotice(isPending: boolean): void {
      pendingNotice = isPending
      publishFlags()
    },

    dismissNotice(): void {
      pendingNotice = false
      publishFlags()
    },

    /** Returns true once after new coins were granted, so that the caller doesn't report them twice. */
    consumeFreshGrant(): boolean {
      if (!freshGrant) return false
      freshGrant = false
      publishFlags()
      return true
    },

    subscribe(listener: (snapshot: AppRewardSnapshot) => void): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}
