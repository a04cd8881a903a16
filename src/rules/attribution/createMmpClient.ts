import {
  MMP_DENIED_CONSENT,
  MMP_SERVER_EVENTS,
  MMP_WATCH_EVENTS,
  MmpIdSchema,
  MmpPayloadSchemas,
  type MmpEvent,
  type MmpEventName,
} from '@/contract/measurement'
import type { MmpPlatform } from '@/contract/measurementConsent'
import { createTaskQueue } from '../createTaskQueue'
import { tryOr } from '../tryOr'
import type { MmpConsent } from './createMmpConsentLease'
import { parseMmpEvent } from './parseMmpEvent'

/** Sends events to the measurement service. Every method may fail. */
export interface MmpTransport {
  kind: 'live' | 'dry-run'
  send(event: MmpEvent): Promise<unknown>
  identify(userId: string | null): Promise<unknown>
  shutdown(): Promise<unknown>
}

export interface MmpClientOptions {
  mode: 'live' | 'dry-run' | 'off'
  liveEnabled: boolean
  environment: 'development' | 'production'
  platform: MmpPlatform
  getConsent: () => MmpConsent
  uuid: () => string
  now?: () => Date
  loadTransport?: () => Promise<MmpTransport | null>
  dryRunTransport?: MmpTransport | null
}

const isEventName = (name: string): name is MmpEventName => Object.hasOwn(MmpPayloadSchemas, name)

async function ignoreErrors(work: () => Promise<unknown>): Promise<void> {
  try {
    await work()
  } catch {
    // the transport is being discarded anyway
  }
}

/**
 * Wraps a dry-run transport, so that it refuses events after `shutdown`. Returns null for any other
 * transport.
 */
function dryRun(dryRunTransport: MmpTransport | null | undefined): MmpTransport | null {
  if (dryRunTransport?.kind !== 'dry-run') return null
  let stopped = false
  const unlessStopped = async (work: () => Promise<unknown>) => {
    if (stopped) throw new Error('MMP_DISABLED')
    return work()
  }
  return {
    kind: 'dry-run',
    send: event => unlessStopped(() => dryRunTransport.send(event)),
    /** `identify(null)` also works after `shutdown`, because the client then removes the user. */
    identify: userId =>
      userId === null
        ? dryRunTransport.identify(null)
        : unlessStopped(() => dryRunTransport.identify(userId)),
    async shutdown() {
      if (stopped) return
      stopped = true
      await dryRunTransport.shutdown()
    },
  }
}

/**
 * Sends events about the app's use to the measurement service while the viewer allows it. Its methods never
 * reject.
 */
export function createMmpClient(options: MmpClientOptions) {
  const { mode, liveEnabled, environment, platform, getConsent, uuid, now = () => new Date() } = options
  let closed = false
  // Incremented when the transport is reset or the consent changes. Queued events and a transport that is
  // still loading are then discarded.
  let generation = 0
  let previousConsent: MmpConsent = MMP_DENIED_CONSENT
  let enqueue = createTaskQueue()
  let transport: MmpTransport | null = null
  // The user id that the transport was last given. Undefined if it was given none yet.
  let identifiedUser: string | null | undefined
  let loading = false
  let user: string | null = null

  const isConfigured = () =>
    !closed &&
    (mode === 'live'
      ? liveEnabled && !!options.loadTransport
      : mode === 'dry-run' && environment === 'development' && options.dryRunTransport?.kind === 'dry-run')

  function consent(): MmpConsent {
    return isConfigured() ? tryOr(getConsent, MMP_DENIED_CONSENT) : MMP_DENIED_CONSENT
  }

  function canTrack(name: string): boolean {
    if (!isEventName(name) || MMP_SERVER_EVENTS.has(name)) return false
    const { analytics, watchHistory } = consent()
    return analytics && (watchHistory || !MMP_WATCH_EVENTS.has(name))
  }

  async function shutDown(oldTransport: MmpTransport | null): Promise<void> {
    if (!oldTransport) return
    const shutdownDone = ignoreErrors(() => oldTransport.shutdown())
    // Removes the user even if `shutdown` never settles.
    void ignoreErrors(() => oldTransport.identify(null))
    await shutdownDone
  }

  /** Shuts the transport down, and drops queued events and a transport that is still loading. */
  function resetTransport(): Promise<void> {
    const oldTransport = transport
    generation++
    enqueue = createTaskQueue()
    transport = null
    identifiedUser = undefined
    return shutDown(oldTransport)
  }

  async function load(startGeneration: number): Promise<MmpTransport | null> {
    if (transport) return transport
    const isWanted = () => generation === startGeneration && consent().analytics
    // Events are sent one after another, and only a reset starts a new queue. So if `loading` is true, a
    // transport from before the reset is still loading. `send` then drops its event.
    if (loading || !isWanted()) return null
    loading = true
    try {
      const loadedTransport = mode === 'dry-run' ? dryRun(options.dryRunTransport) : await loadLive()
      if (loadedTransport?.kind === mode && isWanted()) return (transport = loadedTransport)
      void shutDown(loadedTransport)
      return null
    } finally {
      loading = false
    }
  }
  const loadLive = async () => (await options.loadTransport?.()) ?? null

  async function send(event: MmpEvent, userId: string | null, startGeneration: number): Promise<boolean> {
    const isWanted = () => generation === startGeneration && canTrack(event.name)
    if (!isWanted()) return false
    const activeTransport = await load(startGeneration)
    if (!activeTransport) return false
    try {
      if (isWanted() && identifiedUser !== userId) {
        await activeTransport.identify(userId)
        if (activeTransport === transport) identifiedUser = userId
      }
      if (isWanted()) {
        await activeTransport.send(event)
        return true
      }
    } catch {
      // a transport that fails is no longer used
    }
    if (activeTransport === transport) void resetTransport()
    return false
  }

  function eventOf(name: string, payload: unknown): MmpEvent | null {
    try {
      return parseMmpEvent({
        version: 1,
        eventId: uuid(),
        occurredAt: now().toISOString(),
        environment,
        platform,
        ...(user !== null && { userId: user }),
        name,
        payload,
      })
    } catch {
      return null // an invalid event is dropped, because `track` never rejects
    }
  }

  return {
    /** Whether an event of this name may be sent now. */
    canTrack,
    /** Resolves to true when the transport has accepted the event. */
    async track(name: string, payload: unknown): Promise<boolean> {
      const event = canTrack(name) ? eventOf(name, payload) : null
      if (!event) return false
      const [userId, startGeneration] = [user, generation]
      return enqueue(() => send(event, userId, startGeneration)).catch(() => false)
    },
    async identify(userId: string | null): Promise<void> {
      if (!isConfigured()) return
      const nextUser = consent().analytics ? (MmpIdSchema.safeParse(userId).data ?? null) : null
      if (nextUser === user) return
      user = nextUser
      await resetTransport()
    },
    /** Call this whenever the consent may have changed. */
    async refreshConsent(): Promise<void> {
      if (!isConfigured()) return
      const newConsent = consent()
      const hasChanged =
        newConsent.analytics !== previousConsent.analytics ||
        newConsent.watchHistory !== previousConsent.watchHistory
      previousConsent = newConsent
      if (!newConsent.analytics) user = null
      if (!newConsent.analytics || (hasChanged && transport)) await resetTransport()
      /**
       * Drops the queued events, but keeps the queue. While a transport is still loading, new events have to
       * wait for it, because `load` would drop them.
       */
      else if (hasChanged) generation++
    },
    async shutdown(): Promise<void> {
      closed = true
      user = null
      await resetTransport()
    },
  }
}
