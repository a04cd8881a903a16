import { useEffect, useState } from 'react'
import { media, mediaSource, type MediaKind, type MediaSource } from './media'
import { useVorda } from './useVorda'

export type MediaPurpose = 'playback' | 'image'

/** Sources of the pictures shown last, so that they appear at once when their screen opens again. */
const images = new Map<string, MediaSource>()
const MAX_IMAGES = 400

/** Returns the cached source when the new one is equal, as a new object would reload the image. */
function cacheImage(key: string, source: MediaSource): MediaSource {
  const cachedSource = images.get(key)
  const stableSource =
    cachedSource && JSON.stringify(cachedSource) === JSON.stringify(source) ? cachedSource : source
  // Deleted first, so that the entry moves to the end of the map. The first one is then the oldest.
  images.delete(key)
  images.set(key, stableSource)
  const [oldest] = images.keys()
  if (images.size > MAX_IMAGES && oldest !== undefined) images.delete(oldest)
  return stableSource
}

interface KeyedSource {
  key: string
  source: MediaSource | null
}

interface ScopedSource extends KeyedSource {
  scope: string
}

function resolveUrl(value: string | null | undefined): { url: string | null; isServiceMedia: boolean } {
  try {
    const url = value ? media.mediaUrl(value) : null
    return { url, isServiceMedia: url !== null && media.isServiceMedia(url) }
  } catch {
    return { url: null, isServiceMedia: false } // a picture with a bad address stays empty
  }
}

/**
 * Returns the source of a URL outside the service. `scope` contains the viewer and the language. If it
 * changes while the URL stays the same, a video gets null, because its URL may be valid only for the earlier
 * viewer.
 */
function useDirectSource(
  url: string | null,
  kind: MediaKind,
  purpose: MediaPurpose,
  scope: string,
  ready: boolean,
): MediaSource | null {
  const [scopedSource, setScopedSource] = useState<ScopedSource | null>(null)
  if (!url) {
    // Forgets the last source, so that its URL counts as new if it is passed again.
    if (scopedSource) setScopedSource(null)
    return null
  }
  if (!ready) return null
  const key = JSON.stringify([url, kind ?? null, purpose])
  if (scopedSource?.key === key) {
    if (scopedSource.scope === scope) return scopedSource.source
    if (purpose === 'playback') return null
  }
  const source = mediaSource(url, kind)
  // Later renders return the stored object, because a new one would reload the picture or video.
  setScopedSource({ key, scope, source })
  return source
}

/**
 * Returns the source of a service URL. The source contains the session's cookie, which has to be read first.
 */
function useServiceSource(
  url: string | null,
  kind: MediaKind,
  purpose: MediaPurpose,
  scope: string,
): MediaSource | null {
  const { viewer, locale } = useVorda()
  const viewerId = viewer?.id ?? null
  const key = JSON.stringify([scope, url, kind ?? null])
  const [serviceSource, setServiceSource] = useState<KeyedSource | null>(null)

  useEffect(() => {
    if (!url) return
    let cancelled = false
    const storeSource = (source: MediaSource | null) => {
      if (!cancelled)
        setServiceSource({ key, source: source && purpose === 'image' ? cacheImage(key, source) : source })
    }
    media.apiMediaSource(url, kind, locale, viewerId).then(storeSource, () => storeSource(null))
    return () => {
      cancelled = true
      // After the viewer has signed out and in again, the key is the same as before, but the cookie is not.
      // So a video must not find the earlier source.
      setServiceSource(null)
    }
  }, [url, key, kind, purpose, locale, viewerId])

  if (!url) return null
  // In the first render with a new key, `serviceSource` is still the earlier one.
  if (serviceSource?.key === key) return serviceSource.source
  // Until its source is ready, a picture that was shown before uses the earlier one. The new source then
  // replaces it if the cookie has changed.
  return purpose === 'image' ? (images.get(key) ?? null) : null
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
  const scope = JSON.stringify([viewer?.id ?? null, locale, ready])
  const { url, isServiceMedia } = resolveUrl(value)
  const directSource = useDirectSource(isServiceMedia ? null : url, kind, purpose, scope, ready)
  const serviceSource = useServiceSource(isServiceMedia && ready ? url : null, kind, purpose, scope)
  return directSource ?? serviceSource
}
