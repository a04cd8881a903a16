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

async function settled(work: () => Promise<unknown>): Promise<void> {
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
function dryRun(inner: MmpTransport | null | undefined): MmpTransport | null {
  if (inner?.kind !== 'dry-run') return null
  let stopped = false
  const unlessStopped = async (work: () => Promise<unknown>) => {
    if (stopped) throw new Error('MMP_DISABLED')
    return work()
  }
  return {
    kind: 'dry-run',
    send: event => unlessStopped(() => inner.send(event)),
    identify: userId =>
      userId === null ? inner.identify(null) : unlessStopped(() => inner.identify(userId)),
    async shutdown() {
      if (stopped) return
      stopped = true
      await inner.shutdown()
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
  /**
   * Incremented when the transport is reset. Events and transports from before the reset are then discarded.
   */
  let generation = 0
  let consentBefore: MmpConsent = MMP_DENIED_CONSENT
  let inTurn = createTaskQueue()
  let transport: MmpTransport | null = null
  /** The user id that the transport was last given. Undefined if it was given none yet. */
  let identifiedUser: string | null | undefined
  let loading = false
  let user: string | null = null

  const configured = () =>
    !closed &&
    (mode === 'live'
      ? liveEnabled && !!options.loadTransport
      : mode === 'dry-run' && environment === 'development' && options.dryRunTransport?.kind === 'dry-run')

  function consent(): MmpConsent {
    return configured() ? tryOr(getConsent, MMP_DENIED_CONSENT) : MMP_DENIED_CONSENT
  }

  function canTrack(name: string): boolean {
    if (!isEventName(name) || MMP_SERVER_EVENTS.has(name)) return false
    const { analytics, watchHistory } = consent()
    return analytics && (watchHistory || !MMP_WATCH_EVENTS.has(name))
  }

  async function halt(ended: MmpTransport | null): Promise<void> {
    if (!ended) return
    const down = settled(() => ended.shutdown())
    void settled(() => ended.identify(null))
    await down
  }

  /** Shuts the transport down, and drops queued events and a transport that is still loading. */
  function resetTransport(): Promise<void> {
    const ended = transport
    generation++
    inTurn = createTaskQueue()
    transport = null
    identifiedUser = undefined
    return halt(ended)
  }

  async function load(mine: number): Promise<MmpTransport | null> {
    if (transport) return transport
    const isWanted = () => generation === mine && consent().analytics
    if (loading || !isWanted()) return null
    loading = true
    try {
      const loaded = mode === 'dry-run' ? dryRun(options.dryRunTransport) : await loadLive()
      if (loaded?.kind === mode && isWanted()) return (transport = loaded)
      void halt(loaded)
      return null
    } finally {
      loading = false
    }
  }
  const loadLive = async () => (await options.loadTransport?.()) ?? null

  async function send(event: MmpEvent, userId: string | null, mine: number): Promise<boolean> {
    const isWanted = () => generation === mine && canTrack(event.name)
    if (!isWanted()) return false
    const used = await load(mine)
    if (!used) return false
    try {
      if (isWanted() && identifiedUser !== userId) {
        await used.identify(userId)
        if (used === transport) identifiedUser = userId
      }
      if (isWanted()) {
        await used.send(event)
        return true
      }
    } catch {
      // a transport that fails is no longer used
    }
    if (used === transport) void resetTransport()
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
      return null // without a valid id and time, there is no event
    }
  }

  return {
    /** Whether an event of this name may be sent now. */
    canTrack,
    /** Resolves to true when the transport has accepted the event. */
    async track(name: string, payload: unknown): Promise<boolean> {
      const event = canTrack(name) ? eventOf(name, payload) : null
      if (!event) return false
      const [userId, mine] = [user, generation]
      return inTurn(() => send(event, userId, mine)).catch(() => false)
    },
    async identify(userId: string | null): Promise<void> {
      if (!configured()) return
      const next = consent().analytics ? (MmpIdSchema.safeParse(userId).data ?? null) : null
      if (next === user) return
      user = next
      await resetTransport()
    },
    /** Call this whenever the consent may have changed. */
    async refreshConsent(): Promise<void> {
      if (!configured()) return
      const next = consent()
      const changed =
        next.analytics !== consentBefore.analytics || next.watchHistory !== consentBefore.watchHistory
      consentBefore = next
      if (!next.analytics) user = null
      if (!next.analytics || (changed && transport)) await resetTransport()
      else if (changed) generation++
    },
    async shutdown(): Promise<void> {
      closed = true
      user = null
      await resetTransport()
    },
  }
}
