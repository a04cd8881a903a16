import { NativeModules, StyleSheet } from 'react-native'
import type * as GoogleCast from 'react-native-google-cast'
import type { CastMediaInfo } from '@/rules/playback/castReceiver'
import type { TvClient, TvSender, TvSession } from './types'

export type { TvClient, TvSession } from './types'

type Package = typeof GoogleCast

/** Returns null if the native module is missing, as the package would then throw. */
function load(): Package | null {
  if (!NativeModules.RNGCCastContext) return null
  try {
    return require('react-native-google-cast') as Package
  } catch {
    return null // the module is there but does not work
  }
}

function createSender({ CastButton, CastContext, CastState, ...enums }: Package): TvSender {
  const { MediaHlsSegmentFormat, MediaHlsVideoSegmentFormat, MediaStreamType } = enums
  const manager = CastContext.getSessionManager()

  const mediaOf = ({ hlsSegmentFormat, hlsVideoSegmentFormat, mediaTracks, ...media }: CastMediaInfo) => ({
    ...media,
    streamType: MediaStreamType.BUFFERED,
    /** The only segment format in `CastMediaInfo` is "fmp4". */
    ...(hlsSegmentFormat && { hlsSegmentFormat: MediaHlsSegmentFormat.FMP4 }),
    ...(hlsVideoSegmentFormat && { hlsVideoSegmentFormat: MediaHlsVideoSegmentFormat.FMP4 }),
    ...(mediaTracks && { mediaTracks: [...mediaTracks] }),
  })

  const clientOf = (client: GoogleCast.RemoteMediaClient): TvClient => ({
    loadMedia: ({ mediaInfo, ...request }) => client.loadMedia({ ...request, mediaInfo: mediaOf(mediaInfo) }),
    setActiveTrackIds: ids => client.setActiveTrackIds(ids),
    getMediaStatus: () => client.getMediaStatus(),
    onMediaStatusUpdated: listener => client.onMediaStatusUpdated(listener),
    onMediaProgressUpdated: (listener, seconds) => client.onMediaProgressUpdated(listener, seconds),
    play: () => client.play(),
    pause: () => client.pause(),
    seek: move => client.seek(move),
  })

  const sessionOf = (session: GoogleCast.CastSession): TvSession => ({
    id: session.id ?? '',
    client: clientOf(session.client),
    deviceName: async () => (await session.getCastDevice())?.friendlyName ?? null,
  })

  return {
    sessions: {
      async getCurrentCastSession() {
        const session = await manager.getCurrentCastSession()
        return session && sessionOf(session)
      },
      onSessionStarted: listener => manager.onSessionStarted(session => listener(sessionOf(session))),
      onSessionResumed: listener => manager.onSessionResumed(session => listener(sessionOf(session))),
      onSessionEnded: listener => manager.onSessionEnded(() => listener()),
    },
    endSession: () => manager.endCurrentSession(true), // true also stops what the TV plays
    watchTvs(listener) {
      const tell = (state: GoogleCast.CastState | null) =>
        listener(state !== null && state !== CastState.NO_DEVICES_AVAILABLE)
      const subscription = CastContext.onCastStateChanged(tell)
      CastContext.getCastState().then(tell, () => {}) // if this fails, the app offers no TV
      return () => subscription.remove()
    },
    Button: ({ color }) => <CastButton tintColor={color} style={StyleSheet.absoluteFill} />,
  }
}

const castPackage = load()

/** Null if the build has no working module for TVs. */
export const tv: TvSender | null = castPackage && createSender(castPackage)
