import { useEffect, useState } from 'react'
import { media, mediaSource, type MediaKind, type MediaSource } from './media'
import { useVorda } from './useVorda'

export type MediaPurpose = 'playback' | 'image'

/** Sources of the pictures shown last, so that they appear at once when their screen opens again. */
const images = new Map<string, MediaSource>()
const MAX_IMAGES = 400

/** Returns the cached source when the new one is equal, as a new object would reload the image. */
function cacheImage(key: string, source: MediaSource): MediaSource {
  const known = images.get(key)
  const kept = known && JSON.stringify(known) === JSON.stringify(source) ? known : source
  images.delete(key)
  images.set(key, kept)
  const [oldest] = images.keys()
  if (images.size > MAX_IMAGES && oldest !== undefined) images.delete(oldest)
  return kept
}

interface KeyedSource {
  key: string
  source: MediaSource | null
}

interface ScopedSource extends KeyedSource {
  scope: string
}

function resolve(value: string | null | undefined): { url: string | null; own: boolean } {
  try {
    const url = value ? media.mediaUrl(value) : null
    return { url, own: url !== null && media.isOwn(url) }
  } catch {
    return { url: null, own: false } // a picture with a bad address stays empty
  }
}

/**
 * Returns the source of a URL outside the service. Returns null for a video URL that was loaded for an
 * earlier viewer, because it may be valid only for them.
 */
function useDirectSource(
  url: string | null,
  kind: MediaKind,
  purpose: MediaPurpose,
  scope: string,
  ready: boolean,
): MediaSource | null {
  const [held, setHeld] = useState<ScopedSource | null>(null)
  if (!url) {
    if (held) setHeld(null)
    return null
  }
  if (!ready) return null
  const key = JSON.stringify([url, kind ?? null, purpose])
  if (held?.key === key && held.scope === scope) return held.source
  if (held?.key === key && purpose === 'playback') return null
  const source = mediaSource(url, kind)
  setHeld({ key, scope, source })
  return source
}

/**
 * Returns the source of a picture or video, or null while there is none. An unchanged source stays the same
 * object, so that the picture or video doesn't reload.
 */
export function useMediaSource(
  value: string | null | undefined,
  kind?: MediaKind,
  purpose: MediaPurpose = 'playback',
): MediaSource | null {
  const { viewer, locale, ready } = useVorda()
  const viewerId = viewer?.id ?? null
  const scope = JSON.stringify([viewerId, locale, ready])
  const { url, own } = resolve(value)
  const direct = useDirectSource(own ? null : url, kind, purpose, scope, ready)

  const wanted = own && ready ? url : null
  const key = JSON.stringify([scope, url, kind ?? null])
  const [built, setBuilt] = useState<KeyedSource | null>(null)

  useEffect(() => {
    if (!wanted) return
    let left = false
    const hold = (source: MediaSource | null) => {
      if (!left) setBuilt({ key, source: source && purpose === 'image' ? cacheImage(key, source) : source })
    }
    media.apiMediaSource(wanted, kind, locale, viewerId).then(hold, () => hold(null))
    return () => {
      left = true
      /**
       * The source contains the cookie of the current session. It must not be used again if the same viewer
       * signs out and in, because that starts a new session.
       */
      setBuilt(null)
    }
  }, [wanted, key, kind, purpose, locale, viewerId])

  if (direct) return direct
  if (!wanted) return null
  if (built?.key === key) return built.source
  return purpose === 'image' ? (images.get(key) ?? null) : null
}
