import { useId, useRef } from 'react'
import type { View } from 'react-native'
import type { CardTarget } from '@/rules/catalog/cardTarget'
import type { ImageCap } from '@/rules/design/sizedImageUrl'
import { openFromCard } from './openFromCard'

/** Lets a card open its page: `art` belongs on the view that holds its picture, `id` on the `PosterZoomSource` around it. */
export function useCardZoom(target: CardTarget, uri: string | null, cap?: ImageCap) {
  const id = useId()
  const art = useRef<View>(null)
  const open = () => openFromCard(target, id, { view: art.current, uri, cap })
  return { id, art, open }
}
