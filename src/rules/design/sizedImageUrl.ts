import { parsedUrl } from '../parsedUrl'

/** The size at which an image is shown, in points. */
export type ImageBox = Readonly<{ width: number; height: number }>

/**
 * Which file to load when the service's larger variant of an image has too few pixels for the box. "original"
 * loads the original, and "copy" loads the variant anyway. "match" loads the variant for boxes of up to
 * `COPY_BOX` points, and the original for larger ones.
 */
export type ImageSizeCap = 'original' | 'copy' | 'match'

export const COPY_BOX = 360

/** The longest edges of the service's image variants, in pixels. */
const SMALL_VARIANT_PX = 240
const LARGE_VARIANT_PX = 720

const ASSET_PATH = /^\/api\/assets\/[0-9a-f-]{36}$/i
const CHANNEL_IMAGE_PATH = /^\/api\/beta\/channel-images\/[0-9a-f-]{36}$/i
const SIGNATURE = /^\?s=[0-9a-z]{1,12}\.[\w-]{22}$/

/**
 * Returns whether the URL of an image is signed, or null if the service has no smaller variants of the image.
 */
function variantsOf(address: string, apiOrigin: string): 'plain' | 'signed' | null {
  const url = parsedUrl(address, apiOrigin)
  if (url?.origin !== apiOrigin) return null
  // Compares `href`, not `pathname`, so a URL with a user name or an empty query or fragment has no variants.
  const place = url.href.slice(apiOrigin.length)
  const queryAt = place.indexOf('?')
  if (queryAt < 0) return ASSET_PATH.test(place) || CHANNEL_IMAGE_PATH.test(place) ? 'plain' : null
  return ASSET_PATH.test(place.slice(0, queryAt)) && SIGNATURE.test(place.slice(queryAt)) ? 'signed' : null
}

/** Returns the URL to load an image from, or null until the size of its box is known. */
export function sizedImageUrl(
  address: string | null,
  apiOrigin: string | null | undefined,
  box: ImageBox | null,
  pixelRatio: number,
  blurred = false,
  cap: ImageSizeCap = 'original',
): string | null {
  if (!address) return null
  const variants = apiOrigin ? variantsOf(address, apiOrigin) : null
  if (!variants) return address

  const measured = box && box.width > 0 && box.height > 0 && pixelRatio > 0
  if (!blurred && !measured) return null
  const longest = blurred || !box ? 0 : Math.max(box.width, box.height)
  const needed = blurred ? SMALL_VARIANT_PX : Math.ceil(longest * pixelRatio)
  if (needed > LARGE_VARIANT_PX && cap !== 'copy' && !(cap === 'match' && longest <= COPY_BOX)) return address
  return `${address}${variants === 'signed' ? '&' : '?'}w=${needed <= SMALL_VARIANT_PX ? SMALL_VARIANT_PX : LARGE_VARIANT_PX}`
}
