import type { View } from 'react-native'
import { workTarget, type CardTarget } from '@/rules/catalog/cardTarget'
import type { ImageBox, ImageCap } from '@/rules/design/sizedImageUrl'
import { openZoomed } from '@/frame/zoom/openZoomed'

/** The picture of the card that was opened last, for the page to show until it has its own. */
export interface CardArt {
  /** That of the card's target. */
  key: string
  uri: string
  cap?: ImageCap
  /** How large the card showed it; null while that is not known. */
  size: ImageBox | null
}

export interface CardOrigin {
  /** The view that holds the card's picture. */
  view: View | null
  uri: string | null
  /** As the card asks for its picture, so that the page finds the same file. */
  cap?: ImageCap
}

let opened: CardArt | null = null

export const cardArtFor = (key: string): CardArt | null => (opened?.key === key ? opened : null)

/** Opens a page out of its card. The source names the card where the system itself draws the way. */
export function openFromCard(
  target: CardTarget,
  _sourceId: string,
  { view, uri, cap }: CardOrigin = { view: null, uri: null },
) {
  const art = uri ? { key: target.key, uri, cap, size: null } : null
  opened = art
  view?.measure((_x, _y, width, height) => {
    if (art && opened === art && width > 0 && height > 0) opened = { ...art, size: { width, height } }
  })
  openZoomed(target, view, uri, cap)
}

export const openWork = (slug: string, sourceId: string, origin?: CardOrigin) =>
  openFromCard(workTarget(slug), sourceId, origin)
