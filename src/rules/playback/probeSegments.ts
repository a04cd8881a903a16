import { parsedUrl } from '@/rules/parsedUrl'
import type { CastMediaInfo } from './castReceiver'

/** Time limit for loading both playlists: the main playlist and that of its first variant. */
export const PROBE_MS = 4000

type FetchText = (
  url: string,
  init: { signal: AbortSignal },
) => Promise<Readonly<{ text: () => Promise<string> }>>

/** Returns the URL of a playlist's first variant, or null if there is none. */
export function firstVariant(playlist: string, url: string): string | null {
  const lines = playlist.split('\n').map(line => line.trim())
  const infoIndex = lines.findIndex(line => line.startsWith('#EXT-X-STREAM-INF'))
  const variant =
    infoIndex < 0 ? undefined : lines.slice(infoIndex + 1).find(line => line && !line.startsWith('#'))
  return variant === undefined ? null : (parsedUrl(variant, url)?.href ?? null)
}

/**
 * Returns the playlist that lists the segments, or null if it can't be loaded in time. The status of the
 * response doesn't matter, because `hlsSegmentFormat` treats the text of an error page like null.
 */
export async function probeSegments(url: string, fetch: FetchText): Promise<string | null> {
  const controller = new AbortController()
  const timer = setTimeout(() => controller.abort(), PROBE_MS)
  const loadText = async (address: string) => {
    const response = await fetch(address, { signal: controller.signal })
    return response.text()
  }
  try {
    const playlist = await loadText(url)
    const variant = firstVariant(playlist, url)
    return variant === null ? playlist : await loadText(variant)
  } catch {
    return null // the receiver then detects the format itself
  } finally {
    clearTimeout(timer)
  }
}

/** Some receivers play fMP4 segments only if the format is given. */
export const hlsSegmentFormat = (
  playlist: string | null,
): Pick<CastMediaInfo, 'hlsSegmentFormat' | 'hlsVideoSegmentFormat'> =>
  playlist !== null && /^#EXT-X-MAP/m.test(playlist)
    ? { hlsSegmentFormat: 'fmp4', hlsVideoSegmentFormat: 'fmp4' }
    : {}
