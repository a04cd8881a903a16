import { parsedUrl } from '../parsedUrl'

/** In points. */
export type ImageBox = Readonly<{ width: number; height: number }>

/**
 * When a box that needs more than the larger variant takes it all the same: never, always, or while it
 * is no longer than `COPY_BOX`. Two views of one picture then load one file.
 */
export type ImageCap = 'original' | 'copy' | 'match'

export const COPY_BOX = 360

/** The longest edges that the service offers, in pixels. */
const SMALL = 240
const LARGE = 720

const ASSET = /^\/api\/assets\/[0-9a-f-]{36}$/i
const CHANNEL_IMAGE = /^\/api\/beta\/channel-images\/[0-9a-f-]{36}$/i
const SIGNATURE = /^\?s=[0-9a-z]{1,12}\.[\w-]{22}$/

/** Whether the service offers variants of an image, and whether its address carries a signature. */
function variantsOf(address: string, apiOrigin: string): 'plain' | 'signed' | null {
  const url = parsedUrl(address, apiOrigin)
  if (url?.origin !== apiOrigin) return null
  // Read from the whole address, which also keeps an empty query or fragment and a user name.
  const place = url.href.slice(apiOrigin.length)
  const queryAt = place.indexOf('?')
  if (queryAt < 0) return ASSET.test(place) || CHANNEL_IMAGE.test(place) ? 'plain' : null
  return ASSET.test(place.slice(0, queryAt)) && SIGNATURE.test(place.slice(queryAt)) ? 'signed' : null
}

/** The address at which an image is loaded, or null while the size of its box is not known. */
export function sizedImageUrl(
  address: string | null,
  apiOrigin: string | null | undefined,
  box: ImageBox | null,
  pixelRatio: number,
  blurred = false,
  cap: ImageCap = 'original',
): string | null {
  if (!address) return null
  const variants = apiOrigin ? variantsOf(address, apiOrigin) : null
  if (!variants) return address

  const measured = box && box.width > 0 && box.height > 0 && pixelRatio > 0
  if (!blurred && !measured) return null
  const longest = blurred || !box ? 0 : Math.max(box.width, box.height)
  const needed = blurred ? SMALL : Math.ceil(longest * pixelRatio)
  if (needed > LARGE && cap !== 'copy' && !(cap === 'match' && longest <= COPY_BOX)) return address
  return `${address}${variants === 'signed' ? '&' : '?'}w=${needed <= SMALL ? SMALL : LARGE}`
}
