import { delay } from '@/rules/runLater'
import type { CastMediaInfo, CastMediaStatus } from '../../rules/playback/castReceiver'
import type { TvClient, TvSession } from './types'

const TICK_MS = 500

/** Simulates the player of a TV. It shows no video, but its position advances. */
function createPretendReceiver(): TvClient & { end(): void } {
  const statusListeners = new Set<(status: CastMediaStatus | null) => void>()
  const progressListeners = new Set<(seconds: number) => void>()
  let media: CastMediaInfo | null = null
  let seconds = 0
  let state: 'playing' | 'paused' | 'idle' = 'idle'
  let idleReason: string | null = null

  const status = (): CastMediaStatus | null =>
    media && { mediaInfo: media, playerState: state, idleReason, streamPosition: seconds }

  function setState(next: typeof state, reason: string | null = null) {
    state = next
    idleReason = reason
    statusListeners.forEach(tell => tell(status()))
  }
  const clock = setInterval(() => {
    if (state !== 'playing') return
    seconds += TICK_MS / 1000
    const duration = media?.streamDuration ?? Infinity
    if (seconds >= duration) setState('idle', 'finished')
  }, TICK_MS)

  return {
    async loadMedia({ mediaInfo, startTime }) {
      media = mediaInfo
      seconds = startTime
      await delay(2 * TICK_MS)
      setState('playing')
    },
    async setActiveTrackIds() {},
    getMediaStatus: async () => status(),
    onMediaStatusUpdated(listener) {
      statusListeners.add(listener)
      return { remove: () => void statusListeners.delete(listener) }
    },
    onMediaProgressUpdated(listener, intervalSeconds) {
      const timer = setInterval(() => listener(seconds), intervalSeconds * 1000)
      progressListeners.add(listener)
      return {
        remove() {
          clearInterval(timer)
          progressListeners.delete(listener)
        },
      }
    },
    play: async () => setState('playing'),
    pause: async () => setState('paused'),
    async seek({ position, relative }) {
      seconds = Math.max(0, relative ? seconds + position : position)
      progressListeners.forEach(tell => tell(seconds))
    },
    end: () => clearInterval(clock),
  }
}

export function createPretendTv(name: string) {
  const startListeners = new Set<(session: TvSession) => void>()
  const endListeners = new Set<() => void>()
  let connection: { session: TvSession; end: () => void } | null = null

  const addListener = <Listener>(listeners: Set<Listener>, listener: Listener) => {
    listeners.add(listener)
    return { remove: () => void listeners.delete(listener) }
  }
  return {
    isConnected: () => connection !== null,
    connect(): void {
      const { end, ...client } = createPretendReceiver()
      connection = { session: { id: crypto.randomUUID(), client, deviceName: async () => name }, end }
      for (const listener of startListeners) listener(connection.session)
    },
    async disconnect(): Promise<void> {
      connection?.end()
      connection = null
      for (const listener of endListeners) listener()
    },
    sessions: {
      getCurrentCastSession: async () => connection?.session ?? null,
      onSessionStarted: (listener: (session: TvSession) => void) => addListener(startListeners, listener),
      onSessionResumed: () => ({ remove() {} }),
      onSessionEnded: (listener: () => void) => addListener(endListeners, listener),
    },
  }
}
