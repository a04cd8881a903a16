import type { WorkCard } from '@/contract/workCards'
import { isAdultRating } from '@/rules/auth/ageRules'
import { parsedUrl } from '@/rules/parsedUrl'

/** Only used to resolve relative addresses; no request is sent there. */
const PLACEHOLDER_ORIGIN = 'https://app.invalid'

const BLURRED_ASSET = /^\/api\/assets\/[0-9a-f-]{36}\/blur$/i

/** Returns the address if it is a picture that the service has blurred, otherwise null. */
export function safeBlurredArtwork(address: string | null | undefined): string | null {
  const url = address ? parsedUrl(address, PLACEHOLDER_ORIGIN) : null
  return url && /^https?:$/.test(url.protocol) && BLURRED_ASSET.test(url.pathname) ? (address ?? null) : null
}

type Pictures = Readonly<
  Partial<
    Pick<
      WorkCard,
      | 'posterUrl'
      | 'heroUrl'
      | 'blurredPosterUrl'
      | 'blurredHeroUrl'
      | 'rating'
      | 'ageLocked'
      | 'adultThumbnailBlur'
    >
  >
>

/**
 * True when the viewer must verify their age before seeing the work. The service's `ageLocked` takes
 * precedence over the rating.
 */
export const isWorkAgeLocked = ({ ageLocked, rating = '' }: Pictures): boolean =>
  ageLocked ?? isAdultRating(rating)

/**
 * Returns the picture to show for a work, or null for none. Set `wide` to prefer the hero picture over the
 * poster.
 */
export function workArtwork(work: Pictures, wide = false): string | null {
  const poster = safeBlurredArtwork(work.blurredPosterUrl)
  const hero = safeBlurredArtwork(work.blurredHeroUrl)
  const blurred = wide ? (hero ?? poster) : (poster ?? hero)
  if (blurred) return blurred
  // A locked work shows its plain picture only if the service says that it needs no blur.
  if (isWorkAgeLocked(work) && work.adultThumbnailBlur !== false) return null
  return (wide ? work.heroUrl || work.posterUrl : work.posterUrl || work.heroUrl) || null
}
