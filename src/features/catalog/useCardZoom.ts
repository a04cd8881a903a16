import { useId, useRef } from 'react'
import type { View } from 'react-native'
import type { CardTarget } from '@/rules/catalog/cardTarget'
import type { ImageSizeCap } from '@/rules/design/sizedImageUrl'
import { openFromCard } from './openFromCard'

/**
 * Opens a card's page with a zoom. Pass `art` as the ref of the view around the picture, and `id` to the
 * `PosterZoomSource` around that view.
 */
export function useCardZoom(target: CardTarget, uri: string | null, cap?: ImageSizeCap) {
  const id = useId()
  const art = useRef<View>(null)
  const open = () => openFromCard(target, id, { view: art.current, uri, cap })
  return { id, art, open }
}
