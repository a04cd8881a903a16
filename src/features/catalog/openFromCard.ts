import type { View } from 'react-native'
import { workTarget, type CardTarget } from '@/rules/catalog/cardTarget'
import type { ImageBox, ImageSizeCap } from '@/rules/design/sizedImageUrl'
import { openZoomed } from '@/frame/zoom/openZoomed'

/** The picture of the last pressed card. The opened page shows it until its own picture has loaded. */
export interface CardArt {
  /** The `key` of the card's `CardTarget`. */
  key: string
  uri: string
  cap?: ImageSizeCap
  /** Size of the picture on the card, in points; null until measured. */
  size: ImageBox | null
}

export interface CardOrigin {
  /** The view around the card's picture. */
  view: View | null
  uri: string | null
  /**
   * The `cap` with which the card loads its picture. The opened page uses the same one, so that it shows the
   * file that is already loaded.
   */
  cap?: ImageSizeCap
}

let lastArt: CardArt | null = null

export const cardArtFor = (key: string): CardArt | null => (lastArt?.key === key ? lastArt : null)

/**
 * Opens a card's page with a zoom from the card's picture, and stores the picture for that page in `lastArt`.
 * `_sourceId` is only needed for native zoom transitions, which Android lacks.
 */
export function openFromCard(
  target: CardTarget,
  _sourceId: string,
  { view, uri, cap }: CardOrigin = { view: null, uri: null },
) {
  const art = uri ? { key: target.key, uri, cap, size: null } : null
  lastArt = art
  view?.measure((_x, _y, width, height) => {
    const isLastCard = lastArt === art
    if (art && isLastCard && width > 0 && height > 0) lastArt = { ...art, size: { width, height } }
  })
  openZoomed(target, view, uri, cap)
}

export const openWork = (slug: string, sourceId: string, origin?: CardOrigin) =>
  openFromCard(workTarget(slug), sourceId, origin)
