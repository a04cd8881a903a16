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
function urlKindOf(address: string, apiOrigin: string): 'plain' | 'signed' | null {
  const url = parsedUrl(address, apiOrigin)
  if (url?.origin !== apiOrigin) return null
  // Compares `href`, not `pathname`, so a URL with a user name or an empty query or fragment has no variants.
  const path = url.href.slice(apiOrigin.length)
  const queryAt = path.indexOf('?')
  if (queryAt < 0) return ASSET_PATH.test(path) || CHANNEL_IMAGE_PATH.test(path) ? 'plain' : null
  return ASSET_PATH.test(path.slice(0, queryAt)) && SIGNATURE.test(path.slice(queryAt)) ? 'signed' : null
}

/**
 * Returns the URL to load an image from. Null while the size of its box is unknown but needed to choose a
 * variant. `cap` decides between the larger variant and the original when both variants have too few pixels.
 */
export function sizedImageUrl(
  address: string | null,
  apiOrigin: string | null | undefined,
  box: ImageBox | null,
  pixelRatio: number,
  blurred = false,
  cap: ImageSizeCap = 'original',
): string | null {
  if (!address) return null
  const urlKind = apiOrigin ? urlKindOf(address, apiOrigin) : null
  const hasVariants = urlKind !== null
  if (!hasVariants) return address
  /** The signature of a signed URL is already a query. */
  const variantUrl = (pixels: number) => `${address}${urlKind === 'signed' ? '&' : '?'}w=${pixels}`
  if (blurred) return variantUrl(SMALL_VARIANT_PX)

  const isMeasured = box && box.width > 0 && box.height > 0 && pixelRatio > 0
  if (!isMeasured) return null
  const longestEdge = Math.max(box.width, box.height)
  const neededPixels = Math.ceil(longestEdge * pixelRatio)
  // True when the larger variant is good enough, even with too few pixels.
  const acceptsVariant = cap === 'copy' || (cap === 'match' && longestEdge <= COPY_BOX)
  if (neededPixels > LARGE_VARIANT_PX && !acceptsVariant) return address
  return variantUrl(neededPixels <= SMALL_VARIANT_PX ? SMALL_VARIANT_PX : LARGE_VARIANT_PX)
}
